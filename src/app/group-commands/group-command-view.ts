/* eslint-disable @angular-eslint/no-input-rename -- the plain name belongs to the group however it was given */
import { Directive, Signal, computed, inject, input, untracked } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { of, switchMap } from 'rxjs';
import { Group } from '../services-api/groups/group';
import { GroupService } from '../services-api/groups/group.service';
import { Widget } from '../services-api/users/favorite';
import { ThemeService } from '../services-api/users/theme.service';
import { GroupCommandKind } from './kinds';

/** Whatever shows one group, given as the object, by its id or by a widget's record. */
@Directive()
export abstract class GroupView {
  readonly ownGroup = input<Group | null>(undefined, { alias: 'group' });
  readonly groupId = input<string>();
  readonly widget = input<Widget>();

  protected readonly groups = inject(GroupService);

  readonly group: Signal<Group | null> = computed(() => {
    const id = this.groupId() ?? this.widget()?.groupId;
    // Asking for an item may start loading it
    return this.ownGroup() ?? untracked(() => this.groups.get(id));
  });

  /** Null while the box hasn't told of the group. */
  readonly information = toSignal(
    toObservable(this.group).pipe(switchMap((group) => group?.information ?? of(null))),
    { initialValue: null },
  );
}

/** A view of one kind of command to a group. */
@Directive()
export abstract class GroupCommandView extends GroupView {
  abstract readonly kind: GroupCommandKind;

  private readonly theme = toSignal(inject(ThemeService).current);
  readonly color = computed(() => this.theme()?.groupCommands[this.kind.themeEntry]?.color);
}
