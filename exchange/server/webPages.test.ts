/** @jest-environment node */
import { readFileSync } from 'node:fs';
import { envRegionMake } from '#/shared/env/core/envRegionMake';
import { envServerMake } from '#/shared/env/core/envServerMake';
import { testExchangeStart } from '../testExchange';

test('pages speak the language that their address names, and the help centre English where it has no other', async () => {
  const { url } = await testExchangeStart();
  const read = async (path: string) => {
    const answer = await fetch(url + path, { headers: { 'sec-fetch-dest': 'iframe' } });
    return answer.text();
  };
  expect(await read('/ua/m/bots_tournament')).toContain(
    '<a href="/ua/terms/trading-bots">Умови торгових ботів</a>',
  );
  expect(await read('/zh/terms')).toContain('<html lang="zh">');
  expect(await read('/help/uk/articles/leverage')).toContain('<h1>Плече й ризик</h1>');
  expect(await read('/help/en-gb/articles/leverage')).toContain('<h1>Leverage and risk</h1>');
  expect(await read('/ua/no-such-page')).toContain('Сторінку не знайдено');
});

/** Addresses of this origin that the app opens in the browser, and some of its own. */
function addresses(origin: string): [url: string, isExchange: boolean][] {
  const { frontend, institutional, storePage } = envServerMake(origin);
  const { blockExplorerUrl, blogUrl, helpCenterUrl, sites } = envRegionMake('global', origin);
  const site = ['/terms', '/terms/kx-vessim', '/ua/privacy-policy', '/en-au/terms/checks'];
  const own = [
    '/',
    '/trade/BTC_USDT',
    '/en/trade',
    '/institutional-loan',
    '/m/summer',
    '/storefront',
  ];
  return [
    ...site.map((path) => [frontend + path, true] as [string, boolean]),
    [`${institutional}/loans`, true],
    [`${blogUrl}/article`, true],
    [`${helpCenterUrl}/en-gb/`, true],
    [blockExplorerUrl, true],
    ...Object.values(sites).map((url) => [url, true] as [string, boolean]),
    [storePage, true],
    ...own.map((path) => [origin + path, false] as [string, boolean]),
  ];
}

test('the installed app, the web server and this exchange agree on whose page a link opens', async () => {
  const { url: origin } = await testExchangeStart();
  const worker = /FOREIGN_PAGE =\s*\/(.*)\/;/.exec(
    readFileSync('public/notifications.js', 'utf8'),
  )![1]!;
  const server = /"~\^1 (.*)" 1;/.exec(readFileSync('docs/nginx.conf', 'utf8'))![1]!;
  for (const [url, isExchange] of addresses(origin)) {
    const { pathname } = new URL(url);
    const { status } = await fetch(url, { headers: { 'sec-fetch-dest': 'document' } });
    expect({
      url,
      worker: new RegExp(worker).test(pathname),
      server: !new RegExp(`^${server}`).test(pathname),
      // Without the app's files, what is the app's isn't there.
      exchange: status !== 404,
    }).toEqual({ url, worker: isExchange, server: isExchange, exchange: isExchange });
  }
});
