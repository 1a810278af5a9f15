/*
 * Draws an option as a bordered row that is announced as a radio button, with a tick at its end
 * when chosen. It doesn't remember the choice: the parent sets `isSelected` on each row and
 * updates it in `onPress`, which is also called for a row that is already selected.
 */
import Check from 'lucide-react-native/icons/check';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { RADIUS, SPACE } from '../../core/theme/tokens';
import { Icon } from '../icon/Icon';
import { Pressable } from '../pressable/Pressable';

type ChoiceRowProps = {
  /** What can be chosen. */
  children: ReactNode;
  disabled?: boolean;
  isSelected: boolean;
  /**
   * Called without the press event, and its result is ignored.
   */
  onPress: () => unknown;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** One of several options below each other. */
export function ChoiceRow(props: ChoiceRowProps) {
  const { children, disabled, isSelected, onPress, style, testID } = props;
  const styles = useStyles(sheet);
  // The caller's style stands before the two states, so it can change the plain row but not the
  // colours of a selected one or the opacity of a disabled one.
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isSelected}
      disabled={disabled}
      onPress={() => onPress()}
      style={[styles.row, style, isSelected && styles.selected, disabled && styles.disabled]}
      testID={testID}
    >
      <View style={styles.content}>{children}</View>
      <View style={styles.mark}>{isSelected && <Icon color="link" Icon={Check} size={20} />}</View>
    </Pressable>
  );
}

/**
 * `mark` is as wide as the tick and is rendered without it too, so the content doesn't move when
 * the selection changes.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  row: {
    alignItems: 'center',
    backgroundColor: color.bgLayer1,
    borderColor: color.border,
    borderRadius: RADIUS.s,
    borderWidth: 1,
    flexDirection: 'row',
    gap: SPACE.m,
    minHeight: 52,
    paddingHorizontal: SPACE.m,
    paddingVertical: SPACE.s,
  },
  selected: { backgroundColor: color.accentBlueA10, borderColor: color.link },
  disabled: { opacity: 0.5 },
  content: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: SPACE.m },
  mark: { width: 20 },
}));
