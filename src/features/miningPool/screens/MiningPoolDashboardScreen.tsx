/*
 * Shows one mining account, either the user's own or one seen through a watcher link.
 * MiningPoolAccess turns the route parameters into a view of account, by and link, and Dashboard
 * picks its sections from that: an account brings the configuration, header buttons and fee
 * banner, while a link limits the rest to its permissions. Sections load their own data, so one
 * that fails doesn't hold back its neighbours. Flags for the banner, the combined chart and the
 * tour live in miningPoolStore, and the tour itself runs through a tooltip context that has to
 * reach the header too.
 */
import Eye from 'lucide-react-native/icons/eye';
import Pickaxe from 'lucide-react-native/icons/pickaxe';
import Settings from 'lucide-react-native/icons/settings';
import UserPlus from 'lucide-react-native/icons/user-plus';
import { type ReactNode, use, useEffect } from 'react';
import type {
  MiningPoolWatcherLinkPermission,
  MiningPoolWorkerStatus,
} from '#/shared/api/core/enums/miningPoolEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AlertAccent,
  AlertSimple,
  ButtonIcon,
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonSimple,
  Card,
  IconFramed,
  LoadAbsent,
  ModalConfirmResult,
  type ModalProps,
  modalPresent,
  Pressable,
  RADIUS,
  ResultInfo,
  Row,
  RowToggle,
  Screen,
  SPACE,
  Styles,
  Text,
  TooltipProvider,
  TooltipView,
  useStore,
  useStyles,
  useTooltip,
} from '#/shared/designSystem';
import { TooltipContext } from '#/shared/designSystem/components/tour/TooltipContext';
import { formatNumber } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { miningPoolStratumName } from '../components/connecting';
import {
  MiningPoolAccess,
  type MiningPoolView,
  useMiningPoolHeader,
  useNavigationRouteConsumed,
} from '../components/MiningPoolAccess';
import {
  MiningPoolCopyRow,
  MiningPoolDashboardSection,
  MiningPoolWorkerStatusIcon,
  miningPoolWorkerStatusLabel,
  PoolLine,
  PoolRow,
} from '../components/MiningPoolDashboardSection';
import { MiningPoolPerformanceTable } from '../components/performance';
import { MiningPoolRewardTable } from '../components/rewards';
import {
  type MiningPoolAccount,
  miningPoolSettingsQuery,
  useMiningPoolAccounts,
} from '../core/api/miningPoolAccounts';
import { LIVE, type MiningPoolBy } from '../core/api/miningPoolRequest';
import { miningPoolLinkHasPermission } from '../core/api/miningPoolWatcherLinks';
import { miningPoolWorkerSummaryQuery } from '../core/api/miningPoolWorkers';
import { miningPoolRewardSchemeFormat } from '../core/miningPoolFigures';
import { handleShouldShowFeedbackModal, miningPoolStore } from '../core/miningPoolStore';
import { miningPoolCaptureDashboardAccount } from '../utils/miningPoolCapture';

/**
 * These numbers are the order of the tour's stops: the whole configuration card first, then the
 * addresses inside it, then the worker name, and last the info button in the header. A new stop
 * needs a number of its own here and a matching TourStep.
 */
const MiningPoolOnboardingStepIndex = {
  MinerConfiguration: 0,
  MiningURL: 1,
  SaveAndApply: 2,
  Info: 3,
} as const;

/**
 * The name becomes part of two translation keys, so "url" needs both
 * miningPool.onboarding.tooltip.url.title and the description beside it. The negative margin
 * cancels the padding, which gives the wrapped content some room without shifting the layout
 * around it.
 */
function TourStep({ children, name, order }: { children: ReactNode; name: string; order: number }) {
  return (
    <TooltipView
      name={t(`miningPool.onboarding.tooltip.${name}.title`)}
      order={order}
      style={{ gap: SPACE.m, margin: -SPACE.xs, padding: SPACE.xs }}
      text={t(`miningPool.onboarding.tooltip.${name}.description`)}
    >
      {children}
    </TooltipView>
  );
}

