/*
 * Makes a miss, a replacement and a removal with one transaction: `toBe` shows by identity that
 * the miss copies nothing and that the removal edits the copy the replacement made.
 */
import { listEntryRemove, listEntryReplace, listTransactionMake } from './listEntry';

test('one transaction copies the list once, at its first change', () => {
  const list = [1, 2, 2];
  const transaction = listTransactionMake();

  expect(listEntryReplace(list, (item) => item === 9, 0, transaction)).toBe(list);
  const replaced = listEntryReplace(
    list,
    (item) => item === 2,
    (item) => item + 1,
    transaction,
  );
  const removed = listEntryRemove(replaced, (item) => item === 1, transaction);

  expect(removed).toBe(replaced);
  expect(removed).toEqual([3, 2]);
  expect(list).toEqual([1, 2, 2]);
});
