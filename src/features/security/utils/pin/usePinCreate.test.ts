import { act, renderHook } from '@testing-library/react';
import { usePinCreate } from './usePinCreate';

const PIN = '2580';
const ROWS_MAX = 5;

/** Milliseconds: how soon a person acts on what the app shows, and looks up from a row that has gone wrong. */
const REACTION = 200;
const LOOK = 900;
const THINKING = 1500;
/** How often they see what has changed. */
const GLANCE = 150;

type Slip = { row: number; at: number; isMissing: boolean };
type Habit = {
  /** What a row becomes by a slip in it. */
  slip?: Slip;
  /** Types the PIN a second time at once, without looking. */
  isBlind?: boolean;
  /** Before which digit of each row they think. */
  thinksAt?: number;
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Somebody who wants the PIN, and does what the app says: what was saved, and after how many rows. */
async function pinChoose(pace: number, { isBlind, slip, thinksAt }: Habit) {
  let saved: string | undefined;
  const onCreate = async (pin: string) => {
    saved = pin;
    return true;
  };
  const { result, unmount } = renderHook(() => usePinCreate({ onCreate }));
  const pass = (duration: number) => act(() => jest.advanceTimersByTimeAsync(duration));
  let rows = 0;

  const rowType = async () => {
    rows += 1;
    const digits = [...PIN];
    if (slip?.row === rows) {
      if (slip.isMissing) digits.splice(slip.at, 1);
      else digits.splice(slip.at, 0, digits[slip.at]!);
    }
    for (const [index, digit] of digits.entries()) {
      if (index === thinksAt) await pass(THINKING);
      await act(async () => {
        result.current.typing.type(Number(digit));
        await jest.advanceTimersByTimeAsync(pace);
      });
    }
  };

  while (saved === undefined && rows < 2 * ROWS_MAX) {
    const isFirst = !result.current.isConfirm;
    await rowType();
    if (isBlind && isFirst) await rowType();
    let waited = 0;
    const isAsked = () => result.current.typing.count === 0 && !result.current.status;
    const isPuzzling = () => result.current.typing.count % PIN.length > 0 && waited >= LOOK;
    while (saved === undefined && !isAsked() && !isPuzzling()) {
      await pass(GLANCE);
      waited += GLANCE;
    }
    await pass(REACTION);
  }
  unmount();
  return { saved, rows };
}

const PLACES = [0, 1, 2, 3];
const ROWS = [1, 2, 3];
const slips = ROWS.flatMap((row) =>
  PLACES.flatMap((at) => [true, false].map((isMissing) => ({ row, at, isMissing }))),
);

test.each([130, 250, 400, 550, 700, 900, 1500])(
  'a digit every %i ms: whatever slips, only the PIN that was meant is kept, and soon',
  async (pace) => {
    for (const isBlind of [false, true]) {
      for (const thinksAt of PLACES) {
        const chosen = await pinChoose(pace, { isBlind, thinksAt });
        expect({ thinksAt, ...chosen }).toEqual({ thinksAt, saved: PIN, rows: 2 });
      }
      for (const slip of slips) {
        const { rows, saved } = await pinChoose(pace, { isBlind, slip });
        expect({ isBlind, slip, saved, isSoon: rows <= ROWS_MAX }).toEqual({
          isBlind,
          slip,
          saved: PIN,
          isSoon: true,
        });
      }
    }
  },
);