function MiningPoolFeedbackModal({ onReject, onResolve }: ModalProps) {
  const navigation = useNavigation();
  // The modal is resolved before navigating, so that Support doesn't open while the prompt is
  // still pending.
  const open = () => {
    onResolve();
    navigation.navigate('Support');
  };
  return (
    <ModalConfirmResult
      confirmText={t('miningPool.feedback.button')}
      onClose={onReject}
      onConfirm={open}
      testID="MiningPoolFeedbackModal"
      Result={ResultInfo}
      text={t('miningPool.feedback.text')}
      title={t('miningPool.feedback.title')}
    />
  );
}

/**
 * The dismissal is one flag in the store and isn't kept per account, so closing the banner on one
 * account hides it on the others as well.
 */
function MiningPoolDashboardPromoBanner({ account }: { account: MiningPoolAccount }) {
  const isDismissed = useStore(miningPoolStore, (state) => state.miningFeeBannerDismissed);
  // The fee is looked up by the account's payout scheme. It is undefined while the settings load,
  // when they carry no fees, and when the scheme has no entry.
  const fee = useQuery(miningPoolSettingsQuery()).data?.fees?.[account.payoutScheme];
  // The loose comparison catches null and undefined but lets 0 through, so a scheme with a zero
  // fee still gets its banner.
  if (isDismissed || fee == null) return null;
  return (
    <AlertSimple
      Alert={AlertAccent}
      testID="FeeBanner"
      title={t('miningPool.dashboard.fee', {
        fee: formatPercent(fee),
        scheme: miningPoolRewardSchemeFormat(account.payoutScheme),
      })}
    >
      <ButtonSimple
        Button={AlertAccent.Button}
        onPress={() => miningPoolStore.setState({ miningFeeBannerDismissed: true })}
        text={t('global.action.understood')}
      />
    </AlertSimple>
  );
}

/**
 * Only the two address rows depend on the settings. The worker name is built from the account name
 * alone, so "rig" gives "rig.worker1" even while the addresses are loading. The url step wraps
 * both the rows and their placeholder, so the tour has a target there in either state.
 */
function MiningPoolDashboardConfiguration({ accountName }: { accountName: string }) {
  const settings = useQuery(miningPoolSettingsQuery());
  const { MinerConfiguration, MiningURL, SaveAndApply } = MiningPoolOnboardingStepIndex;
  const pool = settings.data;
  return (
    <MiningPoolDashboardSection title={t('miningPool.dashboard.configuration')}>
      <TourStep name="configuration" order={MinerConfiguration}>
        <Card>
          <TourStep name="url" order={MiningURL}>
            {pool ? (
              (['address1', 'address2'] as const).map((type) => (
                <MiningPoolCopyRow
                  key={type}
                  label={miningPoolStratumName(type)}
                  value={pool[type]}
                />
              ))
            ) : (
              <LoadAbsent height={92} query={settings} title={t('miningPool.failed')} />
            )}
          </TourStep>
          <TourStep name="apply" order={SaveAndApply}>
            <MiningPoolCopyRow
              label={t('miningPool.dashboard.workerName')}
              value={`${accountName}.worker1`}
            />
          </TourStep>
        </Card>
      </TourStep>
    </MiningPoolDashboardSection>
  );
}

function MiningPoolDashboardHashrate({ by, link }: MiningPoolView) {
  // A link brings its own account names, so the user's accounts aren't requested for a linked
  // view.
  const own = useMiningPoolAccounts({ enabled: !link }).data;
  // Names from the link win over the own accounts. While neither is known the length counts as 0,
  // so the toggle stays hidden until at least two accounts are certain.
  const hasSeveral = ((link?.accountNames ?? own)?.length ?? 0) > 1;
  // The stored choice outlives a change of account, so it is combined with hasSeveral before it
  // reaches the table. A stored true has no effect on a view with a single account, and there is
  // no toggle there to turn it off.
  const isCombined = useStore(miningPoolStore, (state) => state.performanceCombinedAccountsEnabled);
  return (
    <MiningPoolDashboardSection title={t('miningPool.dashboard.hashrate')}>
      <MiningPoolPerformanceTable by={by} isCombined={hasSeveral && isCombined} />
      {hasSeveral && (
        <Row.Container>
          <RowToggle
            onValueChange={(value) =>
              miningPoolStore.setState({ performanceCombinedAccountsEnabled: value })
            }
            testID="AllAccounts"
            title={t('miningPool.dashboard.allAccounts')}
            value={isCombined}
          />
        </Row.Container>
      )}
    </MiningPoolDashboardSection>
  );
}

