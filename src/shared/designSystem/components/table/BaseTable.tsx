/*
 * Lays out labelled values in a grid built from flexed rows. `BaseTable` cuts its flat list into
 * lines of `columns` entries and draws each place either as a `TableCell` or as an empty view with
 * the same flex. `TableCell` is exported too, so a single pair can be shown without a table around
 * it.
 */
import type { ReactElement } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { chunkBy } from '#/shared/other/core/chunkBy';
import { Styles } from '../../core/style/Styles';
import { Text, type TextProps } from '../text/Text';

type TableCellRecord = {
  label: string | ReactElement;
  value: string | number | ReactElement;
  style?: StyleProp<ViewStyle>;
  valueColor?: TextProps['color'];
  valueStyle?: StyleProp<TextStyle>;
  valueVariant?: TextProps['variant'];
};

/**
 * `labelStyle` and `testID` aren't part of a row's record, so they are for a `TableCell` that is
 * used on its own.
 */
type TableCellProps = TableCellRecord & { labelStyle?: StyleProp<TextStyle>; testID?: string };

/** A label above its value. */
export function TableCell({
  label,
  labelStyle,
  style,
  testID,
  value,
  valueColor = 'textHead',
  valueStyle,
  valueVariant,
}: TableCellProps) {
  // An element is placed as it is, so `labelStyle`, `valueColor`, `valueStyle` and `valueVariant`
  // only act on plain strings and numbers.
  return (
    <View style={[styles.cell, style]} testID={testID}>
      {typeof label === 'string' ? (
        <Text style={labelStyle} variant="body-xs">
          {label}
        </Text>
      ) : (
        label
      )}
      {typeof value === 'object' ? (
        value
      ) : (
        <Text color={valueColor} font="InterNumbers" style={valueStyle} variant={valueVariant}>
          {value}
        </Text>
      )}
    </View>
  );
}

type BaseTableProps = {
  columns?: number;
  /** The cells, line by line. An empty entry keeps its place free. */
  rows: (TableCellRecord | null | undefined | false)[];
  style?: StyleProp<ViewStyle>;
};

/** Labelled values in columns of equal width. */
export function BaseTable({ columns = 2, rows, style }: BaseTableProps) {
  return (
    <View style={style}>
      {chunkBy(rows, columns).map((line, lineIndex) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a line is nothing but its place
        <View key={lineIndex} style={styles.line}>
          {Array.from({ length: columns }, (_, column) => {
            // A last line that is too short gives undefined here and is filled up like an empty
            // entry: five entries in two columns leave the second place of the third line free.
            // Without the filler, the fifth cell would stretch over the whole line.
            const cell = line[column];
            const key = `${lineIndex}.${column}`;
            return cell ? (
              <TableCell key={key} {...cell} />
            ) : (
              <View key={key} style={styles.cell} />
            );
          })}
        </View>
      ))}
    </View>
  );
}

const styles = Styles.create({
  cell: { flex: 1 },
  line: { alignItems: 'center', flexDirection: 'row', gap: 4, marginBottom: 4 },
});
