import { useEffect, useRef } from 'react';
import type { SystemBarsEntry } from '#/platform/systemBars';
import {
  systemBarsEntryPush,
  systemBarsEntryReplace,
  systemBarsScreenStyle,
  systemBarsThemeBarStyle,
} from '#/shared/designSystem/components/systemBars/systemBarsEntry';
import type { ThemeType } from '#/shared/designSystem/core/theme/theme';

/**
 * The system bars fit the theme where no screen wants otherwise. `SystemBars` does the same for
 * screens, with the navigation's help, which the start doesn't wait for.
 */
export function useRootSystemBars(themeType: ThemeType): void {
  const entry = useRef<SystemBarsEntry | null>(null);
  useEffect(() => {
    const style = systemBarsScreenStyle(systemBarsThemeBarStyle(themeType));
    entry.current = entry.current
      ? systemBarsEntryReplace(entry.current, style)
      : systemBarsEntryPush(style);
  }, [themeType]);
}
