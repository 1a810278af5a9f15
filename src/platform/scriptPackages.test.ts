/*
 * Plays one window against a worker whose state the test swaps between reads: the real state
 * functions build it, and `scriptPackages` turns it into hashes to compare.
 */
import {
  type PackageInfo,
  UPDATE_STATE_EMPTY,
  updateStateClear,
  updateStateInstall,
  updateStateStart,
} from '#/serviceWorker/updateState';
import { scriptPackages } from './scriptPackages';

let mockState = UPDATE_STATE_EMPTY;
jest.mock('./serviceWorker', () => ({
  serviceWorkerActive: async () => ({}),
  serviceWorkerCall: async () => mockState,
}));

const info = (hash: string): PackageInfo => ({ hash, label: '', description: '', appVersion: '3' });
const hashes = async () => {
  const packages = await scriptPackages();
  return [packages?.running?.hash, packages?.pending?.hash];
};

test('a window knows what it runs, whatever others have begun with or cleared since', async () => {
  mockState = updateStateStart(updateStateInstall(mockState, info('first')), 1);
  expect(await hashes()).toEqual(['first', undefined]);
  // The first read has fixed what this window runs.
  mockState = updateStateClear(mockState);
  expect(await hashes()).toEqual(['first', undefined]);
  // A start elsewhere leaves this window on `first`; `second` differs from that, so it counts as
  // what comes next.
  mockState = updateStateStart(updateStateInstall(mockState, info('second')), 2);
  expect(await hashes()).toEqual(['first', 'second']);
});
