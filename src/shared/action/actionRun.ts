import { contextGet, contextRun } from '#/platform/asyncContext';
import { apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { apiSession } from '#/shared/api/core/session/apiSession';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { toastErrorShow, toastSuccessShow } from '#/shared/designSystem/components/toast/toastShow';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import { t } from '#/shared/localization/t';
import type { RouteName } from '#/shared/navigation/core/routes';
import { screenLoad } from '#/shared/navigation/core/screenLoad';
import { sleep } from '#/shared/other/core/sleep';
import { actionErrorReport, type OutcomeUnknownWords } from './actionErrorReport';
import { actionStep, actionStepsRun } from './actionStep';

/** What a caller says about an action that moves money or creates something. */
export type Action<Result = unknown> = OutcomeUnknownWords & {
  /**
   * The screens that `onDone` may open. Their code is there before anything is sent: a newer release
   * may take it away at any time, and then nobody would be told what has been done.
   */
  leadsTo?: RouteName | readonly RouteName[];
  /** Leads on after a success, unless the user has left meanwhile. */
  onDone?: (result: Result) => unknown;
  /** Tells of the success whoever has left. */
  doneText?: (result: Result) => string;
  /** Leads on after an unknown outcome, unless the user has left meanwhile. */
  onUnknown?: () => unknown;
};

type ActionOutcome = { kind: 'done' } | { kind: 'refused' | 'unknown'; error: unknown };

export type ActionPlace = {
  /** Whose screen or sheet it is: it acts for no other. */
  account: () => string | undefined;
  isInFront: () => boolean;
  /** What its sheet was opened for, which has sent whatever this has. */
  opener?: unknown;
  /** Keeps the user from closing it until the result is called. */
  hold: () => () => void;
  /** Shows the exchange's refusal in a way of its own, and then answers true. */
  refusalShow?: (error: unknown) => boolean;
};

/** For so many milliseconds an unknown outcome keeps the action from being run again. */
const UNKNOWN_REST = 800;

/** For so long a confirmed action waits for them: prices move meanwhile. */
const SCREENS_WAIT = 10_000;

async function screensLoad(names: NonNullable<Action['leadsTo']>): Promise<void> {
  try {
    const screens = [names].flat().map(screenLoad);
    const patience = sleep(SCREENS_WAIT).then(() =>
      Promise.reject(new Error('Not loaded in time')),
    );
    await Promise.race([Promise.all(screens), patience]);
  } catch {
    toastErrorShow(t('action.notLoaded'));
    throw new ModalClosedError();
  }
}

/** What follows an action can't change its outcome. If it fails, `otherwise` takes its place. */
async function aftermathRun(step: () => unknown, otherwise?: () => void): Promise<void> {
  try {
    await step();
  } catch (error) {
    if (error instanceof ModalClosedError) return;
    captureException(error);
    otherwise?.();
  }
}

/**
 * Runs the work of a form or a button once, and tells the user what became of it. Work that tells of
 * a failure itself throws it on, marked by `actionErrorMarkShown`: it hasn't succeeded.
 */
export async function actionRun<Result>(
  work: () => Result | Promise<Result>,
  action: Action<Result> | undefined,
  place: ActionPlace,
): Promise<ActionOutcome> {
  const release = place.hold();
  try {
    return await contextRun(place.opener ?? contextGet(), () => outcomeGet(work, action, place));
  } finally {
    release();
  }
}

async function outcomeGet<Result>(
  work: () => Result | Promise<Result>,
  action: Action<Result> = {},
  { account, isInFront, refusalShow }: ActionPlace,
): Promise<ActionOutcome> {
  const steps = async () => {
    if (action.leadsTo) await actionStep(screensLoad(action.leadsTo));
    return work();
  };
  let result: Result;
  try {
    result = await actionStepsRun(steps, action, isInFront, account());
  } catch (error) {
    if (!apiOutcomeIsUnknown(error)) {
      if (!refusalShow?.(error)) actionErrorReport(error);
      return { kind: 'refused', error };
    }
    actionErrorReport(error, { ...action, account: account() });
    if (isInFront()) await aftermathRun(() => action.onUnknown?.());
    // The second tap of a double tap would send it again, before anybody has read that it may be done.
    await sleep(UNKNOWN_REST);
    return { kind: 'unknown', error };
  }
  const { doneText, onDone } = action;
  const doneTell = () => toastSuccessShow(t('action.done.title'));
  if (isInFront()) await aftermathRun(() => onDone?.(result), doneTell);
  // Another account would take it for its own money.
  else if (doneText && account() === apiSession()?.externalId)
    await aftermathRun(() => toastSuccessShow(doneText(result)), doneTell);
  return { kind: 'done' };
}
