/*
 * Fills an exchange with card data: a demo account with a long payment history, and controls that
 * put accounts, cards and payments into a wanted state. Both grant accounts through the same
 * helper and send purchases through `CardPayments`, so made-up payments meet the ordinary rules on
 * balances, limits and cashback. The past is made by running that code at earlier moments, the
 * oldest first. Nothing is random: the same current time gives the same history.
 */
import type { CryptoCardProviderFlag } from '#/features/cryptoCard/core/api/cryptoCardService';
import type {
  CryptoCardAccountProvider,
  CryptoCardAccountStatus,
  CryptoCardChannel,
  CryptoCardTransactionCategory,
  CryptoCardType,
  CryptoCardWalletProvider,
} from '#/shared/api/core/enums/cryptoCardEnums';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { DAY, HOUR, MINUTE } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import type { Seeding } from '../../engine/seeding';
import { CardAccounts } from './CardAccounts';
import { CardPayments, SETTLING_TIME } from './CardPayments';
import { CardRewards } from './CardRewards';
import { Cards } from './Cards';
import type { Card, CardAccount, Payment, Purchase } from './cardTypes';
import { TERMS } from './offer';
import { challengeRecord, transactionRecord } from './spendingEndpoints';

/**
 * The amounts are in hundredths of the account's currency; `purchaseAt` divides them by 100.
 */
type Shop = [
  merchant: string,
  CryptoCardTransactionCategory,
  CryptoCardChannel,
  usualCents: number,
];

const DAILY_SHOPS: Shop[] = [
  ['Bean Street Coffee', 'food', 'contactless', 420],
  ['Greenfield Market', 'groceries', 'contactless', 1900],
  ['Swift Cabs', 'taxi', 'online', 1100],
  ['Noodle Bar', 'food', 'contactless', 1350],
  ['Old Town Bakery', 'groceries', 'contactless', 560],
];

const OTHER_SHOPS: Shop[] = [
  ['Tunebox', 'subscriptions', 'online', 1000],
  ['Northline Fuel', 'auto', 'contactless', 4200],
  ['Paper & Ink', 'books', 'contactless', 1700],
  ['City Pharmacy', 'medicine', 'contactless', 1200],
  ['Central Station ATM', 'atm_withdrawal', 'cash', 5000],
  ['Thread & Co', 'clothing', 'online', 4600],
  ['Lumen Cinema', 'entertainment', 'online', 1800],
  ['Happy Paws', 'pets', 'contactless', 2100],
  ['Intercity Rail', 'travel', 'online', 3400],
  ['Wave Mobile', 'mobile', 'online', 1500],
  ['Pixel Arcade', 'gaming', 'online', 1400],
];

/** The same purchases at every start: each third one is at a less usual shop. */
function purchaseAt(card: Card, index: number): Purchase {
  // Index 1 goes to the second daily shop and index 2 to the third of the others. Neither list has
  // a length divisible by 3, so each shop gets its turn; with 6 or 12 entries some of them would
  // never come up.
  const shops = index % 3 === 2 ? OTHER_SHOPS : DAILY_SHOPS;
  const [merchant, category, channel, usual] = shops[index % shops.length]!;
  // The factor runs from 0.60 to 1.42 in steps of a hundredth. Index 1 gives 37, so 0.97 of 1900
  // cents, which is 18.43. Cash keeps its round sum, as a machine would pay it out.
  const cents = channel === 'cash' ? usual : Math.round(usual * (0.6 + ((index * 37) % 83) / 100));
  return { card, merchant, category, channel, amount: new Decimal(cents).div(100) };
}

/** So many moments of waking hours before `now`, the oldest first; none settles in the next hour. */
function momentsBefore(now: number, count: number): number[] {
  const moments: number[] = [];
  // Slots go back in time, three to a day, with days starting at midnight UTC. Slot 0 is today at
  // 18:00, slot 1 today at 12:47, slot 2 at 09:34 and slot 3 yesterday at 20:21. The added minutes
  // stay under two and a half hours, less than the gap between the hours, so slots never change
  // places and reversing the list is enough to sort it.
  for (let slot = 0; moments.length < count; slot += 1) {
    const hour = [18, 12, 8][slot % 3]!;
    const moment =
      now - (now % DAY) - Math.floor(slot / 3) * DAY + hour * HOUR + ((slot * 47) % 150) * MINUTE;
    const settlesIn = moment + SETTLING_TIME - now;
    // Slot 10 of each twelve is left out, so every fourth day lacks its midday payment. A payment
    // about to settle is skipped because it would change balances soon after the start. The loop
    // goes on until it has `count` moments, so skipped slots are made up for with older ones.
    const isSkipped = slot % 12 === 10 || (settlesIn > 0 && settlesIn < HOUR);
    // Today's later hours may still lie ahead of `now`; they are passed over.
    if (moment < now && !isSkipped) moments.push(moment);
  }
  return moments.reverse();
}

