// The baskets that bundles are made of, and how they would have done.
import type { BundlePerformancePoint } from '#/features/bundles/core/api/bundlePresets';
import type { BundlePerformanceRange } from '#/shared/api/core/enums/bundleEnums';
import { DAY, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import type { Phrase } from '../../engine/languages';

/**
 * A basket as its plans and pages need it. `presetCurve` reads the shares and `presetPicture` the
 * look, while titles and descriptions carry each language the exchange speaks to its users in.
 */
export type Preset = {
  /**
   * What a client sends as `bundleId`, so a changed id no longer matches the requests that name
   * it.
   */
  id: string;
  title: Phrase;
  description: Phrase;
  /** Percent by ticker, a hundred together. */
  shares: Record<string, number>;
  /** Its picture: two colours of a gradient, and a path in a square of 24. */
  look: [from: string, to: string, path: string];
};

/**
 * The shares of each basket must add up to 100, because `presetCurve` uses them as they are: a
 * basket of 90 would start its curve at 90. Their order matters as well, since the last ticker of
 * a bundle purchase takes what rounding leaves over.
 */
export const PRESETS: Preset[] = [
  {
    id: 'big-three',
    title: { en: 'The Big Three', uk: 'Велика трійка', zh: '三巨头' },
    description: {
      en: 'Bitcoin, Ethereum and Solana: three of the most traded cryptocurrencies.',
      uk: 'Bitcoin, Ethereum і Solana: три з найбільш торгованих криптовалют.',
      zh: 'Bitcoin、Ethereum 和 Solana：交易最活跃的三种加密货币。',
    },
    shares: { BTC: 50, ETH: 30, SOL: 20 },
    look: ['#ffb648', '#f2701d', 'M4 8l4 4 4-7 4 7 4-4-2 10H6z'],
  },
  {
    id: 'foundations',
    title: { en: 'Foundations', uk: 'Основи', zh: '基础网络' },
    description: {
      en: 'The networks on which apps and tokens are built.',
      uk: 'Мережі, на яких будують застосунки й токени.',
      zh: '承载应用和代币的网络。',
    },
    shares: { ETH: 30, SOL: 20, ADA: 15, AVAX: 15, DOT: 10, NEAR: 10 },
    look: ['#6c9bff', '#2f55e0', 'M12 4l8 4-8 4-8-4zM4 12l8 4 8-4M4 16l8 4 8-4'],
  },
  {
    id: 'store-of-value',
    title: { en: 'Store of Value', uk: 'Збереження вартості', zh: '价值储存' },
    description: {
      en: 'Bitcoin beside a token that is backed by gold.',
      uk: 'Bitcoin і токен, забезпечений золотом.',
      zh: 'Bitcoin 搭配由黄金支持的代币。',
    },
    shares: { BTC: 60, XAUT: 40 },
    look: ['#e3c272', '#a87d25', 'M12 4l7 3v5c0 4-3 7-7 8-4-1-7-4-7-8V7zM9 12l2 2 4-4'],
  },
  {
    id: 'open-finance',
    title: { en: 'Open Finance', uk: 'Відкриті фінанси', zh: '开放金融' },
    description: {
      en: 'Projects for trading and lending without a middleman.',
      uk: 'Проєкти для торгівлі й позик без посередників.',
      zh: '无需中介的交易与借贷项目。',
    },
    shares: { UNI: 35, AAVE: 35, LINK: 30 },
    look: ['#c084fc', '#7c3aed', 'M4 10l8-6 8 6zM7 13v4M12 13v4M17 13v4M4 20h16'],
  },
  {
    id: 'payments',
    title: { en: 'Payments', uk: 'Платежі', zh: '支付' },
    description: {
      en: 'Coins made to move money quickly and cheaply.',
      uk: 'Монети, створені для швидких і дешевих переказів.',
      zh: '为快速、低成本转账而生的币种。',
    },
    shares: { XRP: 40, LTC: 25, XLM: 20, BCH: 15 },
    look: ['#3ddc97', '#0e9464', 'M13 3L5 14h6l-1 7 9-11h-7z'],
  },
  {
    id: 'memes',
    title: { en: 'Meme Coins', uk: 'Мемкоїни', zh: '模因币' },
    description: {
      en: 'Coins driven by their communities. Prices swing sharply.',
      uk: 'Монети, якими рухають спільноти. Ціни різко коливаються.',
      zh: '由社区推动的币种，价格波动剧烈。',
    },
    shares: { DOGE: 50, SHIB: 25, PEPE: 25 },
    look: ['#ff8fa3', '#e11d48', 'M8.5 8v2M15.5 8v2M6 14c2 5 10 5 12 0'],
  },
];

/**
 * The keys are typed as unknown so that a raw query value can be looked up without a cast; one
 * that is no range gives undefined. `satisfies` makes the compiler refuse a missing or an extra
 * range. Months and years are fixed numbers of days, not calendar ones.
 */
export const RANGES = new Map<unknown, number>(
  Object.entries({
    '24h': DAY,
    '1mo': 30 * DAY,
    '6mo': 182 * DAY,
    '1y': 365 * DAY,
    '2y': 730 * DAY,
  } satisfies Record<BundlePerformanceRange, number>),
);

/**
 * The number of gaps between points, whatever the span: 24 minutes each for a day, 146 hours each
 * for a year.
 */
const STEPS = 60;

/** What 100 USDT, split by the shares at the beginning of the span, were worth during it. */
export function presetCurve(
  { clock, prices }: Exchange,
  { shares }: Preset,
  span: number,
): BundlePerformancePoint[] {
  // Milliseconds, like the span; each price lookup below turns its moment into seconds.
  const beginning = clock.now() - span;
  // As the shares add up to 100, each percent is also one USDT to spend. A share of 50 at a price
  // of 25,000 buys 0.002 units, and that count then stays fixed: the basket is never rebalanced.
  const units = Object.entries(shares).map(
    ([ticker, share]) => [ticker, share / prices.priceAt(ticker, secondsOf(beginning))] as const,
  );
  // One point more than there are steps, so that both ends are drawn: step 0 is the beginning,
  // worth 100, and step 60 is now.
  return Array.from({ length: STEPS + 1 }, (_, step) => {
    const timestamp = secondsOf(beginning + (span * step) / STEPS);
    // If BTC doubles in a basket of 50, 30 and 20 while the others stand still, the sum is 100 +
    // 30 + 20 = 150.
    const worth = units.reduce(
      (total, [ticker, count]) => total + count * prices.priceAt(ticker, timestamp),
      0,
    );
    return { rate: worth.toFixed(4), timestamp };
  });
}

/**
 * The path is drawn in a square of 24, enlarged 1.25 times to 30 and moved by 9, which leaves 9 on
 * each side of the 48. It is stroked in white and not filled, so a path has to read as an outline.
 * The gradient runs from the top left to the bottom right.
 */
export function presetPicture({ look: [from, to, path] }: Preset): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="48" height="48" viewBox="0 0 48 48">
  <linearGradient id="fill" x2="1" y2="1"><stop stop-color="${from}"/>
  <stop offset="1" stop-color="${to}"/></linearGradient>
  <circle cx="24" cy="24" r="24" fill="url(#fill)"/>
  <path transform="translate(9 9) scale(1.25)" d="${path}" fill="none" stroke="#fff"
  stroke-width="1.7" stroke-linecap="round" stroke-linejoin="round"/></svg>`;
}
