import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useAuthStep } from './AuthStepContext';
import { authStepItemStyle } from './authStepItemStyle';

type AuthStepItemProps = {
  /** The item's place within its step, from 0: later ones follow a little later. */
  order: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A block of a sign-up step; it fades and rises into place with its step. */
export function AuthStepItem({ order, style, children }: AuthStepItemProps) {
  const { index, progress } = useAuthStep();
  const animated = useAnimatedStyle(() => authStepItemStyle(order, index, progress.get()));
  return <Animated.View style={[style, animated]}>{children}</Animated.View>;
}
