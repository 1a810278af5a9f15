/*
 * Types digits into pinTypingMake under fake timers and checks which PINs reach onPin, and when.
 * The pad helper records every PIN it is given in a shared list, which is emptied before each
 * test, and the flag beside it stands for the user still being there.
 */
import { sleep } from '#/shared/other/core/sleep';
import { pinTypingMake } from './pinTyping';

let isInFront: boolean;
let pins: string[];

/** A pad that judges each PIN at once, but shows for a while that one is wrong. */
function padOpen() {
  const typing = pinTypingMake({
    isInFront: () => isInFront,
    onCount: () => {},
    onPin: async (pin) => {
      pins.push(pin);
      if (['1379', '2580'].includes(pin)) return 'accepted';
      await sleep(600);
      return 'refused';
    },
    // A slip isn't recorded, so it would show up in the tests only as a missing PIN.
    onSlip: async () => 'refused',
  });
  const type = async (digits: string) => {
    for (const digit of digits) {
      typing.type(Number(digit));
      // Digits come 100 ms apart, well within one breath, and promises settle between them.
      await jest.advanceTimersByTimeAsync(100);
    }
  };
  return { ...typing, type };
}

beforeEach(() => {
  jest.useFakeTimers();
  isInFront = true;
  pins = [];
});
afterEach(() => jest.useRealTimers());

test('what was typed on counts after a rest, unless the user has left by then', async () => {
  const pad = padOpen();
  await pad.type('25802580');
  expect(pins).toEqual(['2580']);
  await jest.advanceTimersByTimeAsync(2000);
  expect(pins).toEqual(['2580', '2580']);

  await pad.type('13791379');
  isInFront = false;
  await jest.advanceTimersByTimeAsync(2000);
  expect(pins).toEqual(['2580', '2580', '1379']);
});

test('of what is longer than a PIN, erasing leaves nothing that couldn’t be seen', async () => {
  const pad = padOpen();
  await pad.type('258022580');
  // Five digits, 22580, wait behind the accepted PIN, and only four can be shown. Erasing drops
  // all five, not just the last.
  pad.erase();
  await pad.type('2580');
  await jest.advanceTimersByTimeAsync(2000);
  expect(pins).toEqual(['2580', '2580']);
});

test('whoever sees that a PIN is wrong may type the right one at once, and think within it', async () => {
  const pad = padOpen();
  await pad.type('2258');
  // The wrong PIN is full at 300 ms and refused at 900. The next digit comes at 850, a gap of 550
  // that exceeds the breath of 500, so it survives the refusal.
  await jest.advanceTimersByTimeAsync(450);
  await pad.type('25');
  await jest.advanceTimersByTimeAsync(2000);
  await pad.type('80');
  await jest.advanceTimersByTimeAsync(2000);
  expect(pins).toEqual(['2258', '2580']);
});

test.each([
  ['too many', '25580', '2558'],
  ['too few, and the next PIN in the same go', '5802580', '5802'],
])('after one digit %s, the next right PIN counts at once', async (_, slip, refused) => {
  const pad = padOpen();
  await pad.type(slip);
  await jest.advanceTimersByTimeAsync(1000);
  await pad.type('2580');
  expect(pins).toEqual([refused, '2580']);
});
