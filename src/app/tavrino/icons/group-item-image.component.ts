/*
 * Shows a room's chosen icon or, without one, its uploaded picture, with a default picture as the
 * last resort. The template decides between the two from the group's information. Only the
 * picture's branch subscribes to the path, so the uploaded resource is looked up and checked only
 * while that branch is shown.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnInit, input } from '@angular/core';
import { Observable, Subject, map, merge, tap } from 'rxjs';
import { Theme } from '../../../../theme/theme';
import { appConfiguration } from '../../app-configuration';
import { Group } from '../../services-api/groups/group';
import { ResourceService } from '../../services-api/resources/resource.service';
import { PopupCrossWebsiteTrackingService } from '../services/popup-cross-website-tracking.service';
import { ThemeService } from '../../services-api/users/theme.service';

/** The icon or picture of a room, as chosen by the user. */
@Component({
  selector: 'tn-group-item-image',
  imports: [AsyncPipe],
  template: `
    @let image = (group().information | async)?.itemData?.['image'];
    @if (image) {
      <i [class]="icon(image, theme.current | async)"></i>
    } @else {
      <img alt="" [src]="backgroundPathObservable | async" (error)="imageLoadError.next()" />
    }
  `,
  styleUrl: './group-item-image.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupItemImageComponent implements OnInit {
  readonly group = input.required<Group>();

  protected backgroundPathObservable!: Observable<string>;
  /**
   * Carries no value: the undefined it emits is what selects the default picture.
   */
  protected readonly imageLoadError = new Subject<void>();

  constructor(
    protected readonly theme: ThemeService,
    private readonly resources: ResourceService,
    private readonly crossWebsiteTracking: PopupCrossWebsiteTrackingService,
  ) {}

  ngOnInit(): void {
    // The required input has no value yet in the constructor, where reading it throws, so the
    // stream is built here.
    const uploaded$ = this.group().information.pipe(
      map((information) => information?.itemData?.['backgroundResourceId'] as string | undefined),
      map((id) => id && this.resources.generateResourceURL(id)),
      tap((url) => url && this.crossWebsiteTracking.checkIfResourceAvailable(url)),
    );
    // Both a missing upload and a failed load arrive as an empty value and become the default
    // path. If the default fails too, the same path comes out again, so `src` doesn't change and
    // no loop of errors starts.
    this.backgroundPathObservable = merge(uploaded$, this.imageLoadError).pipe(
      map((url) => url || appConfiguration.defaultGroupBackgroundPath),
    );
  }

  /** The choice is stored as "category//label" of the theme's icons. */
  protected icon(image: unknown, theme: Theme | null): string {
    // The theme is null until the async pipe has received one; no class is set meanwhile.
    if (!theme) return '';
    // "a//b" looks up label "b" in category "a". An unknown category or label ends at the default
    // icon.
    const [category, label] = String(image).split('//');
    return theme.defaultIcons[category]?.[label] ?? 'tn-icon-group-default';
  }
}
