import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';

/** A uid and a property name with characters that have to be encoded in a path. */
const UID = 'A:B/c';
const PROPERTY = 'some:name';
const BODY = { arguments: [0, ''] };
const EXPAND = '';

const linesOf = (names: string, line: (name: string, upperName: string) => string) =>
  names
    .trim()
    .split(/\s+/)
    .map((name) => line(name, name[0].toUpperCase() + name.slice(1)))
    .join('\n');
export const operations = (names: string) =>
  linesOf(names, (name) => `${name} PUT /operations/${name}`);
export const getters = (names: string) =>
  linesOf(names, (name, upperName) => `getter${upperName} GET /properties/${name}`);
export const setters = (names: string) =>
  linesOf(names, (name, upperName) => `setter${upperName} PUT /properties/${name}`);

type Method = (...args: unknown[]) => Observable<unknown>;

/**
 * Checks that a client has exactly the methods of a table, and that each sends the request given there.
 * A line has the method, the HTTP verb and the path after `item`, which is `{UID}` or the uid of a fixed item:
 *
 *     getterIsOn    GET  /properties/isOn
 *     setProperty   PUT  /properties/{PROPERTY}
 *     switchOn      PUT  /operations/switchOn
 *
 * For long lists, helpers make the lines from the names alone: `${getters('isOn isReadOnly')}`.
 */
export function itSends(client: Type<object>, item: string, table: string): void {
  itSendsAll(client, [[item, table]]);
}

/** The same for a client of several items. */
export function itSendsAll(client: Type<object>, tables: [item: string, table: string][]): void {
  const rows = tables.flatMap(([item, table]) =>
    table
      .trim()
      .split('\n')
      .map((line) => line.trim().split(/\s+/))
      .filter(([method]) => method)
      .map(([method, verb, path = '']) => ({
        method,
        verb,
        path: `/m2m/fim/items/${item}${path}`,
      })),
  );

  describe(client.name, () => {
    let http: HttpTestingController;
    let methods: Record<string, Method>;

    beforeEach(() => {
      TestBed.configureTestingModule({
        providers: [provideHttpClient(), provideHttpClientTesting()],
      });
      http = TestBed.inject(HttpTestingController);
      methods = TestBed.inject(client) as unknown as Record<string, Method>;
    });

    it('has the methods of its table and no others', () => {
      const own = Object.getOwnPropertyNames(Object.getPrototypeOf(client.prototype));
      expect(own.filter((name) => name !== 'constructor').sort()).toEqual(
        rows.map((row) => row.method).sort(),
      );
    });

    it.each(rows)('$method sends $verb $path', ({ method, verb, path }) => {
      const parameters = [
        ...(path.includes('{UID}') ? [['UID', UID]] : []),
        ...(path.includes('{PROPERTY}') ? [['PROPERTY', PROPERTY]] : []),
        verb === 'GET' ? ['expand', EXPAND] : ['body', BODY],
      ] as [string, unknown][];

      parameters.forEach(([name], index) => {
        const values = parameters.map(([, value], at) => (at < index ? value : null));
        expect(() => methods[method](...values)).toThrow(
          `Required parameter ${name} was null or undefined when calling ${method}.`,
        );
      });

      methods[method](...parameters.map(([, value]) => value)).subscribe();
      const { request } = http.expectOne(() => true);
      const leftOut = /\/(operations|properties)/.test(path)
        ? 'href,%20metadata'
        : 'objectClass,href,operations,metadata,factory';
      expect(request.method).toBe(verb);
      expect(request.urlWithParams).toBe(
        `http://localhost${path}${verb === 'GET' ? `?exclude=${leftOut}&expand=` : ''}`
          .replace('{UID}', 'A%3AB%2Fc')
          .replace('{PROPERTY}', 'some%3Aname'),
      );
      expect(request.body).toEqual(verb === 'GET' ? null : BODY);
      expect(request.headers.get('Accept')).toBe('application/json');
      expect(request.headers.has('Content-Type')).toBe(false);
    });
  });
}
