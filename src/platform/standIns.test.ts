/** @jest-environment node */
const OWNERS: [object, string[]][] = [
  [Object, ['hasOwn']],
  [String.prototype, ['at']],
  [
    Array.prototype,
    ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with'],
  ],
  [AbortSignal, ['any', 'timeout']],
];

/**
 * Each run gets a controller of its own: the first one aborts its signal, and a shared one would
 * already be aborted in the second.
 */
const uses = (signal = new AbortController()) => {
  const list = [3, 1, 2];
  const either = AbortSignal.any([AbortSignal.timeout(10), signal.signal]);
  // Comes after `any` has joined the signals, so `either` has to hear of it later instead of
  // finding it aborted.
  signal.abort();
  return [
    [Object.hasOwn({ a: undefined }, 'a'), Object.hasOwn({}, 'toString')],
    ['abc'.at(-1), list.at(0), list.at(-2), list.at(3)],
    [list.findLast((each) => each > 1), list.findLastIndex((each) => each > 5)],
    [list.toReversed(), list.toSorted(), list.toSorted((a, b) => b - a)],
    [list.toSpliced(1, 1, 7, 8), list.toSpliced(1), list.with(-1, 9), list],
    either.aborted,
  ];
};

test('what older browsers lack does the same as what newer ones have', () => {
  const expected = uses();
  for (const [owner, names] of OWNERS)
    for (const name of names) Reflect.deleteProperty(owner, name);
  // A separate registry makes the module run now, after the deletion, since it adds only what it
  // finds missing.
  jest.isolateModules(() => require('./standIns'));
  expect(uses()).toEqual(expected);
});
