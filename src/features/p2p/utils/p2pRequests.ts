// How the failures of P2P requests reach the user.

import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { toastErrorShow } from '#/shared/designSystem';
import type { Translator } from '#/shared/localization/t';
import type { P2pDepositOrder, P2pReceiptUpload } from '../core/api/p2pOperations';
import { p2pCaptureDepositConfirm, p2pCaptureOutcome } from './p2pCapture';

type ReceiptSending = P2pReceiptUpload & {
  order: P2pDepositOrder;
  t: Translator;
  upload: (receipt: P2pReceiptUpload) => Promise<unknown>;
};

/** True when the receipt is stored; otherwise the user has been told. */
export async function p2pReceiptSend({ file, hash, order, t, upload }: ReceiptSending) {
  try {
    // The confirm event goes out on success and failure alike, and the await still throws the
    // upload's own error into the catch.
    await p2pCaptureOutcome(upload({ file, hash }), (error) =>
      p2pCaptureDepositConfirm({ error, order }),
    );
    return true;
  } catch (error) {
    // With an unknown outcome the receipt may have arrived, so the user is told where to look
    // instead of being told it failed. For other errors the API's own toast comes first, and the
    // general upload text is shown only if that call returns a falsy value.
    if (apiOutcomeIsUnknown(error)) {
      actionErrorReport(error, { whereToLook: t('p2pExpress.transfer.whereToLook') });
    } else if (!apiErrorShowToast(error)) toastErrorShow(t('p2pExpress.transfer.uploadError'));
    return false;
  }
}
