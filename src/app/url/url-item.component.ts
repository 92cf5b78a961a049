/*
 * Passes a tap on the tile to a WebRequest, unless the tile is set to take no action, and shows
 * the request's isSent state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';
import { WebRequest } from './web-request';

/** The tile of a web request: a tap sends it. */
@Component({
  selector: 'tn-url-item',
  imports: [GenericItemExtendedComponent],
  template: `
    <tn-generic-item-extended [partOf]="this" [isOn]="request.isSent()" (select)="sendRequest()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UrlItemComponent extends DeviceTile {
  protected readonly request = new WebRequest(this);

  /**
   * A null or undefined ownDetailsOnClick counts as false.
   */
  override goToDetailsOnClick(): boolean {
    return this.ownDetailsOnClick() ?? false;
  }

  /**
   * The check comes before send, so a tile without an action neither triggers the request nor
   * shows it as sent.
   */
  protected sendRequest(): void {
    if (!this.noActionOnClick()) this.request.send();
  }
}
