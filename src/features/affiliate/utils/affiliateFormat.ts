/*
 * Turns affiliate data into display text and badges: user statuses, campaign durations, stablecoin
 * amounts and profit shares. Status lookups share one table of translation keys and badges, and a
 * status outside it falls back to a neutral result instead of throwing. Amounts go through one
 * stablecoin formatter, which the hook wraps with an approximation sign and the hidden-balance
 * mask.
 */
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BadgeCritical,
  BadgeDefault,
  BadgeInfo,
  type BadgeMember,
  BadgeNeutral,
  BadgeSuccess,
  BadgeWarning,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING, formatAbout } from '#/shared/localization/formatNumber';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { objectValues } from '#/shared/other/core/objectValues';
import { InvitedUserStatus } from '../core/affiliateEnums';

/**
 * Holds translation keys, not translated text, so a title is looked up in the language in use at
 * the time of the call.
 */
const STATUSES: Record<number, [title: string, Badge: BadgeMember]> = {
  [InvitedUserStatus.SignedUp]: ['affiliate.invitedUsers.status.signedUp', BadgeWarning],
  [InvitedUserStatus.PassedKYC]: ['affiliate.invitedUsers.status.kyc', BadgeNeutral],
  [InvitedUserStatus.Ftd]: ['affiliate.invitedUsers.status.ftd', BadgeInfo],
  [InvitedUserStatus.Ftt]: ['affiliate.invitedUsers.status.ftt', BadgeSuccess],
  [InvitedUserStatus.Inactive]: [
    'affiliate.invitedUsersStatistics.inactiveStatus.title',
    BadgeCritical,
  ],
};

export function getAffiliateUserStatusBadge(status: number): BadgeMember {
  return STATUSES[status]?.[1] ?? BadgeDefault;
}

export function getAffiliateStatusTitle(status: number): string {
  const key = STATUSES[status]?.[0];
  return key ? t(key) : FORMAT_MISSING;
}

/**
 * The first entry has no `id`, which is how a caller tells "all" from a real status.
 */
export function statusSelectEntries(): { id?: InvitedUserStatus; title: string }[] {
  return [
    { title: t('affiliate.campaign.status.all') },
    ...objectValues(InvitedUserStatus).map((id) => ({ id, title: getAffiliateStatusTitle(id) })),
  ];
}

/**
 * "3M" gives the month text with count 3 and "1Y" the year text; "4M", "12M" and a missing value
 * give `undefined`. The pattern admits a single digit, so `duration[0]` is the whole number.
 */
export function getAffiliateDurationText(duration: string | undefined): string | undefined {
  if (duration && /^[1236]M$/.test(duration)) {
    return t('affiliate.referralComponent.month', { count: Number(duration[0]) });
  }
  if (duration === '1Y') return t('affiliate.referralComponent.year', { count: 1 });
  return duration === 'unlimited' ? t('affiliate.referralComponent.unlimited') : undefined;
}

/** "5,000 USDT" */
export function stableFormat(amount: string | undefined): string {
  return formatMoney(amount, CURRENCY_STABLE, { prec: 2 });
}

/** Gives "≈ 12.5 USDT" for the user's own figures, or the mask while balances are hidden. */
export function useWorthFormat(): (amount: string | undefined) => string {
  const { maybeHide } = useBalanceHidden();
  return (amount) => maybeHide(formatAbout(stableFormat(amount)));
}

export function shareFormat(ratio: string | undefined): string {
  return formatRatioAsPercent(ratio, { prec: 8 });
}
