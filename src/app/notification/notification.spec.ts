/*
 * The popup and the details page run here against a test box, with the real notification and user
 * services in between. A typical test puts a notification into the box, creates the view, waits,
 * and compares the rendered text or the operations that the box has received. Navigation and
 * toasts are spies, so opening a page shows up only as a call. The setup logs in before each test,
 * and the views are created afterwards by the tests themselves.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { Properties } from '../../../demo/box/home';
import { expire, sendNotification } from '../../../demo/rules/notifications';
import { provideViews } from '../../testing/provide-views';
import { TestBox, connectTo, wait } from '../../testing/test-box';
import { appConfiguration } from '../app-configuration';
import { PageState } from '../panes/page-state';
import { ServerManagerService } from '../services-api/connection/server-manager.service';
import { NotificationService } from '../services-api/notifications/notification.service';
import { UserService } from '../services-api/users/user.service';
import { TabletService } from '../tablet.service';
import { PopInService } from '../tavrino/services/pop-in.service';
import { NotificationDetailsComponent } from './journal/notification-details.component';
import { NotificationComponent } from './notification.component';

const TIME = appConfiguration.notificationPopupTimeout;
/**
 * Its two answers are rendered after the title, the negative one first, which gives the text "Gate
 * NO YES".
 */
const QUESTION = { title: 'Gate', acknowledgmentType: 'WAIT_YES_NO' };

let box: TestBox;
/**
 * The route snapshot below refers to this very object, so a test sets `id` before it creates the
 * details page.
 */
const params = { id: '' };
/**
 * Shared by all tests, hence the reset before each one. After it `isServerDetectionPage` returns
 * undefined, so the popup behaves as on an ordinary page unless a test says otherwise.
 */
const tablet = {
  back: vi.fn(),
  pushDetail: vi.fn(),
  pushMaster: vi.fn(),
  isServerDetectionPage: vi.fn(),
};
const createToast = vi.fn();

beforeEach(async () => {
  for (const spy of [...Object.values(tablet), createToast]) spy.mockReset();
  box = new TestBox();
  TestBed.configureTestingModule({
    providers: [
      provideViews(),
      PageState,
      { provide: TabletService, useValue: tablet },
      { provide: PopInService, useValue: { createToast } },
      { provide: ActivatedRoute, useValue: { snapshot: { params } } },
    ],
  });
  connectTo(box);
  // BOX is a group, not a text, and 1001 has a translation that must not be used for a number. The
  // title cases below rely on both.
  TestBed.inject(TranslateService).setTranslation('en', {
    BOX: { FULL: 'The disk is full' },
    '1001': 'An error',
  });
  // Root services are created on first injection; asking for them here makes them exist before the
  // login.
  TestBed.inject(UserService);
  TestBed.inject(NotificationService);
  await box.login();
  await wait(1000);
});

function show(view: Type<unknown>) {
  const fixture = TestBed.createComponent(view);
  const element: HTMLElement = fixture.nativeElement;
  // Change detection is run by hand after the wait. Collapsing white space keeps the expected
  // texts independent of the template's layout.
  const textAfter = async (time = 10) => {
    await wait(time);
    fixture.detectChanges();
    return element.textContent.replace(/\s+/g, ' ').trim();
  };
  // Renders first so that the element exists; a selector without a match makes the test throw. If
  // several match, the first is clicked.
  const tap = async (selector: string) => {
    await textAfter();
    element.querySelector<HTMLElement>(selector)!.click();
    return textAfter();
  };
  return { textAfter, tap };
}

const send = (fields: Properties) => sendNotification(box.home, fields);
/**
 * Keeps only the name after `operations/`, in the order of the requests. Other requests give an
 * empty array, which flatMap drops.
 */
const operations = () =>
  box.requests.flatMap((line) => /NotificationAdmin\/operations\/(\w+)/.exec(line)?.[1] ?? []);

