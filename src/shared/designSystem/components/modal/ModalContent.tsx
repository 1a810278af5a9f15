/*
 * Puts a sheet's content into a scroll view whose insets are worked out by a hook.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useRemoveInsetsScrollView } from '../insets/useRemoveInsetsScrollView';
import { BaseScrollView } from '../scroll/BaseScrollView';

type ModalContentProps = {
  children?: ReactNode;
  contentContainerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
};

/** The scrolling body of a sheet; it shrinks when the sheet runs out of height. */
export function ModalContent({ children, contentContainerStyle, style }: ModalContentProps) {
  // A scroll view grows by default; without growth a short text keeps the sheet low, while
  // shrinking makes a long one scroll. The caller's style comes last and can override both.
  const styles = useRemoveInsetsScrollView({
    contentContainerStyle,
    noHorizontal: true,
    noTop: true,
    replaceWithPadding: true,
    style: [{ flexGrow: 0, flexShrink: 1 }, style],
  });
  return (
    <BaseScrollView bounces={false} {...styles}>
      {children}
    </BaseScrollView>
  );
}
