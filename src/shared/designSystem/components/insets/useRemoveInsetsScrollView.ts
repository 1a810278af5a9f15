import { useMemo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type { Insets } from '../../core/style/insets';
import { type RemoveInsetsOptions, removeInsets } from '../../core/style/removeInsets';
import { useInsets } from './useInsets';

type Options = RemoveInsetsOptions & {
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** A strip that scrolls sideways reaches to the safe area's edge and no further. */
  horizontal?: boolean | null;
};

type ScrollViewStyles = { style: ViewStyle; contentContainerStyle: ViewStyle };

function withinSafeArea(insets: Insets): Insets {
  const { left, right, safeArea } = insets;
  return { ...insets, left: left - safeArea.left, right: right - safeArea.right };
}

/** Lets a scroll view reach chosen edges of its container while its content keeps its margins. */
export function useRemoveInsetsScrollView({
  style,
  contentContainerStyle,
  horizontal,
  noTop,
  noBottom,
  noHorizontal,
  replaceWithPadding,
}: Options): ScrollViewStyles {
  const insets = useInsets();
  return useMemo(() => {
    const { paddingTop, paddingRight, paddingBottom, paddingLeft, ...margins } = removeInsets(
      { insets: horizontal ? withinSafeArea(insets) : insets },
      {},
      { noTop, noBottom, noHorizontal, replaceWithPadding },
    );
    const paddings = {
      ...(paddingTop !== undefined && { paddingTop }),
      ...(paddingRight !== undefined && { paddingRight }),
      ...(paddingBottom !== undefined && { paddingBottom }),
      ...(paddingLeft !== undefined && { paddingLeft }),
    };
    // A control that the keyboard reaches stops above that margin, over which a screen's buttons lie.
    const scrollPadding = { scrollPaddingBottom: paddingBottom } as ViewStyle;
    return {
      style: { ...margins, ...scrollPadding, ...StyleSheet.flatten(style) },
      contentContainerStyle: { ...paddings, ...StyleSheet.flatten(contentContainerStyle) },
    };
  }, [
    insets,
    horizontal,
    noTop,
    noBottom,
    noHorizontal,
    replaceWithPadding,
    style,
    contentContainerStyle,
  ]);
}
