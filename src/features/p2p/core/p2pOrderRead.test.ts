import { p2pOrderRead } from './p2pOrderRead';

const CARD = '4441 1144 0000 1111';

test.each<[object, string | undefined]>([
  [{ requisite: CARD, accountNumber: '123456789012345' }, CARD],
  [{ recipient: { card: CARD, name: 'Ann' }, senderCard: '4242424242424242' }, CARD],
  [{ iban: 'GE29NB0000000101904917', bankAccountId: '100000000000001' }, 'GE29NB0000000101904917'],
  [{ requisite: { address: '123456789012345' } }, undefined],
  [{ cardNumber: '424242******4242', cardToken: '1234567890123456' }, undefined],
  [{ card: CARD, account: '123456789012345' }, undefined],
])('an order with %j is paid to: %s', (order, requisite) => {
  expect(p2pOrderRead(order).requisite).toBe(requisite);
});

test('the amount to pay is none that arrives', () => {
  const order = { amount: '24', payoutAmount: '24', fiatAmount: '1000' };
  expect(p2pOrderRead(order).baseAmount).toBe('1000');
  expect(p2pOrderRead({ amount: '24', payoutAmount: '24' }).baseAmount).toBeUndefined();
});
