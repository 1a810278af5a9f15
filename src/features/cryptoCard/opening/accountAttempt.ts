import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { t } from '#/shared/localization/t';
import type { CryptoCardAccount } from '../core/api/cryptoCardAccounts';
import {
  type CryptoCardCaptureAccountCreateLocation,
  cryptoCardCaptureAccountCreate,
} from '../core/cryptoCardCapture';

/** An application for an account: where it was made, and the account as it was before. */
export type CryptoCardAccountAttempt = {
  account: CryptoCardAccount | undefined;
  location: CryptoCardCaptureAccountCreateLocation;
};

export function cryptoCardAttemptReport(
  { account, location }: CryptoCardAccountAttempt,
  outcome: { created: Partial<CryptoCardAccount> } | { error: unknown },
): void {
  const statusFrom = account?.status ?? null;
  cryptoCardCaptureAccountCreate(
    'created' in outcome
      ? { error: null, location, statusFrom, statusTo: outcome.created.status ?? null }
      : { error: captureErrorMake(outcome.error), location, statusFrom, statusTo: statusFrom },
  );
}

/** After a lost answer the account may be there all the same: whoever offered it then leads to it. */
export function cryptoCardAttemptFailureTell(
  error: unknown,
  whereToLook = t('cryptoCard.opening.whereToLookNew'),
): void {
  actionErrorReport(error, { whereToLook });
}
