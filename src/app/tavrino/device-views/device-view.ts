/* eslint-disable @angular-eslint/no-input-rename -- the plain names belong to the methods that also ask the outer view */
import { Directive, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { FirebaseAnalyticsService } from '../../firebase-analytics.service';
import { Device } from '../../services-api/devices/device';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { Group } from '../../services-api/groups/group';
import { TabletService } from '../../tablet.service';
import { callCommand } from './device-command';

/**
 * Whatever shows one device. A loader gives it the device and the theme's colours; placed within another
 * such view, `[partOf]="this"` gives it all of these at once, and what is bound beside that wins.
 */
@Directive()
export abstract class DeviceView {
  readonly partOf = input<DeviceView>();

  // Bound under their plain names, and read through the methods of these names.
  readonly ownDevice = input<Device>(undefined, { alias: 'device' });
  readonly ownGroup = input<Group | null>(undefined, { alias: 'group' });
  readonly ownColor = input<string>(undefined, { alias: 'color' });
  readonly ownBorderOn = input<string>(undefined, { alias: 'borderColorOn' });
  readonly ownBorderOff = input<string>(undefined, { alias: 'borderColorOff' });
  readonly ownFillOn = input<string>(undefined, { alias: 'innerGradientColorOn' });
  readonly ownFillOff = input<string>(undefined, { alias: 'innerGradientColorOff' });

  /** The field that holds the value or state; without one, `value` is it. Parts don't take these over. */
  readonly valueParameter = input<string>();
  readonly value = input<unknown>();

  protected readonly analytics = inject(FirebaseAnalyticsService);
  protected readonly tablet = inject(TabletService);

  private readonly latest = linkedSignal(() => this.device()?.information.value ?? null);
  /** Null while the box hasn't told of the device. Up to date at once: taps may be quicker than the screen. */
  readonly information = this.latest.asReadonly();

  constructor() {
    effect((onCleanup) => {
      const changes = this.device()?.information.subscribe((information) =>
        untracked(() => this.latest.set(information)),
      );
      onCleanup(() => changes?.unsubscribe());
    });
  }

  device(): Device {
    return this.ownDevice() ?? this.partOf()!.device();
  }

  group(): Group | null {
    const own = this.ownGroup();
    return own === undefined ? (this.partOf()?.group() ?? null) : own;
  }

  color(): string | undefined {
    return this.ownColor() ?? this.partOf()?.color();
  }

  borderColorOn(): string | undefined {
    return this.ownBorderOn() ?? this.partOf()?.borderColorOn();
  }

  borderColorOff(): string | undefined {
    return this.ownBorderOff() ?? this.partOf()?.borderColorOff();
  }

  innerGradientColorOn(): string | undefined {
    return this.ownFillOn() ?? this.partOf()?.innerGradientColorOn();
  }

  innerGradientColorOff(): string | undefined {
    return this.ownFillOff() ?? this.partOf()?.innerGradientColorOff();
  }

  protected getValue(information: DeviceInformation | null = this.information()): unknown {
    const field = this.valueParameter();
    return field ? information?.[field] : this.value();
  }

  /** Notes what the user did, and where: "widget view" or "detail view". Tiles and menus name no place. */
  protected log(action: string, origin?: string): void {
    this.analytics.logDevice(action, this.information() ?? {}, origin);
  }

  /** Notes and calls the `Device` operation that the theme names. */
  protected send(
    operation: string | undefined,
    origin?: string,
    ...args: unknown[]
  ): Promise<unknown> | undefined {
    if (!operation) return undefined;
    this.log(operation, origin);
    return callCommand(this.device(), operation, ...args);
  }
}
