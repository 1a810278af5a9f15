import { DAY, SECOND } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import type { Seeding } from '../../engine/seeding';
import { Conversions } from '../convert/Conversions';

/** What the demo account has sold and bought back this month. */
const SWINGS: [ticker: string, amount: string, wallet: 'main' | 'spot'][] = [
  ['BTC', '0.13', 'main'],
  ['BTC', '0.05', 'spot'],
  ['ETH', '1.1', 'main'],
  ['SOL', '14', 'main'],
];

/** Days ago, within the month on which analytics opens. */
const FIRST = 29;
const LAST = 0.75;
const STEP = 0.25;

/** The highest and then the lowest price of the worst fall. */
function worstFall(priceAt: (age: number) => number) {
  let high = FIRST;
  let fall = { from: FIRST, to: LAST, depth: 0 };
  for (let age = FIRST; age >= LAST; age -= STEP) {
    if (priceAt(age) > priceAt(high)) high = age;
    const depth = priceAt(high) - priceAt(age);
    if (depth > fall.depth) fall = { from: high, to: age, depth };
  }
  return fall;
}

/**
 * The demo account shows what one can do here, on whatever day it is started: it has changed its
 * coins before the worst fall of the month and bought them back after it, at the prices of then.
 */
export function portfolioSeed({ clock, demo, prices, product }: Exchange, seed: Seeding) {
  const conversions = product(Conversions);
  const today = clock.now();
  for (const [ticker, amount, wallet] of SWINGS) {
    const { from, to } = worstFall((age) => prices.priceAt(ticker, (today - age * DAY) / SECOND));
    const sale = { amount, direction: 'from', from: ticker, to: 'USDT' };
    const purchase = { amount, direction: 'to', from: 'USDT', to: ticker };
    for (const [age, request] of [
      [from, sale],
      [to, purchase],
    ] as const) {
      seed.ago(age * DAY, () => conversions.book(demo.main, conversions.estimate(request), wallet));
    }
  }
}
