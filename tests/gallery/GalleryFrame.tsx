/*
 * Gives a sheet the style scope and background it is drawn with, taken from the theme passed in
 * and the width of the window.
 */
import '#/shared/other/core/store/storeInitialization';
import { type ReactNode, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { INSETS_ZERO } from '#/shared/designSystem/core/style/insets';
import { StyleBreakpoint, StyleScopeContext } from '#/shared/designSystem/core/style/StyleScope';
import { getTheme } from '#/shared/designSystem/core/theme/getTheme';

/** Gives a sheet the providers that a screen of the app has. */
export function GalleryFrame({
  theme,
  children,
}: {
  theme: 'dark' | 'light';
  children: ReactNode;
}) {
  const { width } = useWindowDimensions();
  const bp = width >= 600 ? StyleBreakpoint.Tablet : StyleBreakpoint.Mobile;
  // The state is never set again, so the first scope stays: a window that opens at 599 is Mobile
  // and remains so after it grows to 600.
  const [scope] = useState({ theme: getTheme(theme), bp, insets: INSETS_ZERO });
  return (
    <StyleScopeContext value={scope}>
      <View style={{ flex: 1, backgroundColor: scope.theme.color.bg }}>{children}</View>
    </StyleScopeContext>
  );
}
