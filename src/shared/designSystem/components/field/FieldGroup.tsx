/*
 * Joins bodies into one row by squaring the corners where they meet. Each item is a
 * FieldBodyInternal with the style of its position.
 */
import { View, type ViewProps } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { FieldBodyInternal, type FieldBodyProps } from './FieldBodyInternal';
import { useFieldOf } from './FieldContext';

type FieldGroupItemProps = FieldBodyProps & { position: 'start' | 'middle' | 'end' };

function FieldGroupItem({ position, style, ...props }: FieldGroupItemProps) {
  // Called for its check alone: outside a field it throws in the name of FieldGroup, before the
  // body would throw in that of Field.
  useFieldOf('Item', 'FieldGroup');
  return <FieldBodyInternal {...props} style={[styles[position], style]} />;
}

/** Bodies side by side that read as one framed row. */
function FieldGroupRow({ style, ...props }: ViewProps) {
  return <View {...props} style={[styles.row, style]} />;
}

export const FieldGroup = Object.assign(FieldGroupRow, { Item: FieldGroupItem });

const squareLeft = { borderTopLeftRadius: 0, borderBottomLeftRadius: 0 };
/**
 * Without its right border an item meets the left border of the next, so the seam is one line.
 */
const squareRight = { borderTopRightRadius: 0, borderBottomRightRadius: 0, borderRightWidth: 0 };

const styles = Styles.create({
  row: { flexDirection: 'row' },
  start: { ...squareRight, flex: 1 },
  middle: { ...squareLeft, ...squareRight },
  end: squareLeft,
});
