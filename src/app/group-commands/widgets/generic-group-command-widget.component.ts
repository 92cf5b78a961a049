/*
 * Puts the projected buttons of a group command into the general widget frame. The title is the
 * translated type of the widget, and the favourite type comes from the kind of the view.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GenericWidgetSkeletonComponent } from '../../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { GroupCommandView } from '../group-command-view';

/** The frame of a group command's widget. A long press opens the command's details. */
@Component({
  selector: 'gc-generic-group-command-widget',
  imports: [GenericWidgetSkeletonComponent, TranslatePipe],
  template: `
    @let widget = partOf().widget()!;
    <tn-generic-widget-skeleton
      [widget]="widget"
      [widgetTitle]="widget.type | translate"
      [favoriteType]="partOf().kind.favoriteType"
    >
      <ng-content />
    </tn-generic-widget-skeleton>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericGroupCommandWidgetComponent {
  /**
   * The surrounding view, which passes itself. Its `widget()` must be set, since the template
   * reads the type without a check.
   */
  readonly partOf = input.required<GroupCommandView>();
}
