import { createContext, type ReactNode, use, useMemo } from 'react';
import { QueryContext, type QueryContextValue } from '#/shared/api/core/query/QueryContext';
import {
  TooltipContext,
  type TooltipContextValue,
} from '#/shared/designSystem/components/tour/TooltipContext';
import { ThemeProvider, useThemeType } from '#/shared/designSystem/core/style/StyleScope';
import type { ThemeType } from '#/shared/designSystem/core/theme/theme';

/**
 * The contexts that a screen lends to its header, which is drawn outside of it: the header's
 * queries refresh with the screen, and its parts take the screen's theme and join its tour.
 */
export type HeaderScope = {
  query: QueryContextValue | null;
  themeType: ThemeType;
  tour: TooltipContextValue | null;
};

export function useHeaderScope(): HeaderScope {
  const query = use(QueryContext);
  const themeType = useThemeType();
  const tour = use(TooltipContext);
  return useMemo(() => ({ query, themeType, tour }), [query, themeType, tour]);
}

/** The scope of the screen whose header is being drawn. */
export const HeaderScopeContext = createContext<HeaderScope | null>(null);

/** True within the parts of a navigator's header. */
const NavigationSystemHeaderContext = createContext(false);

export function HeaderScopeProvider({ children }: { children: ReactNode }) {
  const scope = use(HeaderScopeContext);
  const part = <NavigationSystemHeaderContext value>{children}</NavigationSystemHeaderContext>;
  return scope ? (
    <QueryContext value={scope.query}>
      <ThemeProvider value={scope.themeType}>
        <TooltipContext value={scope.tour}>{part}</TooltipContext>
      </ThemeProvider>
    </QueryContext>
  ) : (
    part
  );
}
