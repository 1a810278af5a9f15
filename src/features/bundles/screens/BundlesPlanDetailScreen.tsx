/*
 * Loads one plan by the id in the route and lays it out in two tabs, an overview and a history,
 * with actions in the header and at the foot. The screen component handles login and loading, so
 * the components beneath it take a plan that is there. `bundlesPlanIsOver` decides in several
 * places whether the plan can still be changed: it takes away the edit, deactivate and status
 * buttons together. The preset is a second query that hangs on the plan, and the screen is drawn
 * without waiting for it.
 */
import Pencil from 'lucide-react-native/icons/pencil';
import Share2 from 'lucide-react-native/icons/share-2';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { View } from 'react-native';
import { InvestAbsent } from '#/features/autoInvest/components/InvestFigures';
import { InvestPlanTabs } from '#/features/autoInvest/components/InvestPlanTabs';
import { SupportTransactionHeaderButton } from '#/features/support/components/transactionHelp';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { BundlePlanReason } from '#/shared/api/core/enums/bundleEnums';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  AlertSimple,
  ButtonIcon,
  ButtonPlainPrimary,
  modalLazy,
  modalPresent,
  Row,
  RowSimple,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { Decimal } from '#/shared/other/decimal';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { BundlesPlanHistory } from '../components/plans/BundlesPlanHistory';
import { BundlesDeactivateButton, BundlesStatusButton } from '../components/plans/planActions';
import {
  BundlesPerformerRow,
  BundlesPlanSummary,
  BundlesStatusBadge,
} from '../components/plans/planRows';
import { BundlesPresetImage } from '../components/presets/BundlesPresetImage';
import { BundlesShares } from '../components/presets/BundlesShares';
import {
  type BundlePlan,
  type BundlePlanAsset,
  bundlesPlanDetailQuery,
  bundlesPlanIsOver,
} from '../core/api/bundlePlans';
import { bundlesPresetDetailQuery } from '../core/api/bundlePresets';
import { BundleStatus } from '../core/bundlesEnums';
import { bundlesSharePercents } from '../core/bundlesRules';
import { bundlesFormatInterval } from '../utils/bundlesFormat';

/**
 * A dynamic import yields the whole module, so `then` picks the named export out of it.
 */
const ShareBundleModal = modalLazy(() =>
  import('../components/plans/ShareBundleModal').then((m) => m.ShareBundleModal),
);

type OfPlan = { plan: BundlePlan };

/**
 * Sharing needs at least one asset, and editing needs a plan that isn't over; help is offered for
 * both kinds. The `!!` matters: with an empty list the bare length would be 0, and React Native
 * throws on a number rendered straight inside a View.
 */
function HeaderButtons({ plan }: OfPlan) {
  const navigation = useNavigation();
  return (
    <View style={{ flexDirection: 'row', gap: SPACE.l }}>
      <SupportTransactionHeaderButton
        transaction={{ id: plan.id, type: SupportTransactionType.BundlesPlan }}
      />
      {!!plan.assets?.length && (
        <ButtonIcon
          accessibilityLabel={t('bundles.share.title')}
          Button={ButtonPlainPrimary}
          Icon={Share2}
          onPress={() => modalPresent(ShareBundleModal, { plan })}
          testID="Share"
        />
      )}
      {!bundlesPlanIsOver(plan) && (
        <ButtonIcon
          accessibilityLabel={t('autoInvest.planEdit.headerTitle')}
          Button={ButtonPlainPrimary}
          Icon={Pencil}
          onPress={() => navigation.navigate('BundlesEditStep1', { bundleId: plan.id })}
          testID="Edit"
        />
      )}
    </View>
  );
}

/** How the plan's worth is spread today, and which currencies have done best and worst. */
function Holdings({ assets }: { assets: BundlePlanAsset[] }) {
  // `filter` returns a new array, so the sort leaves `assets`, which belongs to the query's data,
  // in its own order. Assets without a result are left out of the ranking. The comparison is by
  // number: '12.5', '-3' and '4' become '12.5', '4', '-3', so the first is the best and the last
  // the worst. With a single ranked asset both rows would show the same one, hence the check for
  // more than one below.
  const ranked = assets
    .filter(({ pnlPerc }) => pnlPerc)
    .sort((a, b) => new Decimal(b.pnlPerc).cmp(new Decimal(a.pnlPerc)));
  const worths = assets.map(({ value }) => new Decimal(value));
  // The leading 0 gives the sum an argument even when there are no assets. A total of zero has no
  // shares to divide, so nothing is drawn then, the best and worst rows included.
  if (!Decimal.sum(0, ...worths).gt(0)) return null;
  // Percentages are matched to tickers by index, so `worths` has to come from the unfiltered
  // `assets` in the same order, not from `ranked`.
  const percentages = bundlesSharePercents(worths);
  const shares = assets.map(({ ticker }, index) => ({ ticker, percentage: percentages[index] }));
  return (
    <>
      <BundlesShares shares={shares} title={t('bundles.planDetail.shares')} />
      {ranked.length > 1 && (
        <Row.Container>
          <BundlesPerformerRow asset={ranked[0]!} title={t('bundles.planDetail.best')} />
          <BundlesPerformerRow asset={ranked.at(-1)!} title={t('bundles.planDetail.worst')} />
        </Row.Container>
      )}
    </>
  );
}

