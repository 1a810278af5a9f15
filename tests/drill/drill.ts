// What `npm run drill` runs once there is an app: it walks the roads on which money and rights move,
// as a hurried finger does, and as a phone whose connection breaks or leads to somebody else.
import { mkdirSync, readdirSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { isDeepStrictEqual } from 'node:util';
import { Decimal } from '../../exchange/engine/decimal';
import { type Session, sessionStart } from '../journeys/session';
import { type Outcome, press, pressNext, type Way, walkerStart } from './press';
import type { Road, Roads } from './Road';

const PICTURES = '.cache/drill';
const WALKERS = Math.max(1, Math.floor(availableParallelism() / 3));

/** What says something that can't be read again once it is closed. */
const TELLS_ONCE = /Success|Created|Result|Keys|Generate|Failed|Pending/;
/** Sheets whose question may be answered by mistake, since it can be asked again. */
const ASKS_LIGHTLY = /(?<!Legal|Terms)Modal$/;

type Options = {
  bare?: boolean;
  gaps: string;
  lost?: boolean;
  mute?: boolean;
  page?: boolean;
  slow: string;
};

/** From `scripts/drill.mjs`. */
const { positionals, values }: { positionals: string[]; values: Options } = JSON.parse(
  process.argv[2]!,
);
/** Zero counts for none: `--gaps 0` only tells which roads can be walked. */
const numbers = (text: string) => text.split(',').map(Number).filter(Boolean);
const ONCE: Way = { slow: 1 };
const ZERO = new Decimal(0);
/** What the app says when it can't know how an action ended. */
const UNKNOWN = /We don’t know if/;
/** What it says of a failure, and what it shows of an answer that isn't there. */
const FAILED =
  /went wrong|didn’t load|can’t be shown|doesn’t exist|not found|try again|NaN|undefined|\[object/i;
/** Asks for codes. */
const PREPARED = /Totp\w*Modal|EmailOnlyModal/;
/** What it says where there is nothing. */
const NONE = /\b(no|none|nothing|empty|yet)\b|don’t have|haven’t/i;

const roads: Roads = Object.assign(
  {},
  ...readdirSync(join(__dirname, 'roads')).map(
    (file) => require(join(__dirname, 'roads', file)).roads,
  ),
);

/** All ways to press the buttons of a road that end like this when each is pressed once. */
function waysOf(expected: Outcome[]): Way[] {
  const requestsMost = Math.max(...expected.map(({ sent }) => sent.length));
  const losing = (line: Partial<Way>) =>
    Array.from({ length: requestsMost }, (_, index) => ({ slow: 1, loses: index + 1, ...line }));
  if (values.bare) return [{ slow: 1, isBare: true }];
  if (values.mute) return [{ slow: 1, isMute: true }, ...losing({ isMute: true, isDead: true })];
  if (values.page) return losing({ isPage: true });
  if (values.lost) return [...losing({}), ...losing({ isDead: true })];
  return numbers(values.slow).flatMap((slow) => numbers(values.gaps).map((gap) => ({ gap, slow })));
}

let faultCount = 0;

function faultTell(fault: string): void {
  faultCount += 1;
  console.log(`Fault: ${fault}`);
}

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

/** Whether about as much has moved: prices change between two walks, and twice is twice. */
function isMovedAlike(once: Outcome, { moved }: Outcome): boolean {
  return [...new Set([...once.moved.keys(), ...moved.keys()])].every((place) => {
    // A withdrawal may have been sent meanwhile: what it set aside is gone.
    if (place.endsWith(' on hold') && !moved.has(place)) return true;
    const expected = once.moved.get(place) ?? ZERO;
    return (moved.get(place) ?? ZERO).minus(expected).abs().lte(expected.abs().div(2));
  });
}

/** What a second tap did besides. Whatever can simply be closed or opened again is harmless. */
function secondTapFault(once: Outcome, twice: Outcome): string | undefined {
  const sent = surplus(twice.sent, once.sent);
  if (sent.length > 0) {
    return `sends ${sent.join(', ')}; moved: ${movesName(twice)}`;
  }
  const opened = surplus(twice.open, once.open);
  const closed = surplus(once.open, twice.open);
  const isLedAway = opened.length > 0 && closed.some((name) => !ASKS_LIGHTLY.test(name));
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

function isSame(once: Outcome, { open, sent }: Outcome): boolean {
  return isDeepStrictEqual([once.open, once.sent], [open, sent]);
}

function lostFault(once: Outcome, outcome: Outcome): string | undefined {
  const { moved, sent, told } = outcome;
  // Whoever is told of a failure expects that nothing has moved.
  const isTold = moved.size > 0 ? told.some((text) => UNKNOWN.test(text)) : told.length > 0;
  if (!isSame(once, outcome) && !isTold) return 'nobody is told';
  // Of several requests the later ones weren't sent.
  const isFine = isMovedAlike(once, outcome) || sent.length < once.sent.length;
  return isFine ? undefined : `in place of ${movesName(once)}`;
}

/** What is wrong with what can be read after an action that has been done, but was hardly answered. */
function bareFault(once: Outcome, outcome: Outcome, next?: Outcome): string | undefined {
  const { from, open, refused, sent, told } = outcome;
  // Half of it is enough to be told of.
  const isDone =
    outcome.moved.size > 0 ||
    (isMovedAlike(once, outcome) && surplus(once.sent, sent).length + refused.length === 0);
  const read = surplus(outcome.says, once.says).filter((text) => FAILED.test(text));
  if (next && next.moved.size > 0) return `the next press moves ${movesName(next)}`;
  // What leads to the codes has only prepared something.
  if (PREPARED.test(once.open.at(-1)!)) return told.length === 0 ? 'nobody is told' : undefined;
  if (next && surplus(next.sent, next.refused).some((name) => once.sent.includes(name))) {
    return `the next press sends ${next.sent.join(', ')}`;
  }
  if (outcome.isLoading && !once.isLoading) return 'it loads for ever';
  if (isSame(once, outcome) || told.some((text) => UNKNOWN.test(text))) {
    return read.length > 0 ? `it reads "${read[0]}"` : undefined;
  }
  if (isDone && read.length > 0) return `it is done, and reads "${read[0]}"`;
  if (told.length === 0 && isDeepStrictEqual(from, open)) return 'nobody is told';
  return !isDone && isToldAlike(once, told) ? 'a success that was none' : undefined;
}

/** What somebody reads wrongly because no socket tells of it. */
function muteFault(once: Outcome, outcome: Outcome): string | undefined {
  const none = surplus(outcome.says, once.says).find(
    // What a toast says is about the line.
    (text) => NONE.test(text) && !outcome.told.some((toast) => toast.includes(text)),
  );
  if (none) return `it reads "${none}"`;
  return outcome.isLoading && !once.isLoading ? 'it loads for ever' : undefined;
}

/** Tells what is wrong with how a press ended. Gives whether the road goes on from there. */
function judge(place: string, way: Way, once: Outcome, outcome: Outcome, next?: Outcome): boolean {
  const { lost, open, told } = outcome;
  if (way.gap) {
    const fault = secondTapFault(once, outcome);
    const phone = way.slow > 1 ? `, ${way.slow} times slower` : '';
    if (fault) faultTell(`${place} twice within ${way.gap} ms${phone}: ${fault}`);
    return isSame(once, outcome);
  }
  if (!lost && !way.isMute && !(way.isBare && !isSame(once, outcome))) return true;
  const fault = way.isPage
    ? isFalseSuccess(once, outcome) && 'a success that was none'
    : way.isBare
      ? bareFault(once, outcome, next)
      : ((way.isMute ? muteFault(once, outcome) : undefined) ?? lostFault(once, outcome));
  const answered = way.isPage
    ? 'answered by a web page'
    : way.isBare
      ? 'answered without a word'
      : way.isDead
        ? 'never answered'
        : 'answered when it came again';
  const manner = [lost && `${lost} ${answered}`, way.isMute && 'the sockets silent'];
  const tell = fault ? faultTell : console.log;
  tell(
    `${[place, ...manner].filter(Boolean).join(', ')}: ${fault ? `${fault}; ` : ''}` +
      `tells ${told.join(' | ') || 'nothing'}; ` +
      `open: ${open.join(' ')}; moved: ${movesName(outcome)}`,
  );
  return isSame(once, outcome) && !way.isPage;
}

/** Walks a road in every way. */
async function roadDrill(session: Session, name: string, road: Road): Promise<void> {
  const steps = road.steps.map((step) => (typeof step === 'string' ? { press: step } : step));
  const expected: Outcome[] = [];

  /** Presses the buttons before `from` once, and the others in this way until one ends elsewhere. */
  async function walk(way: Way, from: number): Promise<number> {
    const walker = await walkerStart(session, road, way);
    let index = from;
    let place = name;
    try {
      for (const step of steps.slice(0, from)) await press(walker, step, ONCE);
      for (; index < steps.length; index += 1) {
        const step = steps[index]!;
        place = `${name}, "${step.press}"`;
        const outcome = await press(walker, step, way);
        if (way === ONCE) {
          expected.push(outcome);
          for (const request of outcome.refused) faultTell(`${place}: ${request} is refused`);
          continue;
        }
        const once = expected[index]!;
        const next =
          way.isBare && !isSame(once, outcome) ? await pressNext(walker, step, way) : undefined;
        if (judge(place, way, once, outcome, next)) continue;
        // What an earlier answer left out may have led here: once more without that.
        return way.isBare && index > from ? index : index + 1;
      }
      return index;
    } catch (error) {
      // An earlier second tap may have changed what is here.
      const isChanged = index > from && way !== ONCE;
      const [reason] = (error as Error).message.split('\n');
      if (!isChanged || way.isBare) faultTell(`${place} can't be reached any more: ${reason}`);
      return isChanged ? index : steps.length;
    } finally {
      const file = `${name} ${index + 1} ${JSON.stringify(way)}`.replace(/\W+/g, '-');
      await walker.page.screenshot({ path: `${PICTURES}/${file}.png` }).catch(() => {});
      await walker.page.context().close();
    }
  }

  await walk(ONCE, 0);
  if (expected.length < steps.length) return;
  for (const way of waysOf(expected)) {
    for (let next = 0; next < steps.length; ) next = await walk(way, next);
  }
}

async function main(): Promise<boolean> {
  mkdirSync(PICTURES, { recursive: true });
  const pattern = new RegExp(positionals.join('|'), 'i');
  const queue = Object.entries(roads).filter(([name]) => pattern.test(name));
  const count = queue.length;
  async function work(): Promise<void> {
    for (let next = queue.shift(); next; next = queue.shift()) {
      const [name, road] = next;
      // The clock and the prices are the road's own.
      const session = await sessionStart({ isMoving: true });
      await roadDrill(session, name, road)
        .finally(session.close)
        .catch(({ message }) => faultTell(`${name}: ${message.split('\n')[0]}`));
      console.log(`${name}: walked`);
    }
  }
  await Promise.all(Array.from({ length: WALKERS }, work));
  console.log(`${count} roads, ${faultCount} faults`);
  return count > 0 && faultCount === 0;
}

main().then(
  (isOk) => process.exit(isOk ? 0 : 1),
  (error) => {
    console.error(error);
    process.exit(1);
  },
);
