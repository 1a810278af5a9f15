/*
 * Answers requests for images: stored flags, drawn logos, QR codes, formulas and the cards that
 * people share. Flags and logos may be cached for a day. Share cards take one path: a route turns
 * the request's fields into a common shape where its kind needs that, then sharePictureAnswer
 * picks the title, has the SVG composed and sends it as PNG. The converters exist because bundles,
 * bots and strategies give profit and dates in units of their own.
 */
import QRCode from 'qrcode';
import { SECOND } from '../engine/clock';
import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import { dayWrite, type Language, type Phrase } from '../engine/languages';
import { currencyLogo } from '../pictures/currencyLogo';
import { packageFile, pngDraw, textEscape } from '../pictures/drawing';
import { profitWrite, sharePicture } from '../pictures/sharePicture';
import type { Call, Routes } from '../server/routes';

const DAY = 'public, max-age=86400';

const NETWORK_COINS = new Map([
  ['AVAXC', 'AVAX'],
  ['BEP20', 'BNB'],
  ['ERC20', 'ETH'],
  ['SEPA', 'EUR'],
  ['TRC20', 'TRX'],
]);

/**
 * The width is estimated at 14 units a character plus 8 of margin on either side, so five
 * characters give 5 * 14 + 16 = 86. Both arguments come from the request and end up inside markup,
 * hence the escaping.
 */
