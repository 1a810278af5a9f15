import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { type Ref, useRef } from 'react';
import { type LayoutChangeEvent, View, type ViewProps } from 'react-native';
import { useRemoveInsetsScrollView } from '../insets/useRemoveInsetsScrollView';
import { FlashListScrollView } from './FlashListScrollView';
import { ListBoundary } from './ListBoundary';
import { rowRenderGuard } from './RowBoundary';
import { useRefMerged } from './useRefMerged';
import { useRefreshControl } from './useRefreshControl';
import { useRowsHeld } from './useRowsHeld';

export type BaseFlashListProps<Item> = Omit<
  FlashListProps<Item>,
  'maintainVisibleContentPosition' | 'onCommitLayoutEffect'
> & {
  scrollRef?: Ref<FlashListRef<Item>>;
  /** For the last part of a screen: rows scroll on to the screen's edge instead of ending above it. */
  toBottom?: boolean;
  /** For a list between the screen's side margins: it also scrolls under a finger beside its rows. */
  toSides?: boolean;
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

const LIBRARY_OFF = { disabled: true };

/** The list for long data: its rows are recycled. */
export function BaseFlashList<Item>({
  keyExtractor,
  scrollRef,
  toBottom = false,
  toSides = toBottom,
  renderItem,
  withRefresh,
  contentContainerStyle,
  style,
  ...props
}: BaseFlashListProps<Item>) {
  const styles = useRemoveInsetsScrollView({
    contentContainerStyle,
    noBottom: toBottom,
    noHorizontal: toSides,
    replaceWithPadding: true,
    style,
  });
  const refreshControl = useRefreshControl(styles.contentContainerStyle);
  const list = useRef<FlashListRef<Item>>(null);
  const refMerged = useRefMerged(list, scrollRef);
  // Rows that came without what tells them apart would hide each other.
  const keyOf =
    keyExtractor && ((item: Item, index: number) => keyExtractor(item, index) ?? `row/${index}`);
  const rowsHold = useRowsHeld(list, { ...props, keyExtractor: keyOf });

  return (
    <ListBoundary>
      <FlashList
        ref={refMerged}
        alwaysBounceHorizontal={false}
        alwaysBounceVertical={false}
        bounces={!props.horizontal}
        CellRendererComponent={Cell}
        extraData={renderItem}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        keyExtractor={keyOf}
        // The library's own way hides what is new above the top.
        maintainVisibleContentPosition={LIBRARY_OFF}
        onCommitLayoutEffect={props.horizontal ? undefined : rowsHold}
        renderScrollComponent={FlashListScrollView}
        // Otherwise a browser tells only where a scroll begins and where it ends.
        scrollEventThrottle={1}
        {...props}
        renderItem={renderItem && rowRenderGuard(renderItem)}
        {...(withRefresh && refreshControl && { refreshControl })}
        {...styles}
      />
    </ListBoundary>
  );
}
