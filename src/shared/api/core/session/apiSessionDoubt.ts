// The session is a cookie, which the app shares with all windows of the browser, those of the exchange's
// web site included: any of them may enter another account, or sign in as somebody else. The exchange
// tells of it over the event socket. Whatever may have kept that from coming is a doubt.
import { eventLine, tradeLine } from '../socket/SocketLine';

/** How many doubts there were, and how many of them came before the exchange was asked that answered last. */
let doubts = 0;
let doubtsSettled = 0;
/** When it was asked. */
let answerAskedAt = Number.NEGATIVE_INFINITY;

/** Where the exchange can't tell, its answer holds for so many milliseconds. */
const ANSWER_HOLDS = 10_000;

export function sessionDoubtNote(): void {
  doubts += 1;
}

// Nothing comes over the event socket for hours, and then too when the line is blocked: the other one tells.
tradeLine.listen(sessionDoubtNote);

/** For whoever asks the exchange who is signed in. The result notes that it has answered. */
export function sessionAskNote(): () => void {
  const known = doubts;
  const at = performance.now();
  return () => {
    doubtsSettled = known;
    answerAskedAt = at;
  };
}

/** Whether something may have happened since the exchange was asked. */
export function sessionIsDoubted(): boolean {
  return doubts > doubtsSettled;
}

/** Whether the exchange has to be asked before something acts that began at this time. */
export function sessionIsUnproven(since: number): boolean {
  if (sessionIsDoubted()) return true;
  const isFollowed = eventLine.isOpen && tradeLine.isOpen;
  const holdsUntil = answerAskedAt + ANSWER_HOLDS;
  return !isFollowed && (answerAskedAt < since || performance.now() > holdsUntil);
}
