import { siteStorage } from './siteStorage';

const KEY = 'page/background';

/**
 * The colour behind everything, seen at the edges and while screens move. The page reads one that the
 * user chose before the app's scripts run, so that a start doesn't flash in the other theme's colour.
 * Without a choice it follows the phone by itself, whose theme may be another one by then.
 */
export function rootBackgroundSet(color: string, isChosen: boolean): void {
  document.documentElement.style.backgroundColor = color;
  if (isChosen) siteStorage.set(KEY, color);
  else siteStorage.remove(KEY);
}
