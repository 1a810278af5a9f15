import { siteStorage } from './siteStorage';

const KEY = 'page/background';

/**
 * The colour behind everything, seen at the edges and while screens move. The page reads it before
 * the app's scripts run, so that a start doesn't flash in the other theme's colour.
 */
export function rootBackgroundSet(color: string): void {
  document.documentElement.style.backgroundColor = color;
  siteStorage.set(KEY, color);
}
