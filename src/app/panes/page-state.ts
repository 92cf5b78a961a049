import { Injectable, signal } from '@angular/core';

/**
 * Each page of a pane has its own. A covered page lives on, so that Back can bring it back as it was;
 * its polling, messages and rules rest while `shown` is false.
 */
@Injectable()
export class PageState {
  readonly shown = signal(true);
}
