import { pressCount } from '#/platform/touchPause';
import { apiAnswerIsLost, apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import type { OutcomeUnknownWords } from './actionErrorReport';

type Running = {
  words: OutcomeUnknownWords;
  isInFront: () => boolean;
  /** How many steps it awaits: its work rests meanwhile. */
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

/** What to say of those that have sent something, should nobody hear how they end. */
export function actionsSent(): OutcomeUnknownWords[] {
  return [...running].flatMap(({ acts, words }) => (acts ? words : []));
}

/** Runs an action's work, whose steps then heed whether its screen or sheet is still in front. */
export async function actionStepsRun<Result>(
  work: () => Result | Promise<Result>,
  words: OutcomeUnknownWords,
  isInFront: () => boolean,
): Promise<Result> {
  const action = { words, isInFront, steps: 0, acts: 0 };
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

/**
 * Awaits a request that the exchange acts on. An action that awaits a step hasn't sent it, unless all of
 * them do: then any may have.
 */
export async function actionSend<Answer>(request: Promise<Answer>): Promise<Answer> {
  const idle = [...running].filter(({ steps }) => steps === 0);
  const senders = idle.length > 0 ? idle : [...running];
  const count = (change: number) => {
    actsAll += change;
    for (const sender of senders) sender.acts += change;
  };
  count(1);
  try {
    return await request;
  } catch (error) {
    if (!apiOutcomeIsUnknown(error)) count(-1);
    throw error;
  }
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
