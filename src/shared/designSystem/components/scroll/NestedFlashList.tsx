/*
 * Draws a list's rows as plain views inside the scroll around it, with no scroller of its own.
 * `useRowPlaces` decides which rows stand where, and may keep a place for an item that has left
 * `data`; such a place gets its size but no content. The other rows go through `rowRenderGuard`
 * and `Row`, so that a failing row is caught alone. Marks before the header and after the footer
 * report that the start or the end is near. The end mark is keyed by the number of rows, so a
 * changed count mounts a new one that listens afresh.
 */
import type { FlashListProps } from '@shopify/flash-list';
import { type ComponentType, isValidElement, memo, type ReactElement, type ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';
import { ReachMark } from './ReachMark';
import { rowRenderGuard } from './RowBoundary';
import { useRowPlaces } from './useRowPlaces';

export type NestedFlashListProps<Item> = Pick<
  FlashListProps<Item>,
  | 'data'
  | 'renderItem'
  | 'keyExtractor'
  | 'extraData'
  | 'contentContainerStyle'
  | 'style'
  | 'testID'
  | 'ListEmptyComponent'
  | 'ListHeaderComponent'
  | 'ListFooterComponent'
  | 'ItemSeparatorComponent'
  | 'onStartReached'
  | 'onEndReached'
  | 'onEndReachedThreshold'
  | 'showsVerticalScrollIndicator'
> & {
  /** The number of the list's page within the nested scroll. */
  index?: number;
};

/** Half a screen ahead, as the other lists do. */
const END_SHARE = 0.5;

/** The browser lays out and draws a row only while it is near the view. */
const rowStyle = {
  containIntrinsicSize: 'auto 64px',
  contentVisibility: 'auto',
} as ViewStyle;

type RowProps<Item> = {
  item: Item;
  index: number;
  renderItem: NonNullable<FlashListProps<Item>['renderItem']>;
  extraData: unknown;
};

/**
 * `renderItem` is called as a function, not drawn as a component. The one passed in is already
 * guarded: it returns a boundary at once, and the caller's own function runs inside that.
 */
function RowDrawn<Item>({ item, index, renderItem, extraData }: RowProps<Item>) {
  return <View style={rowStyle}>{renderItem({ item, index, target: 'Cell', extraData })}</View>;
}
/**
 * `memo` loses the type parameter; the cast gives it back, so that `item` and `renderItem` still
 * have to agree.
 */
const Row = memo(RowDrawn) as typeof RowDrawn;

function slot(part: ComponentType | ReactElement | null | undefined): ReactNode {
  // Nothing and ready elements pass through as they are; what is left must be a component.
  if (!part || isValidElement(part)) return part;
  const Part = part;
  return <Part />;
}

const NO_ROWS: never[] = [];
/**
 * Keys by place can't tell which row has gone: without "b", the list a, b, c has keys 0 and 1, and
 * "2" is the one missing. Keeping a pressed row's place needs a `keyExtractor` that follows the
 * item.
 */
const keyOfPlace = (_item: unknown, index: number) => String(index);

/** A list that scrolls on with the scroll view around it. */
export function NestedFlashList<Item>({
  data,
  renderItem,
  keyExtractor = keyOfPlace,
  extraData,
  contentContainerStyle,
  style,
  testID,
  ListEmptyComponent,
  ListHeaderComponent,
  ListFooterComponent,
  ItemSeparatorComponent: Separator,
  onStartReached,
  onEndReached,
  onEndReachedThreshold,
}: NestedFlashListProps<Item>) {
  // `rows` can be longer than `data`, so the empty component shows only after the last free place
  // has closed.
  const { free, markOf, rows } = useRowPlaces(data ?? NO_ROWS, keyExtractor);
  const rowRender = renderItem && rowRenderGuard(renderItem);
  return (
    <View style={[style, contentContainerStyle]} testID={testID}>
      {onStartReached && <ReachMark onReach={onStartReached} share={0} />}
      {slot(ListHeaderComponent)}
      {rows.length === 0 && slot(ListEmptyComponent)}
      {rowRender &&
        rows.map((item, index) => (
          <View
            key={keyExtractor(item, index)}
            {...markOf(keyExtractor(item, index))}
            style={free.get(item)}
          >
            {!free.has(item) && (
              <>
                {Separator && index > 0 && (
                  <Separator leadingItem={rows[index - 1]} trailingItem={item} />
                )}
                <Row extraData={extraData} index={index} item={item} renderItem={rowRender} />
              </>
            )}
          </View>
        ))}
      {slot(ListFooterComponent)}
      {onEndReached && rows.length > 0 && (
        <ReachMark
          key={rows.length}
          onReach={onEndReached}
          share={onEndReachedThreshold ?? END_SHARE}
        />
      )}
    </View>
  );
}
