/*
 * Builds the referral start screen in two versions, handing both to ReferralGate: the dashboard as
 * its children and a plainer page with a login button as its guest. The dashboard reads three
 * queries, of which only the referral summary is essential; the rate and the identity status
 * refine the page once they arrive. Heading, KxtBoost and the disclaimer are shared by both
 * versions. The info button is set as a navigation option outside the gate, so it doesn't depend
 * on which version is shown.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import UserPlus from 'lucide-react-native/icons/user-plus';
import { View } from 'react-native';
import { kycTierListQuery } from '#/features/kyc/core/api/kycTiers';
import { KycTierStatus } from '#/features/kyc/core/kycEnums';
import { kycAccountStatus } from '#/features/kyc/core/kycTier';
import { useKxtBoostNavigation } from '#/features/products/productNavigation';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  AlertSimple,
  AlertWarning,
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonSimple,
  Icon,
  IconFramed,
  modalPresent,
  Pressable,
  RADIUS,
  Screen,
  ScreenStateAbsent,
  SPACE,
  Styles,
  SvgKxt,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { featureIsDisabled, featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { ReferralDashboardDetailsCell } from '../components/ReferralDashboardDetailsCell';
import { ReferralGate } from '../components/ReferralGate';
import { ReferralShareModal } from '../components/ReferralShareModal';
import { type ReferralSummary, referralQuery, referralSettingsQuery } from '../core/api/referral';

/**
 * Both hooks run before the early return, which keeps their order the same when the feature's
 * status changes between renders.
 */
function ReferralInfoButton() {
  const navigation = useNavigation();
  if (featureIsDisabled(useAppFeatures().referral)) return null;
  return (
    <ButtonInfo
      Button={ButtonPlainPrimary}
      onPress={() => navigation.navigate('ReferralInfo')}
      testID="Info"
    />
  );
}

/**
 * The header wants a function that renders. Returning an element instead of calling hooks here
 * lets ReferralInfoButton run them as a component of its own, so it follows later changes of the
 * feature's status.
 */
function renderReferralInfoButton() {
  return <ReferralInfoButton />;
}

/**
 * Decides nothing by itself: ReferralDashboardContent mounts it only for an account whose status
 * is known and isn't Completed. The targetFeature goes along as a route parameter to the Kyc
 * screen.
 */
function ReferralKycAlert() {
  const navigation = useNavigation();
  return (
    <AlertSimple title={t('referral.kycAlert.title')}>
      <ButtonSimple
        Button={AlertWarning.Button}
        onPress={() => navigation.navigate('Kyc', { targetFeature: 'deposit' })}
        testID="ReferralKyc"
        text={t('referral.kycAlert.action')}
      />
    </AlertSimple>
  );
}

function KxtBoost() {
  const styles = useStyles(sheet);
  const open = useKxtBoostNavigation();
  // Tests for hidden, where the info button tests for disabled, so the two statuses are not
  // interchangeable here. The return has to stay below the hooks.
  if (featureIsHidden(useAppFeatures().kxt)) return null;
  return (
    <Pressable onPress={open} style={[styles.card, styles.line]} testID="KxtBoost">
      <Icon Icon={SvgKxt} size={32} />
      <Text style={{ flex: 1 }} variant="body-s">
        {t('boost.owning.label.description')}
      </Text>
      <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
    </Pressable>
  );
}

/**
 * Takes a value that is already formatted, so number format and hiding stay with the caller. The
 * value keeps to one line and shrinks to fit, since three cells share the width of the row.
 */
function ReferralDashboardCountCell({
  testID,
  text,
  value,
}: {
  testID: string;
  text: string;
  value: string;
}) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.card, styles.count]}>
      <Text
        adjustsFontSizeToFit
        numberOfLines={1}
        style={styles.centred}
        testID={testID}
        variant="h3"
      >
        {value}
      </Text>
      <Text style={styles.centred} variant="body-xs">
        {text}
      </Text>
    </View>
  );
}

function ReferralDashboardCount({ data }: { data: ReferralSummary }) {
  // Only the profit passes through maybeHide. The two counts aren't money and stay readable while
  // balances are hidden.
  const { maybeHide } = useBalanceHidden();
  return (
    <View style={{ flexDirection: 'row', gap: SPACE.s }}>
      <ReferralDashboardCountCell
        testID="ReferralTotal"
        text={t('referral.title.referrals')}
        value={formatNumber(data.count.total)}
      />
      <ReferralDashboardCountCell
        testID="ReferralVerified"
        text={t('referral.successful')}
        value={formatNumber(data.count.withKyc)}
      />
      <ReferralDashboardCountCell
        testID="ReferralProfit"
        text={t('referral.v2.profit', { ticker: CURRENCY_STABLE })}
        value={maybeHide(formatNumber(data.profit, { prec: 2 }))}
      />
    </View>
  );
}

