/*
 * Checks when rateUsModalPresent opens its sheet, with a faked clock and with the store check and
 * the presenting mocked.
 */
import { storeReviewIsAvailable } from '#/platform/storeReview';
import { modalPresent } from '#/shared/designSystem';
import { RateUsFlow } from '../core/rateUsFlow';
import { rateUsStoreActions } from '../core/rateUsStore';
import { rateUsModalPresent } from './rateUsPrompt';

jest.mock('#/platform/storeReview');
// Replaces this one module, so the rest of the design system stays real.
jest.mock('#/shared/designSystem/store/modal/modalPresent', () => ({
  modalPresent: jest.fn(async () => {}),
}));

const DAYS_30 = 30 * 24 * 3_600_000;

afterEach(() => jest.useRealTimers());

// The limit is exclusive: exactly 30 days after a refusal gives no prompt, one millisecond more
// gives one.
test.each([
  ['30 days after a refusal', undefined, DAYS_30, true, 0],
  ['a moment later', undefined, DAYS_30 + 1, true, 1],
  ['after a rating', null, 100 * DAYS_30, true, 0],
  ['where there is no store', 0, 0, false, 0],
])('prompts %s', async (_name, next, passed, isAvailable, count) => {
  // The clock must stand still before the date is set, or the exact 30 days would be missed.
  jest.useFakeTimers();
  jest.mocked(modalPresent).mockClear();
  jest.mocked(storeReviewIsAvailable).mockResolvedValue(isAvailable);
  rateUsStoreActions().setNextDateShowRateModal(next);
  jest.setSystemTime(Date.now() + passed);
  await rateUsModalPresent(RateUsFlow.CodeCreate);
  expect(modalPresent).toHaveBeenCalledTimes(count);
});
