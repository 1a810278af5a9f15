import { useColorScheme } from 'react-native';
import type { ThemeSetting } from '../../store/uiStore';
import { resolveThemeFromAppearance } from './getTheme';
import type { ThemeType } from './theme';

/** The theme type of a setting, following the system's appearance while the setting is "system". */
export function useResolvedThemeType(setting: ThemeSetting): ThemeType {
  const scheme = useColorScheme();
  return setting === 'system' ? resolveThemeFromAppearance(scheme) : setting;
}
