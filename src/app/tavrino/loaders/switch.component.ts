import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, take } from 'rxjs';
import { ViewEntry } from '../../../../theme/theme';
import { Device } from '../../services-api/devices/device';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { Group } from '../../services-api/groups/group';
import { ChosenView, ChosenViewComponent, chooseView } from './chosen-view.component';
import { ComponentRegistryService } from './component-registry.service';

/** The view for one value of a property. */
export interface Choice extends ViewEntry {
  value?: unknown;
}

/** Shows one of several tiles or detail pages, depending on a property of the device when it is created. */
@Component({
  selector: 'tn-switch',
  imports: [ChosenViewComponent],
  template: '<tn-chosen-view [view]="view()" />',
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SwitchComponent implements OnInit {
  readonly device = input.required<Device>();
  readonly group = input<Group | null>();
  readonly switchParameter = input('');
  /** The first one whose `value` equals the property is shown. */
  readonly components = input<Choice[]>([]);

  // Passed on to the tile
  readonly noActionOnClick = input<boolean>();
  readonly displayNames = input<boolean>();
  readonly displayGroupName = input(false);

  protected readonly view = signal<ChosenView | undefined>(undefined);

  constructor(
    private readonly registry: ComponentRegistryService,
    private readonly destroyRef: DestroyRef,
  ) {}

  ngOnInit(): void {
    this.device()
      .information.pipe(
        filter((information) => !!information),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((information) => {
        const choice = choose(information, this.switchParameter(), this.components());
        this.view.set(
          chooseView(this.registry, choice, {
            device: this.device(),
            group: this.group(),
            noActionOnClick: this.noActionOnClick(),
            displayNames: this.displayNames(),
            displayGroupName: this.displayGroupName(),
          }),
        );
      });
  }
}

/** Also resolves nested switches, which saves creating a component for each level. */
function choose(
  information: DeviceInformation,
  property: string,
  choices: Choice[],
): Choice | undefined {
  const choice = choices.find(({ value }) => value === information[property]);
  if (choice?.component !== 'generic-switch') return choice;
  const { switchParameter = '', components = [] } = choice.parameters ?? {};
  return choose(information, switchParameter as string, components as Choice[]);
}
