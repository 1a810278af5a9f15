/*
 * Heads the account tab with the VIP level, the KXT figures and a deposit button. The exported
 * header decides whether there is anything to show, from the user, the verification status and the
 * app's features; the parts below it each read their own data. Its `onLayout` is passed down to
 * the section, so the tab body can learn the height after which its bottom panel rises.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { subAccountIsSwitched } from '#/features/account/core/subAccount/subAccountIsSwitched';
import { BalanceViewType } from '#/features/balance/core/balanceView';
import { useCurrencyBalance } from '#/features/balance/core/useCurrencyBalance';
import { useKxtFullInfo } from '#/features/boost/core/useKxtFullInfo';
import { kycTierListQuery } from '#/features/kyc/core/api/kycTiers';
import { KycTierStatus } from '#/features/kyc/core/kycEnums';
import { kycAccountStatus } from '#/features/kyc/core/kycTier';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useUser } from '#/shared/api/core/session/useUser';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_KXT, CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  AlertPlain,
  AlertSimple,
  BoneText,
  ButtonSimple,
  HTable,
  Skeleton,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { Decimal } from '#/shared/other/decimal';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { useAnalyticsGetMemberships } from '../../core/useAnalyticsGetMemberships';
import { analyticsCaptureTopUpBalance } from '../../utils/analytics/analyticsCapture';
import { type AnalyticsHeaderProps, AnalyticsTopSection } from '../AnalyticsTabBody';

function AnalyticsNotReadyBanner() {
  return (
    <AlertSimple
      Alert={AlertPlain}
      text={t('analytics.account.notReady.text')}
      title={t('analytics.account.notReady.title')}
    />
  );
}

function AnalyticsVIPHeader() {
  // Settings and info load separately, and the placeholder stays until both are done. Only then is
  // the not-ready state looked at, so the banner does not flash up during loading. Without an
  // active membership the level reads 0.
  const vip = useAnalyticsGetMemberships();
  return (
    <View style={styles.vip}>
      <Text.Heading variant="body">{t('account.vipProgram')}</Text.Heading>
      {vip.isMembershipSettingsLoading || vip.isMembershipInfoLoading ? (
        <Skeleton>
          <BoneText size="l" style={styles.levelBone} />
        </Skeleton>
      ) : vip.isMembershipNotReady ? (
        <AnalyticsNotReadyBanner />
      ) : (
        <Text testID="AnalyticsVipLevel" variant="h1">
          {`${t('analytics.account.kxt.level')} ${vip.activeMembership?.tier ?? 0}`}
        </Text>
      )}
    </View>
  );
}

function AnalyticsKXTHeader() {
  const { maybeHide } = useBalanceHidden();
  const { hold, owning } = useKxtFullInfo();
  const benefits = useUser().data?.benefits;
  // True once the main balance query holds data. It guards the token amounts, which could
  // otherwise be printed before the balance is known.
  const isKnown = useQuery(balanceMainQuery(), { select: Boolean }).data;
  // Only a known amount goes through `maybeHide`; the missing sign gives nothing away and is shown
  // as it is.
  const tokens = (amount: Decimal) =>
    isKnown ? maybeHide(formatAmount(amount, { currency: CURRENCY_KXT, prec: 2 })) : FORMAT_MISSING;
  // The keys are also the last part of the label's translation key, and their order is the order
  // of the columns. Missing benefits give the missing sign, but benefits without a level give "0".
  const figures = {
    holdingLevel: benefits ? String(benefits.holdingLevel ?? 0) : FORMAT_MISSING,
    held: tokens(hold),
    owned: tokens(owning),
  };
  return (
    <HTable columns={3} testID="AnalyticsKxt">
      {Object.entries(figures).map(([name, figure]) => (
        <HTable.Cell key={name}>
          <HTable.Label>{t(`analytics.account.kxt.${name}`)}</HTable.Label>
          <HTable.Value>{figure}</HTable.Value>
        </HTable.Cell>
      ))}
    </HTable>
  );
}

function AnalyticsAccountHeaderActionComponent({ style }: { style?: StyleProp<ViewStyle> }) {
  const navigation = useNavigation();
  // Read only for the analytics event, which tells whether the user already had funds when they
  // pressed the button.
  const { balance } = useCurrencyBalance(BalanceViewType.Total, CURRENCY_STABLE);
  const deposit = () => {
    analyticsCaptureTopUpBalance({ hasBalance: hasBalance(balance), tab: 'analytics_account' });
    navigation.navigate('DepositSelect');
  };
  return (
    <ButtonSimple
      onPress={deposit}
      size="l"
      style={style}
      testID="Deposit"
      text={t('home.section.welcome.deposit.action')}
    />
  );
}

/** The standing of a verified user; there is none while they act inside a sub-account. */
export function AnalyticsAccountHeader({ onLayout }: AnalyticsHeaderProps) {
  // All hooks come before the early return, so their order stays the same when the user switches
  // accounts or the status changes.
  const features = useAppFeatures();
  const user = useUser().data;
  // Narrowed by `select` to the account status alone. It is undefined until the tiers have loaded,
  // which counts as not completed, so the header appears only once the status is confirmed.
  const status = useQueryRealtime(kycTierListQuery(), { select: kycAccountStatus }).data;
  // With null nothing is laid out and `onLayout` is not called, so for a header that has never
  // been shown the threshold in `AnalyticsTabBody` stays 0.
  if (subAccountIsSwitched(user) || status !== KycTierStatus.Completed) return null;
  // Each part depends on its own feature. A hidden part is not mounted at all, so its hooks do not
  // run and it asks for no data.
  return (
    <AnalyticsTopSection onLayout={onLayout} testID="AnalyticsAccountHeader">
      {!featureIsHidden(features.membership) && <AnalyticsVIPHeader />}
      {!featureIsHidden(features.kxt) && <AnalyticsKXTHeader />}
      {!featureIsHidden(features.deposit) && <AnalyticsAccountHeaderActionComponent />}
    </AnalyticsTopSection>
  );
}

/**
 * The bone's margins and width hold a place for the level while it loads.
 */
const styles = Styles.create({
  vip: { gap: SPACE.xs },
  levelBone: { marginVertical: 10, width: 120 },
});
