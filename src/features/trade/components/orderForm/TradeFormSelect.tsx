/*
 * Draws a compact dropdown-like button and leaves the choosing itself to onPress. It holds no
 * state: the text, the error colour and the disabled look come from the caller.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import type { StyleProp, ViewStyle } from 'react-native';
import { TAB_STOP } from '#/platform/formMarks';
import { Icon, Styles, Text } from '#/shared/designSystem';
import { TradeButton } from '../orderBook/TradeButton';

/** A small button that names the current choice and opens the others. */
export function TradeFormSelect({
  disabled,
  isInvalid = false,
  onPress,
  style,
  testID,
  text,
}: {
  disabled?: boolean;
  isInvalid?: boolean;
  /**
   * The result is ignored, so an async handler that waits for a modal can be passed as it is.
   */
  onPress: () => unknown;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  text: string;
}) {
  return (
    <TradeButton
      {...TAB_STOP}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, style]}
      testID={testID}
    >
      <Text
        adjustsFontSizeToFit
        color={isInvalid ? 'conditionError' : 'textHead'}
        font="InterMedium"
        numberOfLines={1}
        style={styles.text}
        variant="body-s"
      >
        {text}
      </Text>
      <Icon color="iconSecondary" Icon={ChevronDown} size={16} />
    </TradeButton>
  );
}

/**
 * The skeleton's select bone repeats this height of 36, so change both together.
 */
const styles = Styles.create({
  button: { borderRadius: 10, height: 36, justifyContent: 'space-between' },
  text: { flexShrink: 1 },
});
