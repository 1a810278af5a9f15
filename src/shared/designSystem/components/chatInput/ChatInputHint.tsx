/*
 * Puts a message and a counter in one row, and takes no room when there is neither.
 */
import { View } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { Text } from '../text/Text';

type ChatInputHintProps = {
  text?: string;
  error?: boolean;
  maxLength?: number;
  /**
   * Shown only together with `maxLength`.
   */
  count: number;
};

/** The line under a composer: a hint, and how much of the longest message is used. */
export function ChatInputHint({ text, error, maxLength, count }: ChatInputHintProps) {
  // An empty text and a limit of 0 count as absent. The `!!` below keeps such values from being
  // rendered themselves, which React Native doesn't allow outside a text element.
  if (!text && !maxLength) return null;
  const color = error ? 'conditionError' : 'text';
  return (
    <View style={styles.row}>
      {!!text && (
        <Text accessibilityLiveRegion="polite" color={color} style={styles.text}>
          {text}
        </Text>
      )}
      {!!maxLength && <Text color={color}>{`${count}/${maxLength}`}</Text>}
    </View>
  );
}

const styles = Styles.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flexGrow: 1, flexShrink: 1 },
});
