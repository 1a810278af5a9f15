/*
 * Presents the mining pool to visitors and existing users alike and leads them into it. The start
 * button sorts them by state: to the login, to the dashboard of their first account, or to account
 * creation with the referral code from the route. The sections between the two button groups load
 * independently, so the blocks or the calculator can show a placeholder while the rest is
 * readable. The calculator works on the device from the pool settings and the typed hashrate.
 */
import BellRing from 'lucide-react-native/icons/bell-ring';
import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import Eye from 'lucide-react-native/icons/eye';
import Pickaxe from 'lucide-react-native/icons/pickaxe';
import { useState } from 'react';
import { View } from 'react-native';
import { browserOpen } from '#/platform/browserOpen';
import { STANDS_ALONE } from '#/platform/formMarks';
import { actionStep } from '#/shared/action/actionStep';
import { useAction } from '#/shared/action/useAction';
import { MiningPoolTimeFrame } from '#/shared/api/core/enums/miningPoolEnums';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { CURRENCY_BTC } from '#/shared/currency/core/currencyConstants';
import {
  BaseScrollView,
  ButtonSecondary,
  ButtonSimple,
  Card,
  FieldInputSimple,
  HTable,
  IconFramed,
  LoadAbsent,
  ResultSimple,
  Screen,
  SPACE,
  Text,
  useInsets,
} from '#/shared/designSystem';
import { envHelpCenter } from '#/shared/env/utils/envRegion';
import { formatAbout, formatNumber } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { languageGet, t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { withHelpCenterLocale } from '#/shared/navigation/utils/withHelpCenterLocale';
import { MiningPoolConnectQuestions, MiningPoolConnectStepper } from '../components/connecting';
import { MiningPoolGate } from '../components/MiningPoolAccess';
import {
  MiningPoolDashboardSection,
  MiningPoolHTableCell,
  MiningPoolHTableHashrate,
} from '../components/MiningPoolDashboardSection';
import { MiningPoolVipForm } from '../components/MiningPoolVipForm';
import { MiningPoolPerformanceChartSection } from '../components/performance';
import { MiningPoolLandingBlockCell } from '../components/rewards';
import { miningPoolAccountsQuery, miningPoolSettingsQuery } from '../core/api/miningPoolAccounts';
import {
  miningPoolLandingBlocksQuery,
  miningPoolLandingSummaryQuery,
} from '../core/api/miningPoolRewards';
import { miningPoolLandingPerformanceQuery } from '../core/api/miningPoolWorkers';
import {
  MINING_POOL_CALCULATOR_UNIT,
  miningPoolAmountText,
  miningPoolCalculatorEstimate,
  miningPoolHashrateUnitFormat,
} from '../core/miningPoolFigures';
import { miningPoolCaptureOverviewFAQ } from '../utils/miningPoolCapture';
import { miningPoolAccountCreate } from '../utils/miningPoolNavigation';

/**
 * Only the path is kept here. The help center's address depends on the region and the locale on
 * the current language, so both are added when the button is pressed.
 */
const ARTICLE = '/articles/19950962538909-Connecting-to-Korvex-Mining-Pool';

/**
 * The first entry of each row is both the React key and a part of the translation keys, so "daily"
 * needs a title and a text under miningPool.overview.benefit.daily. The const assertion keeps
 * these names literal.
 */
const BENEFITS = [
  ['daily', CalendarCheck, 'accentGreen'],
  ['alerts', BellRing, 'accentOrange'],
  ['links', Eye, 'accentBlue'],
] as const;

/**
 * The landing screen renders this twice, near the top and after the connection steps. Each copy
 * calls useAction itself, and the referral code matters only on the path that ends in account
 * creation.
 */
function MiningPoolLandingButtons({ referralCode }: { referralCode?: string }) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const start = useAction(async () => {
    // The login check comes before the accounts query, which is about the user's own accounts. The
    // action ends with this navigation, so starting the pool takes another press after the login.
    if (!isLoggedIn) return navigation.navigate('Login');
    // Only the first account is needed, and an empty list leaves first undefined, which leads to
    // creation. The accounts are fetched on the press, so the page itself doesn't ask for them.
    const [first] = await actionStep(queryEnsure(miningPoolAccountsQuery()));
    // Creation is deliberately not awaited, so this action finishes without waiting for that flow.
    if (first) navigation.navigate('MiningPoolDashboard', { accountName: first.name });
    else void miningPoolAccountCreate(navigation, referralCode);
  });
  const helpOpen = () => {
    miningPoolCaptureOverviewFAQ();
    browserOpen(envHelpCenter() + withHelpCenterLocale(ARTICLE, languageGet()));
  };
  return (
    <View style={{ gap: SPACE.s }}>
      <ButtonSimple
        loading={start.isPending}
        onPress={start.run}
        size="l"
        testID="GetStarted"
        text={t('miningPool.overview.start')}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={helpOpen}
        size="l"
        testID="Faq"
        text={t('miningPool.overview.faq')}
      />
    </View>
  );
}

/**
 * The figure cells are drawn at once and get undefined until the summary arrives, which keeps the
 * table's shape steady. The chart section receives the whole query and not just its data, and its
 * time frame is fixed to one day.
 */
function PoolFigures() {
  const summary = useQuery(miningPoolLandingSummaryQuery()).data;
  const performance = useQuery(miningPoolLandingPerformanceQuery());
  return (
    <MiningPoolDashboardSection title={t('miningPool.overview.pool')}>
      <Card>
        <HTable>
          <MiningPoolHTableCell label={t('miningPool.hashrate.now')}>
            <MiningPoolHTableHashrate value={summary?.hashrate} />
          </MiningPoolHTableCell>
          {(['minersCount', 'workersCount', 'blocksCount'] as const).map((name) => (
            <MiningPoolHTableCell key={name} label={t(`miningPool.overview.figure.${name}`)}>
              {formatNumber(summary?.[name])}
            </MiningPoolHTableCell>
          ))}
        </HTable>
        <MiningPoolPerformanceChartSection
          query={performance}
          timeFrame={MiningPoolTimeFrame.OneDay}
        />
      </Card>
    </MiningPoolDashboardSection>
  );
}

