/** How the phone is held, by the side on which its top is. */
export type Orientation = 'landscapeLeft' | 'landscapeRight' | 'portrait';

export function orientationGet(): Orientation {
  const type = window.screen.orientation?.type ?? 'portrait-primary';
  if (type.startsWith('portrait')) return 'portrait';
  return type === 'landscape-primary' ? 'landscapeLeft' : 'landscapeRight';
}

/** Hears of every turn of the phone. Returns the function that ends it. */
export function orientationSubscribe(listener: (orientation: Orientation) => void): () => void {
  const { orientation } = window.screen;
  const onChange = () => listener(orientationGet());
  orientation?.addEventListener('change', onChange);
  return () => orientation?.removeEventListener('change', onChange);
}

/** Whether the system turns what it shows. Browsers tell of no turns where it doesn't. */
export async function autoRotateIsEnabled(): Promise<boolean> {
  return true;
}

/** The size of the whole screen, not of the app's part of it. */
export function deviceScreenSizeGet(): { width: number; height: number } {
  const { width, height } = window.screen;
  return { width, height };
}
