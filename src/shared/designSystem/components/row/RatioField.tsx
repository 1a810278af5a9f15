/*
 * Draws a row with a text, an optional second text and a radio, where a press on the row or the
 * radio calls the same `onPress`. The row holds no state: the radio shows `isSelected`, so the
 * parent has to change that for the choice to move.
 */
import { View } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { Radio } from '../control/Radio';
import { Pressable } from '../pressable/Pressable';
import { Text } from '../text/Text';

type RatioFieldProps = {
  text: string;
  rightText?: string;
  isSelected: boolean;
  /** Selects the entry, whichever part of the row was pressed. */
  onPress: () => void;
  /** The last row of a list has no line below it. */
  isLast?: boolean;
  /**
   * Goes to the radio, not to the row around it.
   */
  testID?: string;
};

const sheet = Styles.create(({ theme }) => ({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    height: 56,
    justifyContent: 'space-between',
    width: '100%',
  },
  line: { borderBottomColor: theme.color.formDisabled, borderBottomWidth: 1 },
  text: { flex: 1 },
  end: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  rightText: { fontWeight: '400' },
}));

/** One entry of a list of which one is chosen. */
export function RatioField({
  text,
  rightText,
  isSelected,
  onPress,
  isLast = false,
  testID,
}: RatioFieldProps) {
  const styles = useStyles(sheet);
  // The row takes presses but has no role and no focus, so that the radio, labelled with the same
  // text, is the one control that keyboards and screen readers meet. Both handlers call `onPress`
  // without arguments, so neither the press event nor the radio's value reaches the caller.
  return (
    <Pressable
      accessibilityRole="none"
      focusable={false}
      onPress={() => onPress()}
      style={[styles.row, !isLast && styles.line]}
    >
      <Text color="textHead" ellipsizeMode="tail" numberOfLines={1} style={styles.text}>
        {text}
      </Text>
      <View style={styles.end}>
        {rightText ? (
          <Text style={styles.rightText} variant="body-l">
            {rightText}
          </Text>
        ) : null}
        <Radio
          accessibilityLabel={text}
          onValueChange={() => onPress()}
          size="xl"
          testID={testID}
          value={isSelected}
        />
      </View>
    </Pressable>
  );
}
