/*
 * Draws the rounded box that the error and permission messages share. It stretches to the width of
 * its parent, less the margins, and takes its background from the theme, hence the style sheet
 * made by a function.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Styles, useStyles } from '#/shared/designSystem';

/** A box in the place of the camera's picture. */
export function ScannerPanel({ children, testID }: { children: ReactNode; testID?: string }) {
  const { panel } = useStyles(sheet);
  return (
    <View style={panel} testID={testID}>
      {children}
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  panel: {
    alignSelf: 'stretch',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: 16,
    gap: 16,
    marginHorizontal: 16,
    padding: 24,
  },
}));
