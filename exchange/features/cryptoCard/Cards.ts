/*
 * Sells, replaces and configures cards, and moves physical ones from order to activation. A sale
 * checks the account and the request, charges the fee and then creates the card, so a refused
 * request leaves neither a charge nor a card. Virtual cards start active; a physical one waits as
 * ordered while timers advance its delivery, until the holder confirms that it came. Cards are
 * stored in their account, and lookups go through the owner's accounts.
 */
import { randomInt, randomUUID } from 'node:crypto';
import type {
  CryptoCardAggregator,
  CryptoCardDeliveryAddress,
} from '#/features/cryptoCard/core/api/cryptoCardOrders';
import type { CryptoCardType } from '#/shared/api/core/enums/cryptoCardEnums';
import type { Account } from '../../engine/accounts';
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { moneyRead } from '../../engine/money/Movements';
import { CardAccounts, cardAccountIsUsable } from './CardAccounts';
import { CardMoney } from './CardMoney';
import type { Card, CardAccount } from './cardTypes';
import {
  AGGREGATORS,
  CARD_TYPES,
  DELIVERY_COUNTRIES,
  FEES,
  LIMITS,
  SKIN_FIRST,
  SKINS,
} from './offer';

const VALID_YEARS = 4;
/**
 * Time from the order until the delivery counts as shipped; before that the card can't be marked
 * as received or activated.
 */
const PACKING_TIME = DAY;

/**
 * Returns text, not a number, so leading zeros stay.
 */
function digitsMake(count: number): string {
  return Array.from({ length: count }, () => randomInt(10)).join('');
}

/**
 * Six fixed digits, nine random ones and a Luhn check digit make 16.
 */
