/*
 * Pins down the edge cases of the name, colour, time and provider helpers.
 */
import {
  addOpacityToHex,
  isTimestampOlderThanTenDays,
  paymentProvidersByCurrency,
  quickTransferExtractNickname,
} from './quickTransferResolveChatName';

// The same nickname twice counts as several. Of 31 letters no 30 may match, since the match must
// start at a word boundary. The last row shows that "." is taken literally.
test.each([
  [' Pay me: ada_l#0042, thanks ', '#', 'ada_l#0042'],
  ['ada#0042 or ada#0042', '#', null],
  ['ad#0042', '#', null],
  [`${'a'.repeat(31)}#0042`, '#', null],
  ['ada#00421', '#', null],
  ['adaX0042', '.', null],
])('the nickname in "%s", with "%s", is %s', (text, separator, nickname) => {
  expect(quickTransferExtractNickname(text, separator)).toBe(nickname);
});

test('the ten-day test holds for recent times', () => {
  const now = Date.now() / 1000;
  const times = [now - 863_000, now - 865_000, 0, null];
  expect(times.map(isTimestampOlderThanTenDays)).toEqual([true, false, false, false]);
});

// An opacity of 0.4 gives 102 of 255, which is 66 in hex.
test('a short colour is widened before it gets its opacity', () => {
  expect([addOpacityToHex('#abc', 0.4), addOpacityToHex('3b82f6', 1)]).toEqual([
    '#aabbcc66',
    '#3b82f6FF',
  ]);
});

test('providers are grouped by currency, without repeats', () => {
  const providers = ['EUR_A', 'UAH', '_X', 'EUR_B'].map((name) => ({ label: 'Card', name }));
  expect(paymentProvidersByCurrency(providers)).toEqual([
    ['EUR', ['Card']],
    ['UAH', ['Card']],
  ]);
});
