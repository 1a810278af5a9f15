import { contextGet, contextRun } from '#/platform/asyncContext';
import { pressCount, pressTime } from '#/platform/touchPause';
import { apiAnswerIsLost, apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiSession } from '#/shared/api/core/session/apiSession';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import type { OutcomeUnknownWords } from './actionErrorReport';

/** What the running code belongs to, as `asyncContext` tells it. */
type Sender = {
  /** What it is a part of: that has sent whatever this one has. */
  parent?: Sender;
  /** How many of its requests the exchange has, or may have, acted on. */
  acts: number;
  /** How many of them are unanswered. */
  unanswered: number;
};

type Action = Sender & {
  words: OutcomeUnknownWords;
  /** Whose screen or sheet it belongs to. */
  account: string | undefined;
  /** When it began, as `performance.now()` has it. */
  since: number;
  isInFront: () => boolean;
};

const running = new Set<Action>();

/** Those that the running code belongs to, the innermost first. */
function sendersGet(): Sender[] {
  const senders: Sender[] = [];
  for (let each = contextGet() as Sender | undefined; each; each = each.parent) senders.push(each);
  return senders;
}

/** What an action has set going may outlive it, and belongs to none then. */
function actionCurrent(): Action | undefined {
  return sendersGet().find((sender): sender is Action => running.has(sender as Action));
}

function senderMake(): Sender {
  return { parent: sendersGet()[0], acts: 0, unanswered: 0 };
}

/** Runs it, and calls `onActed` afterwards if the exchange has acted on a request of its own. */
export async function actsFollow<Result>(
  work: () => Promise<Result>,
  onActed: () => unknown,
): Promise<Result> {
  const sender = senderMake();
  const result = await contextRun(sender, work);
  if (sender.acts) onActed();
  return result;
}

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

type ActionSent = OutcomeUnknownWords & Pick<Action, 'account'>;

/** What to say of those that have sent something, should nobody hear how they end. */
export function actionsSent(state: 'acts' | 'unanswered' = 'acts'): ActionSent[] {
  return [...running].flatMap((each) =>
    each[state] ? { ...each.words, account: each.account } : [],
  );
}

/** Runs an action's work, whose steps then heed whether its screen or sheet is still in front. */
export async function actionStepsRun<Result>(
  work: () => Result | Promise<Result>,
  words: OutcomeUnknownWords,
  isInFront: () => boolean,
  account = apiSession()?.externalId,
): Promise<Result> {
  const action = { ...senderMake(), words, isInFront, account, since: performance.now() };
  running.add(action);
  try {
    const result = await contextRun(action, work);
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

/**
 * Whose is what is sent `now`, and when the user began or confirmed it. A phone's `performance.now()` stands
 * still while it sleeps; its clock, which gives the `date`, doesn't.
 */
export type ActionOrigin = {
  account: string | undefined;
  /** False for what the app notes by itself. */
  isPressed: boolean;
  since: number;
  now: number;
  date: number;
};

export function actionOrigin(): ActionOrigin {
  const action = actionCurrent();
  return {
    account: action ? action.account : apiSession()?.externalId,
    isPressed: action !== undefined,
    since: Math.max(pressTime(), action?.since ?? 0),
    now: performance.now(),
    date: Date.now(),
  };
}

/** Awaits a request that the exchange acts on. */
export async function actionSend<Answer>(request: Promise<Answer>): Promise<Answer> {
  const senders = sendersGet();
  const count = (change: number) => {
    actsAll += change;
    for (const sender of senders) sender.acts += change;
  };
  count(1);
  for (const sender of senders) sender.unanswered += 1;
  try {
    return await request;
  } catch (error) {
    if (!apiOutcomeIsUnknown(error)) count(-1);
    throw error;
  } finally {
    for (const sender of senders) sender.unanswered -= 1;
  }
}

/** Awaits one that signs in: it may be tried again, but not with the same code. */
export function signInSend<Answer>(request: Promise<Answer>): Promise<Answer> {
  return contextRun(undefined, () => actionSend(request));
}

/**
 * Awaits a step that moves nothing. Whoever leaves meanwhile, before their action has sent anything,
 * has changed their mind: it ends as a dismissed modal does, so that nothing is sent, asked or told.
 * `queryFetch` and `recordRead` await their answers in this way by themselves.
 */
export async function actionStep<Answer>(step: Answer | Promise<Answer>): Promise<Answer> {
  const action = actionCurrent();
  const wasInFront = action?.isInFront();
  const [outcome] = await Promise.allSettled([step]);
  if (wasInFront && !action?.isInFront() && !action?.acts) throw new ModalClosedError();
  if (outcome.status === 'rejected') throw outcome.reason;
  return outcome.value;
}
