import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { getTheme } from '#/shared/designSystem/core/theme/getTheme';
import { useResolvedThemeType } from '#/shared/designSystem/core/theme/useResolvedThemeType';
import { useUIStoreTheme } from '#/shared/designSystem/store/uiStore';
import { DesignSystemStyleContext } from './DesignSystemStyleContext';
import { useRootSystemBars } from './useRootSystemBars';

export function DesignSystemContext({ children }: { children: ReactNode }) {
  const themeType = useResolvedThemeType(useUIStoreTheme());
  useRootSystemBars(themeType);
  return (
    <SafeAreaProvider>
      <DesignSystemStyleContext theme={getTheme(themeType)}>{children}</DesignSystemStyleContext>
    </SafeAreaProvider>
  );
}
