import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, map, switchMap } from 'rxjs';
import { ShuttersService } from '../../shutter/shutters.service';
import { ListEndDirective } from '../../tavrino/gestures/list-end.directive';
import { ProductItemLoaderComponent } from '../../tavrino/loaders/product-item-loader.component';
import { GroupView } from '../group-command-view';
import { SectionOf, lightSection, ordered, shutterSection } from './member-order';

const STEP = 48;

/** The devices to which a group command applies. Their order doesn't change with their state. */
@Component({
  selector: 'gc-group-command-devices',
  imports: [ListEndDirective, ProductItemLoaderComponent, TranslatePipe],
  template: `
    @if (information(); as group) {
      <h2 class="tn-section-title">
        {{
          'GROUP_COMMANDS.' + titleKey() + '_LIST_TITLE' | translate: { groupName: group.itemName }
        }}
      </h2>
    }
    <div class="tn-tiles">
      @for (member of members().slice(0, shown()); track member.device.id) {
        <tn-product-item-loader
          [deviceId]="member.device.id"
          [groupId]="member.group.id"
          [displayGroupName]="true"
        />
      }
    </div>
    @if (shown() < members().length) {
      <div (tnListEnd)="showMore()"></div>
    }
  `,
  styles: 'h2 { margin-bottom: var(--tn-space) }',
  host: { class: 'tn-scroll tn-content' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupCommandDevicesComponent extends GroupView {
  readonly groupTypes = input.required<string[]>();
  readonly titleKey = input.required<'LIGHTS' | 'SHUTTERS'>();

  private readonly shutters = inject(ShuttersService);
  private readonly sectionOf: SectionOf = (device) =>
    device.deviceType === 'LIGHT'
      ? lightSection(device)
      : shutterSection(this.shutters.getPosition(device));

  protected readonly members = toSignal(
    toObservable(this.group).pipe(
      filter((group) => !!group),
      switchMap(({ id }) => this.groups.getRecursivesGroupCommandChildren(id, this.groupTypes())),
      map((members) => ordered(members, ({ device }) => device.information.value!, this.sectionOf)),
    ),
    { initialValue: [] },
  );
  /** Number of devices shown. Long lists are rendered in steps. */
  protected readonly shown = signal(STEP);

  protected showMore(): void {
    this.shown.update((count) => count + STEP);
  }
}
