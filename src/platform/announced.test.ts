/**
 * Reads what `announce` says from a closed shadow root, caught by a spy set before the module
 * loads and makes it.
 */
const attachShadow = jest.spyOn(Element.prototype, 'attachShadow');
const { announce } = jest.requireActual<typeof import('./announced')>('./announced');

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// At 150 ms apart the second 2 comes after 300, past the 250 that drop repeats.
test.each([
  ['faults of which two places tell are said once', 20, 'ABAB', 'AB'],
  ['a digit that is taken back is heard at once', 150, '232', '232'],
])('%s', (_, pause, texts, said) => {
  for (const text of texts) {
    announce(text);
    jest.advanceTimersByTime(pause);
  }
  expect(attachShadow.mock.results[0]!.value.textContent).toBe(said);
  // Empties the voice and `told`, which the cases share.
  jest.runAllTimers();
});
