import { Directive, input } from '@angular/core';
import { GroupCommandView } from '../group-command-view';

/** A group command that stands among other tiles. */
@Directive()
export abstract class GroupCommandTile extends GroupCommandView {
  /** It is only a picture of the command; whatever holds it may listen for taps. */
  readonly noActionOnClick = input(false);
  readonly displayNames = input(true);
  readonly displayGroupName = input(false);
}
