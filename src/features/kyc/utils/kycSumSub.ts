import { actionErrorMarkShown, actionErrorReport } from '#/shared/action/actionErrorReport';
import { ModalClosedError, modalPresent } from '#/shared/designSystem';
import { KycIdentityCheckModal } from '../components/KycIdentityCheckModal';

let running: AbortController | undefined;

/** Closes the identity check, and keeps one that still waits for its token from opening. */
export function kycSumSubDismiss(): void {
  running?.abort();
}

/**
 * Runs the identity check and tells whether the user handed it in. `fetchToken` also renews the
 * token. A failure is shown here and thrown on.
 */
export async function kycSumSubPresent({
  fetchToken,
}: {
  fetchToken: () => Promise<string>;
}): Promise<{ submitted: boolean }> {
  kycSumSubDismiss();
  const launch = new AbortController();
  running = launch;
  try {
    const token = await fetchToken();
    if (launch.signal.aborted) return { submitted: false };
    const check = { token, tokenRenew: fetchToken, signal: launch.signal };
    return { submitted: await modalPresent(KycIdentityCheckModal, check) };
  } catch (error) {
    // The app has closed all modals, as it does when the session ends.
    if (error instanceof ModalClosedError) return { submitted: false };
    actionErrorReport(error);
    actionErrorMarkShown(error);
    throw error;
  }
}
