/*
 * Holds a cover at the top edge while the content is pulled down, by moving it against the scroll
 * offset. At an offset of -40 it shifts up by 40 and stays in place; at 120 the shift is 0, and it
 * scrolls away with the content.
 */
import { type ReactNode, type RefObject, useRef } from 'react';
import { type ScrollView, View } from 'react-native';
import { useLiveStyle } from '../../core/style/useLiveStyle';
import { useScrollOffset } from '../scroll/useScrollOffset';
import { SystemBars } from '../systemBars/SystemBars';

type ScreenContentCoverProps = {
  children?: ReactNode;
  isDark: boolean;
  scrollRef: RefObject<ScrollView | null>;
};

/** A cover under the overlaid header; it fills the gap when the content is pulled down. */
export function ScreenContentCover({ children, isDark, scrollRef }: ScreenContentCoverProps) {
  const cover = useRef<View>(null);
  useLiveStyle(cover, useScrollOffset(scrollRef), (offset) => ({
    transform: `translateY(${Math.min(0, offset)}px)`,
  }));
  return (
    <View ref={cover}>
      {isDark && <SystemBars barStyle="light-content" />}
      {children}
    </View>
  );
}
