/*
 * Checks what `VideoPlugin` passes to its bridge, using a fake that records each call without the
 * two callbacks.
 */
import { VideoPlugin } from './video-plugin';

it('hands the native player its values in the order that it reads them', () => {
  const calls: unknown[][] = [];
  const plugin = new VideoPlugin({ exec: (_success, _failure, ...call) => calls.push(call) });
  const listener = () => undefined;
  plugin.play('live', listener);
  plugin.playWithCredential('live', listener, null, null, true, false, true, true, false);
  plugin.replay('clip', listener);
  plugin.replayWithCredential('clip', listener, 'ana', 'secret');
  // Values are told apart by position alone, so a missing login stays as null: without it,
  // `canZoom` would move from fourth to second place.
  expect(calls).toEqual([
    ['VideoPlugin', 'play', ['live']],
    ['VideoPlugin', 'play', ['live', null, null, true, false, true, true, false]],
    ['VideoPlugin', 'replay', ['clip']],
    ['VideoPlugin', 'replay', ['clip', 'ana', 'secret']],
  ]);
});
