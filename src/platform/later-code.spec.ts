/*
 * Checks that `loadCode` forgets a failed reload, so that a later call tries the file again.
 */
import { loadCode } from './later-code';

it('asks again for a file that has failed at both addresses', async () => {
  const load = () => Promise.reject(new Error('The first address'));
  // `loadCode` takes the file from the function's text, which must therefore look like a build's
  // import.
  load.toString = () => '()=>import("./no-such-file.js")';
  const fail = () =>
    loadCode(load).then(
      () => null,
      (error: unknown) => error,
    );
  expect(await fail()).not.toBe(await fail());
});
