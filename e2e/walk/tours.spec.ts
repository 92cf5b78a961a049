/*
 * Fails with the names of those tours in `TOURS` that lack a spec file.
 */
import { existsSync } from 'node:fs';
import { TOURS } from '../places';

it('walks every tour, each in a file of its own so that they run side by side', () => {
  expect(Object.keys(TOURS).filter((tour) => !existsSync(`e2e/walk/${tour}.spec.ts`))).toEqual([]);
});
