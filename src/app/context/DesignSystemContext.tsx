/*
 * Turns the user's choice of theme into a resolved one, fits the system bars to it, and hands the
 * children a style scope of theme, breakpoint and insets. The safe-area provider lies outside the
 * root view because that view reads the insets from it. The scope changes only when one of its
 * three parts does.
 */
import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import { deviceInfo } from '#/platform/deviceInfo';
import type { SystemBarsEntry } from '#/platform/systemBars';
import {
  systemBarsEntryPush,
  systemBarsEntryReplace,
  systemBarsScreenStyle,
  systemBarsThemeBarStyle,
} from '#/shared/designSystem/components/systemBars/systemBarsEntry';
import { INSETS_ZERO } from '#/shared/designSystem/core/style/insets';
import { StyleBreakpoint, StyleScopeContext } from '#/shared/designSystem/core/style/StyleScope';
import { getTheme } from '#/shared/designSystem/core/theme/getTheme';
import type { Theme, ThemeType } from '#/shared/designSystem/core/theme/theme';
import { useResolvedThemeType } from '#/shared/designSystem/core/theme/useResolvedThemeType';
import { useUIStoreTheme } from '#/shared/designSystem/store/uiStore';
import { TABLET_SCREEN_WIDTH } from '#/shared/other/core/constants/appConstants';

function breakpointOf(isTablet: boolean): StyleBreakpoint {
  return isTablet ? StyleBreakpoint.Tablet : StyleBreakpoint.Mobile;
}

/** The root view, whose width decides between the phone's and the tablet's layout. */
function DesignSystemStyleContext(props: { theme: Theme; children: ReactNode }) {
  const { theme, children } = props;
  const safeArea = useSafeAreaInsets();
  // Nothing is measured before the first layout, so the kind of device makes the first guess. The
  // width then decides: a tablet's window narrower than `TABLET_SCREEN_WIDTH` becomes `Mobile`.
  const [bp, setBp] = useState(() => breakpointOf(deviceInfo().isTablet));
  // Sheets are cached by the scope's identity.
  const scope = useMemo(
    () => ({ theme, bp, insets: { ...INSETS_ZERO, safeArea } }),
    [theme, bp, safeArea],
  );
  // A width equal to the limit counts as a tablet's. Resizing on one side of the limit sets the
  // same breakpoint again, which keeps the scope, and with it the cached sheets.
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    setBp(breakpointOf(nativeEvent.layout.width >= TABLET_SCREEN_WIDTH));

  return (
    <View style={{ flex: 1, backgroundColor: theme.color.bg }} onLayout={onLayout}>
      <StyleScopeContext value={scope}>{children}</StyleScopeContext>
    </View>
  );
}

/**
 * The system bars fit the theme where no screen wants otherwise. `SystemBars` does the same for
 * screens, with the navigation's help, which the start doesn't wait for.
 */
function useRootSystemBars(themeType: ThemeType): void {
  // The entry is kept between renders without causing one. The first run pushes it; a later change
  // of theme replaces that entry instead of putting a second one on top, and the result is kept
  // for the next change.
  const entry = useRef<SystemBarsEntry | null>(null);
  useEffect(() => {
    const style = systemBarsScreenStyle(systemBarsThemeBarStyle(themeType));
    entry.current = entry.current
      ? systemBarsEntryReplace(entry.current, style)
      : systemBarsEntryPush(style);
  }, [themeType]);
}

export function DesignSystemContext({ children }: { children: ReactNode }) {
  const themeType = useResolvedThemeType(useUIStoreTheme());
  useRootSystemBars(themeType);
  return (
    <SafeAreaProvider>
      <DesignSystemStyleContext theme={getTheme(themeType)}>{children}</DesignSystemStyleContext>
    </SafeAreaProvider>
  );
}
