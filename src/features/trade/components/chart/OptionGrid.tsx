import { Children, type ReactNode } from 'react';
import { View } from 'react-native';
import { Styles } from '#/shared/designSystem';

type OptionGridProps = {
  /** Options that take an equal share of their row. */
  children: ReactNode;
  columns: number;
  /** A group where several can be chosen. */
  role?: 'group' | 'radiogroup';
};

/** Options to choose from, in rows of equal tiles; the last row is filled up. */
export function OptionGrid({ children, columns, role = 'radiogroup' }: OptionGridProps) {
  const options = Children.toArray(children);
  const cells = Array.from(
    { length: Math.ceil(options.length / columns) * columns },
    (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a place in the grid
      <View key={index} style={styles.cell}>
        {options[index]}
      </View>
    ),
  );
  const rowStarts = Array.from({ length: cells.length / columns }, (_, row) => row * columns);
  return (
    <View role={role} style={styles.rows}>
      {rowStarts.map((start) => (
        <View key={start} style={styles.row}>
          {cells.slice(start, start + columns)}
        </View>
      ))}
    </View>
  );
}

const styles = Styles.create({
  rows: { gap: 8 },
  row: { flexDirection: 'row', gap: 8 },
  cell: { flexBasis: 0, flexGrow: 1 },
});
