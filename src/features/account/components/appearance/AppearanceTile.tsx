/*
 * Draws one choice of a radio group as a square preview in a frame, with its name beneath. The
 * frame keeps its border in both states and only changes its colour, so selecting a tile doesn't
 * shift what is inside. The caller owns the selection and gives the frame's radius, from which the
 * radius of the content is worked out.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { COLOR_TRANSPARENT, Pressable, Styles, Text, useTheme } from '#/shared/designSystem';

const BORDER = 2;
/**
 * Taken off the radius together with BORDER, so that the inner corners run parallel to the outer
 * ones: a radius of 22 gives the content 22 - 2 - 5 = 15.
 */
const GAP = 5;

type AppearanceTileProps = {
  name: string;
  isSelected: boolean;
  onPress: () => void;
  /** Of the frame. */
  radius: number;
  testID: string;
  /** Fills the frame. */
  children: ReactNode;
};

/** One look of several, in a row that they share. */
export function AppearanceTile({
  children,
  isSelected,
  name,
  radius,
  ...props
}: AppearanceTileProps) {
  const { color } = useTheme();
  // A white picture needs an edge on a white sheet.
  const content = { borderRadius: radius - BORDER - GAP, boxShadow: `0 0 0 1px ${color.border}` };
  return (
    <Pressable {...props} accessibilityRole="radio" aria-checked={isSelected} style={styles.tile}>
      <View
        style={[
          styles.frame,
          { borderRadius: radius },
          isSelected && { borderColor: color.accentGreen },
        ]}
      >
        <View style={[styles.content, content]}>{children}</View>
      </View>
      <Text
        adjustsFontSizeToFit
        color="textHead"
        font="InterMedium"
        numberOfLines={1}
        variant="body-l"
      >
        {name}
      </Text>
    </Pressable>
  );
}

const styles = Styles.create({
  tile: { alignItems: 'center', flex: 1, gap: 14 - BORDER - GAP, maxWidth: 160 },
  frame: {
    aspectRatio: 1,
    borderColor: COLOR_TRANSPARENT,
    borderWidth: BORDER,
    padding: GAP,
    width: '100%',
  },
  content: { flex: 1, overflow: 'hidden' },
});
