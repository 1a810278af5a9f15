import {
  memo,
  type ReactNode,
  type Ref,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import {
  type ThreadScroll,
  type ThreadVisibleRow,
  threadScrollAttach,
} from '#/platform/threadScroll';
import { Styles } from '../../core/style/Styles';
import { useRemoveInsetsScrollView } from '../insets/useRemoveInsetsScrollView';
import { ReachMark } from './ReachMark';
import { rowRenderGuard } from './RowBoundary';

export type ThreadListHandle = {
  scrollToEnd: () => void;
  /** Brings a row to the middle of the view. */
  scrollToRow: (key: string, options?: { animated?: boolean }) => void;
  visibleRowsGet: () => ThreadVisibleRow[];
};

type ThreadListProps<Item> = {
  /** The oldest first. */
  data: readonly Item[];
  keyExtractor: (item: Item) => string;
  /** A row brings its own spacing, as padding. */
  renderItem: (row: { item: Item }) => ReactNode;
  /** Asks for older rows. Leave it out while they load, and when there are none. */
  onStartReached?: () => void;
  /** Above the oldest row: a loader, a retry. */
  header?: ReactNode;
  /** Newer rows than these exist: the thread doesn't follow the ones that are added. */
  hasNewer?: boolean;
  /** Asks for newer rows, like `onStartReached`. */
  onEndReached?: () => void;
  /** Below the newest row. */
  footer?: ReactNode;
  /** Soon after the reader has scrolled, or the rows or the view have changed size. */
  onViewChange?: (isAtEnd: boolean) => void;
  /** The row to bring to the top and hold there, with empty room below it as needed. */
  pinnedKey?: string;
  /** Of the rows' column; without a pinned row, `flexGrow` and `justifyContent` place a short one. */
  contentStyle?: StyleProp<ViewStyle>;
  ref?: Ref<ThreadListHandle>;
  testID?: string;
};

/** So many of the newest rows are always laid out, so that the thread's end is where it seems. */
const ROWS_EXACT = 20;

type RowProps<Item> = Pick<ThreadListProps<Item>, 'renderItem'> & {
  item: Item;
  isOlder: boolean;
  ref?: Ref<View>;
};

function ThreadRow<Item>({ isOlder, item, ref, renderItem }: RowProps<Item>) {
  return (
    <View ref={ref} style={isOlder ? styles.older : styles.recent}>
      {rowRenderGuard(renderItem)({ item })}
    </View>
  );
}

/** One new row among thousands draws one row. */
const ThreadRowKept = memo(ThreadRow) as typeof ThreadRow;

/**
 * A conversation: it opens at its end, follows new rows there, and grows upwards without a jump. Its
 * rows keep the screen's side margins; it also scrolls under a finger beside them.
 */
export function ThreadList<Item>({
  contentStyle,
  data,
  footer,
  hasNewer = false,
  header,
  keyExtractor,
  onEndReached,
  onStartReached,
  onViewChange,
  pinnedKey,
  ref,
  renderItem,
  testID,
}: ThreadListProps<Item>) {
  const scroller = useRef<ScrollView>(null);
  const rows = useRef<View>(null);
  const clearance = useRef<View>(null);
  const pinned = useRef<View>(null);
  const scroll = useRef<ThreadScroll>(undefined);
  const toSides = useRemoveInsetsScrollView({
    contentContainerStyle: styles.content,
    noHorizontal: true,
    replaceWithPadding: true,
  });
  const viewChangeTell = useEffectEvent((isAtEnd: boolean) => onViewChange?.(isAtEnd));

  useLayoutEffect(() => {
    scroll.current = threadScrollAttach(
      { scroller: scroller.current, rows: rows.current, clearance: clearance.current },
      reducedMotion() ? 'instant' : 'smooth',
      viewChangeTell,
    );
    return scroll.current?.stop;
  }, []);
  useLayoutEffect(() => scroll.current?.update(pinned.current, hasNewer));
  useImperativeHandle(ref, () => ({
    scrollToEnd: () => scroll.current?.toEnd(),
    scrollToRow: (key, { animated = false } = {}) =>
      scroll.current?.toRow(
        data.findIndex((item) => keyExtractor(item) === key),
        animated,
      ),
    visibleRowsGet: () =>
      scroll.current?.visibleRowsGet().filter(({ index }) => index < data.length) ?? [],
  }));

  return (
    <ScrollView
      {...toSides}
      keyboardShouldPersistTaps="handled"
      ref={scroller}
      showsVerticalScrollIndicator={false}
      testID={testID}
    >
      <View style={styles.unanchored}>
        {onStartReached && <ReachMark key={data.length} onReach={onStartReached} share={1} />}
        {header}
      </View>
      <View style={contentStyle}>
        <View ref={rows} style={styles.rows}>
          {data.map((item, index) => {
            const key = keyExtractor(item);
            return (
              <ThreadRowKept
                isOlder={index < data.length - ROWS_EXACT}
                item={item}
                key={key}
                ref={key === pinnedKey ? pinned : undefined}
                renderItem={renderItem}
              />
            );
          })}
          <View style={styles.unanchored}>
            {footer}
            {onEndReached && <ReachMark key={data.length} onReach={onEndReached} share={1} />}
          </View>
        </View>
      </View>
      <View ref={clearance} style={styles.unanchored} />
    </ScrollView>
  );
}

const styles = Styles.create({
  content: { flexGrow: 1 },
  // Thousands of rows are laid out three times as fast as in a flexible column.
  rows: { display: 'block' } as object,
  unanchored: { overflowAnchor: 'none' } as object,
  // Out of view, an older row is neither laid out nor painted, and keeps the height that it had.
  recent: { containIntrinsicHeight: 'auto 96px' } as object,
  // The margin lets its shadow through.
  older: {
    containIntrinsicHeight: 'auto 96px',
    contentVisibility: 'auto',
    overflowClipMargin: '24px',
  } as object,
});
