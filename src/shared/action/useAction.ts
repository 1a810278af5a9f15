import { NavigationContext } from '@react-navigation/native';
import { use, useRef, useState } from 'react';
import { elementWorkingMark } from '#/platform/elementWorking';
import { standStillAfterMainButton } from '#/platform/standStill';
import { apiSession } from '#/shared/api/core/session/apiSession';
import {
  ModalOpenerContext,
  ModalProviderSingleContext,
} from '#/shared/designSystem/store/modal/ModalProviderContext';
import { modalHold, modalStore } from '#/shared/designSystem/store/modal/modalStore';
import { noop } from '#/shared/other/core/noop';
import { type Action, type ActionPlace, actionRun } from './actionRun';

/** Gives the test of whether the calling sheet is still open, or the calling screen in front. */
export function useIsInFrontGet(): () => boolean {
  const navigation = use(NavigationContext);
  const modalId = use(ModalProviderSingleContext)?.id;
  return () =>
    modalId === undefined
      ? (navigation?.isFocused() ?? true)
      : modalStore
          .getState()
          .modals.some(({ id, context }) => id === modalId && !context.isSettled);
}

/** The calling sheet, which stays open while an action of its own runs, or the calling screen. */
export function useActionPlace(): Pick<ActionPlace, 'account' | 'hold' | 'isInFront' | 'opener'> {
  const modalId = use(ModalProviderSingleContext)?.id;
  const opener = use(ModalOpenerContext);
  const [openedFor] = useState(() => apiSession()?.externalId);
  return {
    // Who opens it as a guest and signs in goes on there.
    account: () => openedFor ?? apiSession()?.externalId,
    hold: () => (modalId === undefined ? noop : modalHold(modalId)),
    isInFront: useIsInFrontGet(),
    opener,
  };
}

export type ActionHandle<Args extends unknown[]> = {
  /** Does nothing while an earlier press is under way. Never rejects. */
  run: (...args: Args) => Promise<void>;
  isPending: boolean;
};

/**
 * The action of a plain button. `work` may be a whole sequence of modals and requests: it throws
 * what goes wrong, and a dismissed modal ends it without a word.
 */
export function useAction<Args extends unknown[], Result>(
  work: (...args: Args) => Result | Promise<Result>,
  action?: Action<Result>,
): ActionHandle<Args> {
  const place = useActionPlace();
  const [isPending, setIsPending] = useState(false);
  const stage = useRef<'idle' | 'running' | 'sent'>('idle');

  const run = async (...args: Args) => {
    // A screen or sheet that leaves after its action can be pressed until it is gone.
    if (stage.current === 'running' || (stage.current === 'sent' && !place.isInFront())) return;
    stage.current = 'running';
    setIsPending(true);
    const workingEnd = elementWorkingMark();
    const stillEnd = standStillAfterMainButton();
    const { kind } = await actionRun(() => work(...args), action, place);
    stage.current = kind === 'refused' ? 'idle' : 'sent';
    setIsPending(false);
    workingEnd();
    stillEnd();
  };
  return { run, isPending };
}
