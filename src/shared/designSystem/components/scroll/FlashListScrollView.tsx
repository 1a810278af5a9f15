import type { Ref } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { SCROLLS } from '#/platform/touchPause';

/** The lists' scroll view: it draws the refresh control over its content. */
export function FlashListScrollView({
  refreshControl,
  children,
  ...props
}: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  return (
    <ScrollView {...SCROLLS} {...props}>
      {children}
      {refreshControl}
    </ScrollView>
  );
}
