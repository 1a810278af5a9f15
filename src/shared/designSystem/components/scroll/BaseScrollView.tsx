import type { ComponentType, Ref } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';
import { SCROLLS } from '#/platform/touchPause';
import { ScreenParts } from '../screen/ScreenPart';
import { useEndReached } from './useEndReached';
import { useRefreshControl } from './useRefreshControl';

export type BaseScrollViewProps = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  /** Called once for each approach to the end of the content; not together with `onScroll`. */
  onEndReached?: () => void;
  /** Points from the end that count as near; default 50. */
  onEndReachedThreshold?: number;
  /** The animation library's own where its scroll handlers are used. */
  // biome-ignore lint/suspicious/noExplicitAny: the animation layer and the lists type their scroll views differently
  ScrollComponent?: ComponentType<any>;
  /** Pulling down refreshes the queries of the enclosing query provider. */
  withRefresh?: boolean;
};

/** The scroll view that every scrolling body stands on. */
export function BaseScrollView({
  onEndReached,
  onEndReachedThreshold,
  ScrollComponent = ScrollView,
  withRefresh,
  contentContainerStyle,
  children,
  ...props
}: BaseScrollViewProps) {
  const contentStyle = StyleSheet.flatten(contentContainerStyle);
  const refreshControl = useRefreshControl(contentStyle);
  const { onLayout, onContentSizeChange, onScroll, horizontal } = props;
  const endReached = useEndReached({
    onEndReached: onScroll ? undefined : onEndReached,
    onEndReachedThreshold,
    onLayout,
    onContentSizeChange,
  });

  return (
    <ScrollComponent
      alwaysBounceHorizontal={false}
      alwaysBounceVertical={false}
      bounces={!horizontal}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      {...SCROLLS}
      {...props}
      {...endReached}
      contentContainerStyle={contentStyle}
    >
      {horizontal ? children : <ScreenParts>{children}</ScreenParts>}
      {withRefresh && refreshControl}
    </ScrollComponent>
  );
}
