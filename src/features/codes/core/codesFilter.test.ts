/*
 * Tests how the filter turns the last day of a period into the second that is sent, and how that
 * end is cleared. The store outlives each test, so every test sets the end itself before reading
 * it.
 */
import { codesFilterPeriodSet, codesFilterStore, codesFilterStoreActions } from './codesFilter';

afterEach(() => jest.restoreAllMocks());

// Offsets are minutes, positive to the west. Three hours east gives 86,399 − 180 × 60 = 75,599,
// and five hours west gives 86,399 + 300 × 60 = 104,399.
test.each([
  [0, 86_399],
  [-180, 75_599],
  [300, 104_399],
])(
  '%i minutes west of UTC, the last day is sent up to %i s after its midnight UTC',
  (offset, seconds) => {
    jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(offset);
    codesFilterPeriodSet({
      from: new Date(2025, 2, 3),
      to: new Date(2025, 2, 17, 23, 59, 59, 999),
    });
    expect(codesFilterStore.getState().remoteTimestampTo).toBe(
      Date.UTC(2025, 2, 17) / 1000 + seconds,
    );
  },
);

test('an end of 0 is a time, and none clears both ends', () => {
  const { setTimestampTo } = codesFilterStoreActions();
  setTimestampTo(0);
  expect(codesFilterStore.getState().remoteTimestampTo).toBeGreaterThan(0);
  setTimestampTo(undefined);
  expect(codesFilterStore.getState()).toMatchObject({
    timestampTo: undefined,
    remoteTimestampTo: undefined,
  });
});
