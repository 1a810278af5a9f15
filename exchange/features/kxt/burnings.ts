/*
 * Derives a weekly burn of tokens from the clock and serves the supply figures, the list of burns
 * and a page for each one. Nothing is stored: burningOf computes the same record for the same week
 * number, so all three routes agree. Weeks are counted in whole seven-day steps from 1970, and the
 * list grows by one with each new week.
 */
import { createHash } from 'node:crypto';
import type { KxtBurnTransaction, KxtInfo } from '#/features/boost/core/api/kxtToken';
import { DAY, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { transactionHashMake } from '../../engine/money/networkTable';
import { devPageSend } from '../../server/devPageSend';
import { pageMake } from '../../server/page';
import type { Routes } from '../../server/routes';
import { siteOf } from '../../server/visitor';

const WEEK = 7 * DAY;
const WEEKS_BEFORE_START = 45;
const ISSUED = '400000000';
/** With the team and the treasury. */
const NOT_CIRCULATING = '120000000';

function burningOf(week: number) {
  const id = String(week);
  // The first four bytes of the hash, cut to 0 to 5,999,999 cents, serve as a repeatable random
  // number. Dividing by 100 and adding 90,000 gives 90,000 to 149,999.99 tokens.
  const cents = createHash('sha256').update(`burning/${id}`).digest().readUInt32BE() % 6_000_000;
  return {
    id,
    amount: new Decimal(cents).div(100).plus(90_000).toFixed(),
    createdAt: secondsOf(week * WEEK),
    transactionHash: transactionHashMake('ERC20', `burning/${id}`),
  };
}

/** Tokens are burned once a week. No account has a part in that, so the clock alone tells. */
export function kxtBurningRoutes({ get }: Routes, { clock }: Exchange) {
  const weekNow = () => Math.floor(clock.now() / WEEK);
  // Fixed when the routes are set up, unlike weekNow. The list therefore starts with 45 burns and
  // has 46 a week later, with no old one dropping out.
  const before = weekNow() - WEEKS_BEFORE_START;
  const burnings = () =>
    Array.from({ length: weekNow() - before }, (_, age) => burningOf(weekNow() - age));

  get('/v2/kxt', (): { data: KxtInfo } => {
    const burned = Decimal.sum(0, ...burnings().map(({ amount }) => amount));
    // With 5,000,000 burned, the total supply is 395,000,000 and the circulating part 275,000,000.
    const total = new Decimal(ISSUED).minus(burned);
    return {
      data: {
        burned: burned.toFixed(),
        circulatingSupply: total.minus(NOT_CIRCULATING).toFixed(),
        totalSupply: total.toFixed(),
      },
    };
  });

  get('/v2/kxt/burn-transactions', (call) => {
    const { origin } = siteOf(call.request);
    // The coming burn heads the list with a null amount and no link. Its page would answer 404,
    // since burnings ends at the current week.
    const { id, createdAt } = burningOf(weekNow() + 1);
    return pageMake<KxtBurnTransaction>(call, [
      { id, createdAt, amount: null },
      ...burnings().map((each) => ({ ...each, explorerUrl: `${origin}/dev/burning/${each.id}` })),
    ]);
  });

  /** Stands in for a block explorer's page of the transaction. */
  get('/dev/burning/:id', ({ params, reply }) => {
    const { amount, transactionHash } =
      burnings().find(({ id }) => id === params.id) ?? fail(404, 'Unknown transaction');
    return devPageSend(
      reply,
      'Token burn',
      `<article><h2>${amount} KXT</h2><p class="quiet" style="word-break: break-all">${transactionHash}</p></article>`,
    );
  });
}
