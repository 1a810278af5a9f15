/*
 * Registers bank cards under random tokens, so that later requests name a card by its token
 * instead of its number. The security code travels apart from the card: receiving one stamps the
 * card with a time, and the payment that charges the card uses that stamp up. A charge therefore
 * needs a registered card, then a fresh code, in that order. The routes find the account from the
 * pass and hand it to the same store that payments read.
 */
import { randomBytes } from 'node:crypto';
import type { SavedCard } from '#/features/payment/core/savedCard';
import type { Account } from '../../engine/accounts';
import { DAY, MINUTE } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { Records } from '../../engine/records';
import type { Seeding } from '../../engine/seeding';
import type { Call, Routes } from '../../server/routes';

const PATH = '/fiat-service/card';
/**
 * A code that is exactly this old still serves, since `cvvUse` refuses only a greater age.
 */
const CVV_LIFETIME = 5 * MINUTE;

/** Neither the number nor the code of a card is kept. */
export type Card = {
  /** Its token. */
  id: string;
  account: Account;
  createdAt: number;
  name: string;
  /** "424242******4242". */
  mask: string;
  /**
   * Payments pick the provider's terms by it, so fees and limits can depend on it.
   */
  scheme: 'Visa' | 'Mastercard';
  month: number;
  year: number;
  /**
   * A card that isn't saved can still be charged by its token, but the list leaves it out.
   */
  isSaved: boolean;
  /**
   * Null before the first code and again after each charge.
   */
  cvvSentAt: number | null;
};

/**
 * Counted from the right, every second digit is doubled, and a result above 9 loses 9; the sum
 * must end in 0. For 4242424242424242 each pair gives 2 + 8, so the sum is 80 and the number
 * passes. An empty text would pass too, which is why `register` tests the length first.
 */
export function hasCheckDigit(number: string): boolean {
  const weighted = [...number].reverse().map((digit, place) => Number(digit) * (1 + (place % 2)));
  return weighted.reduce((sum, each) => sum + (each > 9 ? each - 9 : each), 0) % 10 === 0;
}

/** The card service: bank cards behind tokens. */
export class Cards extends Records<Card> {
  constructor(private readonly exchange: Exchange) {
    super();
  }

  register(account: Account, body: Call['body']): Card {
    const number = String(body.cardNumber);
    if (!/^\d{13,19}$/.test(number) || !hasCheckDigit(number)) {
      failField('cardNumber', 'Check the card number');
    }
    // The scheme below is a choice between two, which holds only because other first digits are
    // refused here.
    if (!/^[245]/.test(number)) failField('cardNumber', 'Use a Visa or Mastercard card');
    const expiry = { month: Number(body.expiryMonth), year: Number(body.expiryYear) };
    // Tests the text as it was sent, so the month needs two digits: "07" passes and "7" doesn't.
    const isDate = /^(0[1-9]|1[0-2])\/\d{4}$/.test(`${body.expiryMonth}/${body.expiryYear}`);
    if (!isDate || this.isExpired(expiry)) failField('expiryDate', 'Check the expiry date');
    const card: Card = {
      id: `card_${randomBytes(12).toString('hex')}`,
      account,
      createdAt: this.exchange.clock.now(),
      name: String(body.cardName ?? '')
        .trim()
        .slice(0, 50),
      mask: `${number.slice(0, 6)}${'*'.repeat(number.length - 10)}${number.slice(-4)}`,
      scheme: number.startsWith('4') ? 'Visa' : 'Mastercard',
      ...expiry,
      isSaved: body.isSaveCard === true,
      cvvSentAt: null,
    };
    // With the full number gone, the mask and the expiry date are all there is to compare. The
    // name doesn't count.
    const isSame = ({ mask, month, year }: Card) =>
      mask === card.mask && month === card.month && year === card.year;
    if (card.isSaved && this.saved(account).some(isSame)) {
      failField('cardNumber', 'You have saved this card already');
    }
    return this.add(card);
  }

  saved(account: Account): Card[] {
    return this.of(account).filter(({ isSaved }) => isSaved);
  }

  remove(card: Card): void {
    this.items.delete(card.id);
  }

  cvvReceive(card: Card, cvv: unknown): void {
    if (!/^\d{3,4}$/.test(String(cvv))) failField('cvv', 'Enter the 3 or 4 digits on your card');
    card.cvvSentAt = this.exchange.clock.now();
  }

  /** A code serves one charge. */
  cvvUse(card: Card): void {
    // A card that was valid when registered may have expired since.
    if (this.isExpired(card)) fail(422, 'This card has expired');
    if (card.cvvSentAt === null || this.exchange.clock.now() - card.cvvSentAt > CVV_LIFETIME) {
      failField('cvv', 'Enter the card’s security code');
    }
    // Another charge is refused until `cvvReceive` stamps the card again.
    card.cvvSentAt = null;
  }

  /**
   * `Date.UTC` counts months from 0, so a month counted from 1 gives the start of the next one. A
   * card for 12/2030 works until 1 January 2031, 00:00 UTC.
   */
  isExpired({ month, year }: Pick<Card, 'month' | 'year'>): boolean {
    return Date.UTC(year, month) <= this.exchange.clock.now();
  }
}

function cardRecord({ id, mask, month, name, year }: Card): SavedCard {
  const expirationDate = `${String(month).padStart(2, '0')}/${year}`;
  return { cardName: name, cardNumber: mask, expirationDate, token: id };
}

export function cardsSeed({ clock, demo, product }: Exchange, seed: Seeding) {
  const save = (cardName: string, cardNumber: string, expiresIn: number) => {
    // An ISO date splits into year, two-digit month and day; the day is dropped, and the rest has
    // the form that `register` demands.
    const [expiryYear, expiryMonth] = new Date(clock.now() + expiresIn).toISOString().split('-');
    const body = { cardName, cardNumber, expiryMonth, expiryYear, isSaveCard: true };
    product(Cards).register(demo.main, body);
  };
  seed.ago(300 * DAY, () => save('Old card', '5555555555554444', 200 * DAY));
  seed.ago(90 * DAY, () => save('Everyday', '4242424242424242', 1200 * DAY));
}

export function cardsRoutes(routes: Routes, { accounts, product, userPasses }: Exchange) {
  const cards = product(Cards);
  /** The service knows the user by their pass alone. 401 would end the app's session. */
  const holder = ({ request }: Pick<Call, 'request'>) =>
    accounts.all().find((account) => userPasses.isOf(request.headers.authorization, account)) ??
    fail(403, 'Please sign in again');

  routes.get(`${PATH}/list/chd`, (call) => ({ data: cards.saved(holder(call)).map(cardRecord) }));

  routes.post(PATH, (call) => ({ data: { token: cards.register(holder(call), call.body).id } }));

  routes.patch(`${PATH}/cvv`, (call) => {
    cards.cvvReceive(cards.get(holder(call), call.body.token), call.body.cvv);
  });

  routes.delete(`${PATH}/:token`, (call) => {
    cards.remove(cards.get(holder(call), call.params.token));
  });
}
