/*
 * Draws the two verification rows of the account page, one for the person and one for the
 * business. Each row reads a status from its query, turns it into a theme colour through a table,
 * and opens its own screen when pressed. The KYC status is derived from the tier list and follows
 * it in realtime; the KYB status is read straight from the business info and depends on a feature
 * flag.
 */
import BriefcaseBusiness from 'lucide-react-native/icons/briefcase-business';
import IdCard from 'lucide-react-native/icons/id-card';
import { type KybInfo, kybInfoQuery } from '#/features/kyc/core/api/kyb';
import { kycTierListQuery } from '#/features/kyc/core/api/kycTiers';
import { KybInfoStatus, KycTierStatus } from '#/features/kyc/core/kycEnums';
import { kycAccountStatus } from '#/features/kyc/core/kycTier';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { type Theme, type ThemeColorName, useTheme } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { accountCaptureKycClicked } from '../../utils/analytics/accountCapture';
import { AccountField } from '../AccountField';

/**
 * Partial, so a status without an entry compiles and falls back to `accentBlack` in `KycField`.
 */
const KYC_COLORS: Partial<Record<KycTierStatus, ThemeColorName>> = {
  [KycTierStatus.AdditionalVerification]: 'accentOrange',
  [KycTierStatus.Completed]: 'accentGreen',
  [KycTierStatus.Disapproved]: 'accentOrange',
  [KycTierStatus.NotStarted]: 'accentOrange',
  [KycTierStatus.Rejected]: 'accentRed',
  [KycTierStatus.Submitted]: 'accentBlue',
};

/**
 * A full Record: a new `KybInfoStatus` fails type checking until it is given a colour here.
 */
const KYB_COLORS: Record<KybInfoStatus, ThemeColorName> = {
  [KybInfoStatus.Approved]: 'accentGreen',
  [KybInfoStatus.Disapproved]: 'accentOrange',
  [KybInfoStatus.Expired]: 'accentOrange',
  [KybInfoStatus.Inited]: 'accentOrange',
  [KybInfoStatus.NotStarted]: 'accentOrange',
  [KybInfoStatus.Pending]: 'accentBlue',
  [KybInfoStatus.Rejected]: 'accentRed',
};

/**
 * A missing status skips the table and gives `accentBlack`, which is what the row shows while the
 * query has no data.
 */
function getColorKybStatus(theme: Theme, status: KybInfo['status']): string {
  return theme.color[(status && KYB_COLORS[status]) ?? 'accentBlack'];
}

/** Where the verification of the user's identity stands. */
export function KycField() {
  const theme = useTheme();
  const navigation = useNavigation();
  // `select` reduces the tier list to one account status, so the row never handles the tiers
  // themselves.
  const status = useQueryRealtime(kycTierListQuery(), { select: kycAccountStatus }).data;
  const color = theme.color[(status && KYC_COLORS[status]) ?? 'accentBlack'];
  // The click is captured before navigating; the KYB row below navigates without capturing.
  const open = () => {
    accountCaptureKycClicked();
    navigation.navigate('Kyc');
  };
  return (
    <AccountField
      Icon={IdCard}
      additionalText={status && t(`kyc.status.${status}`)}
      additionalTextStyle={{ color }}
      onPress={open}
      statusColor={color}
      testID="AccountKyc"
      text={t('account.verification')}
    />
  );
}

/** Where the verification of the user's business stands. */
export function KybField() {
  const theme = useTheme();
  const navigation = useNavigation();
  const features = useAppFeatures();
  const status = useQuery(kybInfoQuery()).data?.status;
  // Stands after the hooks because React needs the same hooks in the same order on each render,
  // even when the flag changes.
  if (featureIsHidden(features.kyb)) return null;
  const color = getColorKybStatus(theme, status);
  // `NotStarted` gets no status text, yet keeps its orange from `KYB_COLORS`, so colour and text
  // are decided separately.
  const isBegun = status && status !== KybInfoStatus.NotStarted;
  return (
    <AccountField
      Icon={BriefcaseBusiness}
      additionalText={isBegun ? t(`kyb.status.${status}`) : undefined}
      additionalTextStyle={{ color }}
      onPress={() => navigation.navigate('KybScreen')}
      statusColor={color}
      testID="Account/field/kyb"
      text="KYB"
    />
  );
}