function cardNumberMake(): string {
  const digits = `400000${digitsMake(9)}`;
  const sum = [...digits].reduce((total, digit, index) => {
    // In a 16-digit number the Luhn rule doubles the digits at even indexes, counted from 0 on the
    // left. A doubled 8 gives 16, which counts as 7.
    const value = Number(digit) * (index % 2 === 0 ? 2 : 1);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  // The outer remainder turns a 10 into 0: a sum of 43 gives 7, and a sum of 40 gives 0.
  return `${digits}${(10 - (sum % 10)) % 10}`;
}

export function maskedNumberOf({ details: { cardNumber } }: Card): string {
  return `${cardNumber.slice(0, 6)}******${cardNumber.slice(-4)}`;
}

export function pinRead(pin: unknown): string {
  if (typeof pin !== 'string' || !/^\d{4}$/.test(pin)) return failField('pin', 'Enter four digits');
  // Refuses four equal digits and straight runs such as 1234 or 9876. Runs that wrap around, such
  // as 8901, pass.
  const isWeak =
    new Set(pin).size === 1 || '0123456789'.includes(pin) || '9876543210'.includes(pin);
  return isWeak ? failField('pin', 'This PIN is too easy to guess') : pin;
}

/**
 * Adds the price of the card to that of each delivery, so with 5 for the card and 2.5 for the
 * delivery the cost is 7.5. The country check also guards physical orders, which get their price
 * here.
 */
export function aggregatorsFor(country: unknown): Required<CryptoCardAggregator>[] {
  if (!DELIVERY_COUNTRIES.some((code) => code === country))
    fail(422, 'We don’t send cards to this country');
  const { currency, physical } = FEES.wallester;
  return AGGREGATORS.map((each) => ({
    ...each,
    cost: Decimal.sum(physical, each.deliveryCost).toFixed(),
    costCurrency: currency,
  }));
}

function addressRead(given: unknown): CryptoCardDeliveryAddress {
  const text = (field: keyof CryptoCardDeliveryAddress, most = 100) => {
    const value = (given as Record<string, unknown> | undefined)?.[field];
    // The length is measured before trimming, so surrounding spaces count towards it. A missing
    // address fails here like an empty field.
    const isValid = typeof value === 'string' && value.trim() !== '' && value.length <= most;
    return isValid ? value.trim() : fail(422, 'Check the delivery address');
  };
  return {
    address1: text('address1', 45),
    address2: text('address2'),
    city: text('city'),
    country: text('country'),
    postalCode: text('postalCode'),
  };
}

/** Issues cards, and follows the physical ones to their holders. */
export class Cards {
  private readonly accounts: CardAccounts;
  private readonly money: CardMoney;

  constructor(private readonly exchange: Exchange) {
    this.accounts = exchange.product(CardAccounts);
    this.money = exchange.product(CardMoney);
  }

  of(owner: Account): Card[] {
    return this.accounts.holder(owner).cardAccounts.flatMap(({ cards }) => cards);
  }

  /** Only its holder finds it, and only in the account that is named. */
  get(owner: Account, { accountId, cardId }: { accountId?: string; cardId: unknown }): Card {
    // Without an account id, the cards of all the owner's accounts are searched.
    const cards =
      accountId === undefined ? this.of(owner) : this.accounts.get(owner, accountId).cards;
    return cards.find(({ id }) => id === cardId) ?? fail(404, 'Card not found');
  }

  /** The same, for what only a working card has. */
  active(owner: Account, ids: { accountId: string; cardId: string }): Card {
    const card = this.get(owner, ids);
    // Both must hold: an active card in an account that isn't usable is refused too.
    const isActive = card.status === 'active' && cardAccountIsUsable(card.cardAccount);
    return isActive ? card : fail(409, 'This card isn’t active', { code: 'CRD001' });
  }

  /** Checks everything before the fee is taken. */
  order(cardAccount: CardAccount, order: Record<string, unknown>): Card {
    const { cards, owner, provider } = cardAccount;
    const type =
      CARD_TYPES[provider].find((each) => each === order.cardType) ??
      fail(422, 'This account has no such card');
    this.issuableRequire(cardAccount, type);
    // Looks at the type, not the status, so a used disposable card still stands in the way;
    // `disposableReplace` is the way to a new one.
    if (cards.some((card) => card.type === type)) fail(409, `You have a ${type} card already`);
    const referrer = order.referralId ? this.accounts.referrerRead(owner, order.referralId) : null;
    const card =
      type === 'physical'
        ? this.physicalOrder(cardAccount, order)
        : this.sell(cardAccount, type, FEES[provider][type], order.chargeCurrency);
    // Stored after the sale, so a failed order leaves no referrer. One that is already set stays.
    this.accounts.holder(owner).referrer ??= referrer;
    return card;
  }

  disposableReplace(owner: Account, chargeCurrency: unknown): Card {
    const old =
      this.of(owner).find(({ type }) => type === 'disposable') ??
      fail(409, 'You have no disposable card to replace');
    const cardAccount = this.accounts.usable(owner, old.cardAccount.id);
    this.issuableRequire(cardAccount, 'disposable');
    // Sold before the old card is closed, so a fee that can't be paid leaves the old one as it
    // was.
    const card = this.sell(
      cardAccount,
      'disposable',
      FEES[cardAccount.provider].disposable,
      chargeCurrency,
    );
    old.status = 'closed';
    // Payments are kept in the account, not in the card, so the history of the old card stays.
    cardAccount.cards = cardAccount.cards.filter((each) => each !== old);
    return card;
  }

  /** An active card, for nothing. */
  issue(cardAccount: CardAccount, type: CryptoCardType): Card {
    const today = new Date(this.exchange.clock.now()).toISOString();
    // Month and two-digit year, in UTC: a card issued in March 2025 gets 03/29.
    const expiry = `${today.slice(5, 7)}/${Number(today.slice(2, 4)) + VALID_YEARS}`;
    const card: Card = {
      id: randomUUID(),
      cardAccount,
      type,
      status: 'active',
      details: { cardNumber: cardNumberMake(), expiry, cvv: digitsMake(3) },
      pin: digitsMake(4),
      skinId: type === 'disposable' ? 'disposable' : SKIN_FIRST[cardAccount.provider],
      limits: { daily: new Decimal(LIMITS.daily), monthly: new Decimal(LIMITS.monthly) },
      channelsOff: new Set(),
      delivery: null,
    };
    cardAccount.cards.push(card);
    return card;
  }

  activate(card: Card): void {
    if (card.status !== 'ordered') fail(409, 'This card needs no activation');
    // Throws while the card is still being packed, so the status below changes only for a card
    // that has been sent.
    this.receive(card);
    card.status = 'active';
  }

  /** The holder says that the card has come. */
  receive({ delivery }: Card): void {
    // A shipped card may be confirmed before its expected date. Confirming it again changes
    // nothing.
    if (!delivery || delivery.status === 'processing') fail(409, 'This card hasn’t been sent yet');
    delivery.status = 'received';
  }

  /** The fee comes from the coins that pay for purchases. */
  pinChange(card: Card, typed: unknown): void {
    const { cardAccount } = card;
    // Read before the charge, so a refused PIN costs nothing; the card gets it after the fee is
    // paid.
    const pin = pinRead(typed);
    this.money.charge(
      cardAccount,
      FEES[cardAccount.provider].changePinInquiry,
      cardAccount.currencies,
      'pin_change',
    );
    card.pin = pin;
  }

  limitsSet(card: Card, changes: Record<string, unknown>): void {
    const { currency } = card.cardAccount;
    const read = (period: 'daily' | 'monthly') => {
      // A period that isn't named keeps its limit.
      if (changes[period] === undefined) return card.limits[period];
      const { amount } = moneyRead(this.exchange.currencies, currency, changes[period]);
      return amount.gt(LIMITS[period])
        ? failField('amount', `More than ${LIMITS[period]} ${currency} takes a request`)
        : amount;
    };
    // Both are read before the assignment, so one bad value leaves both limits unchanged. A limit
    // equal to the maximum is accepted.
    card.limits = { daily: read('daily'), monthly: read('monthly') };
  }

  skinIds(owner: Account): string[] {
    const { claimedSkins } = this.accounts.holder(owner);
    return [...SKINS]
      .filter(([id, { access }]) => access === 'open' || claimedSkins.has(id))
      .map(([id]) => id);
  }

  skinSet(card: Card, skinId: unknown): void {
    const { owner, provider } = card.cardAccount;
    if (provider !== 'wallester' || card.type === 'disposable')
      fail(409, 'This card’s design can’t be changed');
    // Looks among the open and claimed designs, so one that exists but isn't claimed is also
    // answered with 404.
    card.skinId = this.skinIds(owner).find((id) => id === skinId) ?? fail(404, 'Design not found');
  }

  private issuableRequire(cardAccount: CardAccount, type: CryptoCardType): void {
    this.accounts.enabledRequire(cardAccount);
    this.accounts.identityRequire(cardAccount.owner);
    // A missing flag counts as switched off.
    if (
      type === 'disposable' &&
      !this.accounts.flags[cardAccount.provider].disposable_card?.enabled
    ) {
      fail(403, 'Disposable cards aren’t offered at the moment');
    }
  }

  private sell(
    cardAccount: CardAccount,
    type: CryptoCardType,
    price: string,
    ticker: unknown,
  ): Card {
    // A free card skips the charge, so the request needn't name a currency. Otherwise the fee
    // comes from the one named currency and doesn't run over into others.
    if (price !== '0') {
      this.money.charge(
        cardAccount,
        price,
        [this.money.chargeCurrencyRead(cardAccount, ticker)],
        `${type}_card`,
      );
    }
    return this.issue(cardAccount, type);
  }

  private physicalOrder(cardAccount: CardAccount, order: Record<string, unknown>): Card {
    const { clock, scheduler } = this.exchange;
    const pin = pinRead(order.pin);
    const address = addressRead(order.deliveryAddress);
    // Without a named aggregator each one matches itself, so the first is taken.
    const { cost, daysMin, name } =
      aggregatorsFor(address.country).find(
        (each) => each.name === (order.aggregator ?? each.name),
      ) ?? fail(422, 'Choose a delivery');
    // The PIN, address and delivery have been checked by now, because this takes the money.
    const card = this.sell(cardAccount, 'physical', cost, order.chargeCurrency);
    const expectedAt = clock.now() + daysMin * DAY;
    const delivery: Card['delivery'] = {
      status: 'processing',
      aggregator: name,
      address,
      trackingNumber: null,
      expectedAt,
    };
    // The timers change this very object, which the card holds too; giving the card a copy would
    // freeze its delivery at `processing`.
    scheduler.after(PACKING_TIME, () =>
      Object.assign(delivery, { status: 'shipped', trackingNumber: `ZP${digitsMake(9)}EE` }),
    );
    scheduler.at(expectedAt, () => {
      // A delivery already confirmed as `received` must not go back to `delivered`.
      if (delivery.status === 'shipped') delivery.status = 'delivered';
    });
    // `sell` returns an active card with a random PIN; this puts it on hold until activation and
    // sets the PIN that the holder chose.
    return Object.assign(card, { status: 'ordered' as const, pin, delivery });
  }
}
