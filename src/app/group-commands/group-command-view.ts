/* eslint-disable @angular-eslint/no-input-rename -- the method `group` has the public name */
import { Directive, Signal, computed, inject, input, untracked } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { of, switchMap } from 'rxjs';
import { Group } from '../services-api/groups/group';
import { GroupService } from '../services-api/groups/group.service';
import { Widget } from '../services-api/users/favorite';
import { ThemeService } from '../services-api/users/theme.service';
import { GroupCommandKind } from './kinds';

/** Base class of views of a group, which is given as an object, by its id or by a stored widget. */
@Directive()
export abstract class GroupView {
  readonly ownGroup = input<Group | null>(undefined, { alias: 'group' });
  readonly groupId = input<string>();
  readonly widget = input<Widget>();

  protected readonly groups = inject(GroupService);

  readonly group: Signal<Group | null> = computed(() => {
    const id = this.groupId() ?? this.widget()?.groupId;
    // `untracked`, since asking for an item may start a request, which writes signals
    return this.ownGroup() ?? untracked(() => this.groups.get(id));
  });

  /** Null until the group has loaded. */
  readonly information = toSignal(
    toObservable(this.group).pipe(switchMap((group) => group?.information ?? of(null))),
    { initialValue: null },
  );
}

/** Base class of views of a group command. */
@Directive()
export abstract class GroupCommandView extends GroupView {
  abstract readonly kind: GroupCommandKind;

  private readonly theme = toSignal(inject(ThemeService).current);
  readonly color = computed(() => this.theme()?.groupCommands[this.kind.themeEntry]?.color);
}
