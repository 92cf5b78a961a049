import { Signal, computed, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, of, switchMap } from 'rxjs';
import { OptionEntry, Options } from '../../../../theme/theme';
import { appConfiguration } from '../../app-configuration';
import { DeviceService } from '../../services-api/devices/device.service';
import { GroupService } from '../../services-api/groups/group.service';
import { ThemeService } from '../../services-api/users/theme.service';
import { FormatUnitService } from '../../tavrino/format/format-unit.service';
import { FormatValueService } from '../../tavrino/format/format-value.service';
import { optionsOf } from '../options/offer';

/** The feature that an element is about, told by its type: `WEATHER_FORECAST` and `_CHANGED`. */
export const featureOf = (element: { type: string } | undefined, ending: string) =>
  Object.keys(appConfiguration.features).find((feature) => element?.type === feature + ending);

/** The device or the feature that a row of the editor is about. Make it where `inject` works. */
export class RowSubject {
  private readonly devices = inject(DeviceService);
  private readonly groups = inject(GroupService);
  private readonly values = inject(FormatValueService);
  private readonly units = inject(FormatUnitService);
  private readonly theme = toSignal(inject(ThemeService).current);

  readonly deviceId = computed(() => this.about().deviceId);
  readonly feature = computed(() => this.about().feature);

  private readonly device$ = toObservable(this.deviceId).pipe(map((id) => this.devices.get(id)));
  /** Null while the device is loading, and for a feature. */
  readonly information = toSignal(
    this.device$.pipe(switchMap((device) => device?.information ?? of(null))),
  );
  /** The box tells this user nothing of the device. */
  readonly isMissing = toSignal(
    this.device$.pipe(
      switchMap((device) => (device ? this.devices.isMissing(device.id) : of(false))),
    ),
  );
  /** Of the first group that holds the device; undefined until the groups are known. */
  readonly groupName = toSignal(
    this.device$.pipe(
      switchMap((device) =>
        device ? of(device).pipe(this.groups.getGroupsForDevice()) : of(null),
      ),
      map((found) => found && (found.groups[0]?.information.value?.itemName ?? '--')),
    ),
  );

  constructor(private readonly about: Signal<{ deviceId?: string; feature?: string }>) {}

  /**
   * Where a row about a property or an operation finds its words: among all that the theme lists for the
   * device or feature, or else for any other. Some clients store more than the editor offers.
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

  /** That of the kind of weather, in a row about one. */
  icon(property?: string, value = ''): string | undefined {
    if (property !== 'tomorrowWeatherType') return undefined;
    return this.theme()?.features[this.feature() ?? '']?.icons.default?.[value.replaceAll('"', '')];
  }

  /** A fan's steps have no unit. */
  withUnit(value: string | undefined, format: string | undefined): string {
    const hasUnit = this.information()?.ventilationMode !== 'STEP';
    const unit = hasUnit ? this.units.format(value, format) : '';
    return sentence(this.values.format(value, format), unit);
  }
}

/** Joins the pieces that there are. */
export const sentence = (...pieces: (string | false | undefined)[]) =>
  pieces.filter(Boolean).join(' ');
