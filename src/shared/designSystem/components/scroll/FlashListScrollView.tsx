import type { Ref } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { marksJoin } from '#/platform/marksJoin';
import { SCROLLS, SCROLLS_KEYBOARD_AWAY } from '#/platform/touchPause';

/**
 * The lists' scroll view: it draws the refresh control over its content. The library's own takes every
 * movement for a finger's, and would put the keyboard away under whoever types.
 */
export function FlashListScrollView({
  children,
  keyboardDismissMode,
  refreshControl,
  ...props
}: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const scrolls = keyboardDismissMode === 'on-drag' ? SCROLLS_KEYBOARD_AWAY : SCROLLS;
  return (
    <ScrollView {...props} {...marksJoin(scrolls, props)}>
      {children}
      {refreshControl}
    </ScrollView>
  );
}
