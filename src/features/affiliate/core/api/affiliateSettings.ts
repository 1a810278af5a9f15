import { referralSettingsQuery } from '#/features/referral/core/api/referral';
import type { HttpReadContext } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { affiliateHasActiveDiscountQuery } from './affiliateDiscount';
import type { AffiliateIdentity } from './affiliateProfile';
import { affiliateGet, affiliateSend, errorIsAbsence } from './affiliateRequest';

/** A campaign as somebody sees it who has joined it. Times are seconds. */
export type AffiliatePartnership = {
  code?: string;
  /** `null` when the affiliate stays anonymous. */
  partner?: AffiliateIdentity | null;
  /** The share of the user's fees that comes back. */
  discount?: string;
  /** `null` when it never ends. */
  discountEndsAt?: number | null;
  isDiscountOver?: boolean;
  joinedAt?: number;
};

export type AffiliateSettings = {
  /** The user is an affiliate. */
  hasProfile: boolean;
  campaign?: AffiliatePartnership | null;
  /** The partner may not see who the user is. */
  isAnonymous?: boolean;
};

/** Only an affiliate has a profile. */
async function settingsByProfile(context: HttpReadContext): Promise<AffiliateSettings> {
  const hasProfile = await affiliateGet(context, '').then(
    () => true,
    (error) => {
      if (errorIsAbsence(error)) return false;
      throw error;
    },
  );
  return { hasProfile };
}

export function affiliateSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(affiliateSettingsQuery),
    queryFn: (context) =>
      affiliateGet<AffiliateSettings>(context, '/settings').catch((error) => {
        if (errorIsAbsence(error)) return settingsByProfile(context);
        throw error;
      }),
  });
}

export function affiliateJoinMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(affiliateJoinMutation),
    mutationFn: (body: { code: string; isAnonymous: boolean }) =>
      affiliateSend<AffiliateSettings>('POST', '/join', body),
    changes: [affiliateHasActiveDiscountQuery, affiliateSettingsQuery, referralSettingsQuery],
    changesAwaited: true,
  });
}

/** Flips the flag, whatever it was; the answer tells what it is now. */
export function affiliateToggleAnonymityMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(affiliateToggleAnonymityMutation),
    mutationFn: () => affiliateSend<AffiliateSettings>('PATCH', '/toggle-anonymity'),
    changes: [affiliateSettingsQuery],
    changesAwaited: true,
  });
}