/** A finished account with active cards, as if its holder had gone through it all. */
function cardAccountGrant(
  { product }: Exchange,
  owner: Account,
  currency: string,
  types: CryptoCardType[],
): CardAccount {
  const accounts = product(CardAccounts);
  // The status is set directly, without an application, an identity check or a wait for the
  // provider.
  const cardAccount = accounts.of(owner, currency);
  cardAccount.acceptedTerms = new Set(TERMS.map(({ id }) => id));
  accounts.statusSet(cardAccount, 'finished');
  for (const type of types) {
    // A type that the account has already isn't issued again, whatever state that card is in.
    // Granting twice therefore gives the same cards.
    if (!cardAccount.cards.some((card) => card.type === type))
      product(Cards).issue(cardAccount, type);
  }
  return cardAccount;
}

/**
 * Eleven payments fall in four days, so 250 of them reach back about 91 days. The card is granted
 * 100 days ago, so a number much above 270 would put payments before the card exists.
 */
const DEMO_PAYMENTS = 250;

/** The cashback that Georgia will have once the card is there. */
const ANNOUNCED: [CryptoCardTransactionCategory, string][] = [
  ['groceries', '4'],
  ['taxi', '8'],
  ['subscriptions', '6'],
  ['travel', '3'],
];

/** Three months with a euro card. */
export function cryptoCardSeed(exchange: Exchange, seed: Seeding) {
  const { clock, demo, product, remoteConfig } = exchange;
  const cardConfig = {
    georgiaAnnouncementCashbackCategories: ANNOUNCED.map(([label, percent]) => ({
      cashbackCategoryId: `announced-${label}`,
      label,
      percent,
    })),
    hiddenBalanceInput: '••••',
  };
  remoteConfig.set('cryptoCardConfig', JSON.stringify(cardConfig));
  const payments = product(CardPayments);
  const rewards = product(CardRewards);
  const now = clock.now();
  // The grant has to come before the loop below, which pays with this card from the oldest moment
  // on.
  const cardAccount = seed.ago(100 * DAY, () =>
    cardAccountGrant(exchange, demo.main, 'EUR', ['virtual']),
  );
  const card = cardAccount.cards[0]!;
  // The order matters: a payment draws on USDT first and moves on to the next currency when that
  // runs out.
  cardAccount.currencies = ['USDT', 'EUR', 'USDC'];
  rewards.categoriesSet(cardAccount, ['groceries', 'food', 'taxi']);

  // Makes a payment of its own in place of the regular purchase of that moment. Two of these are
  // there to be declined: 2380 is above the daily limit of 2000, and the second one at Streamly
  // Plus comes after that merchant was blocked.
  const odd = (merchant: string, category: CryptoCardTransactionCategory, amount: string) =>
    payments.pay(payments.purchaseRead(card, { merchant, category, amount }));
  // The refund is put on the scheduler from within the past moment, so it falls two days after the
  // payment and not two days from now.
  const refunded = (payment: Payment, amount?: string) =>
    exchange.scheduler.after(2 * DAY, () => payments.refund(payment, amount));
  /** What is out of the ordinary, by how many payments have followed it. */
  const events = new Map<number, (purchase: Purchase) => unknown>([
    [180, () => refunded(odd('Hotel Marina', 'travel', '126'))],
    [120, (purchase) => payments.pay(purchase) && rewards.claim(cardAccount)],
    [40, () => payments.merchantBlock(odd('Streamly Plus', 'subscriptions', '14.99'))],
    [16, () => refunded(odd('Thread & Co', 'clothing', '79.90'), '29.95')],
    [14, () => odd('Skyway Airlines', 'airlines', '2380')],
    [12, (purchase) => payments.settle(payments.pay(purchase), 'failed')],
    [10, (purchase) => payments.pay(purchase) && rewards.pizzaDayJoin(cardAccount)],
    [7, (purchase) => payments.settle(payments.pay(purchase), 'cancelled')],
    [5, () => odd('Streamly Plus', 'subscriptions', '14.99')],
  ]);
  for (const [index, moment] of momentsBefore(now, DEMO_PAYMENTS).entries()) {
    const purchase = purchaseAt(card, index);
    // Counted from the end: the newest payment, index 249, looks up 0, and key 5 belongs to index
    // 244. An event makes one payment, either the regular purchase or its own, so the total stays
    // at `DEMO_PAYMENTS`.
    const event = events.get(DEMO_PAYMENTS - 1 - index);
    seed.ago(now - moment, () => (event ? event(purchase) : payments.pay(purchase)));
  }
}

