import { effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import { PageState } from '../../panes/page-state';
import { TabletService } from '../../tablet.service';
import { MobileWidgetService } from '../mobile-widget.service';

/** Base class of the pages for setting up a button. Parameters are read once, since new ones create a new page. */
export abstract class WidgetStep {
  protected readonly widgets = inject(MobileWidgetService);
  protected readonly tablet = inject(TabletService);
  protected readonly parameters = inject(ActivatedRoute).snapshot.paramMap;
  protected readonly actionId = this.parameters.get('actionId') ?? '';
  protected readonly mobileWidgetActionObservable = this.widgets
    .getActions()
    .pipe(map((actions) => actions.find(({ id }) => id === this.actionId)));

  constructor() {
    const { shown } = inject(PageState);
    const action = toSignal(this.mobileWidgetActionObservable);
    // Back may return to the page of a deleted button
    effect(() => {
      if (!shown() || !this.widgets.isLoaded() || action()) return;
      void this.tablet.pushDetail('my-mobile-widgets', [], { replaceUrl: true });
    });
  }

  protected backToWidgetList(): void {
    void this.tablet.pushDetail('my-mobile-widgets');
  }
}
