import type { ViewStyle } from 'react-native';
import type { StyleScope } from './StyleScope';

export type RemoveInsetsOptions = {
  noTop?: boolean;
  noBottom?: boolean;
  noHorizontal?: boolean;
  /** Keeps the content in its place while the background reaches the edge. */
  replaceWithPadding?: boolean;
};

/** Lets a block reach the screen edges that the scope's insets keep clear. */
export function removeInsets(
  { insets }: Pick<StyleScope, 'insets'>,
  style?: ViewStyle,
  { noTop, noBottom, noHorizontal, replaceWithPadding }: RemoveInsetsOptions = {},
): ViewStyle {
  return {
    ...style,
    ...(noTop && { marginTop: -insets.top }),
    ...(noBottom && { marginBottom: -insets.bottom }),
    ...(noHorizontal && { marginLeft: -insets.left, marginRight: -insets.right }),
    ...(replaceWithPadding && {
      ...(noTop && { paddingTop: insets.top }),
      ...(noBottom && { paddingBottom: insets.bottom }),
      ...(noHorizontal && { paddingLeft: insets.left, paddingRight: insets.right }),
    }),
  };
}
