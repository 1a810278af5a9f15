// The app is covered while the exchange may act for another account than the one that it shows.
import { createStore, type StoreApi } from 'zustand/vanilla';
import { modalShow } from '#/shared/designSystem/store/modal/modalPresent';
import { AccountSwitchCover, type AccountSwitchProgress } from './AccountSwitchCover';
import { apiSessionInvalidate } from './apiSessionChange';
import { apiStoreActions } from './apiStore';

type Progress = StoreApi<AccountSwitchProgress>;

async function sessionReadUntilKnown(progress: Progress): Promise<void> {
  for (;;) {
    try {
      await apiSessionInvalidate();
      return;
    } catch {
      await new Promise<void>((retry) => progress.setState({ retry }));
      progress.setState({ retry: undefined });
    }
  }
}

let isHeld = false;

/** Runs `work` under the cover, unless that is up already: then the result is nothing. */
export async function accountSwitchHold<Result>(
  work: (sessionRead: () => Promise<void>) => Promise<Result>,
): Promise<Result | undefined> {
  if (isHeld) return undefined;
  isHeld = true;
  apiStoreActions().setIsSwitchOpen(true);
  const progress = createStore<AccountSwitchProgress>(() => ({ isOver: false }));
  void modalShow(AccountSwitchCover, progress, { isLasting: true });
  try {
    return await work(() => sessionReadUntilKnown(progress));
  } finally {
    isHeld = false;
    apiStoreActions().setIsSwitchOpen(false);
    progress.setState({ isOver: true });
  }
}
