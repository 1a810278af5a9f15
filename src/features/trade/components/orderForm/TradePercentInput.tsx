import type { StyleProp, ViewStyle } from 'react-native';
import {
  FieldBody,
  FieldContainer,
  FieldInput,
  type FieldSize,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type TradePercentInputProps = {
  bodyStyle?: StyleProp<ViewStyle>;
  guard: 'sl' | 'tp';
  onChange: (percent: string) => void;
  placeholder?: string;
  size?: FieldSize;
  style?: StyleProp<ViewStyle>;
  testID: string;
  /** Below zero for a loss. */
  value: string | undefined;
};

/**
 * How far a guard is from the entry price. What the user types is a gain for a take-profit and a
 * loss for a stop-loss; only a typed price can put it on the other side.
 */
export function TradePercentInput({
  bodyStyle,
  guard,
  onChange,
  placeholder,
  size,
  style,
  testID,
  value = '',
}: TradePercentInputProps) {
  const ownSign = guard === 'sl' ? '-' : '';
  const isLoss = (value || ownSign).startsWith('-');
  return (
    <FieldContainer size={size} style={style}>
      <FieldBody style={[styles.body, bodyStyle]}>
        <Text color="textHead">{isLoss ? '−' : '+'}</Text>
        <FieldInput
          accessibilityLabel={t(`trade.form.field.${guard}Percent`)}
          filter="decimal"
          maxPrec={2}
          onChangeText={(text) => onChange(text && `${ownSign}${text}`)}
          placeholder={placeholder?.replace('-', '')}
          reportsRefused
          testID={testID}
          value={value.replace('-', '')}
        />
        <Text color="textHint">%</Text>
      </FieldBody>
    </FieldContainer>
  );
}

const styles = Styles.create({ body: { gap: 2 } });
