import { View } from 'react-native';
import { Styles, Text } from '#/shared/designSystem';
import type { TradeFormConfirmRow } from '../../utils/orderForm/tradeFormConfirmRows';

export function TradeFormConfirmLine({ label, value }: TradeFormConfirmRow) {
  return (
    <View style={styles.line}>
      <Text>{label}</Text>
      <Text color="textHead" font="InterNumbers" style={styles.value}>
        {value}
      </Text>
    </View>
  );
}

const styles = Styles.create({
  line: { flexDirection: 'row', gap: 16, justifyContent: 'space-between' },
  value: { flexShrink: 1, textAlign: 'right' },
});
