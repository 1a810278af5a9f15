import { textScale } from '#/platform/textScale';
import { useInsets } from '#/shared/designSystem';
import { useNavigationTabBarSide } from '#/shared/navigation/tab/useNavigationTabBarSide';

/** The button beside the tabs. */
export const LITE_BUY_SIZE = 60;
const NAME_HEIGHT = 14;

/** The names of the tabs grow with the user's text size. */
export function liteTabBarHeight(): number {
  return LITE_BUY_SIZE + NAME_HEIGHT * Math.max(textScale() - 1, 0);
}

/** The space that the floating tab bar takes at the bottom of a lite screen. */
export function useLiteTabBarHeight(): number {
  const { bottom } = useInsets().safeArea;
  return useNavigationTabBarSide() ? 0 : liteTabBarHeight() + bottom;
}
