/*
 * Registers the endpoints through which a cardholder follows and claims cashback, picks its
 * categories and currency, takes up promos and joins the pizza day activity. A handler first finds
 * the card account from the caller's account and the `accountId` in the path. It then leaves the
 * work to CardRewards or builds a record from the offer's constants. Choices, codes and join times
 * are kept on the card account itself, and the record functions only read them, so they can run
 * again after a change to build the answer.
 */
import { randomBytes } from 'node:crypto';
import type { CryptoCardCashbackUserCategory } from '#/features/cryptoCard/core/api/cryptoCardCashback';
import type {
  CryptoCardActivity,
  CryptoCardPromo,
  CryptoCardPromoActivation,
} from '#/features/cryptoCard/core/api/cryptoCardPromos';
import { secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Routes } from '../../server/routes';
import { CardAccounts } from './CardAccounts';
import { CardRewards } from './CardRewards';
import type { CardAccount } from './cardTypes';
import { CASHBACK, CASHBACK_CATEGORIES, PIZZA_DAY, PROMOS, type Promo } from './offer';
import { ACCOUNT_PATH, type AccountCall, originOf, serviceEndpoints } from './serviceEndpoints';
import { amountsSum, cashbackOf } from './spending';

/**
 * Lists the whole catalogue, chosen or not. The rest pattern drops `id`, which goes out as
 * `cashbackCategoryId` instead.
 */
function categoryRecords({ cashback }: CardAccount): CryptoCardCashbackUserCategory[] {
  return CASHBACK_CATEGORIES.map(({ id, ...category }) => ({
    ...category,
    cashbackCategoryId: id,
    status: cashback.categoryIds.includes(id) ? 'active' : 'inactive',
  }));
}

/**
 * An offer taken out of PROMOS answers 404 even to an account that had joined it.
 */
function promoRead(id: string): Promo {
  return PROMOS.find((promo) => promo.id === id) ?? fail(404, 'This offer has ended');
}

function promoRecord(
  { behavior, category, id, merchant, percent }: Promo,
  cardAccount: CardAccount,
  origin: string,
): CryptoCardPromo {
  const code = cardAccount.promoCodes.get(id);
  // The one percentage goes into one of two fields: 'torvane_photo_discount' gives discount '50'
  // and cashback null, 'books_cashback' gives discount null and cashback '7'.
  const isDiscount = behavior === 'default';
  return {
    id,
    label: id,
    behavior,
    discount: isDiscount ? percent : null,
    cashback: isDiscount ? null : percent,
    cashback_category: category ? { label: category } : null,
    merchants: merchant ? [{ name: merchant }] : [],
    codes: code ? [{ code }] : [],
    link: isDiscount ? `${origin}/dev/partner/${id}` : null,
    imageUrl: `${origin}/cdn/card/promos/${id}.svg`,
    logoUrl: null,
    isJoined: cardAccount.promos.has(id),
  };
}

function activationRecord(
  { currency, payments, promos }: CardAccount,
  { id }: Promo,
): CryptoCardPromoActivation {
  const joinedAt = promos.get(id);
  // Counts just the payments whose cashback was credited under this promo's id, so other cashback
  // of the account stays out of the sum.
  const earned = amountsSum(
    payments.filter(({ cashback }) => cashback?.promoId === id),
    cashbackOf,
  );
  return {
    joinedAt: joinedAt === undefined ? null : secondsOf(joinedAt),
    earned: { amount: earned.toFixed(), currency },
  };
}

export function cardRewardRoutes(routes: Routes, exchange: Exchange) {
  const { get, post, put } = serviceEndpoints(routes, exchange);
  const accounts = exchange.product(CardAccounts);
  const rewards = exchange.product(CardRewards);
  const own = ({ account, params }: AccountCall) => accounts.get(account, params.accountId);
  // `usable` stands where something new is taken up: categories, codes, promos and the activity.
  // Reading, claiming and changing the currency go through `own`.
  const usable = ({ account, params }: AccountCall) => accounts.usable(account, params.accountId);

  get(`${ACCOUNT_PATH}/cashback`, (call) => rewards.balance(own(call)));
  get(`${ACCOUNT_PATH}/cashback/totals`, (call) => rewards.totals(own(call)));
  post(`${ACCOUNT_PATH}/cashback/claim`, (call) => rewards.claim(own(call)));

  get(`${ACCOUNT_PATH}/cashback/categories`, (call) => categoryRecords(own(call)));

  put(`${ACCOUNT_PATH}/cashback/categories`, (call) => {
    rewards.categoriesSet(usable(call), call.body.categoryIds);
    return categoryRecords(own(call));
  });

  get(
    `${ACCOUNT_PATH}/cashback/currencies`,
    (call) => own(call) && CASHBACK.currencies.map((currency) => ({ currency })),
  );

  put(`${ACCOUNT_PATH}/cashback/currency`, (call) => {
    // `fail` throws before the assignment happens, so a refused currency leaves the old one in
    // place.
    own(call).cashback.currency =
      CASHBACK.currencies.find((each) => each === call.body.currency) ??
      fail(422, 'Cashback isn’t paid in this currency');
    return rewards.balance(own(call));
  });

  get(`${ACCOUNT_PATH}/promos`, (call) =>
    PROMOS.map((promo) => promoRecord(promo, own(call), originOf(call))),
  );

  /** Asking again gives the same code. */
  post(`${ACCOUNT_PATH}/promos/:id/code`, (call) => {
    const { promoCodes } = usable(call);
    const { behavior, id, isLink } = promoRead(call.params.id);
    if (behavior !== 'default') fail(409, 'This offer needs no code');
    // Made on each call but used only if no code is stored yet. Three random bytes give six hex
    // digits. For a link offer the stored value is the whole link with the code in its query, so
    // it keeps the origin of the first request.
    const fresh = `ZEPHRA-${randomBytes(3).toString('hex').toUpperCase()}`;
    const code =
      promoCodes.get(id) ?? (isLink ? `${originOf(call)}/dev/partner/${id}?code=${fresh}` : fresh);
    promoCodes.set(id, code);
    return { code };
  });

  get(`${ACCOUNT_PATH}/promos/:id/activation`, (call) =>
    activationRecord(own(call), promoRead(call.params.id)),
  );

  post(`${ACCOUNT_PATH}/promos/:id/activation`, (call) => {
    const cardAccount = usable(call);
    const promo = promoRead(call.params.id);
    if (promo.behavior === 'default') fail(409, 'This offer comes with a code');
    // Joining twice keeps the first time, so a repeated request gives the same `joinedAt`.
    if (!cardAccount.promos.has(promo.id)) cardAccount.promos.set(promo.id, exchange.clock.now());
    return activationRecord(cardAccount, promo);
  });

  get(
    `${ACCOUNT_PATH}/activities`,
    (call): CryptoCardActivity[] => own(call) && [{ id: PIZZA_DAY.id, reward: PIZZA_DAY.reward }],
  );
  get(`${ACCOUNT_PATH}/activities/${PIZZA_DAY.id}`, (call) => rewards.pizzaDayProgress(own(call)));
  post(`${ACCOUNT_PATH}/activities/${PIZZA_DAY.id}/approve`, (call) =>
    rewards.pizzaDayJoin(usable(call)),
  );
}
