import { createStore, type StoreApi } from 'zustand/vanilla';
import { formErrorReport } from '#/shared/designSystem/components/formHeadless/formErrorReport';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { modalPresent } from '#/shared/designSystem/store/modal/modalPresent';
import { t } from '#/shared/localization/t';
import { noop } from '#/shared/other/core/noop';
import { apiOutcomeIsUnknown } from '../error/apiError';
import { httpExecute } from '../http/httpExecute';
import type { HttpRequest } from '../http/httpRequest';
import { AccountSwitchCover, type AccountSwitchProgress } from './AccountSwitchCover';
import { apiSession, apiSessionIsSame } from './apiSession';
import { apiSessionInvalidate } from './apiSessionChange';

type Progress = StoreApi<AccountSwitchProgress>;

/** A link closes every modal: this one comes back. */
async function coverKeep(progress: Progress): Promise<void> {
  while (!progress.getState().isOver) await modalPresent(AccountSwitchCover, progress).catch(noop);
}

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

async function switchRun(request: HttpRequest, progress: Progress): Promise<boolean> {
  const sessionBefore = apiSession();
  let isConfirmed = false;
  try {
    await httpExecute(request);
    isConfirmed = true;
  } catch (error) {
    if (!apiOutcomeIsUnknown(error)) {
      formErrorReport(error);
      return false;
    }
  }
  await sessionReadUntilKnown(progress);
  if (isConfirmed || !apiSessionIsSame(sessionBefore, apiSession())) return true;
  toastErrorShow(t('accountSwitch.failed'));
  return false;
}

let isSwitching = false;

/**
 * Goes on as another account of the customer, which the request names, and tells the user when that
 * fails. From the request on the exchange may act for either account, so the app is covered until the
 * settings have said for which. True when the switch was made.
 */
export async function apiAccountSwitch(request: HttpRequest): Promise<boolean> {
  if (isSwitching) return false;
  isSwitching = true;
  const progress = createStore<AccountSwitchProgress>(() => ({ isOver: false }));
  void coverKeep(progress);
  try {
    return await switchRun(request, progress);
  } finally {
    isSwitching = false;
    progress.setState({ isOver: true });
  }
}
