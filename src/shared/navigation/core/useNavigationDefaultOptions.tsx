/*
 * Builds the options that screens of the root stack begin with, from the current theme and the
 * options of the system bars. The title's font comes from a text variant resolved against the
 * theme, and the backgrounds of header and content share one colour. The result is memoised, so it
 * changes only with the theme or the bar options.
 */
import { useMemo } from 'react';
import {
  systemBarsThemeBarStyle,
  useSystemBarsScreenOptions,
} from '#/shared/designSystem/components/systemBars/systemBarsEntry';
import { textVariantToStyle } from '#/shared/designSystem/components/text/textVariantToStyle';
import { useTheme } from '#/shared/designSystem/core/style/StyleScope';
import { NavigationBackButton } from '../components/NavigationBackButton';
import { NAVIGATION_LIQUID_GLASS } from './navigationHeaderGlass';
import { NAVIGATION_HEADER_TITLE_VARIANT, SCREEN_ORIENTATION_PORTRAIT } from './navigationOptions';
import type { StackScreenOptions } from './StackScreenOptions';

/**
 * Made once, outside the hook, so the header gets the same function whenever the options are
 * computed again. With liquid glass it is undefined, which leaves the back button to the
 * navigator.
 */
const headerLeft = NAVIGATION_LIQUID_GLASS ? undefined : () => <NavigationBackButton />;

/** What every screen of the root stack starts from. */
export function useNavigationDefaultOptions(): StackScreenOptions {
  const theme = useTheme();
  const barOptions = useSystemBarsScreenOptions(systemBarsThemeBarStyle(theme.type));

  return useMemo(() => {
    const { fontFamily, fontSize } = textVariantToStyle(NAVIGATION_HEADER_TITLE_VARIANT, theme);
    // The bar options are spread first: where both name a key, the value below wins, even an
    // `undefined` one.
    return {
      ...barOptions,
      contentStyle: { backgroundColor: theme.color.bg },
      fullScreenGestureEnabled: false,
      gestureEnabled: true,
      headerBackButtonDisplayMode: 'minimal',
      headerBackButtonMenuEnabled: false,
      headerBackground: undefined,
      headerLeft,
      headerRight: undefined,
      headerShadowVisible: false,
      headerShown: true,
      headerStyle: { backgroundColor: theme.color.bg },
      headerTintColor: theme.color.textHead,
      headerTitle: '',
      headerTitleAlign: 'center',
      headerTitleStyle: { fontFamily, fontSize },
      headerTransparent: false,
      orientation: SCREEN_ORIENTATION_PORTRAIT,
    };
  }, [theme, barOptions]);
}
