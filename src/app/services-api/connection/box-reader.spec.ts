/*
 * Checks when `BoxReader` reads, repeats a read or gives up, by counting reads under simulated
 * time. Read number n takes its status from `failures[n - 1]`; if there is none, it emits n, so
 * `answers` shows which reads succeeded.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Subject, defer, throwError } from 'rxjs';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { AppVisibility } from '../../../platform/app-visibility';
import { BoxReader } from './box-reader';
import { ServerManagerService } from './server-manager.service';

describe('what is read from the box as long as it is shown', () => {
  let box: TestBox;
  let reads: number;
  let answers: unknown[];
  /** HTTP statuses with which the next reads fail. Later reads succeed. */
  let failures: number[];

  beforeEach(async () => {
    box = new TestBox();
    connectTo(box);
    [reads, answers, failures] = [0, [], []];
  });

  function follow(): void {
    const read = () =>
      defer(() => {
        const status = failures[reads++];
        return status === undefined ? [reads] : throwError(() => new HttpErrorResponse({ status }));
      });
    TestBed.inject(BoxReader)
      .follow(read)
      .subscribe((answer) => answers.push(answer));
  }

  it('is asked for after growing pauses until the box answers', async () => {
    failures = [0, 503, 504];
    follow();
    expect(reads).toBe(0);
    await box.login();
    // Three failures mean three pauses, about 7 seconds in total: the fourth read comes between
    // 6.9 and 7.1 seconds.
    await wait(6900);
    expect([reads, answers]).toEqual([3, []]);
    await wait(200);
    expect([reads, answers]).toEqual([4, [4]]);
  });

  it('takes a refusal for the answer, until the next connection', async () => {
    failures = [404];
    await box.login();
    follow();
    // The refusal ends the read without a value, as `follow` was given no `refused`. Only the
    // login below starts read 2.
    await wait(60_000);
    expect(reads).toBe(1);
    await box.login();
    expect(answers).toEqual([2]);
  });

  it('is read again after a return to the app and after a restart of the box, but not without a login', async () => {
    await box.login();
    follow();
    const manager = TestBed.inject(ServerManagerService);
    const visible$ = TestBed.inject(AppVisibility).visible$ as Subject<boolean>;
    manager.serverNotReady();
    manager.serverReady();
    expect(reads).toBe(2);
    visible$.next(false);
    visible$.next(true);
    await wait(1000);
    expect(reads).toBe(3);
    // Three reads are done, so the next one takes the last of these entries and fails. The logout
    // must end its repetition, and the return to the app must not start another: the count stays
    // at 4.
    failures = [0, 0, 0, 0];
    await box.login();
    await manager.logout();
    visible$.next(true);
    await wait(60_000);
    expect(reads).toBe(4);
  });
});