/**
 * Each of the three tiles opens the worker list filtered by its status. A tile with a count of 0
 * is disabled, because its list would be empty.
 */
function MiningPoolDashboardWorkerSummary({ by }: { by: MiningPoolBy }) {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const query = useQuery(miningPoolWorkerSummaryQuery({ by }), LIVE);
  // Spreading by carries the account and any link on to the worker list. The section's button
  // calls this through a wrapper without an argument, so that a press event can't end up as the
  // status.
  const open = (status?: MiningPoolWorkerStatus) =>
    navigation.navigate('MiningPoolWorkers', { ...by, status });
  const counts = query.data;
  return (
    <MiningPoolDashboardSection
      buttonLabel={t('miningPool.all')}
      onShowMorePress={() => open()}
      testID="PoolWorkers"
      title={t('miningPool.workers.title')}
    >
      {counts ? (
        <PoolLine style={{ gap: SPACE.s }}>
          {(['online', 'low', 'offline'] as const).map((status) => (
            <Pressable
              disabled={counts[status] === 0}
              key={status}
              onPress={() => open(status)}
              style={styles.count}
              testID={`WorkerCount/${status}`}
            >
              <Text variant="body-s">{miningPoolWorkerStatusLabel(status)}</Text>
              <PoolLine style={{ gap: SPACE.s }}>
                <MiningPoolWorkerStatusIcon size={22} status={status} />
                <Text variant="h3">{formatNumber(counts[status])}</Text>
              </PoolLine>
            </Pressable>
          ))}
        </PoolLine>
      ) : (
        <LoadAbsent height={76} query={query} title={t('miningPool.failed')} />
      )}
    </MiningPoolDashboardSection>
  );
}

/**
 * Shows at most one prompt per run, and the feedback modal goes first. When it is shown the tour
 * flag stays untouched, so the tour can still start on a later run. The returned ref has to be put
 * on the TooltipProvider that Dashboard renders; React attaches it before this effect runs.
 */
function useOwnerPrompts(isOwner: boolean) {
  const tooltip = useTooltip();
  useEffect(() => {
    // Views without an account get neither prompt, and leaving here also means that the feedback
    // check isn't called for them.
    if (!isOwner) return;
    if (handleShouldShowFeedbackModal()) void modalPresent(MiningPoolFeedbackModal, undefined);
    else if (!miningPoolStore.getState().wasMiningPoolTooltipShown) {
      // The flag is set before the tour starts, so a tour left halfway isn't started again by this
      // hook.
      miningPoolStore.setState({ wasMiningPoolTooltipShown: true });
      tooltip.current?.start();
    }
  }, [isOwner, tooltip]);
  return tooltip;
}

/**
 * The info button is the tour's last stop and sits outside the screen body, so this has to be
 * rendered inside a provider carrying the tour. Info and settings are opened for the given
 * account, while the referral screen takes no parameters.
 */
function HeaderButtons({ accountName }: { accountName: string }) {
  const navigation = useNavigation();
  return (
    <PoolLine style={{ gap: SPACE.l }}>
      <TourStep name="info" order={MiningPoolOnboardingStepIndex.Info}>
        <ButtonInfo
          Button={ButtonPlainPrimary}
          onPress={() => navigation.navigate('MiningPoolAccountInfo', { accountName })}
          testID="Info"
        />
      </TourStep>
      <ButtonIcon
        accessibilityLabel={t('miningPool.referral.title')}
        Button={ButtonPlainPrimary}
        Icon={UserPlus}
        onPress={() => navigation.navigate('MiningPoolReferral')}
        testID="Referral"
      />
      <ButtonIcon
        accessibilityLabel={t('miningPool.settings.title')}
        Button={ButtonPlainPrimary}
        Icon={Settings}
        onPress={() => navigation.navigate('MiningPoolSettings', { accountName })}
        testID="Settings"
      />
    </PoolLine>
  );
}

