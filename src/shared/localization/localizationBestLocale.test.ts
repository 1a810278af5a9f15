import { apiInit } from '#/shared/api/core/http/apiInit';
import { queryCacheClear } from '#/shared/api/core/query/queryCacheClear';
import { localizationBestLocale } from './localizationBestLocale';

jest.mock('#/platform/deviceLocales', () => ({ deviceLanguages: () => ['uk'] }));

test('the phone’s language is found also while the start learns who is signed in', async () => {
  apiInit({ onHttpRequest: async () => [{ iso: 'en' }, { iso: 'uk' }] } as never);
  const language = localizationBestLocale();
  queryCacheClear();
  expect(await language).toBe('uk');
});
