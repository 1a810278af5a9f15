/*
 * Checks how sheets are resolved and cached, how insets shape a layout and how nested providers
 * combine their scopes. The sheet tests call `stylesResolveCached` directly with hand-made scopes,
 * so they need no rendering. The last test renders a hook inside both providers, since there the
 * scope comes from context.
 */
import { renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { themeDark, themeLight } from '../theme/theme';
import { INSETS_ZERO, screenInsetFromSafeArea, screenInsetTopWithoutHeader } from './insets';
import { removeInsets } from './removeInsets';
import {
  StyleBreakpoint,
  type StyleScope,
  StyleScopeProvider,
  ThemeProvider,
  useStyleScope,
} from './StyleScope';
import { Styles, stylesResolveCached } from './Styles';

const dark: StyleScope = { theme: themeDark, bp: StyleBreakpoint.Mobile, insets: INSETS_ZERO };

// `make` reads only the theme, so the key is `|theme:dark` for either breakpoint. The light theme
// adds a second key, hence two calls in all.
test('a sheet is resolved once for each value of the fields that it reads', () => {
  const make = jest.fn(({ theme }: StyleScope) => ({ box: { color: theme.color.text } }));
  const sheet = Styles.create(make);
  const first = stylesResolveCached(sheet, dark);
  expect(stylesResolveCached(sheet, { ...dark, bp: StyleBreakpoint.Tablet })).toBe(first);
  expect(stylesResolveCached(sheet, { ...dark, theme: themeLight })).not.toBe(first);
  expect(stylesResolveCached(sheet, dark)).toBe(first);
  expect(make).toHaveBeenCalledTimes(2);
});

test('a sheet that reads the insets follows them', () => {
  const sheet = Styles.create((scope) => ({
    bar: removeInsets(scope, { flex: 1 }, { noBottom: true, replaceWithPadding: true }),
  }));
  const insets = { ...INSETS_ZERO, bottom: 42 };
  // Only the padding is compared: negating an inset of 0 gives a margin of -0, which `toEqual`
  // tells apart from 0.
  expect(stylesResolveCached(sheet, dark).bar).toMatchObject({ paddingBottom: 0 });
  expect(stylesResolveCached(sheet, { ...dark, insets }).bar).toEqual({
    flex: 1,
    marginBottom: -42,
    paddingBottom: 42,
  });
});

// With a safe area of 24 the result is max(8, 24 + 8) = 32; with 4, the padding of 16 exceeds 12
// and stays.
test('screens keep clear of cut-outs', () => {
  expect(
    [
      [8, 0],
      [8, 24],
      [16, 4],
    ].map(([a, b]) => screenInsetFromSafeArea(a!, b!)),
  ).toEqual([8, 32, 16]);
  expect([0, 24].map(screenInsetTopWithoutHeader)).toEqual([16, 32]);
});

test('new insets keep a theme that was forced above them', () => {
  const insets = { ...INSETS_ZERO, top: 9 };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <ThemeProvider value="light">
      <StyleScopeProvider insets={insets}>{children}</StyleScopeProvider>
    </ThemeProvider>
  );
  expect(renderHook(useStyleScope, { wrapper }).result.current).toMatchObject({
    theme: { type: 'light' },
    insets,
  });
});
