import type { ReactNode } from 'react';
import { Pressable, Styles, Text, useStyles } from '#/shared/designSystem';

type GridOptionProps = {
  /** A picture above the title. */
  children?: ReactNode;
  isSelected: boolean;
  onPress: () => void;
  title: string;
};

/** One of the tiles of an `OptionGrid`. */
export function GridOption({ children, isSelected, onPress, title }: GridOptionProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={[styles.option, isSelected && styles.selected]}
    >
      {children}
      <Text color="textHead" font="InterNumbers" numberOfLines={1}>
        {title}
      </Text>
    </Pressable>
  );
}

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
}));
