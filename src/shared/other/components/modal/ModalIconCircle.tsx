/*
 * Draws a centred circle with its children in the middle, on a theme colour that the caller may
 * choose.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { type Color, colorResolve, Styles, useTheme } from '#/shared/designSystem';

type ModalIconCircleProps = { backgroundColor?: Color; children: ReactNode };

/** The round ground of the icon above a modal's title. */
export function ModalIconCircle({ backgroundColor = 'bgLayer3', children }: ModalIconCircleProps) {
  // The colour depends on the theme, so it is resolved at render and not in the fixed styles.
  return (
    <View style={[styles.circle, { backgroundColor: colorResolve(backgroundColor, useTheme()) }]}>
      {children}
    </View>
  );
}

/**
 * The radius is half of the width and height, 40 of 80; change them together to keep it round.
 */
const styles = Styles.create({
  circle: {
    alignItems: 'center',
    alignSelf: 'center',
    borderRadius: 40,
    height: 80,
    justifyContent: 'center',
    marginBottom: 8,
    width: 80,
  },
});
