import { useTabInFront } from '#/shared/navigation/tab/useTabInFront';

const TABS_WITHOUT_COIN = ['Trade', 'Convert'];

/** True while the tab in front leaves no room for the coin, or is what the coin leads to. */
export function useNavigationIsCoinHidden(): boolean {
  return TABS_WITHOUT_COIN.includes(useTabInFront());
}
