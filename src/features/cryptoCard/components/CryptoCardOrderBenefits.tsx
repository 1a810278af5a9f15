/*
 * Lays out the points for and against something as a column, where a row has a coloured mark, a
 * title and a line of text. The list only spaces its children, so the caller decides which cells
 * it holds and in what order.
 */
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleMinus from 'lucide-react-native/icons/circle-minus';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { Icon, Text } from '#/shared/designSystem';

/** What speaks for and against a type of card. */
export function CryptoCardOrderBenefits({
  children,
  style,
}: Pick<ViewProps, 'children' | 'style'>) {
  return <View style={[styles.list, style]}>{children}</View>;
}

type CellProps = Pick<ViewProps, 'style'> & { isNegative?: boolean; text: string; title: string };

/**
 * Left out, `isNegative` counts as false, so a cell is a point in favour unless told otherwise.
 */
export function CryptoCardOrderBenefitsCell({ isNegative, style, text, title }: CellProps) {
  return (
    <View style={[styles.cell, style]}>
      <Icon
        color={isNegative ? 'conditionError' : 'conditionSuccess'}
        Icon={isNegative ? CircleMinus : CircleCheck}
        size={20}
      />
      <View style={styles.words}>
        <Text color="textHead" font="InterMedium">
          {title}
        </Text>
        <Text variant="body-s">{text}</Text>
      </View>
    </View>
  );
}

/**
 * `flex: 1` keeps the words within the width left beside the icon, so that long text wraps.
 */
const styles = StyleSheet.create({
  list: { gap: 16 },
  cell: { flexDirection: 'row', gap: 8 },
  words: { flex: 1 },
});
