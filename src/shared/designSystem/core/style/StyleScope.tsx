import { createContext, type ReactNode, useContext, useMemo } from 'react';
import { getTheme } from '../theme/getTheme';
import { type Theme, type ThemeType, themeDark } from '../theme/theme';
import { INSETS_ZERO, type Insets } from './insets';

export enum StyleBreakpoint {
  Mobile = 'mobile',
  Tablet = 'tablet',
}

/** Everything that a style sheet may depend on. */
export type StyleScope = { theme: Theme; bp: StyleBreakpoint; insets: Insets };

export const StyleScopeContext = createContext<StyleScope>({
  theme: themeDark,
  bp: StyleBreakpoint.Mobile,
  insets: INSETS_ZERO,
});

export function useStyleScope(): StyleScope {
  return useContext(StyleScopeContext);
}

export function useStyleBreakpoint(): StyleBreakpoint {
  return useStyleScope().bp;
}

export function useTheme(): Theme {
  return useStyleScope().theme;
}

export function useThemeType(): ThemeType {
  return useTheme().type;
}

/** Gives everything below it other insets; theme and breakpoint pass through. */
export function StyleScopeProvider({ insets, children }: { insets: Insets; children?: ReactNode }) {
  const { theme, bp } = useStyleScope();
  // Sheets are cached by the scope's identity.
  const scope = useMemo(() => ({ theme, bp, insets }), [theme, bp, insets]);
  return <StyleScopeContext value={scope}>{children}</StyleScopeContext>;
}

/** Draws everything below it in a fixed theme, whatever the setting. */
export function ThemeProvider({ value, children }: { value: ThemeType; children?: ReactNode }) {
  const { bp, insets } = useStyleScope();
  const scope = useMemo(() => ({ theme: getTheme(value), bp, insets }), [value, bp, insets]);
  return <StyleScopeContext value={scope}>{children}</StyleScopeContext>;
}
