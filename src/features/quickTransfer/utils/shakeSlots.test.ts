/*
 * Checks that people who stay keep their places and that selection goes by id.
 */
import { type ShakeSlots, shakeSlotsSelect, shakeSlotsUpdate } from './shakeSlots';

/** All have the same name; "-" is an empty place. */
const user = (userId: string) => ({
  color: '#fff',
  distance: userId.charCodeAt(0),
  userId,
  userName: 'Sam',
});
const slotsOf = (ids: string) => [...ids].map((id) => (id === '-' ? undefined : user(id)));
const idsOf = (slots: ShakeSlots) => slots.map((slot) => slot?.userId ?? '-').join('');

// In the first row C stays third while D and E fill the gaps. In the third nobody stays, so the
// nearest, B, gets the only place and the rest follow by distance.
test.each([
  ['ABC', 'CDE', 'DEC'],
  ['AB-', 'BDEF', 'DBEF'],
  ['A', 'DBC', 'BCD'],
  ['AB', '', '--'],
])('places %s, after an answer with %s, are %s', (before, answer, after) => {
  expect(idsOf(shakeSlotsUpdate(slotsOf(before), [...answer].map(user)))).toBe(after);
});

// The update keeps B's flag, and pressing B again clears it.
test('of two namesakes the pressed one is selected, until the next press', () => {
  const selected = (slots: ShakeSlots) => idsOf(slots.filter((slot) => slot?.isSelect));
  const pressed = shakeSlotsSelect(shakeSlotsSelect(slotsOf('A-B'), 'A'), 'B');
  expect(selected(shakeSlotsUpdate(pressed, [...'ABC'].map(user)))).toBe('B');
  expect(selected(shakeSlotsSelect(pressed, 'B'))).toBe('');
});
