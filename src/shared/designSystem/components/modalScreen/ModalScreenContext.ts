import { createContext } from 'react';
import type { SharedValue } from 'react-native-reanimated';

export type ModalScreenContextValue = {
  /** Content fades out at the top of the sheet and behind its buttons. */
  edgeEffectEnabled: boolean;
  /** How far the buttons rise to stay above the keyboard, in points. */
  keyboardOffset: SharedValue<number>;
};

/** Null outside a full-height modal. */
export const ModalScreenContext = createContext<ModalScreenContextValue | null>(null);