/** Without a `currency`, the euro account is meant. */
type OfAccount = { currency?: string };

type PayCall = OfAccount & {
  amount: string;
  merchant?: string;
  category?: CryptoCardTransactionCategory;
  channel?: CryptoCardChannel;
  /** The account's first card when absent. */
  cardId?: string;
};

export function cryptoCardControls(exchange: Exchange) {
  const { clock, product } = exchange;
  const accounts = product(CardAccounts);
  const payments = product(CardPayments);

  // A given `cardId` wins, and the currency isn't looked at then.
  const cardOf = (owner: Account, { cardId, currency }: OfAccount & { cardId?: string }) =>
    product(Cards).get(owner, { cardId: cardId ?? accounts.of(owner, currency).cards[0]?.id });
  const purchaseOf = (owner: Account, call: PayCall) =>
    payments.purchaseRead(cardOf(owner, call), call);
  /** The latest one without an id. */
  const paymentOf = (owner: Account, id?: string) =>
    payments.get(owner, id ?? payments.of(owner)[0]?.id);

  // The keys are the names by which the controls are called. Their types reach the control client
  // through the `Controls` interface below, so a new entry needs no declaration elsewhere.
  return {
    /** Gives a finished account, with a virtual card unless `cards` says otherwise; costs nothing. */
    'card-grant': (
      { cards = ['virtual'], currency = 'EUR' }: OfAccount & { cards?: CryptoCardType[] },
      { account }: Whose,
    ) => {
      const cardAccount = cardAccountGrant(exchange, account, currency, cards);
      // These are all the cards of the account, including those it had before the grant.
      return { accountId: cardAccount.id, cardIds: cardAccount.cards.map(({ id }) => id) };
    },
    'card-pay': (call: PayCall, { account }: Whose) =>
      transactionRecord(payments.pay(purchaseOf(account, call))),
    /** Pays with 3-D Secure: nothing moves until the request is approved. */
    'card-3ds': (
      call: PayCall & { walletProvider?: CryptoCardWalletProvider },
      { account }: Whose,
    ) => challengeRecord(payments.challenge(purchaseOf(account, call), call.walletProvider)),
    /** Types a dollar card's code at the shop. */
    'card-3ds-code': ({ code, id }: { id: string; code: string }, { account }: Whose) =>
      payments.challengeCodeEnter(payments.challenges.get(account, id), code),
    'card-settle': (
      { id, status }: { id?: string; status?: 'success' | 'failed' | 'cancelled' },
      { account }: Whose,
    ) => payments.settle(paymentOf(account, id), status),
    'card-refund': ({ amount, id }: { id?: string; amount?: string }, { account }: Whose) =>
      payments.refund(paymentOf(account, id), amount),
    /** Fills the past with payments of about 15 each, three a day, from today's balance. */
    'card-history': ({ count, ...call }: OfAccount & { count: number }, { account }: Whose) => {
      const card = cardOf(account, call);
      // The oldest moment comes first, so that payments are recorded in the order of their times,
      // as `CardAccount.payments` expects. A balance that runs out on the way leaves the later
      // ones declined.
      for (const [index, moment] of momentsBefore(clock.now(), count).entries()) {
        clock.at(moment, () => payments.pay(purchaseAt(card, index)));
      }
    },
    /** The status stays: no review follows. */
    'card-status': (
      call: OfAccount & {
        status: CryptoCardAccountStatus;
        details?: string;
        documentExpiryDate?: string;
      },
      { account }: Whose,
    ) => {
      const cardAccount = accounts.of(account, call.currency);
      accounts.statusSet(cardAccount, call.status, call.details);
      // Written on every call, so leaving the date out clears an earlier one.
      cardAccount.documentExpiryDate = call.documentExpiryDate;
    },
    'card-migration': (
      { currency, migration }: OfAccount & Pick<CardAccount, 'migration'>,
      { account }: Whose,
    ) => {
      accounts.of(account, currency).migration = migration;
    },
    /** For everybody. */
    'card-flags': ({
      provider,
      ...flag
    }: { provider: CryptoCardAccountProvider } & Partial<CryptoCardProviderFlag>) => {
      // The call is laid over the stored flags, so naming just `enabled` keeps the other two.
      // Picking the three by name keeps whatever else the call carries out of the stored record.
      const { disposable_card, enabled, visible } = { ...accounts.flags[provider], ...flag };
      accounts.flags[provider] = { disposable_card, enabled, visible };
    },
    /** For everybody. */
    'card-maintenance': ({ isOn }: { isOn: boolean }) => {
      accounts.isInMaintenance = isOn;
    },
  };
}

/**
 * Merges the return type into the client's `Controls`, which gives callers typed names, arguments
 * and results.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof cryptoCardControls> {}
}
