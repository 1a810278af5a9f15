import { type ComponentProps, use, useState } from 'react';
import Animated from 'react-native-reanimated';
import { ScreenArrivedContext } from './ScreenArrivedContext';

/**
 * A view whose styles, entering, leaving and layout can be animated. What comes with its screen is
 * simply there.
 */
export function AnimationView({ entering, ...props }: ComponentProps<typeof Animated.View>) {
  const hasArrived = use(ScreenArrivedContext);
  const [isWithScreen] = useState(() => hasArrived?.current === false);
  return <Animated.View {...props} entering={isWithScreen ? undefined : entering} />;
}
