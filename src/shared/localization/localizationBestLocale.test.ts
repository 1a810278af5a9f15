/*
 * Runs the choice of a language against a faked phone and a faked server.
 */
import { apiInit } from '#/shared/api/core/http/apiInit';
import { queryCacheClear } from '#/shared/api/core/query/queryCacheClear';
import { localizationBestLocale } from './localizationBestLocale';

jest.mock('#/platform/deviceLocales', () => ({ deviceLanguages: () => ['uk'] }));

test('the phone’s language is found also while the start learns who is signed in', async () => {
  const languages = ['en', 'uk'].map((iso) => ({ code: iso, iso, name: iso }));
  apiInit({ onHttpRequest: async () => languages } as never);
  const language = localizationBestLocale();
  // The call above isn't awaited yet, so the cache is emptied before its result is in.
  queryCacheClear();
  expect(await language).toBe('uk');
});
