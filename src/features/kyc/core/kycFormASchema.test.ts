/*
 * Checks that the declaration's rules accept texts right at their limits, report one issue per
 * wrong field, and keep a day unchanged through parsing and formatting.
 */
import { kycFormAFormatDate, kycFormAParseDate, kycFormASchema } from './kycFormASchema';

/**
 * Both long texts sit exactly on their limits, 100 and 250, so the case with an empty change
 * proves that the limits are inclusive.
 */
const VALID = {
  firstName: 'a'.repeat(100),
  lastName: 'Berger',
  dateOfBirth: new Date(1990, 0, 31),
  nationality: 'Austrian',
  address: 'a'.repeat(250),
};

// The 101 spaces are both blank and too long, and must still give a single issue.
test.each([
  [{}, []],
  [{ firstName: 'a'.repeat(101), address: 'a'.repeat(251) }, ['firstName', 'address']],
  [{ lastName: ' '.repeat(101), dateOfBirth: undefined }, ['lastName', 'dateOfBirth']],
])('each wrong field gets one error (%#)', (change, fields) => {
  const issues = kycFormASchema.safeParse({ ...VALID, ...change }).error?.issues ?? [];
  expect(issues.map(({ path }) => path[0])).toEqual(fields);
});

test('a day is local midnight and is written back as it came', () => {
  expect(kycFormAParseDate('1990-01-31')).toEqual(VALID.dateOfBirth);
  expect(kycFormAFormatDate(VALID.dateOfBirth)).toBe('1990-01-31');
});
