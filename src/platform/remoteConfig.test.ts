/** @jest-environment node */
import { testExchangeStart } from '../../exchange/testExchange';
import { remoteConfigFetch } from './remoteConfig';
import { siteStorage } from './siteStorage';

const options = {
  apiKey: 'development',
  appId: '1:1:web:1',
  messagingSenderId: '1',
  projectId: 'korvex',
};
const KEY = `firebase/${options.appId}`;

test('a browser makes itself known once, and renews its token when that has ended', async () => {
  // The exchange refuses what Google refuses: other fields, forms and secrets.
  Object.assign(globalThis, { navigator: { language: 'en' } });
  const { control, url } = await testExchangeStart();
  const base = `${url}/provider/firebase`;
  const addresses = {
    installations: `${base}/installations/v1`,
    remoteConfig: `${base}/config/v1`,
  };
  const read = () => remoteConfigFetch({ name: '[DEFAULT]', options }, addresses);
  // Gives the last path segment of each request and then resets the record, so an expectation
  // covers only the reads since the previous one.
  const asked = async () => {
    const paths = (await control('requests', {})).map(({ path }) => path.split('/').at(-1)!);
    await control('reset', {});
    return paths.filter((path) => !path.startsWith('__'));
  };
  await read();
  await control('config', { name: 'appConfig', value: { minAppVersion: '3.90.0' } });
  expect((await read()).appConfig).toBe('{"minAppVersion":"3.90.0"}');
  // Two reads, one registration: the second finds a token with more than an hour left and goes
  // straight to the configuration.
  expect(await asked()).toEqual(['installations', 'firebase:fetch', 'firebase:fetch']);

  const kept = JSON.parse(siteStorage.get(KEY)!);
  // An end right now leaves less than the required hour, so the read renews by the kept refresh
  // token.
  siteStorage.set(KEY, JSON.stringify({ ...kept, expiresAt: Date.now() }));
  await read();
  expect(await asked()).toEqual(['authTokens:generate', 'firebase:fetch']);

  // Firebase has forgotten it.
  siteStorage.set(KEY, JSON.stringify({ ...kept, expiresAt: 0, refreshToken: 'old' }));
  // The stored entry is removed before the service is asked, so this refusal leaves none and the
  // next read registers anew. It also ends before the fetch, hence one fetch for two reads.
  await expect(read()).rejects.toThrow('401');
  await read();
  expect(await asked()).toEqual(['authTokens:generate', 'installations', 'firebase:fetch']);
});
