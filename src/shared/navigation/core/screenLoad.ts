import type { RouteName } from './routes';
import type { ScreenLoader } from './screenLoaderMake';

const loaders = new Map<string, ScreenLoader>();

/** For `stackScreen`, which knows how each screen comes. */
export function screenLoadBy(name: string, loader: ScreenLoader): void {
  loaders.set(name, loader);
}

/** Fetches a screen's code before it is shown. Rejects when it doesn't come. */
export async function screenLoad(name: RouteName): Promise<void> {
  const loader = loaders.get(name);
  loader?.reset();
  await loader?.get();
}
