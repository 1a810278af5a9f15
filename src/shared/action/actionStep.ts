import { pressCount, pressTime } from '#/platform/touchPause';
import { apiAnswerIsLost, apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiSession } from '#/shared/api/core/session/apiSession';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import type { OutcomeUnknownWords } from './actionErrorReport';

type Running = {
  words: OutcomeUnknownWords;
  /** Whose screen or sheet it belongs to. */
  account: string | undefined;
  /** When it began, as `performance.now()` has it. */
  since: number;
  isInFront: () => boolean;
  /** How many steps and answers it awaits: its work rests meanwhile. */
  steps: number;
  /** How many of its requests the exchange has, or may have, acted on. */
  acts: number;
};

const running = new Set<Running>();

/** How many requests the exchange has, or may have, acted on since the start. */
let actsAll = 0;

export function actsCount(): number {
  return actsAll;
}

/** How often something had been pressed when an action ended that the exchange has carried out. */
let doneAtPress = -1;

export function actionIsLatest(): boolean {
  return doneAtPress === pressCount();
}

type ActionSent = OutcomeUnknownWords & Pick<Running, 'account'>;

/** What to say of those that have sent something, should nobody hear how they end. */
export function actionsSent(): ActionSent[] {
  return [...running].flatMap(({ account, acts, words }) => (acts ? { ...words, account } : []));
}

/** Runs an action's work, whose steps then heed whether its screen or sheet is still in front. */
export async function actionStepsRun<Result>(
  work: () => Result | Promise<Result>,
  words: OutcomeUnknownWords,
  isInFront: () => boolean,
  account = apiSession()?.externalId,
): Promise<Result> {
  const action = { words, isInFront, account, since: performance.now(), steps: 0, acts: 0 };
  running.add(action);
  try {
    const result = await work();
    if (action.acts) doneAtPress = pressCount();
    return result;
  } catch (error) {
    if (!action.acts) throw error;
    // The app has stumbled over what the exchange answered to a request that it may have carried out.
    if (error instanceof TypeError) throw new HttpError({ tag: 'fetch', error });
    // A step that moves nothing may follow one that has.
    if (apiAnswerIsLost(error)) error.isHarmless = false;
    throw error;
  } finally {
    running.delete(action);
  }
}

/** An action that awaits something sends nothing meanwhile, unless all of them do: then any may. */
function sendersFind(): Running[] {
  const idle = [...running].filter(({ steps }) => steps === 0);
  return idle.length > 0 ? idle : [...running];
}

/**
 * The accounts that whatever is sent `now` was meant for, and when the user began or confirmed it. A phone's
 * `performance.now()` stands still while it sleeps; its clock, which gives the `date`, doesn't.
 */
export type ActionOrigin = {
  accounts: (string | undefined)[];
  since: number;
  now: number;
  date: number;
};

export function actionOrigin(): ActionOrigin {
  const current = apiSession()?.externalId;
  // What is sent while one rests whose session is over isn't its own.
  const senders = sendersFind().filter(({ account, steps }) => steps === 0 || account === current);
  const accounts = senders.map(({ account }) => account);
  return {
    accounts: accounts.length > 0 ? accounts : [current],
    since: Math.max(pressTime(), ...senders.map(({ since }) => since)),
    now: performance.now(),
    date: Date.now(),
  };
}

async function sendCounted<Answer>(request: Promise<Answer>, senders: Running[]): Promise<Answer> {
  const count = (change: number) => {
    actsAll += change;
    for (const sender of senders) sender.acts += change;
  };
  count(1);
  for (const sender of senders) sender.steps += 1;
  try {
    return await request;
  } catch (error) {
    if (!apiOutcomeIsUnknown(error)) count(-1);
    throw error;
  } finally {
    for (const sender of senders) sender.steps -= 1;
  }
}

/** Awaits a request that the exchange acts on. */
export function actionSend<Answer>(request: Promise<Answer>): Promise<Answer> {
  return sendCounted(request, sendersFind());
}

/** Awaits one that signs in: it may be tried again, but not with the same code. */
export function signInSend<Answer>(request: Promise<Answer>): Promise<Answer> {
  return sendCounted(request, []);
}

/**
 * Awaits a step that moves nothing. Whoever leaves meanwhile, before their action has sent anything,
 * has changed their mind: it ends as a dismissed modal does, so that nothing is sent, asked or told.
 * `queryFetch` and `recordRead` await their answers in this way by themselves.
 */
export async function actionStep<Answer>(step: Answer | Promise<Answer>): Promise<Answer> {
  // A step of something else that runs by itself may end so, too. It has to cope with failures anyway.
  const inFront = [...running].filter(({ isInFront }) => isInFront());
  const action = inFront.findLast(({ steps }) => steps === 0) ?? inFront.at(-1);
  if (action) action.steps += 1;
  const [outcome] = await Promise.allSettled([step]);
  if (action) {
    action.steps -= 1;
    if (!action.isInFront() && !action.acts) throw new ModalClosedError();
  }
  if (outcome.status === 'rejected') throw outcome.reason;
  return outcome.value;
}
