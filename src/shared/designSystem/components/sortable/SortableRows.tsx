/*
 * Lays rows or tiles out at computed absolute places and lets a handle drag one of them to another
 * place. The handle reports how far the finger has gone; that offset is kept as drag state, and
 * every render derives from it where the held row is and how the others make room. The order of
 * the items themselves never changes here: on a drop the new order goes to onDragEnd, and the
 * owner has to pass it back as items.
 */
import GripVertical from 'lucide-react-native/icons/grip-vertical';
import {
  type ReactElement,
  type ReactNode,
  type RefObject,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { View, type ViewProps } from 'react-native';
import { pointerDragListen } from '#/platform/pointerDrag';
import { partNearListen } from '#/platform/scrollPlace';
import { textScale } from '#/platform/textScale';
import { changeNote } from '#/platform/touchShifts';
import { listMove } from '#/shared/other/core/listMove';
import { hapticPlay } from '../../core/haptic/haptic';
import { motion } from '../../core/style/motion';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { Icon } from '../icon/Icon';
import { rowRenderGuard } from '../scroll/RowBoundary';
import { useRowPlaces } from '../scroll/useRowPlaces';

type SortableRowsProps<Item> = {
  items: Item[];
  itemKey: (item: Item) => string;
  /** All rows are equally high: this much, or what the highest needs in large print. */
  rowHeight: number;
  gap?: number;
  /** Keeps its place before the row at `index`, so a drag never changes the size of a group. */
  spacer?: { index: number; height: number; content: ReactNode };
  /** Lays the items out as tiles. */
  grid?: { columns: number; width: number };
  /** A tile draws its handle, too: where that only taps, it presses the tile. */
  renderRow: (item: Item, tileHandle: ReactElement | undefined) => ReactElement;
  /** What stands below the rows, by the number of places that they take. */
  belowRender?: (placeCount: number) => ReactNode;
  onDragChange?: (isDragging: boolean) => void;
  onDragEnd: (drop: { data: Item[]; from: number; to: number }) => void;
};

type Point = { x: number; y: number };
/**
 * `x` and `y` are how far the finger has gone since the start, not a place in the list; `from` is
 * an index into rows.
 */
type Drag = Point & { from: number };

/** What is drawn of a long list before it is known where it stands: more than a phone shows. */
const PART_FIRST = { top: 0, bottom: 1_200 };

type HandleProps = ViewProps & {
  list: RefObject<View | null>;
  onStart: () => void;
  onMove: (down: number, right: number) => void;
  onEnd: (isDropped: boolean, down: number, right: number) => void;
};

function Handle({ children, list, style, ...props }: HandleProps) {
  const handle = useRef<View>(null);
  // Effect events always call the latest callbacks, so the listener below stays attached through
  // the renders that a drag itself causes.
  const onStart = useEffectEvent(props.onStart);
  const onMove = useEffectEvent(props.onMove);
  const onEnd = useEffectEvent(props.onEnd);
  useEffect(
    () => pointerDragListen(handle.current, { onEnd, onMove, onStart }, { list: list.current }),
    [list],
  );
  return (
    <View aria-hidden ref={handle} style={[styles.grab, style]} testID="DragHandle">
      {children}
    </View>
  );
}

/** Rows, or tiles, that the user puts in order by dragging them by their handles. */
export function SortableRows<Item>({
  belowRender,
  gap = 0,
  grid,
  itemKey,
  items,
  onDragChange,
  onDragEnd,
  renderRow,
  spacer,
  ...props
}: SortableRowsProps<Item>) {
  // Entries of rows that are in free take up a place but draw nothing, and they must not reach
  // onDragEnd.
  const { free, markOf, rows } = useRowPlaces(items, itemKey);
  const [highest, setHighest] = useState(0);
  // One height for all keeps the places computable from the index alone. The measured height only
  // ever grows, so rows don't shrink back when their highest one goes.
  const rowHeight = Math.max(props.rowHeight * textScale(), highest);
  const { lifted } = useStyles(sheet);
  const list = useRef<View>(null);
  const [drag, setDrag] = useState<Drag | null>(null);
  const [part, setPart] = useState(PART_FIRST);
  useEffect(() => partNearListen(list.current, setPart), []);
  const { length: placeCount } = rows;
  useLayoutEffect(() => {
    // Browsers don't tell of rows that slide.
    if (placeCount > 0) changeNote(list.current);
  }, [placeCount]);
  const columns = grid?.columns ?? 1;

  const placeOf = (index: number): Point => ({
    x: (index % columns) * ((grid?.width ?? 0) + gap),
    y:
      Math.floor(index / columns) * (rowHeight + gap) +
      (spacer && index >= spacer.index ? spacer.height + gap : 0),
  });
  const places = rows.map((_, index) => placeOf(index));
  const lowest = placeOf(rows.length - 1).y;
  // The held row can't leave the list at the top or the bottom; sideways it is not limited.
  const heldOf = ({ from, x, y }: Drag): Point => ({
    x: placeOf(from).x + x,
    y: Math.min(Math.max(placeOf(from).y + y, 0), lowest),
  });
  const held = drag && heldOf(drag);
  // The held row goes to the place nearest to it. All have the same size, so comparing their top
  // left corners is enough. With rows 50 high and no gap, the first one moved down by 30 is 20
  // from the second place and 30 from its own, so it takes the second. At exactly 25 the earlier
  // place wins.
  const arrange = (dragged: Drag) => {
    const at = heldOf(dragged);
    const distances = places.map(({ x, y }) => Math.hypot(x - at.x, y - at.y));
    return listMove(rows, dragged.from, distances.indexOf(Math.min(...distances)));
  };
  // Only where rows are drawn follows this order. rows itself stays as it is during a drag, so
  // `from` and the indexes that the handles hold remain right.
  const arranged = drag ? arrange(drag) : rows;

  // Rows of a plain list move up and down only, so a sideways offset is dropped.
  const dragOf = (from: number, x: number, y: number): Drag => ({ from, x: grid ? x : 0, y });
  const move = (from: number, x: number, y: number) => {
    // No drag yet means that this is the start, which is felt and reported before the first offset
    // is stored.
    if (!drag) {
      hapticPlay('soft');
      onDragChange?.(true);
    }
    setDrag(dragOf(from, x, y));
  };
  // The offset comes from the release itself, not from the drag state, which may not have been
  // rendered yet. A drag that is broken off clears the state and reports its end, but changes no
  // order.
  const drop = (index: number, isDropped: boolean, x: number, y: number) => {
    const item = rows[index]!;
    setDrag(null);
    onDragChange?.(false);
    if (!isDropped) return;
    const data = arrange(dragOf(index, x, y)).filter((each) => !free.has(each));
    // Both indexes count items without the free places, so they can differ from those in rows. A
    // drop on the old place is reported, too, with `from` equal to `to`.
    onDragEnd({ data, from: items.indexOf(item), to: data.indexOf(item) });
  };

  // The children are placed absolutely and give the list no height, so it is set here from the
  // last place.
  return (
    <>
      <View
        ref={list}
        style={{ height: rows.length > 0 ? placeOf(rows.length - 1).y + rowHeight : 0 }}
      >
        {spacer && spacer.index < rows.length && (
          <View
            style={[
              styles.placed,
              { height: spacer.height, top: spacer.index * (rowHeight + gap), width: '100%' },
            ]}
          >
            {spacer.content}
          </View>
        )}
        {rows.map((item, index) => {
          // The others keep their distance to this place, as it still counts in rows.
          if (free.has(item)) return null;
          const isLifted = drag?.from === index;
          const { x, y } = held && isLifted ? held : placeOf(arranged.indexOf(item));
          // Rows away from the visible part are left out, but never the held one: its handle would
          // go with it, and the drag would lose its listener.
          if (!isLifted && (y + rowHeight < part.top || y > part.bottom)) return null;
          // Handles tell down before right, while drag offsets are x before y, hence the swapped
          // arguments.
          const handle = (
            <Handle
              list={list}
              onEnd={(isDropped, down, right) => drop(index, isDropped, right, down)}
              onMove={(down, right) => move(index, right, down)}
              onStart={() => move(index, 0, 0)}
              style={[styles.handle, grid && styles.tileHandle]}
            >
              <Icon Icon={GripVertical} color="iconSecondary" size={20} />
            </Handle>
          );
          // The outer view moves and the inner one grows, because a single view can't take both
          // transforms from separate styles. The outer one has no transition while held, so it
          // follows the finger at once.
          return (
            <View
              key={itemKey(item)}
              {...markOf(itemKey(item))}
              style={[
                styles.placed,
                { height: rowHeight, width: grid?.width ?? '100%' },
                { transform: [{ translateX: x }, { translateY: y }] },
                isLifted ? styles.above : styles.moving,
              ]}
            >
              <View
                style={[
                  styles.moving,
                  styles.fill,
                  !grid && styles.row,
                  isLifted && [styles.grown, !grid && lifted],
                ]}
              >
                <View
                  onLayout={({ nativeEvent: { layout } }) => {
                    setHighest((latest) => Math.max(latest, layout.height));
                  }}
                  style={styles.content}
                >
                  {rowRenderGuard<{ item: Item }>(({ item: row }) =>
                    renderRow(row, grid && handle),
                  )({ item })}
                </View>
                {!grid && handle}
              </View>
            </View>
          );
        })}
      </View>
      {belowRender?.(rows.length)}
    </>
  );
}

const styles = Styles.create({
  placed: { left: 0, position: 'absolute', top: 0 },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    paddingLeft: 12,
    paddingRight: 8,
  },
  fill: { flex: 1 },
  grown: { transform: 'scale(1.05)' },
  content: { flex: 1, minWidth: 0 },
  grab: { cursor: 'grab' as 'auto' },
  handle: { alignItems: 'center', height: 44, justifyContent: 'center', width: 32 },
  tileHandle: { position: 'absolute', right: -8, top: 20 },
  moving: motion({ transitionDuration: '150ms', transitionProperty: 'transform' }),
  above: { zIndex: 1 },
});

const sheet = Styles.create(({ theme }) => ({
  lifted: { backgroundColor: theme.color.bgLayer2, borderRadius: 16, ...theme.shadow.m },
}));
