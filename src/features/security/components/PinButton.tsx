import type { GestureResponderEvent } from 'react-native';
import { hapticPlayPress, Pressable, Styles, Text } from '#/shared/designSystem';
import { pinKeyStyles } from './pinKeyStyles';

type PinButtonProps = {
  disabled?: boolean;
  onPress: (value: number) => void;
  value: number;
};

/** The touch has counted already, so the browser mustn't make a press of it. */
function pressPrevent(event: GestureResponderEvent): void {
  if (event.cancelable) event.preventDefault();
}

/**
 * A digit of the PIN pad. It counts as soon as the finger comes down: who types with both thumbs
 * puts down the second before the first is up, and browsers make a press of neither.
 */
export function PinButton({ disabled, onPress, value }: PinButtonProps) {
  const handleTouch = () => {
    if (disabled) return;
    hapticPlayPress();
    onPress(value);
  };
  return (
    <Pressable
      disabled={disabled}
      onPress={() => onPress(value)}
      onTouchEnd={pressPrevent}
      onTouchStart={handleTouch}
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
