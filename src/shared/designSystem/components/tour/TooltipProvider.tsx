/*
 * Keeps the steps that the views below it register and runs the tour over them in a modal. `start`
 * waits for a step, then moves the tour that is running or opens a new session, which lasts until
 * the modal's result settles. `stop` marks the session closed and closes its modal; the cleanup
 * and the `stop` event follow once that result settles. The views below get at all this through
 * the context.
 */
import { type ReactNode, type RefObject, useRef, useState } from 'react';
import { noop } from '#/shared/other/core/noop';
import { modalLazy } from '../../store/modal/modalLazy';
import { modalPresentWithHandle } from '../../store/modal/modalPresent';
import { TooltipColorScheme } from './TooltipColorScheme';
import { TooltipContext } from './TooltipContext';
import { TooltipController } from './TooltipController';
import type { TooltipModalHandle } from './TooltipModal';
import { tooltipEventsMake } from './tooltipEventsMake';
import { tooltipOrderedSteps } from './tooltipOrderedSteps';
import type { TooltipHandle, TooltipMask, TooltipStep } from './tooltipTypes';
import { tooltipWaitForStep } from './tooltipWaitForStep';

const TooltipModal = modalLazy(() => import('./TooltipModal').then((m) => m.TooltipModal));

type TooltipProviderProps = {
  children: ReactNode;
  /** From `useTooltip`. */
  ref: RefObject<TooltipHandle | null>;
  colorScheme?: TooltipColorScheme;
  mask?: TooltipMask;
};

/** One run of a tour. */
type Session = { isClosed: boolean; modal: TooltipModalHandle | null };

/** Wraps the content of a screen that has a tour. */
export function TooltipProvider({
  children,
  ref,
  colorScheme = TooltipColorScheme.Default,
  mask,
}: TooltipProviderProps) {
  const [events] = useState(tooltipEventsMake);
  const [steps] = useState(() => new Map<string, TooltipStep>());
  /** Those that have gone, too. A tour that runs holds them, and a phone that is turned draws their views anew. */
  const [records] = useState(() => new Map<string, TooltipStep>());
  const [totalStepsNumber, setTotalStepsNumber] = useState(0);
  const [visible, setVisible] = useState(false);
  const sessionRef = useRef<Session | null>(null);

  // Made once, so that both functions stay the same between renders. `useTooltipStep` has them
  // among the dependencies of its ref callback, and new ones would register every step anew.
  const [{ registerStep, unregisterStep }] = useState(() => ({
    registerStep: (step: TooltipStep) => {
      // Writes into the old record instead of replacing it: a running tour that holds the object
      // then sees the new `measure` and `wrapperRef` of a view that was mounted again.
      const record = Object.assign(records.get(step.name) ?? {}, step);
      records.set(step.name, record);
      steps.set(step.name, record);
      setTotalStepsNumber(steps.size);
    },
    unregisterStep: (name: string) => {
      steps.delete(name);
      setTotalStepsNumber(steps.size);
    },
  }));

  const runSession = async (initialStep: TooltipStep) => {
    const session: Session = { isClosed: false, modal: null };
    sessionRef.current = session;
    const onStepChange = (step: TooltipStep) => {
      // A listener may have ended the tour on the press that leads to this step.
      if (!session.isClosed) events.emit('stepChange', step);
    };
    onStepChange(initialStep);

    const { getResult } = modalPresentWithHandle(
      TooltipModal,
      {
        colorScheme,
        initialStep,
        initialSteps: tooltipOrderedSteps(steps.values()),
        mask,
        onAction: (record) => events.emit('action', record),
        onStepChange,
        // The handle may arrive after `stop` was called, when there was no modal to close yet; it
        // is closed here then.
        ref: (modal) => {
          session.modal = modal;
          if (session.isClosed) modal?.close();
        },
      },
      { disableFreeze: true, disableLazy: true },
    );
    setVisible(true);
    // A rejection ends the tour just as a result does, so the cleanup below runs either way.
    await getResult().catch(noop);

    session.isClosed = true;
    // Between `stop` and the settled result a new `start` may have put its own session here, which
    // the old one must not clear.
    if (sessionRef.current === session) {
      sessionRef.current = null;
      setVisible(false);
    }
    events.emit('stop');
  };

  const start = async (stepName?: string) => {
    // The steps are read again on each try, so a view that registers while this waits is still
    // found. Without a name, the step with the lowest order is taken.
    const step = await tooltipWaitForStep(() =>
      stepName === undefined ? tooltipOrderedSteps(steps.values())[0] : steps.get(stepName),
    );
    if (!step) return;
    events.emit('start');
    const running = sessionRef.current;
    if (running && !running.isClosed) running.modal?.goToStep(step);
    else await runSession(step);
  };

  const stop = () => {
    const session = sessionRef.current;
    if (session) {
      session.isClosed = true;
      session.modal?.close();
    }
  };

  const context = {
    registerStep,
    unregisterStep,
    events,
    start,
    stop,
    totalStepsNumber,
    visible,
  };
  return (
    <TooltipContext value={context}>
      <TooltipController ref={ref}>{children}</TooltipController>
    </TooltipContext>
  );
}
