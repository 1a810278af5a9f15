import { type ComponentType, createElement } from 'react';
import { contextGet } from '#/platform/asyncContext';
import { pressContinue } from '#/platform/touchPause';
import { noop } from '#/shared/other/core/noop';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { ModalClosedError } from '../../core/modal/ModalClosedError';
import { MODAL_CLOSE_DURATION } from '../../core/modal/modalConstants';
import { modalStoreAdd, modalStoreRemove, modalStoreSettle } from './modalStore';
import type { ModalHandle, ModalOptions, ModalProps } from './modalTypes';

type PresentArguments<Payload> = undefined extends Payload
  ? [payload?: Payload, options?: ModalOptions]
  : [payload: Payload, options?: ModalOptions];

let presentationCount = 0;

/**
 * Presents a modal and resolves with its answer. A dismissed one rejects with `ModalClosedError`, which
 * ends what was to follow, and needs no handling: nobody takes it for a failure.
 */
export function modalPresent<Payload, Result>(
  Component: ComponentType<ModalProps<Payload, Result>>,
  ...args: PresentArguments<Payload>
): Promise<Result> {
  return modalPresentWithHandle(Component, ...args).getResult();
}

/** Presents a modal that only tells something: resolves once it is over, however it was closed. */
export async function modalShow<Payload, Result>(
  Component: ComponentType<ModalProps<Payload, Result>>,
  ...args: PresentArguments<Payload>
): Promise<void> {
  try {
    await modalPresent(Component, ...args);
  } catch (error) {
    if (!(error instanceof ModalClosedError)) throw error;
  }
}

export function modalPresentWithHandle<Payload, Result>(
  Component: ComponentType<ModalProps<Payload, Result>>,
  ...[payload, options]: PresentArguments<Payload>
): ModalHandle<Result> {
  presentationCount += 1;
  const id = `modal-${presentationCount}`;
  const result = promiseMake<Result>();
  const dismissed = promiseMake();
  let isSettled = false;
  let hasLeft = false;

  const remove = () => {
    modalStoreRemove(id);
    dismissed.resolve();
  };

  const settle = (answer: () => void) => {
    if (isSettled) return;
    isSettled = true;
    answer();
    if (hasLeft) {
      remove();
    } else {
      modalStoreSettle(id);
      setTimeout(pressContinue(remove), MODAL_CLOSE_DURATION);
    }
  };

  const onReject = (error: unknown = new ModalClosedError()) => {
    if (error instanceof ModalClosedError) {
      // A presenter that doesn't wait for the answer has nothing to handle when the user cancels.
      result.value.catch(noop);
    }
    settle(() => result.reject(error));
  };

  modalStoreAdd(
    {
      id,
      context: {
        id,
        opener: contextGet(),
        isSettled: false,
        markLeft: () => {
          hasLeft = true;
        },
      },
      element: createElement(Component, {
        payload: payload as Payload,
        onResolve: (value) => settle(() => result.resolve(value)),
        onReject,
      }),
      options,
    },
    options?.isLasting ? noop : () => onReject(),
  );

  return {
    getResult: () => result.value,
    waitUntilDismissed: () => dismissed.value,
  };
}
