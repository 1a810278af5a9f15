import { Pressable, Styles, Text } from '#/shared/designSystem';
import { pinKeyStyles } from './pinKeyStyles';

type PinButtonProps = {
  disabled?: boolean;
  onPress: (value: number) => void;
  value: number;
};

/** A digit of the PIN pad. */
export function PinButton({ disabled, onPress, value }: PinButtonProps) {
  return (
    <Pressable
      disabled={disabled}
      onPress={() => onPress(value)}
      style={pinKeyStyles.key}
      testID={`PinKeyboardDigit-${value}`}
    >
      <Text allowFontScaling={false} color="textHead" font="InterMedium" style={styles.digit}>
        {String(value)}
      </Text>
    </Pressable>
  );
}

const styles = Styles.create({ digit: { fontSize: 32, lineHeight: 40 } });
