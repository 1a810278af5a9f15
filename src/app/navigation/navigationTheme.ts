import { DefaultTheme } from '@react-navigation/native';
import type { Theme } from '#/shared/designSystem/core/theme/theme';

/** The colours that the navigation library's own views take. */
export function navigationTheme({ type, color }: Theme): typeof DefaultTheme {
  return {
    ...DefaultTheme,
    dark: type === 'dark',
    colors: {
      ...DefaultTheme.colors,
      background: color.bg,
      card: color.bg,
      primary: color.textHead,
      text: color.textHead,
    },
  };
}
