/*
 * Draws one button whose caption has two sources: the translated `textPulseCommandOn` while
 * `launched` is shown, otherwise the device's own text. A tap runs `launchPulse`, which hands the
 * result of `switchOn` to that notice. The button's `isOn` comes from the device's information
 * alone, so the notice doesn't change it.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { appConfiguration } from '../app-configuration';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { ButtonWidgetComponent } from '../tavrino/device-views/generic/button-widget.component';
import { SentNotice } from '../tavrino/device-views/sent-notice';
import { typeBorderColor } from '../tavrino/device-views/type-border-color';

/** The dashboard widget of a pulse device. It glows when the box reports the pulse. */
@Component({
  selector: 'ps-generic-device-pulse-widget',
  imports: [ButtonWidgetComponent, TranslatePipe],
  template: `
    <tn-button-widget
      [widget]="widget()"
      [isOn]="!!information()?.isOn"
      [icon]="unknownIcon()"
      [borderColor]="borderColor()"
      [text]="launched.shown() ? (textPulseCommandOn() | translate) : idleText()"
      (action)="launchPulse()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericDevicePulseWidgetComponent extends DeviceWidget {
  /** Translation key of the text after a tap. */
  readonly textPulseCommandOn = input('');
  /** Name of the field with the text shown otherwise. */
  readonly textPulseCommandOffValueFromServer = input('');

  protected readonly launched = new SentNotice(appConfiguration.pulseCommandOnTextTimeout);
  protected readonly borderColor = typeBorderColor(this);
  /**
   * The field name is an input, so the text is computed anew when the name or the information
   * changes. The fallback keeps `String` from writing out "undefined" or "null".
   */
  protected readonly idleText = computed(() =>
    String(this.information()?.[this.textPulseCommandOffValueFromServer()] ?? ''),
  );
  /**
   * Without information `isStable` is undefined too, which gives the dimmed help icon. A stable
   * device gets no replacement icon.
   */
  protected readonly unknownIcon = computed(() => {
    const { isStable, isOn } = this.information() ?? {};
    if (isStable) return undefined;
    return isOn ? 'tn-icon-interface-help' : 'tn-icon-interface-help icon-disable';
  });

  protected launchPulse(): void {
    this.launched.show(this.device().switchOn({ anticipate: false }));
  }
}
