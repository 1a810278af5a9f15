/*
 * Checks how a status and a risk level combine into a shown result, and how a currency label
 * becomes the value that is sent.
 */
import { captureException } from '#/shared/capture/core/captureRuntime';
import { amlCheckResult, amlCurrencyFromLabel } from './amlCheck';
import type { AmlRiskLevel, AmlRiskStatus } from './amlEnums';

jest.mock('#/shared/capture/core/captureRuntime');
// Calls are counted per row, so counts from earlier rows must be cleared.
beforeEach(() => jest.clearAllMocks());

// The last column is the expected number of reports: only a success with a `null` level is
// reported, while unknown strings give `undefined` silently.
test.each([
  ['success', 'severe', 'high', 0],
  ['success', 'normal', 'normal', 0],
  ['success', null, 'fail', 1],
  ['success', 'unheard-of', undefined, 0],
  ['pending', 'low', 'pending', 0],
  ['fail', 'low', 'fail', 0],
  ['unheard-of', 'low', undefined, 0],
])('a check with status %s and level %s shows as %s', (status, level, result, reports) => {
  expect(amlCheckResult({ status: status as AmlRiskStatus, level: level as AmlRiskLevel })).toBe(
    result,
  );
  expect(captureException).toHaveBeenCalledTimes(reports);
});

test.each([
  ['USDT(TRC20)', 'USDT_TRC20'],
  ['BTC', 'BTC'],
  ['(TRC20)', undefined],
])('the entry %s is sent as %s', (label, value) => {
  expect(amlCurrencyFromLabel(label)?.value).toBe(value);
});
