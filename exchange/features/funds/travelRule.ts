/*
 * Asks customers about the other side of a held transfer and lets the money go on after a review.
 * The same pair of routes is added for deposits and for withdrawals, each over its own records. An
 * accepted answer is stored on the transfer, moves it from frozen to processing and starts a timer
 * that settles it.
 */
import type { TravelRuleAnswer, TravelRuleCase } from '#/features/deposit/core/api/travelRule';
import type { Account } from '../../engine/accounts';
import { SECOND } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Movement } from '../../engine/money/Movements';
import type { Routes } from '../../server/routes';

/** From the answer until the money goes on. The reviewers accept every answer. */
export const TRAVEL_RULE_REVIEW_TIME = 10 * SECOND;

/**
 * The little that deposits and withdrawals have in common here, so that one set of routes serves
 * both.
 */
type Held<Item> = {
  get(account: Account, id: string): Item;
  hold(item: Item, status: 'travel_rule_processing'): unknown;
  settle(item: Item): unknown;
};

/**
 * A missing field counts as blank. The length, 2 to 100 characters, is measured after trimming.
 */
function nameRead(body: Record<string, unknown>, field: string): string {
  const name = String(body[field] ?? '').trim();
  return name.length >= 2 && name.length <= 100 ? name : failField(field, 'Enter the full name');
}

function answerRead(body: Record<string, unknown>): TravelRuleAnswer {
  const { wallet } = body;
  if (wallet !== 'own' && wallet !== 'service') return failField('wallet', 'Choose a wallet');
  // Read for a service wallet alone; with an own wallet, whatever was sent in this field is
  // dropped.
  const service = wallet === 'service' ? nameRead(body, 'service') : undefined;
  return { wallet, service, name: nameRead(body, 'name') };
}

export function travelRuleRoutes({ get, post }: Routes, exchange: Exchange) {
  function routesAdd<Item extends Movement<string, string>>(
    direction: string,
    records: Held<Item>,
  ) {
    // The cast is for the types alone: it lets `params.id` be known although the direction is put
    // in at run time.
    const path = `/v2/travel-rule/${direction}/:id` as '/:id';
    const isWaiting = ({ status }: Item) => status === 'travel_rule_frozen';
    const isInReview = ({ status }: Item) => status === 'travel_rule_processing';
    // The stored answer keeps a transfer visible here after it is settled, when its status no
    // longer tells that questions were asked. A transfer without questions looks like a missing
    // one.
    const askedAbout = (account: Account, id: string) => {
      const item = records.get(account, id);
      const isAsked = isWaiting(item) || isInReview(item) || item.details.travelRule;
      return isAsked ? item : fail(404, 'Not found');
    };

    get(path, ({ account, params }): { data: TravelRuleCase } => {
      const item = askedAbout(account, params.id);
      const { amount, ticker } = item;
      return { data: { amount: amount.toFixed(), ticker, isAnswered: !isWaiting(item) } };
    });

    post(path, ({ account, body, params }) => {
      const item = askedAbout(account, params.id);
      if (!isWaiting(item)) fail(409, 'These questions are answered already');
      // An invalid answer throws before anything changes, so the customer can answer again.
      item.details.travelRule = answerRead(body);
      records.hold(item, 'travel_rule_processing');
      exchange.scheduler.after(TRAVEL_RULE_REVIEW_TIME, () => {
        // The status is read again because the transfer may have changed during the ten seconds.
        if (isInReview(item)) records.settle(item);
      });
    });
  }

  routesAdd('deposit', exchange.deposits);
  routesAdd('withdraw', exchange.withdrawals);
}
