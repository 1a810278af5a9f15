/*
 * Runs the real start and language switch on an i18next instance of its own, while the texts, the
 * device's languages, the offered ones and failures come from variables that a test sets. Within a
 * test, a second `appStart` stands for a restart: module state is gone, but the language chosen
 * before still holds. Storage is emptied before each test, so no choice leaks into the next one.
 */
import { storage } from '#/shared/other/utils/storage/storage';

const mockTexts: Record<string, object> = {
  en: {
    global: { unknown: 'Unknown' },
    shop: {
      status: { open: 'Open', paid: { title: 'Paid', text: 'Thank you' } },
      title: 'Shop',
      buy_one: 'Buy {count} coin',
      buy_other: 'Buy {count} coins',
    },
  },
  uk: { shop: { title: 'Магазин' } },
};
/**
 * Jest lifts `jest.mock` above the imports and lets its factories use outer variables only when
 * their names begin with "mock". They are read when the mocked functions run, so a test may still
 * change them.
 */
let mockDeviceLanguages: string[];
let mockOffered: string[];
let mockTranslationsFail = false;
const mockException = jest.fn();

jest.mock('#/shared/localization/core/i18n', () => ({
  i18n: jest.requireActual('i18next').createInstance(),
}));
jest.mock('#/platform/deviceLocales', () => ({ deviceLanguages: () => mockDeviceLanguages }));
jest.mock('#/shared/api/core/query/queryEnsure', () => ({
  queryEnsure: async () => mockOffered.map((iso) => ({ iso })),
}));
jest.mock('#/shared/api/core/query/queryCacheClear', () => ({ queryCacheInvalidate: jest.fn() }));
jest.mock('#/shared/capture/core/captureRuntime', () => ({
  captureException: (message: string) => mockException(message),
}));
jest.mock('./core/translations', () => ({
  translationsLoad: async () => {
    if (mockTranslationsFail) throw new Error('No connection');
    return mockTexts;
  },
  translationsAreWhole: () => true,
  translationsListen: () => {},
}));
jest.mock('./localizationRequest', () => ({
  localizationRequest: async (_o: unknown, language: string, _p: unknown, callback: jest.Mock) =>
    callback(null, { data: mockTexts[language], status: 200 }),
}));

/** The texts as a start of the app finds them. */
function appStart() {
  // Drops the loaded modules, so the pending start and the set of reported keys begin empty. The
  // modules must be required after this; a static import would keep the old ones.
  jest.resetModules();
  require('#/shared/other/core/store/storeInitialization');
  const { localizationInit } = require('./localizationInit') as typeof import('./localizationInit');
  const { localizationLanguageChange } =
    require('./localizationLanguageChange') as typeof import('./localizationLanguageChange');
  return { localizationInit, localizationLanguageChange };
}

beforeEach(() => {
  storage.clearAll();
  mockDeviceLanguages = ['uk', 'en'];
  mockOffered = ['en', 'uk'];
});

test('the first start speaks the phone’s language, later ones the chosen language', async () => {
  const first = appStart();
  const t = await first.localizationInit();
  expect(t('shop.title')).toBe('Магазин');
  // Ukrainian has no such key here, so English answers by its own plural rule: 2 takes
  // `buy_other`.
  expect(t('shop.buy', { count: 2 })).toBe('Buy 2 coins');

  await first.localizationLanguageChange('en');
  // The same `t` now speaks English, as it asks the shared instance at each call.
  expect(t('shop.title')).toBe('Shop');
  expect((await appStart().localizationInit())('shop.title')).toBe('Shop');
});

test('a language that isn’t offered gives way to English', async () => {
  mockOffered = ['en'];
  expect((await appStart().localizationInit())('shop.title')).toBe('Shop');
});

test('a failed start can be repeated', async () => {
  const { localizationInit } = appStart();
  mockTranslationsFail = true;
  await expect(localizationInit()).rejects.toMatchObject({ name: 'LocalizationError', code: 0 });
  mockTranslationsFail = false;
  // Works on the same modules only because the failed start cleared its stored promise.
  expect((await localizationInit())('shop.title')).toBe('Магазин');
});

test('a status that the app has no word for reads as unknown', async () => {
  const t = await appStart().localizationInit();
  const keys = ['shop.status.lost', 'shop.status.lost.title', 'shop.status.lost.text'];
  // The status and its title fall back to `global.unknown`, but the missing description becomes an
  // empty string.
  expect(keys.map((key) => t(key))).toEqual(['Unknown', 'Unknown', '']);
});

test('a key without text is reported once', async () => {
  const t = await appStart().localizationInit();
  expect([t('shop.sell'), t('shop.sell')]).toEqual(['shop.sell', 'shop.sell']);
  // The mock collects calls across tests, so only those about this key are counted.
  const reports = mockException.mock.calls.flat().filter((message) => message.includes('sell'));
  expect(reports).toEqual(['Missing translation key "shop.sell"']);
});
