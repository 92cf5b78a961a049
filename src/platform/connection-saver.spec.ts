/*
 * Checks in which order requests leave, using a backend that notes each request when it is sent
 * and then gives no answer. Tests free a connection by unsubscribing or by completing `first`. All
 * of this happens synchronously, so the string of sent requests can be compared right after each
 * step.
 */
import { HttpContext, HttpRequest } from '@angular/common/http';
import { NEVER, Observable, Subject } from 'rxjs';
import { ConnectionSaver, MAY_LEAVE } from './connection-saver';
import { PageOutlivingBackend } from './page-outliving-backend';

const READ = '/m2m/fim/items';

describe('ConnectionSaver', () => {
  // The last character of each URL, in the order of sending.
  let sent: string[];
  // Stands for the answer to URLs ending in 0, the only requests that a test can complete.
  let first: Subject<never>;
  let saver: ConnectionSaver;

  beforeEach(() => {
    sent = [];
    first = new Subject<never>();
    const handle = ({ url }: HttpRequest<unknown>) =>
      new Observable<never>((subscriber) => {
        // Noted on subscription, not when `handle` is called, since the saver asks the backend for
        // the response before it is the request's turn.
        sent.push(url.at(-1)!);
        return (url.endsWith('0') ? first : NEVER).subscribe(subscriber);
      });
    saver = new ConnectionSaver({ handle } as unknown as PageOutlivingBackend);
    usePage('http/1.1');
  });

  // Sets the protocol by which the page seems to have come; the saver limits the page's own host
  // only for HTTP/1.
  const usePage = (protocol: string) =>
    vi
      .spyOn(performance, 'getEntriesByType')
      .mockReturnValue([{ nextHopProtocol: protocol } as PerformanceNavigationTiming]);
  const send = (method: string, url: string) =>
    saver.handle(new HttpRequest(method, url, null)).subscribe();
  // Eight reads are more than may run at once, so 5, 6 and 7 wait.
  const read = (box: string) =>
    Array.from({ length: 8 }, (_, index) => send('GET', `${box}${READ}/${index}`));

  it.each([
    ['where the app is', location.origin],
    ['from a shell', 'http://box.test'],
  ])('reads five items at a time %s, and the next ones in their order', (_, box) => {
    const requests = read(box);
    expect(sent.join('')).toBe('01234');
    // Read 5 is cancelled while it waits, so the connection that `first` frees goes to 6.
    requests[5].unsubscribe();
    first.complete();
    expect(sent.join('')).toBe('012346');
    // Cancelling a running read frees its connection too, here for 7.
    requests[1].unsubscribe();
    expect(sent.join('')).toBe('0123467');
  });

  it.each([
    ['a command', 'PUT', `${READ}/lamp/operations/switchOn`],
    ['a login', 'POST', '/system/http/login'],
    ['a probe', 'GET', '/API/manifest'],
  ])('lets %s pass them', (_, method, path) => {
    // The five reads leave one of six connections free, which the next request takes without
    // interrupting any of them.
    read('http://box.test');
    send(method, `http://box.test${path}`);
    expect(sent.join('')).toBe(`01234${path.at(-1)}`);
  });

  it('repeats a read later that has made room for a stop, while another command gets no answer', () => {
    const requests = read('http://box.test');
    const move = send('PUT', `http://box.test${READ}/shutter/operations/close`);
    // This is the seventh request, so read 4, the latest one running, is interrupted and goes to
    // the end of the line, behind 7. Its subscriber notices nothing.
    send('PUT', `http://box.test${READ}/shutter/operations/stop`);
    expect(sent.join('')).toBe('01234ep');
    expect(requests[4].closed).toBe(false);
    // Ending `move` sends nothing yet, since `stop` and four reads still run. Each of the four
    // reads that end then lets one follow: 5, 6, 7 and finally 4.
    for (const request of [move, ...requests.slice(0, 4)]) request.unsubscribe();
    expect(sent.join('')).toBe('01234ep5674');
  });

  it('drops a read that may no longer leave when it is its turn, and sends the next', () => {
    const requests = read('http://box.test').slice(0, 5);
    // The read is refused only when its turn comes, after 5, 6 and 7. It never reaches the
    // backend, and its place goes straight to `y`.
    const context = new HttpContext().set(MAY_LEAVE, () => false);
    const dropped = vi.fn();
    saver
      .handle(new HttpRequest('GET', `http://box.test${READ}/x`, { context }))
      .subscribe({ error: dropped });
    send('GET', `http://box.test${READ}/y`);
    for (const request of requests) request.unsubscribe();
    expect(sent.join('')).toBe('01234567y');
    expect(dropped).toHaveBeenCalledOnce();
  });

  it('lets one box not wait for another', () => {
    read('http://box.test');
    read('http://other.test');
    expect(sent).toHaveLength(10);
  });

  it('lets all requests through over HTTP/2', () => {
    usePage('h2');
    // Must be the page's own host, because the saver doesn't know the protocol of others and
    // limits them regardless.
    read(location.origin);
    expect(sent).toHaveLength(8);
  });
});
