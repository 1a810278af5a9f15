/*
 * Draws the root view and hands its children a style scope of theme, breakpoint and safe-area
 * insets. It has to lie within a `SafeAreaProvider`, where the insets come from.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { deviceInfo } from '#/platform/deviceInfo';
import { INSETS_ZERO } from '#/shared/designSystem/core/style/insets';
import { StyleBreakpoint, StyleScopeContext } from '#/shared/designSystem/core/style/StyleScope';
import type { Theme } from '#/shared/designSystem/core/theme/theme';
import { TABLET_SCREEN_WIDTH } from '#/shared/other/core/constants/appConstants';

function breakpointOf(isTablet: boolean): StyleBreakpoint {
  return isTablet ? StyleBreakpoint.Tablet : StyleBreakpoint.Mobile;
}

/** The root view, whose width decides between the phone's and the tablet's layout. */
export function DesignSystemStyleContext(props: { theme: Theme; children: ReactNode }) {
  const { theme, children } = props;
  const safeArea = useSafeAreaInsets();
  // The kind of device serves until the first layout has measured the real width.
  const [bp, setBp] = useState(() => breakpointOf(deviceInfo().isTablet));
  // Sheets are cached by the scope's identity.
  const scope = useMemo(
    () => ({ theme, bp, insets: { ...INSETS_ZERO, safeArea } }),
    [theme, bp, safeArea],
  );
  // The limit itself belongs to the tablet. React ignores a state that stays the same, so only a
  // width that crosses the limit makes a new scope and new sheets.
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    setBp(breakpointOf(nativeEvent.layout.width >= TABLET_SCREEN_WIDTH));

  return (
    <View style={{ flex: 1, backgroundColor: theme.color.bg }} onLayout={onLayout}>
      <StyleScopeContext value={scope}>{children}</StyleScopeContext>
    </View>
  );
}