/**
 * Three states exclude one another: undefined blocks show the placeholder, an empty array shows
 * the "empty" result, and anything else becomes rows. Block heights are the keys, so a height may
 * appear only once.
 */
function LatestBlocks() {
  const navigation = useNavigation();
  const query = useQueryInfinite(miningPoolLandingBlocksQuery());
  // The query is paged, but this preview reads just the first page; the button leads to the block
  // history for more.
  const blocks = query.data?.pages[0]?.data;
  return (
    <MiningPoolDashboardSection
      buttonLabel={t('miningPool.all')}
      onShowMorePress={() => navigation.navigate('MiningPoolBlockHistory')}
      title={t('miningPool.block.latest')}
    >
      <Card style={{ gap: 0, paddingVertical: SPACE.xs }}>
        {blocks?.map((block) => (
          <MiningPoolLandingBlockCell block={block} key={block.height} />
        ))}
        {blocks?.length === 0 && <ResultSimple size="s" title={t('miningPool.block.empty')} />}
        {!blocks && <LoadAbsent height={300} query={query} title={t('miningPool.failed')} />}
      </Card>
    </MiningPoolDashboardSection>
  );
}

/**
 * The strip scrolls from edge to edge although its parent is inset. With a left inset of 16, the
 * margin of -16 moves the scroll view to the edge and the padding of 16 puts the first card back
 * in line with the content above. flexGrow: 0 keeps the scroll view from taking spare height, and
 * tabIndex makes it reachable by keyboard.
 */
function Benefits() {
  const { left, right } = useInsets();
  return (
    <BaseScrollView
      contentContainerStyle={{ gap: SPACE.s, paddingLeft: left, paddingRight: right }}
      horizontal
      style={{ flexGrow: 0, marginLeft: -left, marginRight: -right }}
      tabIndex={0}
    >
      {BENEFITS.map(([name, Picture, color]) => (
        <Card key={name} style={{ gap: SPACE.s, width: 240 }}>
          <IconFramed color={color} Icon={Picture} />
          <Text variant="h4">{t(`miningPool.overview.benefit.${name}.title`)}</Text>
          <Text>{t(`miningPool.overview.benefit.${name}.text`)}</Text>
        </Card>
      ))}
    </BaseScrollView>
  );
}

/**
 * The estimate is worked out again on each render from the settings and the typed text, so there
 * is no result state to keep in step with the field.
 */
function Calculator() {
  const settings = useQuery(miningPoolSettingsQuery());
  // The state holds the field's text and not a number, and starts at 1000 so that a result can be
  // shown before anything is typed. The field's label names the unit it is entered in.
  const [hashrate, setHashrate] = useState('1000');
  // Without settings there is nothing to calculate with, so the estimate stays undefined and the
  // placeholder is drawn in place of the result.
  const estimate = settings.data && miningPoolCalculatorEstimate(settings.data, hashrate);
  return (
    <MiningPoolDashboardSection title={t('miningPool.calculator.title')}>
      <Card {...STANDS_ALONE}>
        <FieldInputSimple
          filter="decimal"
          label={t('miningPool.calculator.label', {
            unit: miningPoolHashrateUnitFormat(MINING_POOL_CALCULATOR_UNIT),
          })}
          maxLength={12}
          maxPrec={2}
          onChangeText={setHashrate}
          reportsRefused
          size="l"
          testID="CalculatorHashrate"
          value={hashrate}
        />
        {settings.data ? (
          <MiningPoolHTableCell
            label={t('miningPool.calculator.result', {
              fee: formatPercent(settings.data.fees?.fpps),
            })}
            testID="CalculatorResult"
          >
            {formatAbout(miningPoolAmountText(estimate, CURRENCY_BTC))}
          </MiningPoolHTableCell>
        ) : (
          <LoadAbsent height={44} query={settings} title={t('miningPool.failed')} />
        )}
      </Card>
    </MiningPoolDashboardSection>
  );
}

/**
 * The gate is told that this screen is public, because the start button does its own login check
 * and the page has to be readable before that.
 */
export function MiningPoolLandingScreen() {
  // The code is optional at both levels: the screen can be opened without parameters, or with
  // parameters that have no code.
  const referralCode = useRoute<'MiningPoolLanding'>().params?.referralCode;
  return (
    <MiningPoolGate isPublic>
      <Screen testID="MiningPoolLanding">
        <Screen.Content contentContainerStyle={{ gap: SPACE.xl }} withRefresh>
          <View style={{ gap: SPACE.m }}>
            <IconFramed color="accentViolet" Icon={Pickaxe} size={28} />
            <Text.Heading>{t('miningPool.overview.title')}</Text.Heading>
            <Text>{t('miningPool.overview.text')}</Text>
            <MiningPoolLandingButtons referralCode={referralCode} />
          </View>
          <PoolFigures />
          <LatestBlocks />
          <Benefits />
          <Calculator />
          <MiningPoolDashboardSection title={t('miningPool.overview.how')}>
            <MiningPoolConnectStepper kind="steps" />
            <MiningPoolLandingButtons referralCode={referralCode} />
          </MiningPoolDashboardSection>
          <MiningPoolConnectQuestions />
          <Card>
            <MiningPoolVipForm />
          </Card>
        </Screen.Content>
      </Screen>
    </MiningPoolGate>
  );
}
