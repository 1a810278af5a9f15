/*
 * Checks which field of an order is taken as the place to pay to, and which as the amount to pay.
 * Wrong guesses matter most here, so many cases expect undefined.
 */
import { p2pOrderRead } from './p2pOrderRead';

const CARD = '4441 1144 0000 1111';
const IBAN = 'GE29NB0000000101904917';

// Two different candidates, a seller's card and account, give neither; an explicit empty requisite
// wins over a seller's card.
test.each<[object, string | undefined]>([
  [{ requisite: CARD, accountNumber: '123456789012345' }, CARD],
  [{ recipient: { card: CARD, name: 'Ann' }, senderCard: '4242424242424242' }, CARD],
  [{ sellerIban: IBAN, sellerId: '100000000000001' }, IBAN],
  [{ iban: IBAN, name: 'Who pays' }, undefined],
  [{ requisite: { address: '123456789012345' } }, undefined],
  [{ requisite: '', sellerCard: CARD }, ''],
  [{ requisite: 4441114400001111 }, '4441114400001111'],
  [{ requisite: 10 ** 19 }, undefined],
  [{ cardNumber: '424242******4242', cardToken: '1234567890123456' }, undefined],
  [{ sellerCard: CARD, sellerAccount: '123456789012345' }, undefined],
])('an order with %j is paid to: %s', (order, requisite) => {
  expect(p2pOrderRead(order).requisite).toBe(requisite);
});

test('the amount to pay is none that arrives', () => {
  // `payoutAmount` begins with pay, but other letters stand before Amount, so it must not match.
  const order = { amount: '24', payoutAmount: '24', fiatAmount: '1000' };
  expect(p2pOrderRead(order).baseAmount).toBe('1000');
  expect(p2pOrderRead({ amount: '24', payoutAmount: '24' }).baseAmount).toBeUndefined();
});
