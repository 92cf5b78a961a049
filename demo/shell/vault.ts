export const device = (localStorage['demo-device'] ??= crypto.randomUUID());

/** Reads and changes the device's secure store, which the demo home keeps. */
async function vault(changes: Record<string, string | null> = {}): Promise<Record<string, string>> {
  const body = JSON.stringify({ device, changes });
  return (await fetch('/demo/vault', { method: 'POST', body })).json();
}

export const readAll = () => vault();
export const write = (key: string, value: string | null) => vault({ [key]: value });
