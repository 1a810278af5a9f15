/*
 * Shows the programme's main page, for guests and for users with a standing, once `VipProgramGate`
 * has the data. Whether `info` is there decides between the two: with it come the dashboard title
 * and the user's progress, without it the general title and a login button. `OwnLevel` compares
 * the user's figures with the levels above the current one, and `MetricProgress` draws one bar per
 * condition of the next. Conditions, calculator and the contact request are there for both.
 */
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import Hourglass from 'lucide-react-native/icons/hourglass';
import { View } from 'react-native';
import { SupportButton } from '#/features/support/components/SupportButton';
import {
  SupportVipChatUnreadIndicator,
  useSupportVipChatHasUnread,
} from '#/features/support/vipChat/components/SupportVipChatUnreadIndicator';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  Card,
  Icon,
  modalLazy,
  modalPresent,
  RADIUS,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { VipProgramCalculator } from '../components/VipProgramCalculator';
import { VipProgramConditions } from '../components/VipProgramConditions';
import { VipProgramGate, type VipStanding } from '../components/VipProgramGate';
import { VipProgramLevelSquareIcon } from '../components/VipProgramLevelSquareIcon';
import type { VipMembership, VipMembershipInfo } from '../core/api/vipMembership';
import {
  getCurValue,
  getProgress,
  getTargetValue,
  type VipMembershipMetric,
  vipAmountText,
  vipLevelIsMet,
} from '../core/vipMetrics';
import {
  VipProgramAnalyticsButtonItem,
  vipProgramCaptureButtonClick,
} from '../utils/vipProgramCapture';

/**
 * The dynamic import keeps the form, its validators and the captcha code out of this screen's own
 * imports.
 */
const VipProgramRequestModal = modalLazy(() =>
  import('../components/VipProgramRequestModal').then((m) => m.VipProgramRequestModal),
);

function VipProgramHeaderButtons() {
  const hasUnread = useSupportVipChatHasUnread();
  const navigation = useNavigation();
  // Guests get only the info button; the support button with its unread mark needs a login.
  const isLoggedIn = useIsLoggedIn();
  return (
    <View style={useStyles(sheet).line}>
      <ButtonIcon
        accessibilityLabel={t('vipProgram.headerButtons.info')}
        Button={ButtonPlainPrimary}
        Icon={CircleQuestionMark}
        onPress={() => navigation.navigate('VipProgramInfo')}
        testID="Info"
      />
      {isLoggedIn && (
        <SupportVipChatUnreadIndicator isVisible={hasUnread}>
          <SupportButton />
        </SupportVipChatUnreadIndicator>
      )}
    </View>
  );
}

/**
 * Kept at module level so that `HEADER` can hold one lasting function. The hooks run inside the
 * component it returns, not in this function.
 */
function renderVipProgramHeaderButtons() {
  return <VipProgramHeaderButtons />;
}

function VipProgramAuthTitle() {
  return (
    <View style={{ gap: SPACE.s }}>
      <Text.Heading variant="h1">{t('vipProgram.dashboard.title')}</Text.Heading>
      <Text>{t('vipProgram.dashboard.description')}</Text>
    </View>
  );
}

function VipProgramNotAuthTitle() {
  return (
    <View style={{ gap: SPACE.s }}>
      <BaseTrans
        accessibilityRole="header"
        components={{ Accent: <Text color="accentLimeInvert" variant="h1" /> }}
        i18nKey="vipProgram.title.heading"
        variant="h1"
      />
      <Text>{t('vipProgram.description')}</Text>
    </View>
  );
}

function VipProgramLevelRow({ level }: { level: number }) {
  return (
    <View style={useStyles(sheet).line}>
      <VipProgramLevelSquareIcon level={level} size={48} />
      <View>
        <Text variant="body-s">{t('vipProgram.levelRow.label')}</Text>
        <Text testID="VipLevel" variant="h1">
          {level}
        </Text>
      </View>
    </View>
  );
}

function VipProgramLevelUpdateBanner() {
  return (
    <View style={useStyles(sheet).banner} testID="VipProgramLevelUpdateBanner">
      <Icon color="conditionSuccess" Icon={Hourglass} size={32} />
      <Text color="conditionSuccess" style={{ textAlign: 'center' }} variant="h3">
        {t('vipProgram.levelUpdate.soon')}
      </Text>
    </View>
  );
}

