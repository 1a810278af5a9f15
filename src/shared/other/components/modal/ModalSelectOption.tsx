import Check from 'lucide-react-native/icons/check';
import type { StyleProp, ViewStyle } from 'react-native';
import { Icon, type IconDrawing, Pressable, Styles, Text, useStyles } from '#/shared/designSystem';

type ModalSelectOptionProps = {
  label: string;
  isSelected?: boolean;
  onSelect: () => void;
  Icon?: IconDrawing;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** One row of a list from which a modal lets the user pick. */
export function ModalSelectOption({
  label,
  isSelected = false,
  onSelect,
  Icon: Drawing,
  style,
  testID,
}: ModalSelectOptionProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={() => onSelect()}
      style={[styles.option, isSelected && styles.selected, style]}
      testID={testID}
    >
      {Drawing && <Icon Icon={Drawing} />}
      <Text
        color="textHead"
        font={isSelected ? 'InterSemiBold' : undefined}
        style={styles.label}
        variant="body-l"
      >
        {label}
      </Text>
      {isSelected && <Icon Icon={Check} size={20} />}
    </Pressable>
  );
}

const sheet = Styles.create(({ theme }) => ({
  option: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: 12,
    flexDirection: 'row',
    gap: 12,
    minHeight: 52,
    paddingHorizontal: 12,
    paddingVertical: 12,
  },
  selected: { backgroundColor: theme.color.bgLayer2 },
  label: { flex: 1 },
}));
