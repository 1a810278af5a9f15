/** @jest-environment node */
import { readFileSync } from 'node:fs';
import { envRegionMake } from '#/shared/env/core/envRegionMake';
import { envServerMake } from '#/shared/env/core/envServerMake';
import { testExchangeStart } from '../testExchange';

test('pages speak the language that their address names, and the help centre English where it has no other', async () => {
  const { url } = await testExchangeStart();
  const read = async (path: string) => {
    // The iframe destination gets the site's page where a browser's own navigation may get the
    // app.
    const answer = await fetch(url + path, { headers: { 'sec-fetch-dest': 'iframe' } });
    return answer.text();
  };
  // The link is written as /terms/trading-bots; the page's language is put before it on sending.
  expect(await read('/ua/m/bots_tournament')).toContain(
    '<a href="/ua/terms/trading-bots">Умови торгових ботів</a>',
  );
  expect(await read('/zh/terms')).toContain('<html lang="zh">');
  expect(await read('/help/uk/articles/leverage')).toContain('<h1>Плече й ризик</h1>');
  expect(await read('/help/en-gb/articles/leverage')).toContain('<h1>Leverage and risk</h1>');
  expect(await read('/ua/no-such-page')).toContain('Сторінку не знайдено');
});

test('the installed app, the web server and this exchange agree on whose page a link opens', async () => {
  const { url: origin } = await testExchangeStart();
  const { frontend, institutional, storePage } = envServerMake(origin);
  const { blockExplorerUrl, blogUrl, helpCenterUrl, sites } = envRegionMake('global', origin);
  const exchanges = [
    ...['/terms', '/terms/kx-vessim', '/ua/privacy-policy'].map((path) => frontend + path),
    ...[`${institutional}/loans`, `${blogUrl}/article`, `${helpCenterUrl}/en-gb/`],
    ...[blockExplorerUrl, storePage, ...Object.values(sites)],
  ];
  const apps = ['/', '/trade/BTC_USDT', '/en/trade', '/institutional-loan', '/m/summer'];

  // Reads the pattern out of the file's own text, so the test follows each change there. A file
  // without that place throws here instead of passing unnoticed.
  const ruleIn = (file: string, place: RegExp) =>
    new RegExp(place.exec(readFileSync(file, 'utf8'))![1]!);
  const worker = ruleIn('public/notifications.js', /FOREIGN_PAGE =\s*\/(.*)\/;/);
  // This pattern expects "1 " before the path and fits what belongs to the app, the reverse of the
  // worker's; hence the negation below.
  const server = ruleIn('docs/nginx.conf', /"~(\^1 .*)" 1;/);
  for (const url of [...exchanges, ...apps.map((path) => origin + path)]) {
    const { pathname } = new URL(url);
    // Asks as a browser does that opens a link, so only pages meant for browsers are found.
    const { status } = await fetch(url, { headers: { 'sec-fetch-dest': 'document' } });
    // Without the app's files, what is the app's isn't there.
    const found = [worker.test(pathname), !server.test(`1 ${pathname}`), status !== 404];
    // All three findings must equal whether the address is among the exchange's own. The address
    // stands on both sides so that a failure shows which one it was.
    expect([url, ...found]).toEqual([url, ...found.map(() => exchanges.includes(url))]);
  }
});
