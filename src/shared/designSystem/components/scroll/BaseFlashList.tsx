import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import type { Ref } from 'react';
import { type LayoutChangeEvent, StyleSheet, View, type ViewProps } from 'react-native';
import { FlashListScrollView } from './FlashListScrollView';
import { useRefreshControl } from './useRefreshControl';

export type BaseFlashListProps<Item> = FlashListProps<Item> & {
  scrollRef?: Ref<FlashListRef<Item>>;
  /** Pulling down refreshes the queries of the enclosing query provider. */
  withRefresh?: boolean;
};

/**
 * A browser tells a row's size a moment late. A list that has shrunk meanwhile throws on a size for
 * a place that it no longer has, though it has measured its present rows itself.
 */
function Cell({ onLayout, ...props }: ViewProps & Required<Pick<ViewProps, 'onLayout'>>) {
  const sizeTell = (event: LayoutChangeEvent) => {
    try {
      onLayout(event);
    } catch (error) {
      if (!String(error).includes('index out of bounds')) throw error;
    }
  };
  return <View {...props} onLayout={sizeTell} />;
}

/** The list for long data: its rows are recycled. */
export function BaseFlashList<Item>({
  scrollRef,
  withRefresh,
  contentContainerStyle,
  ...props
}: BaseFlashListProps<Item>) {
  const contentStyle = StyleSheet.flatten(contentContainerStyle);
  const refreshControl = useRefreshControl(contentStyle);

  return (
    <FlashList
      ref={scrollRef}
      alwaysBounceHorizontal={false}
      alwaysBounceVertical={false}
      bounces={!props.horizontal}
      CellRendererComponent={Cell}
      extraData={props.renderItem}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      renderScrollComponent={FlashListScrollView}
      // Otherwise a browser tells only where a scroll begins and where it ends.
      scrollEventThrottle={1}
      {...props}
      {...(withRefresh && refreshControl && { refreshControl })}
      contentContainerStyle={contentStyle}
    />
  );
}
