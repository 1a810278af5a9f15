import { useNavigationState } from '#/shared/navigation/core/useNavigationState';
import type { TabState } from '#/shared/navigation/tab/TabScreenOptions';

const TABS_WITHOUT_COIN = ['Trade', 'Convert'];

/** True while the tab in front leaves no room for the coin, or is what the coin leads to. */
export function useNavigationIsCoinHidden(): boolean {
  return useNavigationState((state) => {
    const focusedKey = (state as TabState).history.at(-1)?.key ?? '';
    return TABS_WITHOUT_COIN.some((name) => focusedKey.startsWith(name));
  });
}
