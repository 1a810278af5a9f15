/*
 * Draws one interval as a pressable tile that acts as a radio button. It keeps no state: the
 * parent says whether it is selected and handles the press.
 */
import { Pressable, Styles, Text, useStyles } from '#/shared/designSystem';

type IntervalOptionProps = { isSelected: boolean; onPress: () => void; title: string };

/** One interval among all of them. */
export function IntervalOption({ isSelected, onPress, title }: IntervalOptionProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={[styles.option, isSelected && styles.selected]}
    >
      <Text color="textHead">{title}</Text>
    </Pressable>
  );
}

/**
 * The border is there even when unselected, in the background's colour. Selecting changes just its
 * colour, so the tile keeps its size and its neighbours stay in place.
 */
const sheet = Styles.create(({ theme }) => ({
  option: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderColor: theme.color.bgLayer2,
    borderRadius: 8,
    borderWidth: 1,
    height: 40,
    justifyContent: 'center',
  },
  selected: { borderColor: theme.color.link },
}));
