import { useState } from 'react';
import { View } from 'react-native';
import { Styles, Text } from '#/shared/designSystem';
import type { TradeFormConfirmRow } from '../../utils/orderForm/tradeFormConfirmRows';

export function TradeFormConfirmLine({ label, value }: TradeFormConfirmRow) {
  // Some figures change every second. A row that once needed two lines keeps them: presses wait while a sheet moves.
  const [minHeight, setMinHeight] = useState(0);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => setMinHeight(layout.height)}
      style={[styles.line, { minHeight }]}
    >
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