/** The navigator draws the header outside the screen, so the tour is handed on to its buttons. */
function Header({ accountName }: { accountName: string | undefined }) {
  // The context has to be read in a component below TooltipProvider. Dashboard renders that
  // provider itself, so reading it there would give the value from above and miss this tour.
  const tour = use(TooltipContext);
  // Without an account name the provider stays empty, so a view without an account has no buttons
  // here.
  useMiningPoolHeader('miningPool.title', () => (
    <TooltipContext value={tour}>
      {accountName && <HeaderButtons accountName={accountName} />}
    </TooltipContext>
  ));
  // Nothing is drawn in place; the component exists for its hooks and its position under the
  // provider.
  return null;
}

/**
 * Two separate conditions choose the sections. The account decides about configuration and fee
 * banner, and may decides about hashrate, workers and rewards. A link that grants only "workers"
 * therefore shows the account row and the worker summary, and none of the other permission
 * sections.
 */
function Dashboard(view: MiningPoolView) {
  const navigation = useNavigation();
  const tooltip = useOwnerPrompts(!!view.account);
  const { account, by, link } = view;
  // Without a link there is nothing to restrict, so the answer is yes before any permission is
  // looked up.
  const may = (permission: MiningPoolWatcherLinkPermission) =>
    !link || miningPoolLinkHasPermission(link, permission);
  // Passing by on lets the accounts screen mark the current account, and its linkId, when present,
  // makes that screen list the link's accounts and not the user's own.
  const accountsOpen = () => {
    miningPoolCaptureDashboardAccount();
    navigation.navigate('MiningPoolAccounts', by);
  };
  return (
    <TooltipProvider ref={tooltip}>
      <Screen testID="MiningPoolDashboard">
        <Header accountName={account?.name} />
        <Screen.Content contentContainerStyle={{ gap: SPACE.xl }} withRefresh>
          <PoolRow
            onPress={accountsOpen}
            testID="PoolAccount"
            text={t(
              link ? 'miningPool.dashboard.account.watched' : 'miningPool.dashboard.account.label',
            )}
            title={by.accountName}
          >
            <IconFramed color="accentViolet" Icon={link ? Eye : Pickaxe} size={20} />
          </PoolRow>
          {account && <MiningPoolDashboardConfiguration accountName={account.name} />}
          {may('dashboard') && <MiningPoolDashboardHashrate {...view} />}
          {may('workers') && <MiningPoolDashboardWorkerSummary by={by} />}
          {may('rewards') && (
            <MiningPoolDashboardSection
              buttonLabel={t('miningPool.all')}
              onShowMorePress={() => navigation.navigate('MiningPoolRewards', by)}
              testID="PoolRewards"
              title={t('miningPool.rewards.title')}
            >
              <MiningPoolRewardTable by={by} />
            </MiningPoolDashboardSection>
          )}
          {account && <MiningPoolDashboardPromoBanner account={account} />}
        </Screen.Content>
      </Screen>
    </TooltipProvider>
  );
}

/**
 * Dashboard is rendered from the callback, so its hooks and the owner prompts start only when
 * MiningPoolAccess has a view to hand over.
 */
export function MiningPoolDashboardScreen() {
  const params = useNavigationRouteConsumed<'MiningPoolDashboard'>();
  return <MiningPoolAccess {...params}>{(view) => <Dashboard {...view} />}</MiningPoolAccess>;
}

/**
 * flex: 1 on each tile makes the three counts share the row's width equally, whatever the length
 * of their labels.
 */
const sheet = Styles.create(({ theme }) => ({
  count: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    flex: 1,
    gap: SPACE.xs,
    padding: SPACE.m,
  },
}));
