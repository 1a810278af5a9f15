/*
 * Draws the pool's paged lists: reward history, block history and referrals. Each exported screen
 * hands an inner component to an access wrapper, and the inner one runs its list query only once
 * the wrapper renders it. On the rewards screen the wrapper supplies `by`, which goes down to the
 * table, the history query and the CSV download; a `linkId` in it removes the history button and
 * the referral banner. The date filter lives in the rewards content and is lost when that
 * unmounts, while the banner flag sits in miningPoolStore, outside the screen.
 */
import Download from 'lucide-react-native/icons/download';
import FileDown from 'lucide-react-native/icons/file-down';
import ScrollText from 'lucide-react-native/icons/scroll-text';
import UserPlus from 'lucide-react-native/icons/user-plus';
import { useState } from 'react';
import { View } from 'react-native';
import { ReferralDashboardDetailsCell } from '#/features/referral/components/ReferralDashboardDetailsCell';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { historyNavigate } from '#/shared/appMode/historyNavigate';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_BTC } from '#/shared/currency/core/currencyConstants';
import {
  ButtonIcon,
  ButtonPlainLink,
  ButtonPlainPrimary,
  ButtonSimple,
  Card,
  FieldDropList,
  HTable,
  IconFramed,
  LoadAbsent,
  Screen,
  ScreenPagedList,
  SPACE,
  Text,
  useStore,
} from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { formatNumber } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateToSeconds } from '#/shared/time/date';
import { dayFormat } from '#/shared/time/dateFormat';
import { type DateRange, dateRangeFormat } from '#/shared/time/dateRange';
import { dateRangeAsk } from '#/shared/time/dateRangeAsk';
import {
  MiningPoolAccess,
  MiningPoolGate,
  useMiningPoolHeader,
  useNavigationRouteConsumed,
} from '../components/MiningPoolAccess';
import {
  MiningPoolDashboardSection,
  MiningPoolHTableCell,
  PoolLine,
  PoolRow,
} from '../components/MiningPoolDashboardSection';
import {
  MiningPoolLandingBlockCell,
  MiningPoolRewardCell,
  MiningPoolRewardTable,
  PoolAmountRow,
} from '../components/rewards';
import { FRESH, type MiningPoolBy } from '../core/api/miningPoolRequest';
import {
  miningPoolLandingBlocksQuery,
  miningPoolReferralInfoQuery,
  miningPoolReferralListQuery,
  miningPoolRewardHistoryQuery,
} from '../core/api/miningPoolRewards';
import { miningPoolAmountText } from '../core/miningPoolFigures';
import { miningPoolStore } from '../core/miningPoolStore';
import { miningPoolExport, miningPoolRewardsDownload } from '../utils/miningPoolExport';

/**
 * The CSV is requested with the same `by` as the rows, but its dates come from a separate prompt
 * and ignore the filter chosen in the list.
 */
function HeaderRight({ by }: { by: MiningPoolBy }) {
  const navigation = useNavigation();
  const download = () =>
    miningPoolExport(async () => {
      // The range is asked inside the callback given to miningPoolExport, so one promise covers
      // both the question and the download. If dateRangeAsk rejects, the download call is not
      // reached.
      const range = await dateRangeAsk({
        ButtonIcon: FileDown,
        buttonText: t('miningPool.rewards.downloadModal.buttonText'),
        dateRangeText: t('miningPool.rewards.downloadModal.dateRangeText'),
      });
      return miningPoolRewardsDownload(by, range);
    });
  return (
    <PoolLine style={{ gap: SPACE.l }}>
      <ButtonIcon
        accessibilityLabel={t('miningPool.worker.downloadCsv')}
        Button={ButtonPlainPrimary}
        Icon={Download}
        onPress={download}
        testID="Download"
      />
      {!by.linkId && (
        <ButtonIcon
          accessibilityLabel={t('miningPool.rewards.history')}
          Button={ButtonPlainPrimary}
          Icon={ScrollText}
          onPress={() => historyNavigate(navigation, { subTab: 'miningPool', tab: 'main' })}
          testID="History"
        />
      )}
    </PoolLine>
  );
}

function MiningPoolRewardReferralBanner() {
  const navigation = useNavigation();
  // The flag is set on tap, not on draw, so merely seeing the banner doesn't dismiss it.
  // useNavigation has to stay above this early return, because React needs the same hooks on each
  // render.
  if (useStore(miningPoolStore, (state) => state.rewardsReferralBannerShown)) return null;
  const open = () => {
    miningPoolStore.setState({ rewardsReferralBannerShown: true });
    navigation.navigate('MiningPoolReferral');
  };
  return (
    <PoolRow
      onPress={open}
      testID="ReferralBanner"
      text={t('miningPool.rewards.referralBanner')}
      title={t('miningPool.referral.title')}
    >
      <IconFramed color="accentGreen" Icon={UserPlus} size={20} />
    </PoolRow>
  );
}