function formulaPicture(formula: string, color: string): string {
  const width = formula.length * 14 + 16;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="40">
  <text x="8" y="28" font-family="Inter" font-weight="600" font-size="24"
  fill="${textEscape(color)}">${textEscape(formula)}</text></svg>`;
}

const SHARE_TITLES: Record<string, Phrase> = {
  analytics: { en: 'Portfolio', uk: 'Портфель', zh: '投资组合' },
  autoInvest: { en: 'Auto-Invest', uk: 'Автоінвестування', zh: '定投' },
  bundles: { en: 'Crypto bundle', uk: 'Криптонабір', zh: '加密货币组合' },
  cognara: { en: 'Cognara strategy', uk: 'Стратегія Cognara', zh: 'Cognara 策略' },
  position: { en: 'Position', uk: 'Позиція', zh: '仓位' },
  tradingBot: { en: 'Trading bot', uk: 'Торговий бот', zh: '交易机器人' },
};

/** Reads the fields that the different kinds of share pictures name differently. */
async function sharePictureAnswer(
  kind: string,
  fields: Record<string, unknown>,
  { language, reply }: Pick<Call, 'language' | 'reply'>,
) {
  // The first name that is present wins, and null counts as present: with pnl null and amount 5
  // the result is undefined, not "5". The order of the names in the calls below is therefore their
  // priority.
  const read = (...names: string[]) => {
    const value = names.map((name) => fields[name]).find((each) => each !== undefined);
    return value === undefined || value === null ? undefined : String(value);
  };
  // An unknown kind ends here with 404, before anything is drawn.
  const title = SHARE_TITLES[kind] ?? fail(404, 'No such picture');
  const svg = await sharePicture(language, {
    title: title[language],
    orientation: read('orientation'),
    name: read('name', 'market', 'title', 'ticker'),
    percent: read('percent', 'pnlPercent', 'roi'),
    amount: read('pnl', 'amount', 'profit'),
    details: read('details'),
    nickname: read('nickname'),
    url: read('url', 'link'),
  });
  return reply.type('image/png').send(pngDraw(svg));
}

/** From one day to another, or until now. */
function daysWrite(language: Language, start: number, end: number): string {
  const from = dayWrite(language, start);
  // An end of 0 or NaN means that there is none, which gives the open form, "Since …".
  if (end) return `${from} – ${dayWrite(language, end)}`;
  return { en: `Since ${from}`, uk: `Від ${from}`, zh: `${from}起` }[language];
}

/** A bundle's profit and dates come as bare numbers. */
function bundleFields({ body, language }: Call) {
  // The computed fields stand after the spread so that they replace the raw ones. When a date is
  // missing, details stays undefined and the card gets none.
  return {
    ...body,
    pnl: profitWrite(body.pnl),
    details:
      body.startDate &&
      body.endDate &&
      daysWrite(language, Number(body.startDate) * SECOND, Number(body.endDate) * SECOND),
  };
}

const GRID: Phrase = { en: 'grid', uk: 'сітка', zh: '网格' };

/** A bot's profit is in its market's money currency; a running bot has no end. */
function botFields({ body: given, language }: Call) {
  // The raw fields are taken out so that the spread passes on only what needs no conversion. A
  // market "BTC_USDT" becomes "BTC/USDT" in the name, and its second half is the currency of the
  // profit. The percentage is cut, not rounded: 12.349 becomes "12.34", while 12.3 stays as it is
  // and a missing one becomes "0".
  const { botType, endDate, market, pnl, startDate, ...body } = given;
  const [stock, money] = String(market).split('_');
  return {
    ...body,
    name: `${stock}/${money} ${botType === 'spot_dca' ? 'DCA' : GRID[language]}`,
    percent: String(body.percent ?? 0).replace(/(\.\d\d)\d+$/, '$1'),
    pnl: profitWrite(pnl, money),
    details: daysWrite(language, Number(startDate) * SECOND, Number(endDate ?? 0) * SECOND),
  };
}

/** A Cognara strategy counts in cents and milliseconds; a running one ends at "0". */
function cognaraFields({ body: given, language }: Call) {
  // The end has to go through Number: the text "0" is truthy, but the number 0 makes daysWrite
  // leave the end out. These dates are not multiplied by SECOND as those of bundles and bots are.
  const { endDate, leverage, pnl, startDate, ...body } = given;
  return {
    ...body,
    pnl: profitWrite(pnl),
    details: `${leverage}x · ${daysWrite(language, Number(startDate), Number(endDate))}`,
  };
}

/** Pictures: flags, logos, QR codes and what people share. */
export function picturesRoutes({ get, post }: Routes, { commodities, currencies }: Exchange) {
  get('/static/img/flags/:file', ({ params, reply }) => {
    // Just two lowercase letters get into the package path: "ua.svg" gives "ua", and other names
    // leave the code undefined, which leads to the 404 below.
    const code = /^([a-z]{2})\.svg$/.exec(params.file)?.[1];
    const flag = code && packageFile(`flag-icons/flags/4x3/${code}.svg`);
    return reply
      .type('image/svg+xml')
      .header('cache-control', DAY)
      .send(flag || fail(404, 'No such flag'));
  });

  get('/static/img/currencies/:file', ({ params, reply }) => {
    // Only the lowercase form of a ticker matches. Currencies come first, so one of them wins over
    // a commodity with the same ticker.
    const currency =
      [...currencies, ...commodities].find(
        ({ ticker }) => `${ticker.toLowerCase()}.svg` === params.file,
      ) ?? fail(404, 'No such currency');
    return reply.type('image/svg+xml').header('cache-control', DAY).send(currencyLogo(currency));
  });

  // A network has the logo of the coin that its fees are paid in.
  get('/v1/static/network/:file', ({ params, reply }) => {
    // The requested name may end in ".png", yet the answer is SVG and says so in its type. A code
    // without an entry in the map is tried as a ticker itself.
    const code = params.file.replace(/\.png$/, '');
    const ticker = NETWORK_COINS.get(code) ?? code;
    const currency =
      currencies.find((each) => each.ticker === ticker) ?? fail(404, 'No such network');
    return reply.type('image/svg+xml').header('cache-control', DAY).send(currencyLogo(currency));
  });

  post('/v1/canvas/qr', async ({ body, reply }) => {
    if (typeof body.url !== 'string' || body.url === '' || body.url.length > 2000) {
      return failField('url', 'Nothing to encode');
    }
    const picture = await QRCode.toBuffer(body.url, { width: 480, margin: 2 });
    return reply.type('image/png').send(picture);
  });

  post('/v1/canvas/formula', ({ body, reply }) => {
    const formula = String(body.formula ?? '').slice(0, 60);
    // A scale that is missing, zero or not a number becomes 1, and the rest is held between 1 and
    // 4: 10 gives 4, and 2.5 stays.
    const scale = Math.min(Math.max(Number(body.scale) || 1, 1), 4);
    const svg = formulaPicture(formula, String(body.color ?? '#000'));
    return reply.type('image/png').send(pngDraw(svg, scale));
  });

  // These three kinds have routes of their own because their fields need converting; the general
  // route below passes the body on as it came.
  post('/v1/canvas/bundles', (call) => sharePictureAnswer('bundles', bundleFields(call), call));

  post('/v1/canvas/tradingBot', (call) => sharePictureAnswer('tradingBot', botFields(call), call));

  post('/v1/canvas/cognara', (call) => sharePictureAnswer('cognara', cognaraFields(call), call));

  post('/v1/canvas/:kind', (call) => sharePictureAnswer(call.params.kind, call.body, call));

  // The query is used unconverted for every kind, so its profit and details must already be
  // written out as text.
  get('/v1/canvas/:kind/share.png', (call) =>
    sharePictureAnswer(call.params.kind, call.query, call),
  );
}
