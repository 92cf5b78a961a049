/*
 * Checks on one generated method that the optional argument after the body ends up in the query as
 * `exclude`.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { itemClient } from './item-client';

it('leaves parts of the answer out when the caller of an operation wishes', () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const Lamp = itemClient({ operations: ['switchOn'] });
  const lamp = TestBed.runInInjectionContext(() => new Lamp());

  // The table has no `uid`, so the item's uid comes first, and `result` is the value after the
  // named arguments.
  lamp.switchOn('hall', { arguments: [] }, 'result').subscribe();

  const url = 'http://localhost/m2m/fim/items/hall/operations/switchOn?exclude=result';
  TestBed.inject(HttpTestingController).expectOne(url);
});
