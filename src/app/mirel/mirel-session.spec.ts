/*
 * Tests the token and breakdown streams with a `Subject` in place of the page and with fake
 * timers, so that pauses of many seconds pass at once and limits can be checked to the
 * millisecond.
 */
import { Subject, of } from 'rxjs';
import { Tokens, breakdownOf, tokensFor } from './mirel-session';

describe('the session of the embedded page', () => {
  let page: Subject<unknown>;
  beforeEach(() => {
    vi.useFakeTimers();
    page = new Subject();
  });
  afterEach(() => vi.useRealTimers());

  function open() {
    // Holds the unanswered token requests in the order they were made, so a test can settle them
    // in any order.
    const requests: { resolve(tokens: Tokens): void; reject(): void }[] = [];
    const posted: string[] = [];
    const showFailure = vi.fn();
    const ask = () => new Promise<Tokens>((resolve, reject) => requests.push({ resolve, reject }));
    tokensFor(page, ask, of('en'), showFailure).subscribe(({ idToken }) => posted.push(idToken));
    const answer = (index: number) => {
      requests[index].resolve({ idToken: `token ${index}`, accessToken: '' });
      // Moves no time, but lets the promise callbacks run before the test goes on.
      return vi.advanceTimersByTimeAsync(0);
    };
    return { requests, posted, showFailure, answer };
  }

  it('keeps the first tokens until they are asked for, and drops superseded ones', async () => {
    const { posted, answer } = open();
    await answer(0);
    expect(posted).toEqual([]);
    // The first message releases token 0, which is already there. The other two start requests 1
    // and 2, and the later one replaces the earlier, so the answer to request 1 is ignored.
    for (let i = 0; i < 3; i++) page.next('requestToken');
    await answer(2);
    await answer(1);
    expect(posted).toEqual(['token 0', 'token 2']);
  });

  it('asks once for several expiries, and no more after a failure', async () => {
    const { requests, showFailure } = open();
    page.next('sessionExpired');
    await vi.advanceTimersByTimeAsync(2000);
    // Restarts the pause of 3000 ms: the request comes at 5000 ms, not at 3000. Until then the
    // list holds just the initial request.
    page.next('sessionExpired');
    await vi.advanceTimersByTimeAsync(2999);
    expect(requests).toHaveLength(1);
    await vi.advanceTimersByTimeAsync(1);
    requests[1].reject();
    await vi.advanceTimersByTimeAsync(0);
    page.next('sessionExpired');
    await vi.advanceTimersByTimeAsync(3000);
    expect(requests).toHaveLength(2);
    expect(showFailure).toHaveBeenCalledOnce();
  });

  // Four expiries count if the first and last are less than 30 seconds apart: 29 - 0 does, 30 - 0
  // doesn't. In the last row 31 - 0 is too long, but the window moves on and 35 - 12 = 23 is
  // enough.
  it.each([
    ['hello', [], 15],
    ['hello', [14], undefined],
    ['sessionExpired', [0, 10, 20, 29], 29],
    ['sessionExpired', [0, 10, 20, 30], undefined],
    ['sessionExpired', [0, 12, 24, 31, 35], 35],
  ])('with "%s" at the seconds %j breaks down at %s', (message, seconds, expected) => {
    const start = Date.now();
    let brokenAt: number | undefined;
    breakdownOf(page).subscribe(() => (brokenAt = (Date.now() - start) / 1000));
    for (const second of seconds) setTimeout(() => page.next(message), second * 1000);
    vi.runAllTimers();
    expect(brokenAt).toBe(expected);
  });
});
