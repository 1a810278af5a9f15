/*
 * Stacks rows of a label and its value, optionally on a coloured card. The table passes its colour
 * down through `VTableContext`, and rows read it there to decide whether they need side padding.
 * Rows, labels and values each take a part of their style from `besideOrBelow()`, so the three
 * have to be used together for its arrangement to come out right.
 */
import { use } from 'react';
import { View, type ViewProps } from 'react-native';
import { besideOrBelow } from '../../core/style/besideOrBelow';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { RADIUS, SPACE } from '../../core/theme/tokens';
import { Pressable, type PressableProps } from '../pressable/Pressable';
import { Text, type TextProps } from '../text/Text';
import { VTableContext } from './VTableContext';

type VTableProps = ViewProps & { color?: Color };

type VTableRowButtonProps = ViewProps & Pick<PressableProps, 'onPress' | 'disabled'>;

/**
 * The label gives way first: it may shrink, while the value keeps its width up to 60% of the row.
 * In a row 300 wide inside its padding, a value gets at most 180.
 */
const styles = Styles.create({
  card: { borderRadius: RADIUS.l, paddingVertical: SPACE.xs },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    justifyContent: 'space-between',
    minHeight: 40,
    paddingVertical: SPACE.s,
  },
  rowInCard: { paddingHorizontal: SPACE.l },
  rowButton: { minHeight: 44 },
  label: { flexShrink: 1 },
  value: { flexShrink: 0, maxWidth: '60%', minWidth: 0, textAlign: 'right' },
  content: { alignItems: 'flex-end', flexShrink: 0, maxWidth: '60%' },
});

/** Labels with their values, one pair below the other; on a card when it is given a colour. */
function Table({ color, style, ...props }: VTableProps) {
  const theme = useTheme();
  // Without a colour this is falsy, which a style array skips, so the table is then a bare view.
  const card = color && [styles.card, { backgroundColor: colorResolve(color, theme) }];
  return (
    <VTableContext value={{ color }}>
      <View {...props} style={[card, style]} />
    </VTableContext>
  );
}

/**
 * Outside a table the context is null, and the row gets no side padding, just as in a table
 * without a colour.
 */
function useRowStyle() {
  return [styles.row, besideOrBelow().line, use(VTableContext)?.color && styles.rowInCard];
}

function Row({ style, ...props }: ViewProps) {
  return <View {...props} style={[useRowStyle(), style]} />;
}

/**
 * Without `onPress` it is an ordinary row: `disabled` is dropped and the minimum height stays 40.
 * With it, `rowButton` comes after the row's style, so its 44 wins.
 */
function RowButton({ onPress, disabled, style, ...props }: VTableRowButtonProps) {
  const rowStyle = useRowStyle();
  return onPress ? (
    <Pressable
      {...props}
      disabled={disabled}
      onPress={onPress}
      style={[rowStyle, styles.rowButton, style]}
    />
  ) : (
    <Row {...props} style={style} />
  );
}

function Label({ style, ...props }: TextProps) {
  return <Text {...props} style={[styles.label, besideOrBelow().name, style]} />;
}

function Value({ style, ...props }: TextProps) {
  // The colour stands before the props, so a caller can replace it; the style is merged instead,
  // with the caller's last.
  return <Text color="textHead" {...props} style={[styles.value, besideOrBelow().value, style]} />;
}

function Content({ style, ...props }: ViewProps) {
  return <View {...props} style={[styles.content, besideOrBelow().value, style]} />;
}

function TextRow({ label, value, ...props }: ViewProps & { label: string; value: string }) {
  return (
    <Row {...props}>
      <Label>{label}</Label>
      <Value>{value}</Value>
    </Row>
  );
}

export const VTable = Object.assign(Table, { Row, RowButton, TextRow, Label, Value, Content });
