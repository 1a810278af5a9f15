import { isUserActing } from './touchPause';

// Whatever a control does when it is pressed is what it did when the finger touched it, unless the user has
// changed that. A press or a key tells of itself; a finger that drags doesn't, nor does what is worked out
// only after a change.

let isChanging = false;

/** Counts whatever changes before the next task as changed by the user. */
export function userChangeBegin(): void {
  isChanging = true;
  setTimeout(() => {
    isChanging = false;
  });
}

/** Whether what changes now is what the user does at this moment, and doesn't change by itself. */
export function isUserChanging(): boolean {
  return isChanging || isUserActing();
}

/** For what is worked out later from a change: it is the user's if that is. */
export function userChangeContinue(work: () => void): () => void {
  if (!isUserChanging()) return work;
  return () => {
    userChangeBegin();
    work();
  };
}
