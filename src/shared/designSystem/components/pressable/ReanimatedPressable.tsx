import type { Ref } from 'react';
import {
  Pressable as PlatformPressable,
  type PressableProps as PlatformPressableProps,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native';
import type { PressIndicationStyle } from './pressIndication';

export type ReanimatedPressableProps = Omit<PlatformPressableProps, 'style'> & {
  ref?: Ref<View>;
  style?: StyleProp<ViewStyle>;
  /** Both states of the transform; absent until the first touch, so that idle rows stay plain. */
  indication?: PressIndicationStyle;
};

/**
 * The platform's pressable, whose transform moves between two states by a style transition. Only
 * the innermost pressable under a finger is ever pressed.
 */
export function ReanimatedPressable({ style, indication, ...rest }: ReanimatedPressableProps) {
  // Browsers know the tab index alone.
  const props = rest.focusable === false ? { ...rest, tabIndex: -1 as const } : rest;
  if (!indication) return <PlatformPressable {...props} style={style} />;
  const { transform, transitionProperty, transitionDuration, transitionDelay } = indication;
  const transition = {
    transitionProperty,
    transitionDuration: `${transitionDuration}ms`,
    transitionDelay: `${transitionDelay}ms`,
  } as ViewStyle;
  return (
    <PlatformPressable
      {...props}
      style={({ pressed }) =>
        StyleSheet.compose(style, {
          ...transition,
          transform: pressed ? transform[':active-deepest'] : transform.default,
        })
      }
    />
  );
}
