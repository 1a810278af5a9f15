import {
  type SystemBarsEntry,
  type SystemBarsStyle,
  systemBarsPop,
  systemBarsPush,
  systemBarsReplace,
  systemBarsTop,
} from '#/platform/systemBars';
import type { ThemeType } from '../../core/theme/theme';

export type SystemBarStyle = 'light-content' | 'dark-content' | 'auto' | 'default';

const entryStyles: Partial<Record<string, SystemBarsStyle>> = {
  auto: 'auto',
  default: 'auto',
  'dark-content': 'dark',
  'light-content': 'light',
};

export function systemBarsScreenStyle(barStyle?: string): SystemBarsStyle | undefined {
  return barStyle === undefined ? undefined : entryStyles[barStyle];
}

export function systemBarsThemeBarStyle(themeType: ThemeType): SystemBarStyle {
  return themeType === 'dark' ? 'light-content' : 'dark-content';
}

export function systemBarsEntryPush(style?: SystemBarsStyle): SystemBarsEntry {
  return systemBarsPush(style);
}

export function systemBarsEntryReplace(
  entry: SystemBarsEntry,
  style?: SystemBarsStyle,
): SystemBarsEntry {
  return systemBarsReplace(entry, style);
}

export function systemBarsEntryPop(entry: SystemBarsEntry): void {
  systemBarsPop(entry);
}

const NO_OPTIONS = {};

/** The bars follow the entry stack alone, so navigators need no options for them. */
export function useSystemBarsScreenOptions(_barStyle?: SystemBarStyle): Record<string, never> {
  return NO_OPTIONS;
}

/** The style that a screen presented now carries: that of the bars at this moment. */
export function useSystemBarsScreenStyle(): SystemBarsStyle | undefined {
  return systemBarsTop()?.style;
}
