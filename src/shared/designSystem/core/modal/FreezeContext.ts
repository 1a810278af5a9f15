import { createContext } from 'react';

export type Freeze = {
  isFrozen: () => boolean;
  /** Tells when the subtree may show changes again. Returns the way to stop. */
  onThaw: (listener: () => void) => () => void;
};

/**
 * Tells a subtree that something lies over it. Store hooks beneath keep their last snapshot until
 * it thaws, so that covered content isn't drawn again. Null where nothing ever freezes.
 */
export const FreezeContext = createContext<Freeze | null>(null);
