/*
 * Checks when the attribution script is loaded, what is queued before that, and who receives the
 * opening link. Both tests share one page and one copy of the module, so their order matters: the
 * second never calls `appsflyerInit` and relies on the link that the first one left pending.
 */
import { firstScreenTell } from '#/shared/navigation/core/firstScreen';
import {
  appsflyerDeepLinkSubscribe,
  appsflyerGetUid,
  appsflyerInit,
  appsflyerSessionEnd,
  appsflyerSessionStart,
} from './appsflyer';

jest.mock('#/platform/launchLink', () => ({
  launchAddress: () =>
    'https://exchange.test/?deep_link_value=korvex%3A%2F%2Frfq&c=rfq&pid=email&af_xp=custom',
}));
jest.mock('#/shared/env/utils/envServices', () => ({
  envAppsflyer: () => ({ key: 'web-key', script: 'https://websdk.test' }),
}));

type Page = { AF: ((...call: unknown[]) => void) & { id: object; q: unknown[][] } };
const page = globalThis as unknown as Page;

test('the script comes after the first screen, and finds what it was told before', async () => {
  appsflyerSessionStart('customer');
  appsflyerInit();
  appsflyerSessionEnd();
  expect(page.AF.id).toEqual({ pba: { webAppId: 'web-key' } });
  expect(page.AF.q).toEqual([
    [expect.any(Number), 'pba', 'setCustomerUserId', 'customer'],
    [expect.any(Number), 'pba', 'setCustomerUserId', ''],
  ]);
  const uid = appsflyerGetUid();
  // Lets pending promise callbacks run, so that the empty list below shows the script waiting for
  // the first screen.
  await Promise.resolve();
  expect(document.scripts).toHaveLength(0);

  firstScreenTell();
  await new Promise((resolve) => setTimeout(resolve));
  const [script] = document.scripts;
  expect(script!.src).toBe('https://websdk.test/?st=pba&af_id=web-key');
  // biome-ignore lint/suspicious/noDocumentCookie: as the service's own script does
  document.cookie = 'afUserId=device';
  // The load event ends the wait of `appsflyerGetUid`. The cookie is set before it because the
  // identifier is read again right afterwards.
  script!.dispatchEvent(new Event('load'));
  expect(await uid).toBe('device');
});

test('the link that opened the app is given once, to whoever listens first', () => {
  const [first, second] = [jest.fn(), jest.fn()];
  // The first subscription takes the pending link during the call itself, which leaves nothing for
  // the second.
  appsflyerDeepLinkSubscribe(first);
  appsflyerDeepLinkSubscribe(second);
  const deepLink = {
    af_xp: 'custom',
    campaign: 'rfq',
    deep_link_value: 'korvex://rfq',
    media_source: 'email',
  };
  expect(first.mock.calls).toEqual([[{ status: 'FOUND', deepLink }]]);
  expect(second).not.toHaveBeenCalled();
});
