/*
 * Works out what an account's status means for the user: whether the account is usable, which one
 * to prefer, how often to ask for news, and which text or step comes next.
 * `cryptoCardAccountStatusIsFinished` is the hinge: the preferred currency and the progress step
 * both build on it, so a status that is moved in or out there changes them too. Where accounts or
 * cards may still be loading, undefined is accepted and has an outcome of its own.
 */
import {
  type CryptoCardAccountProvider,
  type CryptoCardAccountStatus,
  CryptoCardAccountStatus as Status,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { CURRENCY_EUR } from '#/shared/currency/core/currencyConstants';
import { t } from '#/shared/localization/t';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { dateFormat } from '#/shared/time/dateFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { TimeZone } from '#/shared/time/TimeZone';
import type { CryptoCardAccount } from './api/cryptoCardAccounts';
import type { CryptoCardRecord } from './api/cryptoCards';
import {
  CRYPTO_CARD_ACCOUNT_POLL_INTERVAL,
  CRYPTO_CARD_ACCOUNT_REVERIFICATION_POLL_INTERVAL,
  CryptoCardProgressStep,
} from './cryptoCardConstants';
import { cryptoCardIsUnusable } from './cryptoCardRules';

/**
 * The element type admits undefined only so that `includes` can be asked about an account without
 * a status. The list doesn't contain it, so the answer is then false.
 */
const REVERIFICATION: (CryptoCardAccountStatus | undefined)[] = [
  Status.KycDocumentExpiring,
  Status.KycDocumentExpired,
  Status.KycReverificationPending,
  Status.KycReverificationRejected,
];

export function cryptoCardAccountStatusIsReverification(
  status: CryptoCardAccountStatus | undefined,
): boolean {
  return REVERIFICATION.includes(status);
}

/**
 * Widened to plain strings, so that a value from outside the enum can be looked up as well.
 */
const STATUSES: string[] = Object.values(Status);

/** A newer service may have others. */
export function cryptoCardAccountStatusIsKnown(status: CryptoCardAccountStatus): boolean {
  return STATUSES.includes(status);
}

/**
 * Open and usable, also while the holder's identity is checked again. So is an account with a status
 * that the app doesn't know: its cards may be paying, and nobody else shows them.
 */
export function cryptoCardAccountStatusIsFinished(
  status: CryptoCardAccountStatus | undefined,
): boolean {
  // Must come before the last test below: undefined isn't among the known statuses either, and
  // would otherwise count as a usable account.
  if (!status) return false;
  return (
    status === Status.Finished ||
    cryptoCardAccountStatusIsReverification(status) ||
    !cryptoCardAccountStatusIsKnown(status)
  );
}

/** The user has applied for it, whatever came of that. */
export function cryptoCardAccountIsOpened(account: CryptoCardAccount): boolean {
  return account.status !== Status.NotInitiated;
}

export function cryptoCardAccountsVisible(
  accounts: CryptoCardAccount[],
  providers: CryptoCardAccountProvider[],
): CryptoCardAccount[] {
  // Keeps the order of the accounts. An empty list of providers hides them all.
  return accounts.filter(({ provider }) => providers.includes(provider));
}

export function cryptoCardAccountCanSwitch(accounts: CryptoCardAccount[]): boolean {
  // One opened account beside one that is `NotInitiated` leaves nothing to switch to, so this
  // takes at least two that were applied for.
  return accounts.filter(cryptoCardAccountIsOpened).length > 1;
}

export function cryptoCardAccountPreferredCurrency(
  accounts: CryptoCardAccount[] | undefined,
  wished: string | undefined,
): string {
  // Each search goes through all accounts before the next one starts, so the kind of match counts
  // for more than the order. The wished currency wins even if its account was never opened, then
  // comes the first usable account, then the first one applied for. With a pending EUR account, a
  // finished USD one and no wish, the result is USD, whichever of them stands first.
  const preferred =
    accounts?.find(({ currency }) => currency === wished) ??
    accounts?.find(({ status }) => cryptoCardAccountStatusIsFinished(status)) ??
    accounts?.find(cryptoCardAccountIsOpened);
  return preferred?.currency ?? CURRENCY_EUR;
}

/** The accounts are asked for again while the service has something to decide. */
export function cryptoCardAccountsPollInterval(
  accounts: CryptoCardAccount[] | undefined,
): number | false {
  // Without accounts the set is empty, so nothing is waited for and the result is false.
  const statuses = new Set(accounts?.map(({ status }) => status));
  // Checked first, so if one account is pending and another is in reverification, the interval of
  // the pending one applies to both.
  if (statuses.has(Status.Pending)) return CRYPTO_CARD_ACCOUNT_POLL_INTERVAL;
  return (
    statuses.has(Status.KycReverificationPending) &&
    CRYPTO_CARD_ACCOUNT_REVERIFICATION_POLL_INTERVAL
  );
}

function cryptoCardAccountDocumentExpiryDate({
  documentExpiryDate,
}: CryptoCardAccount): Date | undefined {
  // Reads the day as midnight UTC. A missing date turns into the text "undefinedT00:00:00Z", which
  // is no valid date, so missing and malformed values both come out as undefined.
  const date = new Date(`${documentExpiryDate}T00:00:00Z`);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

function cryptoCardAccountDocumentExpiryDateText(account: CryptoCardAccount): string | undefined {
  const date = cryptoCardAccountDocumentExpiryDate(account);
  // Formatted in UTC because it was built in UTC: in a time zone west of it, midnight would show
  // as the day before.
  return date && dateFormat(date, { unit: TimeUnit.Day, timeZone: TimeZone.Utc });
}

export function cryptoCardReverificationText(account: CryptoCardAccount): string {
  if (account.status === Status.KycReverificationRejected) {
    // With `||` an empty text gives way to the general one too, which `??` would let through.
    return account.details || t('cryptoCard.kycReverification.modal.text.rejected');
  }
  if (account.status === Status.KycDocumentExpired)
    return t('cryptoCard.kycReverification.text.expired');
  // All remaining statuses end up with the text about an expiring document, so call this only for
  // an account in reverification.
  const date = cryptoCardAccountDocumentExpiryDateText(account);
  return date
    ? t('cryptoCard.kycReverification.text.expiring', { date })
    : t('cryptoCard.kycReverification.text.expiringUndated');
}

/** What the user has to do next on the way to paying by phone. */
export function cryptoCardProgressStep(
  account: CryptoCardAccount | undefined,
  features: FeatureMap,
  cards: CryptoCardRecord[] | undefined,
): CryptoCardProgressStep | undefined {
  // Undefined means that the step can't be told yet, here for the account and further down for the
  // cards.
  if (!account) return undefined;
  if (!cryptoCardAccountStatusIsFinished(account.status)) {
    // The cards aren't needed for this answer, so an account that isn't finished gets its step
    // even before they have loaded.
    return featureIsEnabled(features.cryptoCard)
      ? CryptoCardProgressStep.ApplyForAccount
      : CryptoCardProgressStep.PassKyc;
  }
  if (!cards) return undefined;
  // `every` is true for an empty list, so a finished account without cards is at `ActivateCard`
  // too. One usable card among several is enough for `PlatformPay`.
  return cards.every(cryptoCardIsUnusable)
    ? CryptoCardProgressStep.ActivateCard
    : CryptoCardProgressStep.PlatformPay;
}

/**
 * Fixed shares for a progress display, not something measured. They should rise in the order of
 * the steps, and the `Record` type demands a number for any step that is added.
 */
const STEP_PERCENTS: Record<CryptoCardProgressStep, number> = {
  passKyc: 68,
  applyForAccount: 93,
  activateCard: 99,
  platformPay: 100,
};

export function cryptoCardProgressStepToPercent(
  step: CryptoCardProgressStep | undefined,
): number | undefined {
  // No step is an empty string, so `&&` stops at undefined only; `passKyc`, for example, gives 68.
  return step && STEP_PERCENTS[step];
}
