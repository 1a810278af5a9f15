import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';
import { FONT_INTER_NUMBERS, Text } from '#/shared/designSystem';

type TradeInfoItemProps = {
  description: string;
  value: ReactNode;
  valueStyle?: StyleProp<TextStyle>;
};

/** A figure of the market under its name. */
export function TradeInfoItem({ description, value, valueStyle }: TradeInfoItemProps) {
  return (
    <View>
      <Text variant="body-xs">{description}</Text>
      <Text color="textHead" font={FONT_INTER_NUMBERS} style={valueStyle} variant="body-s">
        {value}
      </Text>
    </View>
  );
}
