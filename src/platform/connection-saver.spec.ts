import { HttpRequest } from '@angular/common/http';
import { NEVER, Observable, Subject } from 'rxjs';
import { ConnectionSaver } from './connection-saver';
import { PageOutlivingBackend } from './page-outliving-backend';

describe('ConnectionSaver', () => {
  function send(protocol: string, address: string) {
    const page = { nextHopProtocol: protocol } as PerformanceNavigationTiming;
    vi.spyOn(performance, 'getEntriesByType').mockReturnValue([page]);
    const sent: string[] = [];
    const first = new Subject<never>();
    const handle = ({ url }: HttpRequest<unknown>) =>
      new Observable<never>((subscriber) => {
        sent.push(url.at(-1)!);
        return (url.endsWith('0') ? first : NEVER).subscribe(subscriber);
      });
    const saver = new ConnectionSaver({ handle } as unknown as PageOutlivingBackend);
    const requests = Array.from({ length: 8 }, (_, index) =>
      saver.handle(new HttpRequest('GET', `${address}/${index}`)).subscribe(),
    );
    return { sent, first, requests };
  }

  it('sends five requests at a time, and the next ones in their order', () => {
    const { sent, first, requests } = send('http/1.1', location.origin);
    expect(sent.join('')).toBe('01234');
    requests[5].unsubscribe();
    first.complete();
    expect(sent.join('')).toBe('012346');
    requests[1].unsubscribe();
    expect(sent.join('')).toBe('0123467');
  });

  it.each([
    ['over HTTP/2', 'h2', location.origin],
    ['to another host', 'http/1.1', 'http://box.test'],
  ])('lets all requests through %s', (_, protocol, address) => {
    expect(send(protocol, address).sent).toHaveLength(8);
  });
});
