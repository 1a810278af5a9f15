/*
 * Draws a checkbox with four states: checked, partial, unchecked and error. It keeps no state of
 * its own: the caller passes one in and changes it on a press. The state picks three things here,
 * the value for screen readers, the box style and the mark inside.
 */
import Check from 'lucide-react-native/icons/check';
import { View, type ViewStyle } from 'react-native';
import {
  Icon,
  Pressable,
  pressIndicationNone,
  Styles,
  type Theme,
  useStyles,
} from '#/shared/designSystem';
import { CheckboxState } from '../../core/favorite/MarketSelection';

type MarketCheckboxProps = { label: string; onPress: () => void; state: CheckboxState };

/**
 * Error has no counterpart in ARIA and is announced as not checked. The const assertion keeps
 * 'mixed' a literal, as a plain string would be too wide a type for aria-checked.
 */
const ARIA = {
  [CheckboxState.Checked]: true,
  [CheckboxState.Error]: false,
  [CheckboxState.Partial]: 'mixed',
  [CheckboxState.Unchecked]: false,
} as const;

/** The checkbox of lists in which several markets can be chosen. */
export function MarketCheckbox({ label, onPress, state }: MarketCheckboxProps) {
  // The state's value is also the name of its style, so a new state needs an entry in the sheet as
  // well as in ARIA.
  const styles = useStyles(sheet);
  // The box is 24 wide and high; a hit slop of 10 on each side makes the area that takes presses
  // 44 by 44.
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole="checkbox"
      aria-checked={ARIA[state]}
      hitSlop={10}
      pressIndication={pressIndicationNone}
      onPress={onPress}
      style={[styles.box, styles[state]]}
    >
      {state === CheckboxState.Checked && <Icon Icon={Check} color="accentWhite" size={16} />}
      {state === CheckboxState.Partial && <View style={styles.bar} />}
    </Pressable>
  );
}

/**
 * Checked and partial boxes share this fill, so only the mark inside, a tick or a bar, tells them
 * apart.
 */
function filled({ color }: Theme): ViewStyle {
  return { backgroundColor: color.link };
}

const sheet = Styles.create(({ theme }) => ({
  box: {
    alignItems: 'center',
    borderRadius: 4,
    height: 24,
    justifyContent: 'center',
    width: 24,
  },
  checked: filled(theme),
  partial: filled(theme),
  unchecked: {
    backgroundColor: theme.color.bgLayer1,
    borderColor: theme.color.border,
    borderWidth: 1,
  },
  error: {
    backgroundColor: theme.color.accentRedA10,
    borderColor: theme.color.conditionError,
    borderWidth: 1,
  },
  bar: { backgroundColor: theme.color.accentWhite, height: 2, width: 10 },
}));
