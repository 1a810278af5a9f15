/*
 * Serves holding and unholding of KXT over HTTP, and seeds the demo account with a hold and a
 * waiting request. The routes check little themselves: they pass amounts and ids on to
 * KxtProgramme, which validates them and moves the money. Requests go out through requestRecord,
 * which turns decimals into strings and milliseconds into seconds.
 */
import type {
  KxtBalances,
  KxtBanner,
  KxtUnholdRequest,
} from '#/features/boost/core/api/kxtHolding';
import type { FundingDiscounts, KxtBenefits } from '#/features/boost/core/api/kxtToken';
import { DAY, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { failField } from '../../engine/fail';
import type { Seeding } from '../../engine/seeding';
import { pageMake } from '../../server/page';
import type { Routes } from '../../server/routes';
import { KxtProgramme, type UnholdRequest } from './KxtProgramme';
import { HOLDING_LEVELS, OWNING_LEVELS } from './levels';

function requestRecord({ amount, createdAt, id, releaseAt }: UnholdRequest): KxtUnholdRequest {
  return {
    id,
    amount: amount.toFixed(),
    createdAt: secondsOf(createdAt),
    releaseAt: secondsOf(releaseAt),
  };
}

export function kxtHoldingRoutes(routes: Routes, { currencies, product }: Exchange) {
  const { get, post } = routes;
  const programme = product(KxtProgramme);

  get('/v2/kxt/benefits', (): { data: KxtBenefits } => ({
    data: { holding: HOLDING_LEVELS, owning: OWNING_LEVELS },
  }));

  get('/v2/funding-discount/kxt-holding/:level', ({ params }): { data: FundingDiscounts } => {
    // Compared as text, so only the exact number matches. Level 2 gives '0.1' for each currency
    // that can be borrowed; an unknown level gives an empty object, not an error.
    const row = HOLDING_LEVELS.find(({ level }) => String(level) === params.level);
    if (!row) return { data: {} };
    const borrowed = currencies.filter(({ isBorrowEnabled }) => isBorrowEnabled);
    const discount = String(row.fundingDiscount);
    return { data: Object.fromEntries(borrowed.map(({ ticker }) => [ticker, discount])) };
  });

  get('/v2/kxt/balances', ({ account }): { data: KxtBalances } => ({
    data: {
      unhold: { amount: programme.queued(account).toFixed() },
      launchpad: { amount: programme.tied(account).toFixed() },
    },
  }));

  get('/v2/kxt/banner', ({ account }): { data: KxtBanner } => ({
    data: { isShown: programme.holdingLevel(account) !== HOLDING_LEVELS.at(-1) },
  }));

  post('/v2/kxt/hold', ({ account, query }) => programme.hold(account, query.amount));

  get('/v2/kxt/unhold-requests', (call) =>
    pageMake(call, programme.queue(call.account).map(requestRecord)),
  );

  post('/v2/kxt/unhold-requests', ({ account, body: { amount, instantlyUnhold } }) => {
    // Only a real boolean will do: the text 'false' would count as true and cost the fee of an
    // instant unhold.
    if (typeof instantlyUnhold !== 'boolean') {
      return failField('instantlyUnhold', 'Choose when to unhold');
    }
    return { data: requestRecord(programme.unhold(account, amount, instantlyUnhold)) };
  });

  // Called on routes because delete is a reserved word and can't become a variable like get and
  // post.
  routes.delete('/v2/kxt/unhold-requests/:id', ({ account, params }) =>
    programme.cancel(account, params.id),
  );
}

export function kxtHoldingSeed({ demo, product }: Exchange, seed: Seeding) {
  const programme = product(KxtProgramme);
  // The hold has to come before the unhold, which refuses more than is held. With 10 of 100
  // queued, 90 still count, enough for level 1.
  seed.ago(150 * DAY, () => programme.hold(demo.main, '100'));
  seed.ago(6 * DAY, () => programme.unhold(demo.main, '10', false));
}
