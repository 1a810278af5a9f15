import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useInsets } from '#/shared/designSystem/components/insets/useInsets';
import { motion } from '#/shared/designSystem/core/style/motion';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { TAB_BAR_SIDE_WIDTH } from './tabBarConstants';
import type { NavigationTabBarSide } from './useNavigationTabBarSide';

const BOTTOM_MIN = 16;

/** How far a tab bar that stands as a column keeps from the bottom of the window. */
function navigationTabBarBottom(insetBottom: number): number {
  return Math.max(BOTTOM_MIN, insetBottom);
}

type NavigationTabBarColumnProps = {
  children: ReactNode;
  side: NavigationTabBarSide;
  style?: StyleProp<ViewStyle>;
};

/** Holds a tab bar that stands at the side, over the screens. */
export function NavigationTabBarColumn({ children, side, style }: NavigationTabBarColumnProps) {
  const { bottom } = useInsets().safeArea;
  const place = { bottom: navigationTabBarBottom(bottom), [side.side]: side.offset };
  return (
    <View role="tablist" style={[styles.column, place, style]}>
      {children}
    </View>
  );
}

const styles = Styles.create({
  column: motion({
    position: 'absolute',
    transitionDuration: '200ms',
    transitionProperty: 'bottom, height, left, right, width',
    transitionTimingFunction: 'linear',
    width: TAB_BAR_SIDE_WIDTH,
    zIndex: 1,
  }),
});
