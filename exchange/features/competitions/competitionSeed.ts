/*
 * Fills the exchange with sample competitions that are running, upcoming, over or cancelled, dated
 * relative to the current day. Each row of ROWS gives what sets a competition apart, and the seed
 * adds defaults and invented rivals. Nothing is random: the position of a row determines its
 * rivals and their figures.
 */
import { TradingCompetitionType as Type } from '#/shared/api/core/enums/tradingCompetitionEnums';
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { type CompetitionOffer, Competitions, type Result } from './Competitions';

/**
 * Nine moods and five animals share no common factor, so the two remainders of a person's number
 * form a different pair for each of them. With six animals names would repeat.
 */
const MOODS = ['Calm', 'Swift', 'Bold', 'Lucky', 'Night', 'Iron', 'Quiet', 'Polar', 'Amber'];
const ANIMALS = ['Otter', 'Falcon', 'Badger', 'Lynx', 'Heron'];

/** Each of the 45 has a name and a figure of their own; `turn` deals them out anew. */
function rivalsMake(turn: number, isPercent: boolean): Result[] {
  const count = MOODS.length * ANIMALS.length;
  return Array.from({ length: count }, (_, index) => {
    // 7 and 13 share no factor with 45, so no person and no luck comes twice. For turn 0 and index
    // 1 the person is 7, PolarBadger, with luck 13 and a volume of 204000.
    const person = (index * 7 + turn * 11) % count;
    // From a luck of 35 on, the profit below is negative.
    const luck = (index * 13 + turn) % count;
    return {
      name: `${MOODS[person % MOODS.length]}${ANIMALS[person % ANIMALS.length]}`,
      volume: new Decimal(((240_000 + turn * 7919) * 0.85 ** index).toFixed(2)),
      rpnl: new Decimal(((isPercent ? 42 : 5200) * (0.91 ** luck - 0.04)).toFixed(2)),
    };
  });
}

/** So many places win each prize, from the top. */
function prizesMake(...bands: [places: number, prize: string][]) {
  // Places run on across the bands: in MONEY the 300s go to places 4 to 10 and the 30s to places
  // 21 to 50.
  return bands
    .flatMap(([places, prize]) => Array<string>(places).fill(prize))
    .map((prize, index) => ({ place: index + 1, prize }));
}

const MONEY = prizesMake(
  [1, '3000'],
  [1, '2000'],
  [1, '1000'],
  [7, '300'],
  [10, '100'],
  [30, '30'],
);
const THINGS = prizesMake([1, 'Laptop'], [1, 'Phone'], [1, 'Hardware wallet'], [7, 'Hoodie']);
const TOKENS = prizesMake([1, '500'], [2, '150'], [10, '20']);

type Row = [
  name: string,
  type: Type,
  markets: string[],
  days: [number, number],
  more?: Partial<CompetitionOffer>,
];

/**
 * Days count from today's midnight, so a row with two negative days is over at once.
 */
const ROWS: Row[] = [
  ['Bitcoin Sprint', Type.Volume, ['BTC_USDT'], [-4, 10]],
  ['Futures Masters', Type.Pnl, ['ETH_PERP', 'BTC_PERP'], [-9, 5], { rpnlInPercent: true }],
  ['VIP Cup', Type.PnlAndVolume, ['BTC_PERP'], [-2, 26], { forVip: true }],
  ['KXT Marathon', Type.Volume, ['KXT_USDT'], [3, 33], { prizeCurrency: 'KXT', prizes: TOKENS }],
  ['Solana Showdown', Type.Pnl, ['SOL_PERP'], [12, 19], { prizes: THINGS }],
  ['Ether Rally', Type.Volume, ['ETH_USDT'], [-30, -16]],
  ['Perpetual Open', Type.PnlAndVolume, ['BTC_PERP', 'SOL_PERP'], [-61, -40]],
  ['Litecoin Dash', Type.Pnl, ['LTC_PERP'], [-75, -68], { isCanceled: true }],
];

export function tradingCompetitionSeed({ clock, product }: Exchange) {
  // Midnight in UTC, as the clock counts from 1970.
  const midnight = clock.now() - (clock.now() % DAY);
  for (const [turn, [name, type, markets, [start, end], more]] of ROWS.entries()) {
    // The row's own values come last and replace the defaults. The slug comes from the name:
    // Bitcoin Sprint becomes bitcoin-sprint.
    product(Competitions).add({
      slug: name.toLowerCase().replaceAll(' ', '-'),
      name,
      about: {
        en: `${name} is held by Korvex, which provides its prizes.`,
        uk: `${name} проводить Korvex, він же надає призи.`,
        zh: `${name} 由 Korvex 主办，并由其提供奖品。`,
      },
      type,
      markets,
      startAt: midnight + start * DAY,
      endAt: midnight + end * DAY,
      minVolume: '100',
      prizeCurrency: 'USDT',
      prizes: MONEY,
      rpnlInPercent: false,
      forVip: false,
      isCanceled: false,
      rivals: rivalsMake(turn, more?.rpnlInPercent ?? false),
      ...more,
    });
  }
}
