/*
 * Keeps the shown view in step with the theme. Each theme that arrives is searched for an entry
 * matching the widget, chooseView turns that entry into a view, and the template passes it on. The
 * three signals are written by one subscription, which ends with the component, and the host
 * bindings read two of them.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Theme, WidgetEntry } from '../../../../theme/theme';
import { Widget } from '../../services-api/users/favorite';
import { ChosenView, ChosenViewComponent, chooseView } from './chosen-view.component';
import { ComponentRegistryService } from './component-registry.service';
import { ThemeService } from '../../services-api/users/theme.service';

/** Shows the view that the theme has for the type of a dashboard widget. */
@Component({
  selector: 'db-widget-loader',
  imports: [ChosenViewComponent],
  template: '<tn-chosen-view [view]="view()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '[attr.data-qm-component-widget]': 'shown()?.type',
    '[attr.data-qm-component-item]': 'shown()?.deviceId',
    '[attr.data-qm-component-group]': 'shown()?.groupId',
    '[style.--rows]': 'entry()?.rows',
    '[style.--unfolded-rows]': 'entry()?.unfoldedRows',
  },
})
export class WidgetLoaderComponent implements OnInit {
  readonly widget = input.required<Widget>();

  protected readonly entry = signal<WidgetEntry | undefined>(undefined);
  protected readonly view = signal<ChosenView | undefined>(undefined);
  /**
   * Stays null until a view has been chosen, so the host carries none of the data attributes
   * before that.
   */
  protected readonly shown = signal<Widget | null>(null);

  constructor(
    private readonly theme: ThemeService,
    private readonly registry: ComponentRegistryService,
    private readonly destroyRef: DestroyRef,
  ) {}

  ngOnInit(): void {
    // Read once, so the subscription keeps this widget even if the input changes later.
    const widget = this.widget();
    this.theme.current.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((theme) => {
      this.entry.set(widgetEntry(theme, widget));
      const view = chooseView(this.registry, this.entry(), { widget });
      // Without a view for the new theme, the former view and the attributes that belong to it
      // stay in place.
      if (!view) return;
      this.view.set(view);
      this.shown.set(widget);
    });
  }
}

/** The theme's entry for a widget. Features share their parameters, and their views look up icon and colours. */
function widgetEntry({ widgets }: Theme, { type, featureType }: Widget): WidgetEntry | undefined {
  // A widget of type FEATURE needs a second lookup by featureType and yields undefined without
  // one; the other types are found directly.
  if (type !== 'FEATURE') return widgets[type];
  const feature = featureType && widgets.FEATURE?.[featureType];
  return feature && { component: feature.component, parameters: widgets.FEATURE!.parameters };
}
