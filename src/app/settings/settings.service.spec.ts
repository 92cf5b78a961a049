/*
 * Checks how SettingsService saves the background on the desktop: the address it gives out and the
 * order of its writes. start builds the service on fakes, with a variable in place of the file.
 */
import { SettingsService } from './settings.service';

describe('the background on the desktop', () => {
  async function start() {
    // Each call of start has its own file content. Until something is written, read rejects.
    let stored: Blob | undefined;
    const write = vi.fn(async (_: string, content: Blob) => void (stored = content));
    const settings = new SettingsService(
      { system: 'electron', ready: Promise.resolve() } as never,
      {} as never,
      { resizeImageInSquare: async (source: string) => new Blob([source]) } as never,
      { logEvent: () => undefined } as never,
      { folder: 'file://C:\\Some User\\App/', read: async () => stored ?? Promise.reject(), write },
    );
    // The first address is set some time after construction, so the tests begin once there is one.
    await vi.waitUntil(settings.backgroundFullPath);
    return { settings, write };
  }

  it('gets a new address that a window can load with each save', async () => {
    const { settings } = await start();
    await settings.saveBackground('one');
    const first = settings.backgroundFullPath();
    // The folder's backslashes become slashes and its space becomes %20. The number after the
    // question mark makes the address of the same file differ between saves.
    expect(first).toMatch(/^file:\/\/C:\/Some%20User\/App\/tavrino-background\.jpg\?\d+$/);
    await settings.saveBackground('two');
    expect(settings.backgroundFullPath()).not.toBe(first);
  });

  it('is written by one save at a time, also after one has failed', async () => {
    const { settings, write } = await start();
    let fail!: (error: Error) => void;
    // Holds the first write open until fail is called; later writes use the normal fake.
    write.mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));
    const [first, second] = [settings.saveBackground('one'), settings.saveBackground('two')];
    await vi.waitUntil(() => write.mock.calls.length);
    // Both saves have been requested by now, yet the second must not write while the first is
    // pending.
    expect(write).toHaveBeenCalledTimes(1);

    fail(new Error('The disk is full'));
    await expect(first).rejects.toThrow('full');
    await second;
    expect(settings.backgroundFullPath()).toContain('tavrino-background.jpg');
  });
});
