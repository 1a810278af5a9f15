import { type ReactNode, type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { type ThreadScroll, threadScrollAttach } from '#/platform/threadScroll';
import { Styles } from '../../core/style/Styles';
import { ReachMark } from './ReachMark';

export type ThreadListHandle = { scrollToEnd: () => void };

type ThreadListProps<Item> = {
  /** The oldest first. */
  data: readonly Item[];
  keyExtractor: (item: Item) => string;
  /** A row brings its own spacing, as padding. */
  renderItem: (row: { item: Item; index: number }) => ReactNode;
  /** Asks for older rows. Leave it out while they load, and when there are none. */
  onStartReached?: () => void;
  /** Above the oldest row: a loader, a retry. */
  header?: ReactNode;
  /** The row to bring to the top and hold there, with empty room below it as needed. */
  pinnedKey?: string;
  /** Of the rows' column; without a pinned row, `flexGrow` and `justifyContent` place a short one. */
  contentStyle?: StyleProp<ViewStyle>;
  ref?: Ref<ThreadListHandle>;
  testID?: string;
};

/** So many of the newest rows are always laid out, so that the thread's end is where it seems. */
const ROWS_EXACT = 20;

/** A conversation: it opens at its end, follows new rows there, and grows upwards without a jump. */
export function ThreadList<Item>({
  contentStyle,
  data,
  header,
  keyExtractor,
  onStartReached,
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

  useLayoutEffect(() => {
    scroll.current = threadScrollAttach(
      { scroller: scroller.current, rows: rows.current, clearance: clearance.current },
      reducedMotion() ? 'instant' : 'smooth',
    );
    return scroll.current?.stop;
  }, []);
  useLayoutEffect(() => scroll.current?.update(pinned.current));
  useImperativeHandle(ref, () => ({ scrollToEnd: () => scroll.current?.toEnd() }));

  return (
    <ScrollView
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
      ref={scroller}
      showsVerticalScrollIndicator={false}
      testID={testID}
    >
      <View style={styles.unanchored}>
        {onStartReached && <ReachMark key={data.length} onReach={onStartReached} share={1} />}
        {header}
      </View>
      <View ref={rows} style={contentStyle}>
        {data.map((item, index) => {
          const key = keyExtractor(item);
          return (
            <View
              key={key}
              ref={key === pinnedKey ? pinned : undefined}
              style={index < data.length - ROWS_EXACT ? styles.older : styles.recent}
            >
              {renderItem({ item, index })}
            </View>
          );
        })}
      </View>
      <View ref={clearance} style={styles.unanchored} />
    </ScrollView>
  );
}

const styles = Styles.create({
  content: { flexGrow: 1 },
  unanchored: { overflowAnchor: 'none' } as object,
  // Out of view, an older row is neither laid out nor painted, and keeps the height that it had.
  recent: { containIntrinsicHeight: 'auto 96px' } as object,
  older: { containIntrinsicHeight: 'auto 96px', contentVisibility: 'auto' } as object,
});
