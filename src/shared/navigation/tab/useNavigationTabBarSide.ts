import { useMemo } from 'react';
import { useInsets } from '#/shared/designSystem/components/insets/useInsets';
import { TAB_BAR_SIDE_WIDTH } from './tabBarConstants';

export type NavigationTabBarSide = {
  side: 'left' | 'right';
  /** Points between the column and that edge of the window. */
  offset: number;
};

/** Where the tab bar stands as a column, in the middle of a wide side inset; null at the bottom. */
export function useNavigationTabBarSide(): NavigationTabBarSide | null {
  const { left, right } = useInsets().safeArea;
  const inset = Math.max(left, right);
  const side = right >= left ? 'right' : 'left';
  return useMemo(
    () => (inset < TAB_BAR_SIDE_WIDTH ? null : { side, offset: (inset - TAB_BAR_SIDE_WIDTH) / 2 }),
    [inset, side],
  );
}
