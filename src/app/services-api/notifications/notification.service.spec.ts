/*
 * Checks how NotificationService and its Notification objects keep in step with a simulated box.
 * Before each test a new TestBox is connected and logged in, and the list is loaded. The tests
 * then cause events through the demo rules, and add faults that delay or refuse requests. A check
 * straight after a call is about what must show at once; a wait() comes first where a response is
 * needed. The nested block is about answering questions, and the table at the end about which
 * records count as unread.
 */
import { TestBed } from '@angular/core/testing';
import { Properties } from '../../../../demo/box/home';
import { expire, sendNotification } from '../../../../demo/rules/notifications';
import { Subject } from 'rxjs';
import { AppVisibility } from '../../../platform/app-visibility';
import { TavrinoErrorService } from '../connection/tavrino-error.service';
import { Notification } from './notification';
import { NotificationInformation } from './notification-information';
import { NotificationService } from './notification.service';
import { TestBox, connectTo, wait } from '../../../testing/test-box';

describe('NotificationService', () => {
  let box: TestBox;
  let notifications: NotificationService;
  // The latest count. It is first assigned when the service has both a connection and a user.
  let unread: number;

  beforeEach(async () => {
    box = new TestBox();
    connectTo(box);
    notifications = TestBed.inject(NotificationService);
    notifications.unreadNotificationsNumber$.subscribe((number) => (unread = number));
    await box.login();
    notifications.reset();
    await wait();
  });

  const ids = () => notifications.notifications$.value.map(({ id }) => id);
  const send = (properties: Properties = {}) => sendNotification(box.home, properties);

  it('announces what the box sends, and keeps one object for each notification', () => {
    const announced: Notification[] = [];
    notifications.getNewNotification().subscribe((notification) => announced.push(notification));

    // The event is handled before send() returns, so the new entry can be read from the end of the
    // list on the next line without a wait.
    const id = send({ title: 'Doorbell' });
    const listed = notifications.notifications$.value.at(-1)!;
    notifications.reset();

    expect(announced).toEqual([listed]);
    expect(listed).toMatchObject({ id, information: { value: { title: 'Doorbell' } } });
  });

  // The event marks the new id as reported, so the late response neither drops nor overwrites it.
  // It comes first because the event adds it to the emptied list, and the response then appends
  // the others.
  it('keeps what arrives while the list is loaded', async () => {
    const before = ids();
    box.faults.add({ path: 'allNotifications', delay: 1000 });
    notifications.reset();
    const id = send();
    await wait(1000);
    expect(ids()).toEqual([id, ...before]);
  });

  // The removal is reported while the request is under way. updateAll() skips reported ids, so the
  // removed one stays away even if the late response still contains it.
  it('does not bring back what is removed while the list is loaded', async () => {
    const [removed, ...others] = ids();
    box.faults.add({ path: 'allNotifications', delay: 1000 });
    notifications.reset();
    await notifications.removeNotifications([removed]);
    await wait(1000);
    expect(ids()).toEqual(others);
  });

  it('counts a notification as read at once, unless the box refuses', async () => {
    expect(unread).toBe(2);
    // Refuses one request only, so the second attempt below succeeds. The count goes 2, 1, 2 for
    // the refused attempt, then 1 for good.
    box.faults.add({ path: '/readNotification', status: 500, times: 1 });
    const [notification] = notifications.notifications$.value;
    const refused = notification.readNotification(true);
    expect(unread).toBe(1);
    await expect(refused).rejects.toBeTruthy();
    await wait();
    expect(unread).toBe(2);
    const done = notification.readNotification(true);
    expect(unread).toBe(1);
    await done;
    expect(unread).toBe(1);
  });

  // A refused removal leaves the list as it was, because entries are dropped on the box's event
  // and not on the call. Both kinds of event are covered: removing several reports a list of ids,
  // removing one reports a single id.
  it('removes notifications when the box reports them removed', async () => {
    const [first, second] = ids();
    const third = send();
    box.faults.add({ path: 'removeByIds', status: 500, times: 1 });
    await expect(notifications.removeNotifications([first])).rejects.toBeTruthy();
    expect(ids()).toEqual([first, second, third]);
    await notifications.removeNotifications([first, second]);
    expect(ids()).toEqual([third]);
    await notifications.notifications$.value[0].removeNotification();
    expect([ids(), unread]).toEqual([[], 0]);
  });

  // Without a socket, the removal and the new notification go unheard, so only reading the list
  // again can reveal them. That must also work when the first attempt gets a 503.
  it('keeps its objects when it reads all again, without those that are gone', async () => {
    const [gone, kept] = notifications.notifications$.value;
    const lists: number[] = [];
    notifications.notifications$.subscribe(({ length }) => lists.push(length));
    box.dropSocket();
    await gone.removeNotification();
    const id = send({ title: 'Unheard' });
    box.faults.add({ path: 'allNotifications', status: 503, times: 1 });
    await box.login();
    await wait(1000);
    expect(ids()).toEqual([kept.id, id]);
    expect(notifications.notifications$.value[0]).toBe(kept);
    // The list may shrink or grow but must not be emptied in between, as clear() would do.
    expect(lists).not.toContain(0);
  });

  describe('a question', () => {
    let question: Notification;
    // Undefined while there is no answer, which keeps it apart from the answer false.
    const answer = () => question.information.value!.acknowledgmentAnswer?.answer;
    const answers = () => box.requests.filter((line) => line.includes('/acknowledgeNotification'));

    beforeEach(async () => {
      const id = send({ acknowledgmentType: 'WAIT_YES_NO' });
      question = (await notifications.getNotificationById(id))!;
      // Forgets the requests made so far, so that the tests count only their own.
      box.requests.length = 0;
    });

    // The second call returns at once because pendingAnswer is already false rather than null. The
    // last call finds the known answer and sends nothing, so the box gets a single request.
    it('takes one answer, however slow the box and late its events', async () => {
      // A copy of the record while it is still unanswered, used below as a late report.
      const { ...asked } = question.information.value!;
      box.dropSocket();
      box.faults.add({ path: '/acknowledgeNotification', delay: 1000 });
      void question.acknowledgeNotification(false);
      void question.acknowledgeNotification(true);
      await wait(999);
      expect([answer(), question.pendingAnswer.value]).toEqual([undefined, false]);
      await wait(1);
      // The copy has the same itemTimestamp and no answer, so receive() takes it for an older
      // state of the same question and keeps the answer false.
      notifications.addOrUpdate(question.id, asked, notifications.notifications$.value);
      await question.acknowledgeNotification(true);
      expect([answer(), question.pendingAnswer.value]).toEqual([false, null]);
      expect(answers()).toHaveLength(1);
    });

    // After a failure pendingAnswer is null again and mayBeOld is set. The second call therefore
    // reads the question first, finds no answer on the box, and sends its own.
    it('can be answered again when the box has refused the answer', async () => {
      box.faults.add({ path: '/acknowledgeNotification', status: 500, times: 1 });
      await expect(question.acknowledgeNotification(false)).rejects.toBeTruthy();
      await question.acknowledgeNotification(true);
      expect(answer()).toBe(true);
    });

    // In both cases the service sets mayBeOld, which makes the question read itself again before
    // it sends an answer.
    it.each([
      ['the socket was lost', () => box.dropSocket()],
      [
        'the app was left',
        () => (TestBed.inject(AppVisibility).visible$ as Subject<boolean>).next(false),
      ],
    ])("keeps somebody else's answer, unheard because %s", async (_, happen) => {
      happen();
      const admin = box.home.get('fim:notifications:NotificationAdmin').properties;
      const all = admin['allNotifications'] as Record<string, Properties>;
      // Changes the stored record directly instead of calling an operation, so the question's
      // object still shows no answer when the user replies.
      all[question.id] = { ...all[question.id], acknowledgmentAnswer: { answer: true } };
      await question.acknowledgeNotification(false);
      expect([answer(), answers()]).toEqual([true, []]);
    });

    // The app still believes that the question is open. Reading it again before sending brings the
    // expired state, and the answer is held back.
    it('gets no answer after it has expired, although the app has not heard of that', async () => {
      box.dropSocket();
      expire(box.home, question.id);
      expect(question.information.value!.isExpired).toBe(false);
      await question.acknowledgeNotification(true);
      expect([question.information.value!.isExpired, answers()]).toEqual([true, []]);
    });

    // hasExpired() ignores the flag when expiration is 0, so the answer is sent.
    it('takes an answer whatever its flag says if it has no time limit', async () => {
      question.takeReport({ isExpired: true, expiration: 0 });
      await question.acknowledgeNotification(true);
      expect(answer()).toBe(true);
    });

    // The question must be read again first, and that takes longer than ANSWER_TIME allows. The
    // attempt is given up, and the answer isn't sent even when the delayed response is due at 5100
    // ms.
    it('gets no late answer from a user whose app may have missed the first', async () => {
      box.dropSocket();
      box.faults.add({ path: '/getNotificationById', delay: 5100 });
      // The rejection is caught here, not after the wait, since it happens during the wait and
      // would otherwise count as unhandled.
      const outcome = question.acknowledgeNotification(false).catch(() => 'failed');
      await wait(6000);
      expect([await outcome, answers()]).toEqual(['failed', []]);
      expect(TestBed.inject(TavrinoErrorService).error.value?.status).toBe(0);
    });
  });

  it('finds a notification in the list or else on the box', async () => {
    const [id] = ids();
    const [listed] = notifications.notifications$.value;
    box.requests.length = 0;
    expect(await notifications.getNotificationById(id)).toBe(listed);
    expect(box.requests).toEqual([]);

    // Empties the list but not the service's map of objects. The search looks only at the list, so
    // it now asks the box; what it finds isn't put into the list.
    notifications.notifications$.next([]);
    const found = await notifications.getNotificationById(id);
    expect(found!.information.value).toEqual(listed.information.value);
    expect(ids()).toEqual([]);
    expect(await notifications.getNotificationById('gone')).toBeNull();
  });

  const question = { acknowledgmentType: 'WAIT_YES_NO', acknowledgmentAnswer: null };
  // Name, whether it counts as unread, and the changes to an unread record for the user "home".
  // Expiry matters only for a question without an answer: an expired plain notification and an
  // expired but answered question still count.
  it.each<[string, boolean, Properties | null]>([
    ['new', true, {}],
    ['expired', true, { isExpired: true }],
    ['read', false, { recipients: { home: true } }],
    ['for others', false, { recipients: { Ana: false } }],
    ['for nobody', false, { recipients: undefined }],
    ['silent', false, { type: 'SILENT' }],
    ['sent by mail', false, { type: 'EMAIL' }],
    ['an open question', true, question],
    ['an expired question', false, { ...question, isExpired: true }],
    ['a question that never expires', true, { ...question, isExpired: true, expiration: 0 }],
    [
      'an answered question',
      true,
      { ...question, acknowledgmentAnswer: { answer: false }, isExpired: true },
    ],
    ['not loaded', false, null],
  ])('counts a notification that is %s: %s', (_, expected, changes) => {
    // Null changes give a null record, the case that isn't loaded. The record has no expiration,
    // so isExpired alone decides unless a row sets expiration to 0.
    const record: unknown = changes && {
      type: 'CLIENT_APPLICATION',
      recipients: { home: false },
      acknowledgmentType: 'OK',
      acknowledgmentAnswer: null,
      isExpired: false,
      ...changes,
    };
    expect(notifications.filterByReadStatus(record as NotificationInformation, 'home')).toBe(
      expected,
    );
  });
});
