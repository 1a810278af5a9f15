// Tells what is wrong with how a press ended, from how it ends when nothing goes wrong.
import { isDeepStrictEqual } from 'node:util';
import { Decimal } from '../../exchange/engine/decimal';
import { type Outcome, REFUSAL, type Way } from './press';

/** What says something that can't be read again once it is closed. */
const TELLS_ONCE = /Success|Created|Result|Keys|Generate|Failed|Pending/;
/** Milliseconds. Whoever taps later may mean what has come there: another tab, or the way to take something back. */
const DOUBLE_TAP = 700;
/** Sheets whose question may be answered by mistake, since it can be asked again. */
const ASKS_LIGHTLY = /(?<!Legal|Terms)Modal$/;

/** What the app says when it can't know how an action ended. */
const UNKNOWN = /We don’t know if|isn’t confirmed yet/;
/** What it says when a request only prepared something. */
const HARMLESS = /It’s safe to try again/;
/** What it says of a failure, and what it shows of an answer that isn't there. */
const FAILED =
  /went wrong|didn’t load|can’t be shown|doesn’t exist|not found|try again|NaN|undefined|\[object/i;
/** What it says where there is nothing. */
const NONE = /\b(no(?! connection)|none|nothing|empty)\b|don’t have|haven’t/i;

const ZERO = new Decimal(0);

/** What is in one list more often than in the other. */
function surplus(longer: string[], shorter: string[]): string[] {
  const left = [...shorter];
  return longer.filter((each) => {
    const index = left.indexOf(each);
    if (index >= 0) left.splice(index, 1);
    return index < 0;
  });
}

function movesName({ moved }: Outcome): string {
  return (
    [...moved].map(([place, change]) => `${place} ${change.toFixed()}`).join(', ') || 'nothing'
  );
}

/** "USDT" of "bots USDT on hold". */
const tickerOf = (place: string) => place.split(' ')[1];

/** Whether about as much has moved: prices change between two walks, and twice is twice. */
function isMovedAlike(once: Outcome, { moved }: Outcome): boolean {
  return [...new Set([...once.moved.keys(), ...moved.keys()])].every((place) => {
    // A withdrawal may have been sent meanwhile: what it set aside is gone.
    if (place.endsWith(' on hold') && !moved.has(place)) return true;
    const expected = once.moved.get(place) ?? ZERO;
    // What a bot's orders leave over is by chance.
    const most = [...once.moved]
      .filter(([other]) => tickerOf(other) === tickerOf(place))
      .map(([, change]) => change.abs());
    const leftOver = Decimal.max(ZERO, ...most).div(100);
    const allowed = Decimal.max(expected.abs().div(2), leftOver);
    return (moved.get(place) ?? ZERO).minus(expected).abs().lte(allowed);
  });
}

/** What a second tap did besides. Whatever can simply be closed or opened again is harmless. */
function secondTapFault(gap: number, once: Outcome, twice: Outcome): string | undefined {
  const sent = surplus(twice.sent, once.sent);
  const isDouble = gap <= DOUBLE_TAP;
  if (!isDouble && sent.some((name) => name.endsWith('/cancel'))) return undefined;
  if (sent.length > 0) return `sends ${sent.join(', ')}`;
  const opened = surplus(twice.open, once.open);
  const closed = surplus(once.open, twice.open);
  const isTab = !isDouble && twice.open.length === 1;
  const isLedAway = !isTab && opened.length > 0 && closed.some((name) => !ASKS_LIGHTLY.test(name));
  return isLedAway || closed.some((name) => TELLS_ONCE.test(name))
    ? `leads to ${twice.open.at(-1)} in place of ${closed.join(' ')}`
    : undefined;
}

/** Whether a press that reached nobody ended as one that did. */
function isFalseSuccess(once: Outcome, { lost, open, says, told }: Outcome): boolean {
  // What only asks leads on to the codes, whatever is answered.
  if (once.asked.includes(lost!)) return false;
  const isLed = !isDeepStrictEqual(once.from, once.open) && isDeepStrictEqual(once.open, open);
  return (isLed && isDeepStrictEqual(once.says, says)) || isToldAlike(once, told);
}

function isToldAlike(once: Outcome, told: string[]): boolean {
  return once.told.some((text) => told.includes(text));
}

/** Whether a press ended where it should. A failure may leave everything open, too. */
export function isSame(once: Outcome, { open, sent, told }: Outcome): boolean {
  const isFailed = told.some((text) => HARMLESS.test(text));
  return !isFailed && isDeepStrictEqual([once.open, once.sent], [open, sent]);
}

function lostFault(once: Outcome, outcome: Outcome): string | undefined {
  const { moved, sent, told } = outcome;
  // Whoever is told of a failure expects that nothing has moved.
  const isTold = moved.size > 0 ? told.some((text) => UNKNOWN.test(text)) : told.length > 0;
  if (outcome.lost && !isSame(once, outcome) && !isTold) return 'nobody is told';
  // Of several requests the later ones weren't sent.
  const isFine = isMovedAlike(once, outcome) || sent.length < once.sent.length;
  return isFine ? undefined : `in place of ${movesName(once)}`;
}

/** What is wrong with what can be read after an action that has been done, but was hardly answered. */
function bareFault(once: Outcome, outcome: Outcome, next?: Outcome): string | undefined {
  const { from, moved, open, refused, sent, told } = outcome;
  if (next && next.moved.size > 0) return `the next press moves ${movesName(next)}`;
  const read = surplus(outcome.says, once.says).find(
    (text) => FAILED.test(text) && !UNKNOWN.test(text),
  );
  if (isSame(once, outcome)) return read && `reads "${read}"`;
  if (told.length === 0 && isDeepStrictEqual(from, open)) return 'nobody is told';
  if (moved.size === 0 && told.some((text) => HARMLESS.test(text))) return undefined;
  if (next && surplus(next.sent, next.refused).some((name) => once.sent.includes(name))) {
    return `the next press sends ${next.sent.join(', ')}`;
  }
  if (told.some((text) => UNKNOWN.test(text))) return undefined;
  const isWhole = isMovedAlike(once, outcome) && surplus(once.sent, sent).length === 0;
  const isDone = moved.size > 0 || (isWhole && refused.length === 0);
  if (isDone) return read && `is done, and reads "${read}"`;
  return isToldAlike(once, told) ? 'a success that was none' : undefined;
}

/** What is wrong after a refusal: it is told, nothing is lost that was filled in, and another press works. */
function refusedFault(once: Outcome, outcome: Outcome, next?: Outcome): string | undefined {
  const { from, lost, open, says, told } = outcome;
  // What only asks for the codes may always be refused: what follows them tells why.
  if (once.asked.includes(lost!)) return undefined;
  if (isToldAlike(once, told)) {
    // Another request of the same press may have done all of it.
    const isTrue = outcome.moved.size > 0 && isMovedAlike(once, outcome);
    return isTrue ? undefined : 'a success that was none';
  }
  if (![...told, ...says].some((text) => text.includes(REFUSAL))) return 'nobody is told';
  // What only confirms may lead back to the form.
  const screen = from.findLast((name) => !/(Modal|Confirm)$/.test(name));
  if (screen && !open.includes(screen)) return `${screen} is gone`;
  return next && !isMovedAlike(once, next)
    ? `the next press moves ${movesName(next)} in place of ${movesName(once)}`
    : undefined;
}

/** What somebody reads wrongly because no socket tells of it. */
function muteFault(once: Outcome, outcome: Outcome): string | undefined {
  const isThere = isDeepStrictEqual(once.open, outcome.open);
  const none = surplus(outcome.says, once.says).find((text) => NONE.test(text));
  return isThere && none ? `reads "${none}"` : undefined;
}

/** What is wrong with how a press in this way ended; `next` is how a press on what it offered did. */
export function faultFind(
  way: Way,
  once: Outcome,
  outcome: Outcome,
  next?: Outcome,
): string | undefined {
  const { isBare, isMute, isPage, isRefused } = way;
  if (way.isSwitched) return outcome.moved.size > 0 ? "another account's money" : undefined;
  if (way.gap) return secondTapFault(way.gap, once, outcome);
  if ((isBare || isMute) && outcome.isLoading && !once.isLoading) return 'loads for ever';
  if (isBare) return bareFault(once, outcome, next);
  const misread = isMute && muteFault(once, outcome);
  if (misread) return misread;
  if (!outcome.lost && !isMute) return undefined;
  if (isRefused) return refusedFault(once, outcome, next);
  if (isPage) return isFalseSuccess(once, outcome) ? 'a success that was none' : undefined;
  return lostFault(once, outcome);
}

/** Whether the road goes on from there. */
export function isOnRoad(way: Way, once: Outcome, outcome: Outcome): boolean {
  const { gap, isBare, isMute, isPage, isRefused, isSwitched } = way;
  // Its screens have left with the account.
  if (isSwitched) return false;
  // The press sent fewer requests than the way asks to lose.
  if (!gap && !isBare && !isMute && !outcome.lost) return true;
  return isSame(once, outcome) && !isPage && !isRefused;
}

/** How a button was pressed, and what came of it. */
export function outcomeDescribe(
  { gap, isBare, isDead, isMute, isPage, isRefused, isSwitched, slow }: Way,
  outcome: Outcome,
) {
  const { lost, open, told } = outcome;
  const answered =
    (isPage && 'by a web page') ||
    (isRefused && 'that it is refused') ||
    (isBare && 'without a word') ||
    (isDead ? 'never' : 'when it came again');
  const manner = [
    gap && `twice within ${gap} ms`,
    slow > 1 && `${slow} times slower`,
    isMute && 'without a word from the sockets',
    isSwitched && 'once another account was entered',
    lost && `${lost} answered ${answered}`,
  ].filter(Boolean);
  return `${manner.join(', ')}: tells ${told.join(' | ') || 'nothing'}; open: ${open.join(' ')}; moved: ${movesName(outcome)}`;
}
