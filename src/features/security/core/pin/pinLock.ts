import { createStore } from 'zustand/vanilla';
import { type AuthPinRecord, authPinIsSet } from './AuthPinRecord';

/** A PIN that couldn't be read counts as one that is set. */
export function pinIsKnownAbsent(record: AuthPinRecord | undefined): boolean {
  return record !== undefined && !authPinIsSet(record);
}

/** Whether the lock screen covers the app, for what acts from outside the screens. */
export const pinLockStore = createStore(() => ({ isLocked: false }));

export function pinLockWaitUntilOpen(): Promise<void> {
  return new Promise((resolve) => {
    const look = () => {
      if (pinLockStore.getState().isLocked) return;
      stop();
      resolve();
    };
    const stop = pinLockStore.subscribe(look);
    look();
  });
}
