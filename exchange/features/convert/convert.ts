/*
 * Serves currency conversion over HTTP and fills the demo account with earlier conversions. The
 * routes read the request, leave prices, quotes and bookings to the shared Conversions product,
 * and turn its decimals and times into the records the client expects. A customer asks for a quote
 * first and then confirms it by its id, while a preview gives the same figures without an id. The
 * controls let a test or demo announce a delisting.
 */
import type { ConvertHistoryItem, ConvertQuote } from '#/features/convert/core/api/conversions';
import type {
  ConvertEstimatePreview,
  ConvertRates,
} from '#/features/convert/core/api/convertRates';
import { DAY, SECOND, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Seeding } from '../../engine/seeding';
import type { Routes } from '../../server/routes';
import { listAnswer } from '../history/listAnswer';
import { bookReceive } from './bookPrices';
import { type Conversion, Conversions, QUOTE_LIFETIME, type Terms } from './Conversions';

const PATH = '/v2/trade/convert';

/**
 * toFixed without an argument keeps every digit and avoids exponents: 0.00000001 stays as it is
 * instead of becoming 1e-8.
 */
function termsRecord({ give, receive, rate }: Terms): Required<ConvertEstimatePreview> {
  return { give: give.toFixed(), receive: receive.toFixed(), rate: rate.toFixed() };
}

function conversionRecord(conversion: Conversion): ConvertHistoryItem {
  const { give, receive, rate } = termsRecord(conversion);
  return {
    id: conversion.id,
    giveAmount: give,
    giveTicker: conversion.from,
    receiveAmount: receive,
    receiveTicker: conversion.to,
    rate,
    createdAt: secondsOf(conversion.createdAt),
  };
}

export function convertRoutes({ get, patch, post }: Routes, { markets, product }: Exchange) {
  const conversions = product(Conversions);

  get(`${PATH}/data`, ({ query, viewer }): { data: ConvertRates } => {
    const { from, to } = conversions.pairRead(query);
    const price = conversions.price(from.ticker, to.ticker);
    // A visitor who isn't signed in has nothing to give, but still gets the prices.
    const maxGive = viewer ? conversions.maxGive(viewer, from.ticker) : new Decimal(0);
    const atPrice = maxGive.times(price);
    // bookReceive finds nothing when the offers can't take the whole balance, and then the plain
    // price has to do. The smaller result is shown below: if the price promises 6000 and the
    // offers give 4000, the customer sees 4000.
    const atBook = bookReceive(markets, from.ticker, to.ticker, maxGive) ?? atPrice;
    return {
      data: {
        price: price.toFixed(),
        usdtPrice: { from: markets.rate(from.ticker), to: markets.rate(to.ticker) },
        maxGive: maxGive.toFixed(),
        maxReceive: Decimal.min(atPrice, atBook).toDecimalPlaces(to.precision).toFixed(),
      },
    };
  });

  post(`${PATH}/estimate/preview`, ({ body }) => ({
    data: termsRecord(conversions.estimate(body)),
  }));

  post(`${PATH}/quote`, ({ account, body }): { data: ConvertQuote } => {
    // A request without a balance means the main one; a name other than the two is refused before
    // a quote is made.
    const { balance = 'main' } = body;
    if (balance !== 'main' && balance !== 'spot') return failField('balance', 'Choose a balance');
    const quote = conversions.quote(account, body, balance);
    return { data: { ...termsRecord(quote), id: quote.id, lifetime: QUOTE_LIFETIME / SECOND } };
  });

  // The body goes along with the id because the terms have to match the quote: another amount or
  // currency is refused.
  post(`${PATH}/confirm`, ({ account, body }) => ({
    data: conversionRecord(conversions.confirm(account, body.quoteId, body)),
  }));

  get(`${PATH}/history`, (call) =>
    listAnswer(call, conversions.records.of(call.account), {
      past: ({ createdAt, from, id, to }) => ({ id, createdAt, ticker: [from, to] }),
      record: conversionRecord,
    }),
  );

  get(`${PATH}/preferred-pair`, ({ account }) => ({
    data: { convert: conversions.preferredPair(account) },
  }));

  // The pair passes through pairRead before it is kept, and only its tickers are stored.
  patch(`${PATH}/preferred-pair`, ({ account, body }) => {
    const { from, to } = conversions.pairRead(body);
    conversions.preferredPairs.set(account, { from: from.ticker, to: to.ticker });
  });
}

/**
 * Amounts are in the first currency, the one given away.
 */
const PAST_CONVERSIONS: [daysAgo: number, amount: string, from: string, to: string][] = [
  [96, '400', 'EUR', 'USDT'],
  [61, '750', 'USDT', 'BTC'],
  [33, '0.15', 'ETH', 'SOL'],
  [12, '120', 'USDT', 'TON'],
  [3.2, '250', 'USDT', 'ETH'],
];

export function convertSeed({ demo, product }: Exchange, seed: Seeding) {
  const conversions = product(Conversions);
  for (const [daysAgo, amount, from, to] of PAST_CONVERSIONS) {
    // The estimate is made inside the callback, so its terms are worked out when seed.ago runs it
    // and not while the list is being read.
    seed.ago(daysAgo * DAY, () =>
      conversions.book(
        demo.main,
        conversions.estimate({ amount, direction: 'from', from, to }),
        'main',
      ),
    );
  }
  conversions.preferredPairs.set(demo.main, { from: 'USDT', to: 'ETH' });
}

export function convertControls({ clock, currencies }: Exchange) {
  return {
    /** Announces that a currency will be delisted so many milliseconds from now. */
    delist: ({ ticker, after = 21 * DAY }: { ticker: string; after?: number }) => {
      const currency = currencies.find((each) => each.ticker === ticker) ?? fail(404, 'Not found');
      currency.delistedAt = secondsOf(clock.now() + after);
    },
  };
}

/**
 * Merges these controls into the client's type, so their names and arguments are checked where
 * they are called.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof convertControls> {}
}
