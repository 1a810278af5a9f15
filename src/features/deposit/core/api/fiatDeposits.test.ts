/*
 * Pins which account bankDetailsFind reads out of differently shaped answers, and which stage
 * clearJunctionStage derives from status and details.
 */
import { bankDetailsFind, clearJunctionStage } from './fiatDeposits';

test('money goes to the exchange’s account, also where the user’s own is told first', () => {
  const sent = { userIban: 'LT1', iban: 'GB2', beneficiary: { name: 'Korvex' }, swift: 'KX' };
  expect(bankDetailsFind(sent)).toMatchObject({ bic: 'KX', iban: 'GB2', recipient: 'Korvex' });
  // Nothing tells whose either IBAN is, so none is given.
  const unclear = { user: { iban: 'LT1' }, account: { iban: 'GB2' } };
  expect(bankDetailsFind(unclear).iban).toBeUndefined();
});

// A waiting status outweighs details: with "pending" the account is still opening although its
// IBAN is there.
test.each([
  [{ status: null }, 'none'],
  [{ iban: 'GB2' }, 'open'],
  [{ iban: 'GB2', status: 'verified' }, 'open'],
  [{ status: 'IN_REVIEW' }, 'opening'],
  [{ iban: 'GB2', status: 'pending' }, 'opening'],
  [{ status: 'rejected' }, 'refused'],
])('of the account %j is said: %s', (account, stage) => {
  expect(clearJunctionStage(account as never)).toBe(stage);
});