function MiningPoolRewardsScreenContent({ by }: { by: MiningPoolBy }) {
  // Undefined means no filter, and the query, the placeholder, the reset button and the empty text
  // all depend on that.
  const [date, setDate] = useState<DateRange>();
  // Spreading an undefined `date` adds no keys, so without a filter the request carries neither
  // `from` nor `to`; with one it carries both, in seconds. Changing the range changes the query's
  // arguments, so it asks for another list instead of filtering the rows already loaded.
  const query = useQueryInfinite(
    miningPoolRewardHistoryQuery({
      by,
      ...(date && { from: dateToSeconds(date.from), to: dateToSeconds(date.to) }),
    }),
    FRESH,
  );
  // Set here and not in MiningPoolRewardsScreen, because the buttons need `by`, which that screen
  // gets only inside the access wrapper.
  useMiningPoolHeader('miningPool.rewards.title', () => <HeaderRight by={by} />);
  const header = (
    <View style={{ gap: SPACE.m, paddingBottom: SPACE.s }}>
      <MiningPoolRewardTable by={by} />
      {!by.linkId && <MiningPoolRewardReferralBanner />}
      <PoolLine>
        <FieldDropList
          onPress={() => dateRangeAsk({ value: date }).then(setDate)}
          placeholder={t('miningPool.rewards.dateFilter')}
          size="l"
          style={{ flex: 1 }}
          testID="RewardDates"
          value={date && dateRangeFormat(date)}
          willNeverError
        />
        {date && (
          <ButtonSimple
            Button={ButtonPlainLink}
            onPress={() => setDate(undefined)}
            size="m"
            text={t('miningPool.all')}
          />
        )}
      </PoolLine>
    </View>
  );
  // An empty list can mean no rewards at all or none within the chosen dates, and `date` decides
  // which of the two titles is shown.
  return (
    <Screen testID="MiningPoolRewards">
      <ScreenPagedList
        empty={{ title: t(date ? 'miningPool.rewards.emptyRange' : 'miningPool.rewards.empty') }}
        keyExtractor={({ id }) => id}
        ListHeaderComponent={header}
        query={query}
        renderItem={({ item }) => <MiningPoolRewardCell reward={item} />}
      />
    </Screen>
  );
}

export function MiningPoolRewardsScreen() {
  const params = useNavigationRouteConsumed<'MiningPoolRewards'>();
  // The content uses the `by` that the wrapper gives back, not the route params. `permission`
  // stands after the spread, so a param of the same name can't replace it.
  return (
    <MiningPoolAccess {...params} permission="rewards">
      {({ by }) => <MiningPoolRewardsScreenContent by={by} />}
    </MiningPoolAccess>
  );
}

function BlockHistory() {
  const query = useQueryInfinite(miningPoolLandingBlocksQuery());
  // A block without a height is keyed by its position: a null height at index 3 gives "3". A
  // height of 0 stays "0", since ?? only replaces null and undefined.
  return (
    <Screen testID="MiningPoolBlockHistory">
      <ScreenPagedList
        empty={{ title: t('miningPool.block.empty') }}
        keyExtractor={({ height }, index) => String(height ?? index)}
        query={query}
        renderItem={({ item }) => <MiningPoolLandingBlockCell block={item} />}
      />
    </Screen>
  );
}

export function MiningPoolBlockHistoryScreen() {
  useMiningPoolHeader('miningPool.block.history');
  // The block query takes no account, and this gate is marked `isPublic`, unlike the one around
  // the referrals.
  return (
    <MiningPoolGate isPublic>
      <BlockHistory />
    </MiningPoolGate>
  );
}

function MiningPoolReferralDetails() {
  const { maybeHide } = useBalanceHidden();
  const query = useQuery(miningPoolReferralInfoQuery());
  const info = query.data;
  // Only the data is tested, so a first load and a failure both end here, and LoadAbsent gets the
  // query itself. The return stays below both hooks to keep their order.
  if (!info) return <LoadAbsent height={320} query={query} title={t('miningPool.failed')} />;
  // Hiding balances covers the amount earned; the count and the share percentage stay readable.
  return (
    <>
      <Card>
        <HTable>
          <MiningPoolHTableCell label={t('miningPool.referral.count')}>
            {formatNumber(info.count)}
          </MiningPoolHTableCell>
          <MiningPoolHTableCell label={t('miningPool.referral.earned')}>
            {maybeHide(miningPoolAmountText(info.earned, CURRENCY_BTC))}
          </MiningPoolHTableCell>
        </HTable>
      </Card>
      <MiningPoolDashboardSection title={t('miningPool.referral.details.title')}>
        <BaseTrans
          components={{ Bold: <Text color="textHead" font="InterMedium" /> }}
          i18nKey="miningPool.referral.details.text"
          parent={Text}
          values={{ share: formatPercent(info.sharePercent) }}
        />
        <Card>
          <ReferralDashboardDetailsCell
            label={t('miningPool.referral.details.link')}
            value={info.referralLink}
          />
          <ReferralDashboardDetailsCell
            label={t('miningPool.referral.details.code')}
            value={info.referralCode}
          />
        </Card>
      </MiningPoolDashboardSection>
    </>
  );
}

function Referrals() {
  const { maybeHide } = useBalanceHidden();
  const query = useQueryInfinite(miningPoolReferralListQuery());
  // The details run their own query inside the list header, so a failure there replaces only that
  // block while the list of referrals loads by itself.
  const header = (
    <View style={{ gap: SPACE.xl }}>
      <MiningPoolReferralDetails />
      <Text.Heading variant="h4">{t('miningPool.referral.list.title')}</Text.Heading>
    </View>
  );
  // Row amounts pass through maybeHide like the total in the header, so sum and rows are hidden
  // together. Names and days remain visible.
  return (
    <Screen testID="MiningPoolReferral">
      <ScreenPagedList
        empty={{
          text: t('miningPool.referral.list.empty.text'),
          title: t('miningPool.referral.list.empty.title'),
        }}
        keyExtractor={({ id }) => id}
        ListHeaderComponent={header}
        query={query}
        renderItem={({ item }) => (
          <PoolAmountRow
            amount={maybeHide(miningPoolAmountText(item.earned, CURRENCY_BTC))}
            testID="PoolReferral"
            text={dayFormat(item.createdAt)}
            title={item.name}
          />
        )}
      />
    </Screen>
  );
}

export function MiningPoolReferralScreen() {
  useMiningPoolHeader('miningPool.referral.title');
  return (
    <MiningPoolGate>
      <Referrals />
    </MiningPoolGate>
  );
}
