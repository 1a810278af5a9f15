const KEY = 'device/id';

/** Tells this installation from all others; random, and kept until the browser's data is wiped. */
export async function deviceUniqueId(): Promise<string> {
  const stored = localStorage.getItem(KEY);
  if (stored) return stored;
  const id = Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) =>
    byte.toString(16).padStart(2, '0'),
  ).join('');
  localStorage.setItem(KEY, id);
  return id;
}

/** The name of the phone's board, which a browser doesn't tell. */
export function deviceHardwareId(): string {
  return '';
}
