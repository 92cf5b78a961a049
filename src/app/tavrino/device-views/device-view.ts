/* eslint-disable @angular-eslint/no-input-rename -- methods have the public names, and also ask the outer view */
import { Directive, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { FirebaseAnalyticsService } from '../../firebase-analytics.service';
import { Device } from '../../services-api/devices/device';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { isReported } from '../../services-api/devices/device-state';
import { Group } from '../../services-api/groups/group';
import { TabletService } from '../../tablet.service';
import { callCommand } from './device-command';

/**
 * Base class of all views of one device. A loader sets the device and the theme's colours. Within another such
 * view, `[partOf]="this"` passes all of them on; inputs that are set as well take precedence.
 */
@Directive()
export abstract class DeviceView {
  readonly partOf = input<DeviceView>();

  // Each input has a method of its public name, which also asks the outer view
  readonly ownDevice = input<Device>(undefined, { alias: 'device' });
  readonly ownGroup = input<Group | null>(undefined, { alias: 'group' });
  readonly ownColor = input<string>(undefined, { alias: 'color' });
  readonly ownBorderOn = input<string>(undefined, { alias: 'borderColorOn' });
  readonly ownBorderOff = input<string>(undefined, { alias: 'borderColorOff' });
  readonly ownFillOn = input<string>(undefined, { alias: 'innerGradientColorOn' });
  readonly ownFillOff = input<string>(undefined, { alias: 'innerGradientColorOff' });

  /** Name of the field that holds the value or state. Without one, `value` is shown. Not passed on by `partOf`. */
  readonly valueParameter = input<string>();
  readonly value = input<unknown>();

  protected readonly analytics = inject(FirebaseAnalyticsService);
  protected readonly tablet = inject(TabletService);

  private readonly latest = linkedSignal(() => this.device()?.information.value ?? null);
  /** The device's state; null until it has loaded. Updated at once, so that a quick tap never uses an old one. */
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

  /** `aria-pressed` of a button that shows whether the device is on. */
  protected pressedState(isOn: boolean): boolean | 'mixed' {
    return this.information()?.isStable ? isOn : 'mixed';
  }

  /** Whether the box has told this field, although it may lack others that belong to the device's state. */
  protected knows(field: string | undefined): boolean {
    const information = this.information();
    return !!information?.isStable || isReported(information, field);
  }

  protected getValue(information: DeviceInformation | null = this.information()): unknown {
    const field = this.valueParameter();
    return field ? information?.[field] : this.value();
  }

  /** Logs a user action for analytics. `origin` is "widget view" or "detail view"; tiles and menus have none. */
  protected log(action: string, origin?: string): void {
    this.analytics.logDevice(action, this.information() ?? {}, origin);
  }

  /** Logs and calls the method of `Device` that the theme names. */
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
