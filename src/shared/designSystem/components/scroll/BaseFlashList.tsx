import {
  FlashList,
  type FlashListProps,
  type FlashListRef,
  type ListRenderItem,
} from '@shopify/flash-list';
import { createContext, type Ref, type RefObject, use, useLayoutEffect, useRef } from 'react';
import { type LayoutChangeEvent, View, type ViewProps, type ViewStyle } from 'react-native';
import { rowFocusLeave } from '#/platform/arrowKeys';
import { foundProps } from '#/platform/foundMarks';
import { rowPlaceTell } from '#/platform/rowOrder';
import type { RowSize } from '#/platform/rowPress';
import { changeNote, MOVES_ARE_TOLD } from '#/platform/touchShifts';
import { useRemoveInsetsScrollView } from '../insets/useRemoveInsetsScrollView';
import { FlashListScrollView } from './FlashListScrollView';
import { ListBoundary } from './ListBoundary';
import { rowRenderGuard } from './RowBoundary';
import { useRefMerged } from './useRefMerged';
import { useRefreshControl } from './useRefreshControl';
import { useRowPlaces } from './useRowPlaces';
import { useRowsHeld } from './useRowsHeld';

export type BaseFlashListProps<Item> = Omit<
  FlashListProps<Item>,
  'CellRendererComponent' | 'maintainVisibleContentPosition' | 'onCommitLayoutEffect'
> & {
  /** For rows that lie over each other. */
  rowStyle?: (index: number) => ViewStyle;
  scrollRef?: Ref<FlashListRef<Item>>;
  /** For the last part of a screen: rows scroll on to the screen's edge instead of ending above it. */
  toBottom?: boolean;
  /** For a list between the screen's side margins: it also scrolls under a finger beside its rows. */
  toSides?: boolean;
  /** Pulling down refreshes the queries of the enclosing query provider. */
  withRefresh?: boolean;
};

type Cells = {
  data: unknown;
  /** The room of a row that was taken out. */
  freeOf: (index: number) => RowSize | undefined;
  keyOf: (index: number) => string | undefined;
  markOf: (key: string) => object;
  styleOf?: (index: number) => ViewStyle;
};

const CellsContext = createContext<Cells>({
  data: null,
  freeOf: () => undefined,
  keyOf: () => undefined,
  markOf: () => ({}),
});

/** Tells when other data, such as a search's, put another row into a cell. Scrolling does so out of sight. */
function useCellChange(cell: RefObject<View | null>, index: number, { data, keyOf }: Cells) {
  const key = keyOf(index);
  const row = MOVES_ARE_TOLD ? key : `${key} ${index}`;
  const latest = useRef({ data, key, row });
  useLayoutEffect(() => {
    const last = latest.current;
    latest.current = { data, key, row };
    if (last.key !== key) rowFocusLeave(cell.current);
    if (last.row !== row && last.data !== data) changeNote(cell.current);
  }, [cell, data, key, row]);
}

type CellProps = ViewProps &
  Required<Pick<ViewProps, 'onLayout'>> & { index: number; ref?: Ref<View> };

/**
 * A browser tells a row's size a moment late. A list that has shrunk meanwhile throws on a size for
 * a place that it no longer has, though it has measured its present rows itself.
 */
function Cell({ children, index, onLayout, ref, style, ...props }: CellProps) {
  const cell = useRef<View>(null);
  const cells = use(CellsContext);
  useCellChange(cell, index, cells);
  useLayoutEffect(() => rowPlaceTell(cell.current, index));
  const key = cells.keyOf(index);
  const sizeTell = (event: LayoutChangeEvent) => {
    try {
      onLayout(event);
    } catch (error) {
      if (!String(error).includes('index out of bounds')) throw error;
    }
  };
  const mark = key === undefined ? {} : cells.markOf(key);
  const free = cells.freeOf(index);
  return (
    <View
      {...props}
      {...mark}
      onLayout={sizeTell}
      ref={useRefMerged(cell, ref)}
      style={[style, cells.styleOf?.(index), free]}
    >
      {!free && children}
    </View>
  );
}

/** What stays at the top is drawn there once more, after all rows. It is read in its place. */
function copyHide<Item>(render: ListRenderItem<Item>): ListRenderItem<Item> {
  return (row) =>
    row.target === 'StickyHeader' ? <View aria-hidden>{render(row)}</View> : render(row);
}

const LIBRARY_OFF = { disabled: true };
const NO_ROWS: never[] = [];
const keyOfPlace = (_row: unknown, index: number) => String(index);

/** The list for long data: its rows are recycled. */
export function BaseFlashList<Item>({
  data,
  keyExtractor,
  scrollRef,
  toBottom = false,
  toSides = toBottom,
  renderItem,
  rowStyle,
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
  const { free, markOf, rows } = useRowPlaces(data ?? NO_ROWS, keyOf ?? keyOfPlace);
  const rowsHold = useRowsHeld(list, { data: rows, keyExtractor: keyOf });
  const count = props.onEndReached && data?.length ? Number.POSITIVE_INFINITY : data?.length;
  const cells: Cells = {
    data: rows,
    freeOf: (index) => free.get(rows[index]!),
    keyOf: (index) => (index < rows.length ? keyOf?.(rows[index]!, index) : undefined),
    markOf,
    styleOf: rowStyle,
  };

  return (
    <ListBoundary>
      <CellsContext value={cells}>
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
          {...(!props.horizontal && foundProps(count))}
          {...props}
          data={data && rows}
          renderItem={renderItem && rowRenderGuard(copyHide(renderItem))}
          {...(withRefresh && refreshControl && { refreshControl })}
          {...styles}
        />
      </CellsContext>
    </ListBoundary>
  );
}
