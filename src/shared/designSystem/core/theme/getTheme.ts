import { Appearance, type ColorSchemeName } from 'react-native';
import { type ThemeSetting, uiStore } from '../../store/uiStore';
import { type Theme, type ThemeType, themeDark, themeLight } from './theme';

export function resolveThemeFromAppearance(scheme: ColorSchemeName | null | undefined): ThemeType {
  return scheme === 'dark' ? 'dark' : 'light';
}

/** The theme type that applies now; it isn't observed. */
export function getThemeType(): ThemeType {
  const { theme } = uiStore.getState();
  return theme === 'system' ? resolveThemeFromAppearance(Appearance.getColorScheme()) : theme;
}

export function getTheme(type: string = getThemeType()): Theme {
  return type === 'dark' ? themeDark : themeLight;
}

/** The themes for a native part that follows the system's appearance by itself. */
export function themeTypeExpand(setting: ThemeSetting): { dark: Theme; light: Theme } {
  if (setting === 'system') return { dark: themeDark, light: themeLight };
  const theme = getTheme(setting);
  return { dark: theme, light: theme };
}

export function themeTypeIsValid(value: unknown): value is ThemeSetting {
  return value === 'dark' || value === 'light' || value === 'system';
}
