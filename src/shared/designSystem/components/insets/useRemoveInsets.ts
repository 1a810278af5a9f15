import { useMemo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type RemoveInsetsOptions, removeInsets } from '../../core/style/removeInsets';
import { useInsets } from './useInsets';

/** The style of a block that reaches chosen edges of its container; the caller's own comes last. */
export function useRemoveInsets({
  style,
  noTop,
  noBottom,
  noHorizontal,
  replaceWithPadding,
}: RemoveInsetsOptions & { style?: StyleProp<ViewStyle> }): StyleProp<ViewStyle> {
  const insets = useInsets();
  return useMemo(
    () => [
      removeInsets({ insets }, {}, { noTop, noBottom, noHorizontal, replaceWithPadding }),
      style,
    ],
    [insets, noTop, noBottom, noHorizontal, replaceWithPadding, style],
  );
}
