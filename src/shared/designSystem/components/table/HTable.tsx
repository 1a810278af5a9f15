import { View, type ViewProps, type ViewStyle } from 'react-native';
import { textScale } from '#/platform/textScale';
import { Styles } from '../../core/style/Styles';
import { Pressable, type PressableProps } from '../pressable/Pressable';
import { Text, type TextProps } from '../text/Text';

type HTableProps = ViewProps & { columns?: number };

type HTableCellPressableProps = PressableProps;

const styles = Styles.create({
  table: { columnGap: 16, rowGap: 16 },
  // The figures of a row stay in line when a label takes two.
  cell: { gap: 2, justifyContent: 'space-between' },
});

/** The browser's own grid: whatever draws nothing takes no place in it. */
function gridStyle(columns: number): ViewStyle {
  const grid = { display: 'grid', gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` };
  return grid as ViewStyle;
}

/** Figures in a grid, row by row. */
function Table({ columns = 2, style, ...props }: HTableProps) {
  return <View {...props} style={[styles.table, gridStyle(columns), style]} />;
}

function Cell({ style, ...props }: ViewProps) {
  return <View {...props} style={[styles.cell, style]} />;
}

function CellPressable({ style, ...props }: HTableCellPressableProps) {
  return <Pressable {...props} style={[styles.cell, style]} />;
}

function Label(props: TextProps) {
  return <Text color="textHint" variant="body-s" {...props} />;
}

/** Stays on its line, smaller where it has no room; large print leaves it its size, and wraps it. */
function Value(props: TextProps) {
  return (
    <Text
      adjustsFontSizeToFit
      color="textHead"
      font="InterNumbers"
      numberOfLines={textScale() > 1 ? undefined : 1}
      {...props}
    />
  );
}

export const HTable = Object.assign(Table, { Cell, CellPressable, Label, Value });
