import { Directive, input } from '@angular/core';
import { GroupCommandView } from '../group-command-view';

/** Base class of a group command's tile in lists of devices. */
@Directive()
export abstract class GroupCommandTile extends GroupCommandView {
  /** If true, it ignores taps, which the parent component may handle. */
  readonly noActionOnClick = input(false);
  readonly displayNames = input(true);
  readonly displayGroupName = input(false);
}
