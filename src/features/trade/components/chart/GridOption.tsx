/*
 * Draws one selectable tile with an optional picture above its title. It keeps no selection
 * itself: the parent passes `isSelected` and reacts to `onPress`, and the role decides whether it
 * acts as a radio button or a checkbox.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { IconCheck, Pressable, Styles, Text, useStyles } from '#/shared/designSystem';

type GridOptionProps = {
  /** A picture above the title. */
  children?: ReactNode;
  disabled?: boolean;
  /**
   * Sets the border and the checked state for accessibility; the tick appears only with the
   * checkbox role.
   */
  isSelected: boolean;
  /**
   * Also called when the tile is already selected, so unticking a checkbox is up to the parent.
   */
  onPress: () => void;
  /** A checkbox where several can be chosen. */
  role?: 'checkbox' | 'radio';
  title: string;
};

/** One of the tiles of an `OptionGrid`. */
export function GridOption({
  children,
  disabled,
  isSelected,
  onPress,
  role = 'radio',
  title,
}: GridOptionProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      aria-checked={isSelected}
      disabled={disabled}
      onPress={onPress}
      role={role}
      style={[styles.option, isSelected && styles.selected, disabled && styles.disabled]}
    >
      {children}
      {role === 'checkbox' && isSelected && (
        <View style={styles.mark}>
          <IconCheck size={12} />
        </View>
      )}
      <Text color="textHead" font="InterNumbers" numberOfLines={1}>
        {title}
      </Text>
    </Pressable>
  );
}

/**
 * The unselected border has the background's colour but is still there, so selecting changes only
 * its colour and the tile doesn't shift. `mark` is positioned absolutely for the same reason: the
 * tick takes no room from the picture or title.
 */
const sheet = Styles.create(({ theme }) => ({
  option: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderColor: theme.color.bgLayer2,
    borderRadius: 8,
    borderWidth: 1,
    gap: 8,
    justifyContent: 'center',
    minHeight: 44,
    padding: 8,
  },
  selected: { borderColor: theme.color.link },
  disabled: { opacity: 0.4 },
  mark: { position: 'absolute', right: 4, top: 4 },
}));
