import { View } from 'react-native';
import { SPACE, Styles, Text } from '#/shared/designSystem';

type FeeRowProps = { isTotal?: boolean; testID?: string; title: string; value: string };

/** A line of an order; its value may take several lines. */
export function CryptoCardFeeRow({ isTotal, testID, title, value }: FeeRowProps) {
  const variant = isTotal ? 'h4' : 'body';
  return (
    <View style={styles.row} testID={testID}>
      <Text variant={variant}>{title}</Text>
      <Text color="textHead" style={styles.value} variant={variant}>
        {value}
      </Text>
    </View>
  );
}

const styles = Styles.create({
  row: { flexDirection: 'row', gap: SPACE.l },
  // A long word breaks instead of widening the row.
  value: { flex: 1, minWidth: 0, textAlign: 'right' },
});
