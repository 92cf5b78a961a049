/*
 * Checks which path is opened by a click on a group. The group service is a stub that borrows the
 * real getPath, so the path is built by the real method from stubbed parents and a stubbed root.
 * Navigation waits for that path, which is why the test polls for the call.
 */
import { CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { Group } from '../services-api/groups/group';
import { GroupService } from '../services-api/groups/group.service';
import { TabletService } from '../tablet.service';
import { provideGestures } from '../tavrino/gestures/provide-gestures';
import { GroupItemImageComponent } from '../tavrino/icons/group-item-image.component';
import { GroupItemComponent } from './group-item.component';

const group = (id: string) => new Group(id, { itemName: id });

describe('GroupItemComponent', () => {
  // The columns are the case, the parents from the top down, the id of the group and the expected
  // path. The root is left out above other groups, so home, upstairs and bedroom give
  // 'upstairs/bedroom', but alone it stays 'home'.
  it.each([
    ['a floor', ['home'], 'upstairs', 'upstairs'],
    ['a room', ['home', 'upstairs'], 'bedroom', 'upstairs/bedroom'],
    ['a room on a floor that the user may not see', [], 'bedroom', 'bedroom'],
    ['the whole home', [], 'home', 'home'],
  ])('opens %s', async (_, parents, id, path) => {
    const pushMaster = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        provideGestures(),
        {
          provide: GroupService,
          useValue: {
            getParentsGroups: () => of(parents.map(group)),
            getPath: GroupService.prototype.getPath,
            getRootUid: () => of('home'),
          },
        },
        { provide: TabletService, useValue: { pushMaster } },
      ],
    }).overrideComponent(GroupItemComponent, {
      remove: { imports: [GroupItemImageComponent] },
      add: { schemas: [CUSTOM_ELEMENTS_SCHEMA] },
    });
    const fixture = TestBed.createComponent(GroupItemComponent);
    // The input is required, so it must be set before detectChanges renders the template that
    // reads it.
    fixture.componentRef.setInput('group', group(id));
    fixture.detectChanges();
    fixture.nativeElement.querySelector('button').click();
    await vi.waitFor(() => expect(pushMaster).toHaveBeenCalledWith('navigation', [path]));
  });
});
