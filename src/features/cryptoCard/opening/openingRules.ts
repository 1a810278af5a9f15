/*
 * Turns what the service and the verifier's page send into decisions the screens can act on. An
 * error code becomes a kind, and the kind an analytics action; a page message becomes a pass, an
 * ended session or nothing; a referral error becomes words for the user. Input that isn't
 * recognised gets a fallback and doesn't throw.
 */
import {
  CryptoCardAccountCreateErrorCode as Code,
  CryptoCardKycOnboardingReferralErrorCode as ReferralCode,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { apiErrorGetMessage, isApiError } from '#/shared/api/core/error/apiError';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { CryptoCardCaptureGetCardClickAction as Click } from '../core/cryptoCardCapture';

/** What stands in the way of a card account. */
export const CryptoCardAccountCreateError = {
  AcceptTerms: 0,
  KycPass: 1,
  KycInvalid: 2,
  KycProofOfAddress: 3,
  KycTierUpdate: 4,
  OnboardingRejected: 5,
  Other: 6,
} as const;
export type CryptoCardAccountCreateError = EnumValue<typeof CryptoCardAccountCreateError>;

const Kind = CryptoCardAccountCreateError;

/**
 * Several codes may share one kind. ACC codes left out of this map become KycInvalid, so one that
 * needs another remedy has to be entered here.
 */
const KINDS = new Map<string, CryptoCardAccountCreateError>([
  [Code.TermsNotAccepted, Kind.AcceptTerms],
  [Code.OnboardingRejected, Kind.OnboardingRejected],
  [Code.EmptyAddressCountry, Kind.KycProofOfAddress],
  [Code.EmptyPhone, Kind.KycProofOfAddress],
  [Code.IncorrectAddressCountry, Kind.KycProofOfAddress],
  [Code.IncorrectPhone, Kind.KycProofOfAddress],
  [Code.KycNotCompletedGeneral, Kind.KycTierUpdate],
  [Code.KycNotCompletedBrenholt, Kind.KycTierUpdate],
]);

export function cryptoCardAccountCreateErrorMake(body: {
  code?: unknown;
}): CryptoCardAccountCreateError {
  const { code } = body;
  if (typeof code !== 'string') return Kind.Other;
  // The KYC prefix is tested before the map, so an entry for such a code in KINDS would have no
  // effect.
  if (code.startsWith('KYC')) return Kind.KycPass;
  return KINDS.get(code) ?? (code.startsWith('ACC') ? Kind.KycInvalid : Kind.Other);
}

/**
 * The Record type demands an entry for each kind, so adding a kind without its action fails to
 * compile.
 */
const CLICKS: Record<CryptoCardAccountCreateError, Click> = {
  [Kind.AcceptTerms]: Click.AccountCreation,
  [Kind.KycInvalid]: Click.AdditionalKyc,
  [Kind.KycPass]: Click.FullKyc,
  [Kind.KycProofOfAddress]: Click.PoaKyc,
  [Kind.KycTierUpdate]: Click.NewKyc,
  [Kind.OnboardingRejected]: Click.Other,
  [Kind.Other]: Click.Other,
};

export function cryptoCardCaptureGetClickActionFromError(kind: CryptoCardAccountCreateError) {
  return CLICKS[kind];
}

/** Why the verifier's page says that its session is over, if this message says so. */
function cryptoCardKycIdentomatUnavailableStatus(message: string): string | undefined {
  // The try covers the destructuring too: plain words such as DONE fail in the parser, and a
  // parsed null fails when its fields are read.
  try {
    const { status, type } = JSON.parse(message);
    return type === 'session-unavailable' && typeof status === 'string' ? status : undefined;
  } catch {
    return undefined;
  }
}

export function cryptoCardKycIdentomatIsPassed(message: string): boolean {
  return message === 'DONE' || cryptoCardKycIdentomatUnavailableStatus(message) === 'completed';
}

export function cryptoCardKycIdentomatIsUnavailable(message: string): boolean {
  const status = cryptoCardKycIdentomatUnavailableStatus(message);
  // A session that ended as completed is a pass, so it is left out here and the two tests can't
  // both be true of one message.
  return status != null && status !== 'completed';
}

/** The code of a shared link, or the text itself. */
export function cryptoCardOrderExtractReferralId(value: string | undefined): string | undefined {
  // Text after the marker counts up to the next marker. An empty piece is kept, because ??
  // replaces only undefined: a link that ends at the marker gives an empty code, not the whole
  // link.
  return value ? (value.split('/card-referral/')[1] ?? value) : undefined;
}

const REFERRAL_ERRORS = new Map<unknown, string>([
  [ReferralCode.NotFound, 'notFound'],
  [ReferralCode.OwnCode, 'ownCode'],
  [ReferralCode.AlreadySaved, 'alreadySaved'],
  [ReferralCode.CardExists, 'cardExists'],
]);

export function cryptoCardPendingReferralErrorMessage(error: unknown): string {
  const words = (name: string) => t(`cryptoCard.dashboard.state.pending.referral.error.${name}`);
  if (!isApiError(error)) return words('generic');
  // An unlisted code falls back to the message taken from the error, and to the generic words when
  // there is none.
  const known = REFERRAL_ERRORS.get(error.data.code);
  return known ? words(known) : (apiErrorGetMessage(error) ?? words('generic'));
}
