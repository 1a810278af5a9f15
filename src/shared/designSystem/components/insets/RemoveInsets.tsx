import type { ComponentProps, ReactNode } from 'react';
import Animated from 'react-native-reanimated';
import type { RemoveInsetsOptions } from '../../core/style/removeInsets';
import { useRemoveInsets } from './useRemoveInsets';

export type RemoveInsetsProps = Omit<ComponentProps<typeof Animated.View>, 'children'> &
  RemoveInsetsOptions & { children?: ReactNode };

/** A view that reaches chosen edges of its screen or modal. */
export function RemoveInsets({
  noTop,
  noBottom,
  noHorizontal,
  replaceWithPadding,
  style,
  ...props
}: RemoveInsetsProps) {
  const removal = useRemoveInsets({ noTop, noBottom, noHorizontal, replaceWithPadding });
  return <Animated.View {...props} style={[removal, style]} />;
}
