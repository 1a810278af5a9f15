import { useInsets } from '#/shared/designSystem';
import { useNavigationTabBarSide } from '#/shared/navigation/tab/useNavigationTabBarSide';

export const LITE_TAB_BAR_HEIGHT = 60;

/** The space that the floating tab bar takes at the bottom of a lite screen. */
export function useLiteTabBarHeight(): number {
  const { bottom } = useInsets().safeArea;
  return useNavigationTabBarSide() ? 0 : LITE_TAB_BAR_HEIGHT + bottom;
}
