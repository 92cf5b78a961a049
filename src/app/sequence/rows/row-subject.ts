import { Signal, computed, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, of, switchMap } from 'rxjs';
import { OptionEntry, Options } from '../../../../theme/theme';
import { DeviceService } from '../../services-api/devices/device.service';
import { GroupInformation } from '../../services-api/groups/group';
import { GroupService } from '../../services-api/groups/group.service';
import { ThemeService } from '../../services-api/users/theme.service';
import { FormatUnitService } from '../../tavrino/format/format-unit.service';
import { FormatValueService } from '../../tavrino/format/format-value.service';
import { shownSpeed } from '../../ventilation/fan-speed';
import { optionsOf } from '../options/offer';

/** The device or feature of a row in the editor. Has to be created in an injection context. */
export class RowSubject {
  private readonly devices = inject(DeviceService);
  private readonly groups = inject(GroupService);
  private readonly values = inject(FormatValueService);
  private readonly units = inject(FormatUnitService);
  private readonly theme = toSignal(inject(ThemeService).current);

  readonly deviceId = computed(() => this.about().deviceId);
  readonly feature = computed(() => this.about().feature);

  private readonly device$ = toObservable(this.deviceId).pipe(map((id) => this.devices.get(id)));
  /** Null while the device is loading and for a feature. */
  readonly information = toSignal(
    this.device$.pipe(switchMap((device) => device?.information ?? of(null))),
  );
  /** Whether the box doesn't return the device to this user. */
  readonly isMissing = toSignal(
    this.device$.pipe(
      switchMap((device) => (device ? this.devices.isMissing(device.id) : of(false))),
    ),
  );
  /** Name of the first group that contains the device; undefined until the groups have loaded. */
  readonly groupName = toSignal(
    this.device$.pipe(
      switchMap((device) =>
        device ? of(device).pipe(this.groups.getGroupsForDevice()) : of(null),
      ),
      switchMap(
        (found) => found?.groups[0]?.information ?? of<GroupInformation | null>(found && {}),
      ),
      map((group) => group && (group.itemName ?? '--')),
    ),
  );

  constructor(private readonly about: Signal<{ deviceId?: string; feature?: string }>) {}

  /**
   * Options from which to take the label for a property or operation: those of the device or feature, otherwise of all
   * others. Some clients store elements that the editor doesn't offer.
   */
  options(list: keyof Options, name: string | undefined): OptionEntry[] {
    const theme = this.theme();
    if (!theme || !(this.information() || this.feature())) return [];
    const about = (entries: OptionEntry[]) =>
      entries.filter(({ parameters }) => parameters.property === name);
    const own = about(optionsOf(theme, list, this.information(), this.feature()));
    return own.length
      ? own
      : about(Object.values(theme.devices).flatMap((type) => type?.[list] ?? []));
  }

  /** The icon for a kind of weather, if the row is about one. */
  icon(property?: string, value = ''): string | undefined {
    if (property !== 'tomorrowWeatherType') return undefined;
    return this.theme()?.features[this.feature() ?? '']?.icons.default?.[value.replaceAll('"', '')];
  }

  /** Formats a value with its unit. The steps of a fan have none. */
  withUnit(value: string | undefined, format: string | undefined): string {
    const hasUnit = this.information()?.ventilationMode !== 'STEP';
    const unit = hasUnit ? this.units.format(value, format) : '';
    const shown = shownSpeed(value, format, this.information());
    return sentence(this.values.format(shown, format), unit);
  }
}

/** Joins the non-empty parts. */
export const sentence = (...pieces: (string | false | undefined)[]) =>
  pieces.filter(Boolean).join(' ');
