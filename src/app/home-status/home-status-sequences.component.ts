/*
 * Splits the sequences that belong to at least one room into those that a home status plays and
 * the rest. The route's id selects the status, whose information names the sequences to play;
 * `lists` combines these ids with the sorted sequences. Choosing a sequence only sends a command
 * to the status, and the lists follow when its information changes.
 */
import { AsyncPipe, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map, switchMap } from 'rxjs';
import { DeviceService } from '../services-api/devices/device.service';
import { GroupService } from '../services-api/groups/group.service';
import { HomestatusInformation } from '../services-api/home-statuses/homestatus';
import { HomestatusManagerService } from '../services-api/home-statuses/homestatus-manager.service';
import { nameOf } from '../services-api/items/follow';
import { TabletService } from '../tablet.service';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { MultilineDirective } from '../tavrino/format/multiline.directive';
import { DoneBarComponent } from '../tavrino/frames/done-bar/done-bar.component';
import { LoadingComponent } from '../tavrino/frames/loading/loading.component';
import { ProductItemLoaderComponent } from '../tavrino/loaders/product-item-loader.component';

/** The page for choosing the sequences of a home status. The list changes when the box reports it. */
@Component({
  selector: 'hs-sequences',
  imports: [
    AsyncPipe,
    DoneBarComponent,
    LoadingComponent,
    MultilineDirective,
    NgTemplateOutlet,
    ProductItemLoaderComponent,
    RoundButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './home-status-sequences.component.html',
  styles: `
    .name {
      margin: 0 var(--tn-space) var(--tn-space-m);
      color: var(--tn-accent);
      font-size: var(--tn-text-l);
    }
    .tn-row-text {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomeStatusSequencesComponent {
  /**
   * This and the fields below use the constructor's parameters in their initializers, which works
   * only while TypeScript assigns parameter properties before it runs the initializers.
   */
  private readonly status$ = this.route.params.pipe(
    map(({ homestatusId }) => this.homeStatuses.get(homestatusId)!),
  );
  /**
   * `requireSync` throws unless a value is there on subscribing. Angular's route parameters
   * deliver one at once, so `status()` is never undefined.
   */
  private readonly status = toSignal(this.status$, { requireSync: true });
  /** Undefined while loading, null if the box has no such status. */
  protected readonly information = toSignal<HomestatusInformation | null | undefined>(
    this.status$.pipe(switchMap(({ id }) => this.homeStatuses.verify(id))),
  );
  /**
   * Each sequence comes paired with its groups; those without a group are dropped and the rest are
   * sorted by name regardless of case. `sort` works in place, but on the new array made by
   * `filter` and `map`, so the emitted one keeps its order. The list is empty until the first
   * result.
   */
  private readonly sequences = toSignal(
    this.devices.getAllSequences().pipe(
      this.groups.getGroupsForDevices(),
      map((all) => all.filter(({ groups }) => groups.length).map(({ device }) => device)),
      map((sequences) =>
        sequences.sort((one, other) =>
          nameOf(one).toLowerCase().localeCompare(nameOf(other).toLowerCase()),
        ),
      ),
    ),
    { initialValue: [] },
  );
  /**
   * Both lists keep the order by name: with sequences a, b and c and `sequencesToPlay` of c and a,
   * `selected` is a, c and `unselected` is b. While the information is undefined or null, all
   * sequences count as unselected. An id to play that is not among the sequences appears in
   * neither list.
   */
  protected readonly lists = computed(() => {
    const played = this.information()?.sequencesToPlay ?? [];
    return {
      selected: this.sequences().filter(({ id }) => played.includes(id)),
      unselected: this.sequences().filter(({ id }) => !played.includes(id)),
    };
  });

  constructor(
    private readonly route: ActivatedRoute,
    private readonly homeStatuses: HomestatusManagerService,
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly tablet: TabletService,
  ) {}

  /**
   * Moves nothing itself and does not await the command, since `lists` is derived from the
   * information alone.
   */
  protected selectDevice(sequenceId: string): void {
    void this.status().addSequenceToPlay(sequenceId);
  }

  protected unselectDevice(sequenceId: string): void {
    void this.status().removeSequenceToPlay(sequenceId);
  }

  protected close(): void {
    void this.tablet.popDetail();
  }
}
