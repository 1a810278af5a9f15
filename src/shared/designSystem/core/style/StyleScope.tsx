import { createContext, type ReactNode, use, useMemo } from 'react';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { getTheme } from '../theme/getTheme';
import { type Theme, type ThemeType, themeDark } from '../theme/theme';
import { INSETS_ZERO, type Insets } from './insets';

export const StyleBreakpoint = {
  Mobile: 'mobile',
  Tablet: 'tablet',
} as const;
export type StyleBreakpoint = EnumValue<typeof StyleBreakpoint>;

/** Everything that a style sheet may depend on. */
export type StyleScope = { theme: Theme; bp: StyleBreakpoint; insets: Insets };

export const StyleScopeContext = createContext<StyleScope>({
  theme: themeDark,
  bp: StyleBreakpoint.Mobile,
  insets: INSETS_ZERO,
});

export function useStyleScope(): StyleScope {
  return use(StyleScopeContext);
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
