import { bankDetailsFind } from './fiatDeposits';

test('money goes to the exchange’s account, also where the user’s own is told first', () => {
  const sent = { userIban: 'LT1', iban: 'GB2', beneficiary: { name: 'Korvex' }, swift: 'KX' };
  expect(bankDetailsFind(sent)).toMatchObject({ bic: 'KX', iban: 'GB2', recipient: 'Korvex' });
  const unclear = { user: { iban: 'LT1' }, account: { iban: 'GB2' } };
  expect(bankDetailsFind(unclear).iban).toBeUndefined();
});
