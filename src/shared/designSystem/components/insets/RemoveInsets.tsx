/*
 * Splits its props in two: the edge options become a style, and the rest goes to the view, `ref`
 * included. The caller's style comes last and overrides the removal.
 */
import type { Ref } from 'react';
import { View, type ViewProps } from 'react-native';
import type { RemoveInsetsOptions } from '../../core/style/removeInsets';
import { useRemoveInsets } from './useRemoveInsets';

export type RemoveInsetsProps = ViewProps & RemoveInsetsOptions & { ref?: Ref<View> };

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
  return <View {...props} style={[removal, style]} />;
}
