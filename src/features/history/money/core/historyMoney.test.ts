/*
 * Checks the pure rules of the money history: pending state, expiry of P2P deposits, memos and
 * search values. Plain objects go in and results are compared, without requests or rendering.
 */
import { dateFromSeconds } from '#/shared/time/date';
import { historySearchValue } from './historyCodes';
import { historyDepositMemoInfo, historyDepositP2pExpiresAt } from './historyDeposits';
import { historyTransactionIsPending } from './historyMovements';

/**
 * The status is 'success' in both uses, so the confirmations alone decide: 3 of 12 is pending, 12
 * of 12 isn't.
 */
const paid = (actual: number) => ({ status: 'success', confirmations: { actual, required: 12 } });

test.each([
  [{ status: 'aml_wait' }, true],
  [paid(3), true],
  [paid(12), false],
])('whether %j may still change: %s', (transaction, isPending) => {
  expect(historyTransactionIsPending(transaction)).toBe(isPending);
});

test('only an open P2P deposit with a lifetime expires', () => {
  const additionalData = { invoiceTtl: 900 };
  // "as const" keeps the status and the type as literals, which the enum types ask for; as plain
  // strings they wouldn't compile.
  const deposit = { additionalData, createdAt: 1000, status: 'unconfirmed', type: 'p2p' } as const;
  expect(historyDepositP2pExpiresAt(deposit)).toEqual(dateFromSeconds(1900));
  expect(historyDepositP2pExpiresAt({ ...deposit, status: 'success' })).toBeUndefined();
  expect(historyDepositP2pExpiresAt({ ...deposit, additionalData: undefined })).toBeUndefined();
});

test('a network’s own word on memos wins over the currency’s', () => {
  const networks = { ERC20: { memo: { exists: false, required: false } } };
  const settings = { isMemo: true, networks, withdrawMemoRequired: true };
  const none = { exists: false, required: false };
  expect(historyDepositMemoInfo({ network: 'ERC20' }, settings)).toEqual(none);
  // 'XRP' isn't among the networks, so both values come from the currency.
  expect(historyDepositMemoInfo({ network: 'XRP' }, settings)).toEqual({
    exists: true,
    required: true,
  });
  expect(historyDepositMemoInfo(undefined, undefined)).toEqual(none);
});

test('a search never sends enough of a code to take its money', () => {
  // The first block has ten characters, enough for the pattern's nine, so the rest is cut off. The
  // id below begins with eight and goes through whole. The space in front checks the trimming.
  const code = 'KX67A97EE1-3F41-4E50-AD37-5E6E5C8A15EUSDT';
  expect(historySearchValue(` ${code}`)).toBe('KX67A97EE1');
  const id = '67a97ee1-3f41-4e50-ad37-5e6e5c8a15e0';
  expect(historySearchValue(id)).toBe(id);
});
