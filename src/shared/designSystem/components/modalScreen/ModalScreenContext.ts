import { createContext } from 'react';
import type { Live } from '#/shared/other/core/live';

export type ModalScreenContextValue = {
  /** Content fades out at the top of the sheet and behind its buttons. */
  edgeEffectEnabled: boolean;
  /** How far the buttons rise to stay above the keyboard, in points. */
  keyboardOffset: Live<number>;
};

/** Null outside a full-height modal. */
export const ModalScreenContext = createContext<ModalScreenContextValue | null>(null);
