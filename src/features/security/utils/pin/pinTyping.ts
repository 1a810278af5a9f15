import { PIN_LENGTH } from '../../components/PinDots';

// Whoever types a PIN doesn't count the digits. What is typed on after a full one may be the next PIN, or begin
// with a digit too many, which would move all that follows by one, until two entries agree on a PIN that nobody
// meant. So it counts after a rest, if it is four digits by then; fewer wait for the missing ones. After a PIN that
// was refused, what was typed on in one breath belongs to that one, and the next digit begins another.

/** Milliseconds without a digit that end what is typed in one go. */
const REST_MIN = 700;
const REST_MAX = 3000;

/** Most milliseconds from digit to digit in one breath. Nobody sees a refusal and begins anew within them. */
const BREATH = 500;

/** More than somebody takes from digit to digit who typed a PIN at these moments, even if they stopped to think. */
function restOf(moments: number[]): number {
  const gaps = moments.slice(1).map((moment, index) => moment - moments[index]!);
  const middle = gaps.sort((a, b) => a - b)[Math.floor(gaps.length / 2)]!;
  return Math.min(Math.max(1.5 * middle, REST_MIN), REST_MAX);
}

/** What comes of an entry: another one is typed, and may have been begun, or all is done and the pad takes no more. */
export type PinVerdict = 'accepted' | 'refused' | 'done';

export type PinTypingOptions = {
  onPin: (pin: string) => Promise<PinVerdict>;
  /** What was typed on is no PIN. */
  onSlip: () => Promise<PinVerdict>;
  /** Whoever has left has dropped what they typed. */
  isInFront: () => boolean;
  /** Tells how many digits are to be seen. */
  onCount: (count: number) => void;
};

/** What the digits of a pad come to. */
export function pinTypingMake({ isInFront, onCount, onPin, onSlip }: PinTypingOptions) {
  let judged = '';
  let typed = '';
  /** Whether the typed digits were begun after an accepted PIN without a rest. */
  let isFollowing = false;
  let isRefused = false;
  /** How many of the typed digits came in one breath with the judged ones: all, until there is a gap. */
  let breath = 0;
  /** When the last digits were typed, as many as a PIN has. */
  let moments: number[] = [];
  let rest = REST_MIN;
  let isResting = true;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const countTell = () => onCount(Math.min((judged || typed).length, PIN_LENGTH));

  async function judge(): Promise<void> {
    if (judged || typed.length < PIN_LENGTH || (isFollowing && !isResting)) return;
    judged = typed;
    typed = '';
    rest = restOf(moments);
    isRefused = false;
    breath = Number.POSITIVE_INFINITY;
    const onTyped = judged.length === PIN_LENGTH ? onPin : onSlip;
    const verdict = isInFront() ? await onTyped(judged) : 'refused';
    if (verdict === 'done') return;
    judged = '';
    if (verdict === 'refused') {
      isRefused = true;
      isFollowing = false;
      typed = typed.slice(breath);
    }
    countTell();
    void judge();
  }

  function onRest(): void {
    isResting = true;
    void judge();
  }

  return {
    type(digit: number): void {
      const now = performance.now();
      if (now - moments.at(-1)! > BREATH) breath = Math.min(breath, typed.length);
      moments = [...moments, now].slice(-PIN_LENGTH);
      if (isRefused && breath === Number.POSITIVE_INFINITY) return;
      clearTimeout(timer);
      if (!typed) isFollowing = !isRefused && (!!judged || !isResting);
      isResting = false;
      typed += digit;
      countTell();
      void judge();
      timer = setTimeout(onRest, rest);
    },
    erase(): void {
      // The dots don't show what is beyond the last one.
      typed = typed.length > PIN_LENGTH ? '' : typed.slice(0, -1);
      countTell();
    },
    clear(): void {
      typed = '';
      countTell();
    },
    stop: () => clearTimeout(timer),
  };
}
