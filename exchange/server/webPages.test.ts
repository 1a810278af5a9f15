/** @jest-environment node */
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
