import { PIN_LENGTH } from '../../components/PinDots';

// Whoever types a PIN doesn't count the digits. One too many would begin the next entry, and one too few would
// be made up for by the next entry's first: all that follows would be off by one, until two of them agree on a
// PIN that nobody meant. So what is typed on after a full PIN without a rest counts as a whole or not at all.

/** Milliseconds without a digit that end what is typed in one go. */
const REST_MIN = 800;
const REST_MAX = 1200;

/** For slow hands it is more than they take from digit to digit. */
const restAfter = (pace: number) => Math.min(Math.max(1.5 * pace, REST_MIN), REST_MAX);

/**
 * What comes of an entry. After an accepted one another is typed, and may have been begun; of what was typed on
 * after a refused one nothing is left; and when all is done, the pad takes no more.
 */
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
  let code = '';
  let beganAt = 0;
  /** What follows a full PIN without a rest. */
  let more = '';
  let isFollowing = false;
  let isJudging = false;
  let rest = REST_MIN;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const countTell = () => {
    const { length } = isJudging ? code : more || code;
    onCount(Math.min(length, PIN_LENGTH));
  };

  async function judge(typed: string, onTyped: PinTypingOptions['onPin']): Promise<void> {
    code = typed;
    isJudging = true;
    countTell();
    const verdict = isInFront() ? await onTyped(typed) : 'refused';
    if (verdict === 'done') return;
    isJudging = false;
    code = '';
    if (verdict === 'refused') more = '';
    countTell();
  }

  function onRest(): void {
    const typed = more;
    more = '';
    isFollowing = false;
    // What was typed while the last one was being judged can't be meant for what came of it.
    if (!typed || isJudging) return;
    void judge(typed, typed.length === PIN_LENGTH ? onPin : onSlip);
  }

  return {
    type(digit: number): void {
      clearTimeout(timer);
      isFollowing ||= isJudging;
      if (isFollowing) {
        more += digit;
      } else {
        const now = performance.now();
        if (!code) beganAt = now;
        if (code.length === 1) rest = restAfter(now - beganAt);
        code += digit;
      }
      if (isFollowing || code.length < PIN_LENGTH) {
        countTell();
      } else {
        isFollowing = true;
        void judge(code, onPin);
      }
      timer = setTimeout(onRest, rest);
    },
    /** Whoever does that looks at the digits: what is left counts like any other beginning. */
    erase(): void {
      if (isJudging) return;
      // The dots don't show what is beyond the last one.
      code = more.length > PIN_LENGTH ? '' : (more || code).slice(0, -1);
      more = '';
      isFollowing = false;
      countTell();
    },
    clear(): void {
      code = '';
      more = '';
      countTell();
    },
    stop: () => clearTimeout(timer),
  };
}
