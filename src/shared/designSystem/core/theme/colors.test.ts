/*
 * Checks the colour conversions, the lookup of theme names and the choice of a theme from the
 * stored setting. The setting lives in a store that needs storage, so a map stands in for it
 * before the tests run. The theme test depends on order: it reads the initial setting before
 * changing it.
 */
import { storeDeinit, storeInit } from '#/shared/other/core/store/storeRuntime';
import { uiStoreActions } from '../../store/uiStore';
import { colorToArgb, colorToHex, colorWithOpacity } from './color';
import { colorByName } from './colorByName';
import { colorFromChange } from './colorFromChange';
import { colorResolve } from './colorResolve';
import { getTheme, themeTypeExpand, themeTypeIsValid } from './getTheme';
import { themeDark, themeLight } from './theme';

beforeAll(() => {
  const items = new Map<string, string>();
  storeInit({
    storage: {
      // A map gives undefined for an absent key, which is turned into null as in web storage.
      getItem: (key) => items.get(key) ?? null,
      setItem: (key, text) => items.set(key, text),
      removeItem: (key) => items.delete(key),
    },
  });
});
afterAll(storeDeinit);

test('a colour keeps its channels in every form', () => {
  expect(colorWithOpacity('rgba(59, 130, 246, 0.2)', 0)).toBe('rgba(59, 130, 246, 0)');
  expect(colorWithOpacity('#fff', 0.4)).toBe('rgba(255, 255, 255, 0.4)');
  expect(colorToHex(themeDark.color.accentBlue)).toBe('#3b82f6');
  // An opacity of 0.4 becomes 0.4 * 255 = 102, which is 66 in hexadecimal.
  expect(colorToHex(themeDark.color.accentBlueA40)).toBe('#3b82f666');
  expect(colorToHex('transparent')).toBe('#00000000');
  expect(colorToArgb('rgba(255, 128, 0, 1)')).toBe(0xffff8000);
  expect(colorByName('space', '900')).toBe('rgba(24, 24, 52, 1)');
});

test('names follow the theme and colour texts stay as they are', () => {
  expect(colorResolve('textHead', themeLight)).toBe('rgba(0, 0, 0, 1)');
  expect(colorResolve('textHead', themeDark)).toBe('rgba(255, 255, 255, 1)');
  expect(colorResolve('transparent', themeLight)).toBe('transparent');
  // Every object inherits `toString`, so this passes only while the lookup checks own properties.
  expect(colorResolve('toString', themeLight)).toBe('toString');
  // NaN is neither equal to 0 nor above it, so it ends up with the falls.
  expect([0, 0.01, -3, Number.NaN].map(colorFromChange)).toEqual([
    'text',
    'buttonBuy',
    'buttonSell',
    'buttonSell',
  ]);
});

test('the setting decides the theme, and the system only while it is asked to', () => {
  expect(getTheme()).toBe(themeLight);
  uiStoreActions().setTheme('dark');
  expect(getTheme()).toBe(themeDark);
  // Any type other than "dark" gives the light theme, even an unknown one.
  expect(getTheme('sepia')).toBe(themeLight);
  expect(themeTypeExpand('system')).toEqual({ dark: themeDark, light: themeLight });
  expect(themeTypeExpand('dark')).toEqual({ dark: themeDark, light: themeDark });
  expect([themeTypeIsValid('system'), themeTypeIsValid('auto')]).toEqual([true, false]);
});