describe('the popup', () => {
  it('shows the latest that is meant for this user, for its own full time', async () => {
    const { textAfter } = show(NotificationComponent);
    TestBed.inject(NotificationService).reset();
    // What the box already held before the reset doesn't count as new.
    expect(await textAfter()).toBe('');
    send({ title: 'First' });
    expect(await textAfter(TIME - 100)).toBe('First');
    send({ title: 'Second' });
    send({ title: 'Mail', type: 'EMAIL' });
    send({ title: 'Read', recipients: { home: true } });
    send({ title: 'For Ana', recipients: { Ana: false } });
    // By now the first notification's time is long over, but the second has 100 ms left, which
    // shows that each has its own timer. The mail, the one already read and the one for Ana must
    // not replace it.
    expect(await textAfter(TIME - 100)).toBe('Second');
    expect(await textAfter(100)).toBe('');
  });

  // BOX looks like a key but leads to a group, so it stays as sent. The name `valueOf` begins with
  // a small letter and 1001 with a digit, so neither is looked up. Markup appears as plain text.
  it.each([
    ['BOX.FULL', 'The disk is full'],
    ['BOX', 'BOX'],
    ['valueOf', 'valueOf'],
    [1001, '1001'],
    ['<b>Hi</b>', '<b>Hi</b>'],
  ])('shows the title %s as %s', async (title, text) => {
    const { textAfter } = show(NotificationComponent);
    send({ title });
    expect(await textAfter()).toBe(text);
  });

  it.each([
    ['OK', ['readNotification']],
    ['WAIT_OK', []],
  ])('is closed without opening anything (%s)', async (acknowledgmentType, sent) => {
    const { tap } = show(NotificationComponent);
    send({ title: 'Gate', acknowledgmentType });
    expect(await tap('tn-round-button button')).toBe('');
    expect(operations()).toEqual(sent);
    // A tap on the close button must not also count as a tap on the card, which would open the
    // details.
    expect(tablet.pushDetail).not.toHaveBeenCalled();
  });

  it('takes the answers away when the question expires', async () => {
    const { textAfter } = show(NotificationComponent);
    send(QUESTION);
    expect(await textAfter()).toBe('Gate NO YES');
    expire(box.home);
    // Expiry removes the answers but not the popup, because the notification is still unread and
    // in the list.
    expect(await textAfter()).toBe('Gate');
  });

  it('takes a question away when the user logs out', async () => {
    const { textAfter } = show(NotificationComponent);
    send(QUESTION);
    expect(await textAfter()).toBe('Gate NO YES');
    await TestBed.inject(ServerManagerService).logout();
    expect(await textAfter()).toBe('');
  });

  it('tells what has happened while the socket was lost', async () => {
    const { textAfter } = show(NotificationComponent);
    const id = send(QUESTION);
    box.dropSocket();
    const { properties } = box.home.get('fim:notifications:NotificationAdmin');
    const notifications = properties['allNotifications'] as Record<string, Properties>;
    // Written straight into the box's data while the socket is down, so the popup still offers the
    // answers until the next login fetches the new state.
    notifications[id]['acknowledgmentAnswer'] = { answer: true };
    expect(await textAfter()).toBe('Gate NO YES');
    await box.login();
    expect(await textAfter()).toBe('Gate ANSWERED YES');
    // The answer stays visible for 3 seconds, then the popup closes.
    expect(await textAfter(3000)).toBe('');

    send(QUESTION);
    expect(await textAfter()).toBe('Gate NO YES');
    // A notification that is missing from the list after the login must not stay in the popup.
    properties['allNotifications'] = {};
    await box.login();
    expect(await textAfter()).toBe('');
  });

  it('leads from the list of boxes through the login', async () => {
    const { tap } = show(NotificationComponent);
    tablet.isServerDetectionPage.mockReturnValue(true);
    const id = send(QUESTION);
    await tap('h2');
    // The target is the login page of the sending box; the notification's id travels in
    // `redirectTo`, to be opened after the login.
    expect(tablet.pushMaster).toHaveBeenCalledWith('server-discovery', ['login', 'BOX1'], {
      queryParams: { redirectTo: expect.stringContaining(`notification-details/${id}/`) },
    });
  });
});

describe('the details', () => {
  // Opening marks a notification as read even if the user isn't among its recipients. One that is
  // already read sends nothing, and an open question stays unread until it has an answer.
  it.each([
    [{}, ['readNotification']],
    [{ recipients: {} }, ['readNotification']],
    [{ recipients: { home: true } }, []],
    [QUESTION, []],
    [{ ...QUESTION, acknowledgmentAnswer: { answer: false } }, ['readNotification']],
  ])('open %j with %j', async (fields, sent) => {
    params.id = send(fields);
    const { textAfter } = show(NotificationDetailsComponent);
    await textAfter();
    await textAfter();
    expect(operations()).toEqual(sent);
  });

  it('follow the box although they were there before the list', async () => {
    params.id = 'notification-2';
    // Holds the list back for 2 seconds, so the page has to show the question before the list is
    // there. The tap afterwards checks that it still follows changes in the box.
    box.faults.add({ path: 'allNotifications', delay: 2000 });
    TestBed.inject(NotificationService).reset();
    const { textAfter, tap } = show(NotificationDetailsComponent);
    expect(await textAfter()).toContain('NO YES');
    await wait(2000);
    // The first button in the footer is the negative answer.
    expect(await tap('footer button')).toContain('ANSWERED NO');
  });

  it('go to the journal when the box has it no more', async () => {
    params.id = 'gone';
    const { textAfter } = show(NotificationDetailsComponent);
    await textAfter();
    // Comparing the whole list of calls also rules out a second navigation.
    expect(tablet.pushMaster.mock.calls).toEqual([['notifications']]);
  });

  it('go back when the box refuses to mark it read', async () => {
    // Must be in place before the page is created, because the page marks the notification as read
    // by itself.
    box.faults.add({ path: 'readNotification', status: 500 });
    params.id = send({});
    const { textAfter } = show(NotificationDetailsComponent);
    await textAfter();
    await textAfter();
    expect(createToast.mock.calls).toEqual([['CAN_NOT_OPEN_NOTIFICATION', false]]);
    expect(tablet.back).toHaveBeenCalledOnce();
  });
});
