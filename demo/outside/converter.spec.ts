import { once } from 'node:events';
import { WebSocket } from 'ws';
import { LOCAL_VIDEO_ADDRESS } from '../../src/platform/video-converter';
import { startDemo } from '../server';

const STREAM = 'rtsp://viewer:lens-7Qx@127.0.0.1:8554/fim:device:garden.garden-camera';

async function converter() {
  const { url, close } = await startDemo();
  onTestFinished(close);
  const start = (body = STREAM, origin = url) =>
    fetch(`${url}/shell/converter/test`, { method: 'POST', body, headers: { origin } });
  return { url, start };
}

describe("the converter's stand-in", () => {
  it('opens only RTSP streams, with their login, for its own page', async () => {
    const { start } = await converter();
    expect((await start(STREAM.replace('rtsp', 'http'))).status).toBe(400);
    expect((await start(STREAM.replace('7Qx', 'no'))).status).toBe(400);
    expect((await start(STREAM, 'http://localhost:1')).status).toBe(403);
  });

  it('plays in two demos at once, to their own pages alone', async () => {
    for (const { url, start } of [await converter(), await converter()]) {
      const address = (await (await start()).text()) || LOCAL_VIDEO_ADDRESS;
      const [frame] = await once(new WebSocket(address, { origin: url }), 'message');
      expect(frame[0]).toBe(0x47);
      const stranger = new WebSocket(address, { origin: 'http://example.org' });
      await expect(once(stranger, 'open')).rejects.toThrow('401');
    }
  });
});