function VolatilityDisclaimerAlert() {
  return (
    <AlertSimple
      testID="VolatilityDisclaimer"
      text={t('legal.volatilityDisclaimer.text')}
      title={t('legal.volatilityDisclaimer.title')}
    />
  );
}

/**
 * The rate is a ratio held as a string and is turned into a percentage here. Without one, as for
 * guests or until the settings have loaded, the general text stands in. A rate of '0' is still a
 * non-empty string and would show the text with a rate.
 */
function Heading({ rate }: { rate?: string }) {
  return (
    <View style={{ gap: SPACE.s }}>
      <IconFramed color="accentGreen" Icon={UserPlus} size={28} />
      <Text.Heading variant="h1">{t('referral.heading')}</Text.Heading>
      <Text>
        {rate
          ? t('referral.lead.own', { rate: formatRatioAsPercent(rate) })
          : t('referral.lead.any')}
      </Text>
    </View>
  );
}

function ReferralDashboardContent() {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const { data, isError, refetch } = useQuery(referralQuery());
  // Neither the loading nor the failure of the settings holds up the page. The rate is simply
  // undefined and Heading falls back to its general text.
  const rate = useQuery(referralSettingsQuery()).data?.rate;
  // The select function reduces the tier list to a single account status. While that is undefined
  // the alert is left out, so it doesn't flash up for a verified user during loading.
  const kycStatus = useQueryRealtime(kycTierListQuery(), { select: kycAccountStatus }).data;
  // Covers both loading and failure, told apart by the isError that is passed on, with refetch for
  // another try. The check is on data and not on isError, so a failed refresh doesn't replace a
  // summary that is still held.
  if (!data)
    return <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('referral.failed')} />;
  // The code has its own row only when there is one. The double negation matters there: an empty
  // string would otherwise land directly inside a View, and React Native accepts text only within
  // Text. The same data.link is shown in the cell and handed to the share modal.
  return (
    <Screen testID="ReferralDashboard">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }} withRefresh>
        <Heading rate={rate} />
        {kycStatus && kycStatus !== KycTierStatus.Completed && <ReferralKycAlert />}
        <View style={{ gap: SPACE.s }}>
          <ReferralDashboardCount data={data} />
          <Pressable
            onPress={() => navigation.navigate('ReferralList')}
            style={[styles.card, styles.line]}
            testID="ReferralListOpen"
          >
            <Text color="textHead" style={{ flex: 1 }}>
              {t('referral.list.title')}
            </Text>
            <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
          </Pressable>
        </View>
        <View style={[styles.card, { gap: SPACE.l }]}>
          <ReferralDashboardDetailsCell label={t('referral.link')} value={data.link} />
          {!!data.code && (
            <ReferralDashboardDetailsCell label={t('referral.code')} value={data.code} />
          )}
        </View>
        <KxtBoost />
        <VolatilityDisclaimerAlert />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => modalPresent(ReferralShareModal, data.link)}
          testID="ReferralInvite"
          text={t('referral.InviteFriends.title')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * Runs no query of its own, and so has no loading or failed state. Heading gets no rate and
 * therefore speaks in general terms.
 */
function ReferralNotAuthorizedScreen() {
  const navigation = useNavigation();
  return (
    <Screen testID="ReferralNotAuthorized">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <Heading />
        <KxtBoost />
        <VolatilityDisclaimerAlert />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => navigation.navigate('Login')}
          testID="Login"
          text={t('referral.login')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * Kept outside the component so that each render passes the same object to useNavigationOptions,
 * not a fresh one.
 */
const HEADER = { headerRight: renderReferralInfoButton };

export function ReferralDashboardScreen() {
  useNavigationOptions(useNavigation(), HEADER);
  return (
    <ReferralGate guest={<ReferralNotAuthorizedScreen />}>
      <ReferralDashboardContent />
    </ReferralGate>
  );
}

/**
 * The styles are meant to be combined: card gives the surface, then line or count arranges what is
 * in it. In count the narrower paddingHorizontal wins over the padding of card at the sides, while
 * the top and bottom keep SPACE.l. Its flex of 1 gives the three cells equal widths.
 */
const sheet = Styles.create(({ theme }) => ({
  card: { backgroundColor: theme.color.bgLayer1, borderRadius: RADIUS.l, padding: SPACE.l },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  count: { flex: 1, gap: SPACE.xxs, paddingHorizontal: SPACE.s },
  centred: { textAlign: 'center' },
}));
