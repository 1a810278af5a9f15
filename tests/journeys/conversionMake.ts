import type { Page } from 'playwright-core';

/** Has whoever is signed in convert 25 USDT into BTC, past the app. Gives the record's id. */
export async function conversionMake({ request }: Page): Promise<string> {
  const pair = { from: 'USDT', to: 'BTC', amount: '25', direction: 'from' };
  const quote = await request.post('/v2/trade/convert/quote', { data: pair });
  const data = { ...pair, quoteId: (await quote.json()).data.id };
  const answer = await request.post('/v2/trade/convert/confirm', { data });
  return (await answer.json()).data.id;
}
