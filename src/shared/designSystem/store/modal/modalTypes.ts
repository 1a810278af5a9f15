import type { ReactElement } from 'react';

/** What every modal component receives. */
export type ModalProps<Payload = undefined, Result = void> = {
  payload: Payload;
  onResolve: (value: Result) => void;
  /** Without an argument the presentation rejects with a new `ModalClosedError`. */
  onReject: (error?: unknown) => void;
};

export type ModalOptions = {
  /** The content beneath keeps re-rendering while this modal is shown. */
  disableFreeze?: boolean;
  /** The content beneath is not marked lazy while this modal is shown. */
  disableLazy?: boolean;
  /** Drawn above the PIN lock screen. */
  showOverPin?: boolean;
  /** Only its own answer ends it: no link, and no other account. */
  isLasting?: boolean;
};

export type ModalHandle<Result> = {
  getResult: () => Promise<Result>;
  /** Resolves once the modal has left the screen, also after a rejected result. */
  waitUntilDismissed: () => Promise<void>;
};

/** What a modal's container learns from the stack, and tells it. */
export type ModalSingle = {
  id: string;
  /** For `ModalOpenerContext`. */
  opener?: unknown;
  /** The answer is known: the container leaves the screen. */
  isSettled: boolean;
  /** Out of sight and use for the time being, with all that was typed. */
  isAside?: boolean;
  /** How many actions of its own are under way, in which the user must not leave it. */
  holds?: number;
  /** Says that the container has left already, so that an answer from now on ends the modal. */
  markLeft: () => void;
};

export type ModalEntry = {
  id: string;
  context: ModalSingle;
  element: ReactElement<ModalProps<unknown, never>>;
  options?: ModalOptions;
};
