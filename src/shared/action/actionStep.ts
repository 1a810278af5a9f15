import { apiAnswerIsLost } from '#/shared/api/core/error/apiError';
import { httpActsCount, httpActsPending } from '#/shared/api/core/http/httpExecute';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import type { OutcomeUnknownWords } from './actionErrorReport';

type Running = { words: OutcomeUnknownWords; isInFront: () => boolean; actsBefore: number };

const running = new Set<Running>();

/** What to say of those whose work isn't done yet, should nobody hear how it ends. */
export function actionsRunning(): OutcomeUnknownWords[] {
  return [...running].map(({ words }) => words);
}

/** Runs an action's work, whose steps then heed whether its screen or sheet is still in front. */
export async function actionStepsRun<Result>(
  work: () => Result | Promise<Result>,
  words: OutcomeUnknownWords,
  isInFront: () => boolean,
): Promise<Result> {
  const action = { words, isInFront, actsBefore: httpActsCount() };
  running.add(action);
  try {
    return await work();
  } catch (error) {
    // A step that moves nothing may follow one that has.
    if (apiAnswerIsLost(error) && httpActsCount() > action.actsBefore) error.isHarmless = false;
    throw error;
  } finally {
    running.delete(action);
  }
}

function isDropped({ actsBefore, isInFront }: Running): boolean {
  return !isInFront() && httpActsCount() === actsBefore && httpActsPending() === 0;
}

/**
 * Awaits a step that moves nothing. Whoever leaves meanwhile, before their action has sent anything,
 * has changed their mind: it ends as a dismissed modal does, so that nothing is sent, asked or told.
 * `queryFetch` and `recordRead` await their answers in this way by themselves.
 */
export async function actionStep<Answer>(step: Answer | Promise<Answer>): Promise<Answer> {
  // A step of something else that runs by itself may end so, too. It has to cope with failures anyway.
  const action = [...running].findLast(({ isInFront }) => isInFront());
  const [outcome] = await Promise.allSettled([step]);
  if (action && isDropped(action)) throw new ModalClosedError();
  if (outcome.status === 'rejected') throw outcome.reason;
  return outcome.value;
}