/**
 * Sums of money pass through `maybeHide`, so that they follow the user's choice to hide balances;
 * a new row with a sum needs it too. The interval and the date are shown in any case. The next
 * purchase appears only for an active plan that has a date, so a paused plan doesn't promise one.
 */
function Overview({ plan }: OfPlan) {
  const { maybeHide } = useBalanceHidden();
  const { nextPurchaseAt, quoteCurrency } = plan;
  return (
    <Screen.Content
      contentContainerStyle={{ gap: SPACE.m, paddingTop: 0 }}
      tabIndex={0}
      withRefresh
    >
      {plan.reason === BundlePlanReason.PausedByExecutionFailures && (
        <AlertSimple
          Icon={TriangleAlert}
          text={t('bundles.planDetail.starved', { ticker: quoteCurrency })}
          title={t('bundles.bundlePausedByExecutionFailures')}
        />
      )}
      <Row.Container>
        <RowSimple
          testID="BundlesAmount"
          text={maybeHide(formatMoney(plan.amount, quoteCurrency))}
          title={t('autoInvest.create.confirm.spend')}
        />
        <RowSimple
          text={bundlesFormatInterval(plan.interval)}
          title={t('autoInvest.create.confirm.repeat')}
        />
        {plan.status === BundleStatus.Active && !!nextPurchaseAt && (
          <RowSimple
            testID="BundlesNextPurchase"
            text={dateFormatSeconds(nextPurchaseAt)}
            title={t('autoInvest.planDetails.nextPurchase')}
          />
        )}
        <RowSimple
          testID="BundlesInvested"
          text={maybeHide(formatMoney(plan.invested, quoteCurrency))}
          title={t('autoInvest.plans.invested')}
        />
      </Row.Container>
      <BundlesPlanSummary cardColor="bgLayer1" plan={plan} />
      <Holdings assets={plan.assets ?? []} />
      {!bundlesPlanIsOver(plan) && <BundlesDeactivateButton plan={plan} />}
    </Screen.Content>
  );
}

/**
 * The two status buttons are chosen by exclusion. An active plan gets only the first, a paused one
 * only the one with `resumes`, and a plan in another status that isn't over gets both.
 */
function PlanContent({ plan }: OfPlan) {
  const { name } = useRoute();
  // Undefined until the query has data, and the image and the status buttons are handed it as it
  // is. The title comes from the plan, so it doesn't depend on this query.
  const preset = useQuery(bundlesPresetDetailQuery({ id: plan.bundleId })).data;
  return (
    <Screen testID={name}>
      <InvestPlanTabs
        badge={<BundlesStatusBadge status={plan.status} />}
        history={<BundlesPlanHistory planId={plan.id} />}
        icon={<BundlesPresetImage preset={preset} />}
        overview={<Overview plan={plan} />}
        title={plan.name}
      />
      {!bundlesPlanIsOver(plan) && (
        <Screen.ButtonContainer>
          {plan.status !== BundleStatus.Pause && (
            <BundlesStatusButton plan={plan} preset={preset} />
          )}
          {plan.status !== BundleStatus.Active && (
            <BundlesStatusButton plan={plan} preset={preset} resumes />
          )}
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}

/** One plan: how it has done, each of its purchases, and what can be done with it. */
export function BundlesPlanDetailScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { params } = useRoute<'BundlesPlanDetail'>();
  // `params.bundleId` is the id of the plan itself, whereas `plan.bundleId` is the id of its
  // preset. Mixing them up would type-check if both are strings, and ask for the wrong record.
  const query = useQuery(bundlesPlanDetailQuery({ id: params.bundleId }));
  const plan = query.data;

  // Has to stay above the early returns, because hooks must run in the same order on each render.
  // Until the plan is there `headerRight` is undefined, so the buttons never get an empty plan.
  useNavigationOptions(navigation, { headerRight: plan && (() => <HeaderButtons plan={plan} />) });

  // Login is checked before the data, so a guest sees the not-authorized state and not a failed or
  // endless load.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (!plan) return <InvestAbsent failedTitle={t('autoInvest.planDetails.failed')} query={query} />;
  return <PlanContent plan={plan} />;
}