function MetricProgress({
  info,
  metric,
  next,
}: {
  info: VipMembershipInfo;
  metric: VipMembershipMetric;
  next: VipMembership;
}) {
  const styles = useStyles(sheet);
  const { isBalanceHidden, maybeHide } = useBalanceHidden();
  const target = getTargetValue(metric, next);
  // A level without this condition gets no row, rather than an empty bar.
  if (target === null) return null;
  // A bar would tell the amount that is hidden.
  const share = isBalanceHidden
    ? 0
    : Math.min(Math.max(getProgress(metric, info, next).toNumber() || 0, 0), 1);
  // `share` is held between 0 and 1, and a progress that isn't a number becomes 0. With 25 of 100
  // the bar is 25% wide; with 150 of 100 the ratio 1.5 is cut to 1, which fills the bar and turns
  // on the `reached` colour. While balances are hidden it stays 0, so neither width nor colour
  // gives anything away.
  return (
    <View style={{ gap: SPACE.xs }}>
      <View style={styles.figures}>
        <Text color="textHead">{t(`vipProgram.metric.${metric}`)}</Text>
        <Text variant="body-s">
          {maybeHide(formatNumber(getCurValue(metric, info), { prec: 0 }))} /{' '}
          {vipAmountText(target)}
        </Text>
      </View>
      <View style={styles.track}>
        <View style={[styles.done, share === 1 && styles.reached, { width: `${share * 100}%` }]} />
      </View>
    </View>
  );
}

/**
 * Narrows `info` to a present value, so the caller must check it before rendering this.
 */
function OwnLevel({
  currentLevel,
  info,
  levels,
  metrics,
}: VipStanding & { info: VipMembershipInfo }) {
  const higher = levels.filter(({ tier }) => tier > currentLevel);
  // The levels are sorted and `filter` keeps their order, so the first one left is the next: from
  // level 2 that is level 3. At the top nothing is left, `next` is undefined, and the card shows
  // the top text without bars.
  const [next] = higher;
  // The current level comes from the settings and the figures from the info, so the figures can
  // already satisfy a higher level than the one assigned. The banner shows then, and it looks at
  // all higher levels, not just the next.
  return (
    <>
      {higher.some((level) => vipLevelIsMet(metrics, info, level)) && (
        <VipProgramLevelUpdateBanner />
      )}
      <Card>
        <VipProgramLevelRow level={currentLevel} />
        <Text>{next ? t('vipProgram.toNext', { level: next.tier }) : t('vipProgram.top')}</Text>
        {next &&
          metrics.map((metric) => (
            <MetricProgress info={info} key={metric} metric={metric} next={next} />
          ))}
      </Card>
    </>
  );
}

function VipProgram(standing: VipStanding) {
  const navigation = useNavigation();
  // Stands for being logged in throughout this component, since the gate lets a logged-in user
  // through only once `info` has loaded.
  const { info } = standing;
  // The click is reported before the modal opens, so it counts even if the form is closed unsent.
  const request = () => {
    vipProgramCaptureButtonClick(VipProgramAnalyticsButtonItem.JumpLevel);
    return modalPresent(VipProgramRequestModal, undefined);
  };
  const login = () => {
    vipProgramCaptureButtonClick(VipProgramAnalyticsButtonItem.LoginJoin);
    navigation.navigate('Login');
  };
  // The request button is the primary one only for a user with `info`. For a guest it steps back
  // to secondary, beside the login button at the bottom.
  return (
    <Screen testID="VipProgram">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }} withRefresh>
        {info ? <VipProgramAuthTitle /> : <VipProgramNotAuthTitle />}
        {info && <OwnLevel {...standing} info={info} />}
        <VipProgramConditions {...standing} />
        <VipProgramCalculator {...standing} />
        <Card>
          <Text.Heading>{t('vipProgram.switch.title')}</Text.Heading>
          <Text>{t('vipProgram.switch.text')}</Text>
          <ButtonSimple
            Button={info ? ButtonPrimary : ButtonSecondary}
            onPress={request}
            size="l"
            testID="VipRequestOpen"
            text={t('vip.request.title')}
          />
        </Card>
      </Screen.Content>
      {!info && (
        <Screen.ButtonContainer>
          <ButtonSimple onPress={login} testID="Login" text={t('vipProgram.login')} />
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}

/**
 * One object for all renders, so the header options keep their identity and don't look changed
 * each time the screen renders.
 */
const HEADER = { headerRight: renderVipProgramHeaderButtons };

export function VipProgramScreen() {
  // Set outside the gate, so the header buttons are there while the data loads, and also when the
  // gate shows its failed or unavailable state.
  useNavigationOptions(useNavigation(), HEADER);
  return <VipProgramGate>{(standing) => <VipProgram {...standing} />}</VipProgramGate>;
}

/**
 * `track` hides its overflow so that the bar inside follows the rounded corners. `reached` sets
 * only a background and has to come after `done` in the style list to replace its colour.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  figures: {
    alignItems: 'baseline',
    columnGap: SPACE.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
  },
  banner: {
    alignItems: 'center',
    backgroundColor: color.conditionSuccessBg,
    borderRadius: RADIUS.l,
    gap: SPACE.s,
    padding: SPACE.l,
  },
  track: { backgroundColor: color.bgLayer3, borderRadius: 3, overflow: 'hidden' },
  done: { backgroundColor: color.accentViolet, height: 6 },
  reached: { backgroundColor: color.conditionSuccess },
}));
