/*
 * Wraps its children in a themed, half-transparent sheet with rounded upper corners. The caller's
 * style is applied after the panel's own and can override it.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { colorWithOpacity, Screen, Styles, useStyles } from '#/shared/designSystem';

type AuthPanelProps = { children?: ReactNode; style?: StyleProp<ViewStyle> };

/** The translucent panel that holds the forms of the sign-in screens. */
export function AuthPanel({ children, style }: AuthPanelProps) {
  const { panel } = useStyles(sheet);
  return (
    <Screen.RemoveInsets noBottom noHorizontal replaceWithPadding style={[panel, style]}>
      {children}
    </Screen.RemoveInsets>
  );
}

/**
 * `overflow: 'hidden'` clips the children to the rounded corners, which their own backgrounds
 * would otherwise cover.
 */
const sheet = Styles.create(({ theme }) => ({
  panel: {
    backgroundColor: colorWithOpacity(theme.color.accentBlack, 0.6),
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
    overflow: 'hidden',
    paddingTop: 24,
  },
}));
