/*
 * Checks which field of an answer is taken: the app's own name first, then similar names if they
 * agree.
 */
import { flagFind, textFind } from './fields';

test.each([
  [{ id: 5, bank: { iban: 'GB33' }, swift: 'AAAA' }, 'GB33'],
  [{ iban: 'GB33', ownIban: 'GE29' }, 'GB33'],
  [{ sellerIban: 'GB33', ownIban: 'GE29' }, undefined],
  [{ iban: null, ibanOfBank: 'GB33', again: { iban: 'GB33' } }, 'GB33'],
])('of %j, the IBAN is %s', (answer, iban) => {
  expect(textFind(answer, 'iban', /iban/i)).toBe(iban);
});

test.each([
  [{ activeCount: 1, isEnabled: false }, false],
  [{ activeCount: 1, enabled: false }, undefined],
  [{ activeCount: 5, status: 'ENABLED' }, true],
  [{ isEnabled: null, status: 'ok' }, undefined],
  [{ activeIds: ['1'] }, undefined],
  [[{ status: 'active' }], undefined],
])('%j is on: %s', (answer, isOn) => {
  // `activeCount: 1` reads as on, so beside `enabled: false` the two differ and the result is
  // undefined.
  expect(flagFind(answer, 'isEnabled', /enabled|active|status/i)).toBe(isOn);
});
