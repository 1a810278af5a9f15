import { useSyncExternalStore } from 'react';
import { reducedMotion, reducedMotionListen } from './reducedMotion';

/** True while the user's system asks for less movement; a change renders the caller again. */
export function useReducedMotion(): boolean {
  return useSyncExternalStore(reducedMotionListen, reducedMotion);
}
