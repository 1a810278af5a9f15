/*
 * Draws rows of equal height that can be reordered by a handle at their end. A handle turns
 * pointer events into start, move and end calls, which the list keeps as one drag: the index it
 * began at and the distance moved. During the drag only transforms change, while the items keep
 * their order. On a drop the reordered copy goes to onDragEnd, and the parent must pass it back as
 * items for the new order to show.
 */
import GripVertical from 'lucide-react-native/icons/grip-vertical';
import { type ReactElement, useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { pointerDragListen } from '#/platform/pointerDrag';
import { hapticPlay, Icon, motion, Styles, useStyles } from '#/shared/designSystem';
import { listMove } from '../../core/favorite/listMove';

type SortableRowsProps<Item> = {
  items: Item[];
  /**
   * Serves as the React key, so it must be unique and stay with its item when the order changes.
   * Otherwise handles and row contents would be matched to the wrong items.
   */
  itemKey: (item: Item) => string;
  /** All rows are equally high. */
  rowHeight: number;
  renderRow: (item: Item) => ReactElement;
  /**
   * Also called when a row is dropped where it began, with from equal to to.
   */
  onDragEnd: (drop: { data: Item[]; from: number; to: number }) => void;
};

/**
 * The distance is signed: positive towards the end of the list, negative towards its start.
 */
type Drag = { from: number; distance: number };
type HandleProps = {
  onStart: () => void;
  onMove: (distance: number) => void;
  onEnd: (isDropped: boolean) => void;
};

function Handle(props: HandleProps) {
  const handle = useRef<View>(null);
  // Effect events see the props of the latest render. With plain callbacks the listener set up
  // once below would keep the first render's closures, in which no drag exists, and a drop would
  // never be reported.
  const onStart = useEffectEvent(props.onStart);
  const onMove = useEffectEvent(props.onMove);
  const onEnd = useEffectEvent(props.onEnd);
  // Listens once per mounted handle; the value returned by pointerDragListen serves as the
  // effect's cleanup.
  useEffect(() => pointerDragListen(handle.current, { onEnd, onMove, onStart }), []);
  return (
    <View aria-hidden ref={handle} style={styles.handle} testID="DragHandle">
      <Icon Icon={GripVertical} color="iconSecondary" size={20} />
    </View>
  );
}

/** Rows that the user puts in order by dragging them at their end. */
export function SortableRows<Item>({
  items,
  itemKey,
  rowHeight,
  renderRow,
  onDragEnd,
}: SortableRowsProps<Item>) {
  const { lifted } = useStyles(sheet);
  const [drag, setDrag] = useState<Drag | null>(null);
  // Derived on each render from the drag, so the target can't disagree with the distance.
  const to = drag && dropIndex(drag, rowHeight, items.length);

  // Gives the vertical shift of a row. The lifted row follows the pointer, and the rows between
  // its origin and its target make way by one height. With height 60 and a drag from 1 to 3, rows
  // 2 and 3 move by -60; from 3 to 1, rows 1 and 2 move by 60.
  const offset = (index: number): number => {
    if (!drag || to === null) return 0;
    if (index === drag.from) return drag.distance;
    if (index > drag.from && index <= to) return -rowHeight;
    return index < drag.from && index >= to ? rowHeight : 0;
  };
  // Ends the drag in either case, but reports an order only for a real drop. A cancelled drag just
  // lets the rows return to their places.
  const drop = (isDropped: boolean) => {
    setDrag(null);
    if (drag && to !== null && isDropped) {
      onDragEnd({ data: listMove(items, drag.from, to), from: drag.from, to });
    }
  };

  return items.map((item, index) => {
    // The transition goes only to rows that make way, and only during a drag. On the lifted row it
    // would make the row lag behind the pointer.
    const isLifted = drag?.from === index;
    return (
      <View
        key={itemKey(item)}
        style={[
          styles.row,
          { height: rowHeight, transform: [{ translateY: offset(index) }] },
          drag && !isLifted && styles.moving,
          isLifted && lifted,
        ]}
      >
        <View style={styles.content}>{renderRow(item)}</View>
        <Handle
          onEnd={drop}
          onMove={(distance) => setDrag({ distance, from: index })}
          onStart={() => {
            hapticPlay('soft');
            setDrag({ distance: 0, from: index });
          }}
        />
      </View>
    );
  });
}

/**
 * Rounds the distance to whole rows and keeps the result within the list. With height 60, a row
 * from index 1 moved by 100 gives 1 + round(1.67) = 3, which a list of three rows limits to 2. A
 * move by -200 gives -2, which becomes 0.
 */
function dropIndex({ distance, from }: Drag, rowHeight: number, length: number): number {
  return Math.min(Math.max(from + Math.round(distance / rowHeight), 0), length - 1);
}

const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', paddingLeft: 12, paddingRight: 8 },
  content: { flex: 1, minWidth: 0 },
  handle: {
    alignItems: 'center',
    cursor: 'grab' as 'auto',
    height: 44,
    justifyContent: 'center',
    width: 32,
  },
  moving: motion({ transitionDuration: '150ms', transitionProperty: 'transform' }),
});

/**
 * The raised zIndex keeps the dragged row above later siblings, which would otherwise be painted
 * over it.
 */
const sheet = Styles.create(({ theme }) => ({
  lifted: { backgroundColor: theme.color.bgLayer2, borderRadius: 16, zIndex: 1, ...theme.shadow.m },
}));
