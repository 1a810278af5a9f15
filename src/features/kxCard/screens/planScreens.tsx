/*
 * Shows the user's card plan, compares it with the others and sells the next one up. The tariff
 * and comparison screens sit behind PlansGate, which hands their render function the plan list,
 * the user's own plan and the next plan; both draw plans with PlanCard and offer the same
 * UpgradeButton. That button leads to the confirmation screen, which waits for a new read of the
 * user's plan before it shows a price. Submitting reads the plans and the user's plan once more,
 * compares the result with what was shown, and then sends the upgrade.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BadgeSimple,
  BadgeSuccess,
  ButtonSecondary,
  ButtonSimple,
  besideOrBelow,
  confirmedCheck,
  IconFramed,
  RADIUS,
  ResultInfo,
  Screen,
  ScreenStateResult,
  SPACE,
  Styles,
  Text,
  type TextVariant,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationBackIntercept } from '#/shared/navigation/core/useNavigationBackIntercept';
import { navigationResetAbove } from '#/shared/navigation/utils/navigationWithReset';
import { noop } from '#/shared/other/core/noop';
import { KxCardGate, KxCardLoading } from '../components/KxCardGate';
import {
  type KxCardPlan,
  type KxCardPlans,
  kxCardPlansQuery,
  kxCardUpgradeMutation,
  kxCardUserPlanQuery,
} from '../core/kxCardApi';
import { kxCardNextPlan, kxCardOwnPlan, kxCardUpgradeTitle } from '../core/kxCardRules';
import { useKxCardTwoFa } from '../utils/kxCardConfirm';

type CellProps = { title: string; value: string; hideBorder?: boolean };

function KxCardTariffPlanell({
  hideBorder,
  title,
  titleVariant,
  value,
}: CellProps & { titleVariant?: TextVariant }) {
  const styles = useStyles(sheet);
  // The line style comes after styles.cell in the array, so whatever it sets wins over the row
  // layout given there.
  const { line, name, value: below } = besideOrBelow();
  return (
    <View style={[styles.cell, line, !hideBorder && styles.cellBorder]}>
      <Text style={[styles.grow, name]} variant={titleVariant}>
        {title}
      </Text>
      <Text color="textHead" style={below}>
        {value}
      </Text>
    </View>
  );
}

/**
 * Declared at module level, like the cell it wraps, so PlanCard gets the same component type on
 * each render and React keeps the cells mounted.
 */
function KxCardPlanCell(props: CellProps) {
  return <KxCardTariffPlanell {...props} titleVariant="body-s" />;
}

/**
 * A plan has one ticker, and its price, spending limit and free cash are all written in it.
 */
function moneyOf({ ticker }: KxCardPlan, amount: string | undefined): string {
  return formatMoney(amount, ticker);
}

/**
 * The missing price is tested first because Number('') is 0, and an empty price would otherwise
 * read as free. A price of '0.00' becomes 0 and reads as free, while '9.99' goes on to the
 * formatted text.
 */
function priceText(plan: KxCardPlan): string {
  if (!plan.price) return FORMAT_MISSING;
  if (Number(plan.price) === 0) return t('kxCard.plan.free');
  return t('kxCard.plan.price', { price: moneyOf(plan, plan.price) });
}

type PlanCardProps = { Cell: (props: CellProps) => ReactNode; isOwn?: boolean; plan: KxCardPlan };

/**
 * The own plan carries a badge where the others show their price. A card count of 0 is shown as 0,
 * since ?? gives way only for null and undefined.
 */
function PlanCard({ Cell, isOwn, plan }: PlanCardProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.card} testID={`KxCardPlan/${plan.id}`}>
      <View style={styles.cell}>
        <Text.Heading style={styles.grow} variant="h3">
          {plan.name ?? FORMAT_MISSING}
        </Text.Heading>
        {isOwn ? (
          <BadgeSimple Badge={BadgeSuccess} text={t('kxCard.plan.own')} />
        ) : (
          <Text color="textHead" font="InterMedium">
            {priceText(plan)}
          </Text>
        )}
      </View>
      <Cell title={t('kxCard.plan.cards')} value={String(plan.cardCount ?? FORMAT_MISSING)} />
      <Cell title={t('kxCard.plan.cashback')} value={formatPercent(plan.cashbackPercent)} />
      <Cell title={t('kxCard.plan.spend')} value={moneyOf(plan, plan.monthlySpendLimit)} />
      <Cell hideBorder title={t('kxCard.plan.cash')} value={moneyOf(plan, plan.monthlyFreeCash)} />
    </View>
  );
}

/**
 * When next is undefined there is no plan to sell: the upgrade button is left out, and the
 * confirmation screen says so instead.
 */
type Standing = { next: KxCardPlan | undefined; own: KxCardPlan; plans: KxCardPlans };

function WithPlans({ children }: { children: (standing: Standing) => ReactNode }) {
  const plans = useQuery(kxCardPlansQuery());
  const own = useQuery(kxCardUserPlanQuery());
  // Only the presence of data counts here, so a cached answer is enough to draw the plans. The
  // confirmation screen is stricter about the user's own plan.
  if (!plans.data || !own.data) return <KxCardLoading queries={[plans, own]} />;
  // Later spreads win: the listed plan fills in what the user's record lacks, and the user's
  // record overrides the rest. The empty id stays only if neither of them brings one, so own
  // always has an id to compare with.
  return children({
    next: kxCardNextPlan(plans.data, own.data),
    own: { id: '', ...kxCardOwnPlan(plans.data, own.data), ...own.data },
    plans: plans.data,
  });
}

/**
 * WithPlans is a component of its own so that its queries start only once KxCardGate renders its
 * children.
 */
function PlansGate(props: Parameters<typeof WithPlans>[0]) {
  return (
    <KxCardGate>
      <WithPlans {...props} />
    </KxCardGate>
  );
}

/**
 * The route gets no plan. The confirmation screen works out the next one itself from newer data,
 * so the plan named on this button is not binding there.
 */
function UpgradeButton({ next }: { next: KxCardPlan }) {
  const navigation = useNavigation();
  return (
    <ButtonSimple
      onPress={() => navigation.navigate('KxCardConfirmUpdate')}
      testID="Upgrade"
      text={kxCardUpgradeTitle(next)}
    />
  );
}

export function KxCardTariffPlanScreen() {
  const navigation = useNavigation();
  return (
    <PlansGate>
      {({ next, own }) => (
        <Screen testID="KxCardTariffPlan">
          <Screen.Content>
            <PlanCard Cell={KxCardTariffPlanell} isOwn plan={own} />
          </Screen.Content>
          <Screen.ButtonContainer>
            {next && <UpgradeButton next={next} />}
            <ButtonSimple
              Button={ButtonSecondary}
              onPress={() => navigation.navigate('KxCardTariffPlansComparison')}
              testID="Compare"
              text={t('kxCard.tariffPlansComparison.title')}
            />
          </Screen.ButtonContainer>
        </Screen>
      )}
    </PlansGate>
  );
}

/**
 * Cards are drawn from the list as it stands, not from the merged own plan, which serves here only
 * to tell by its id which card gets the badge.
 */
export function KxCardTariffPlansComparisonScreen() {
  return (
    <PlansGate>
      {({ next, own, plans }) => (
        <Screen testID="KxCardTariffPlansComparison">
          <Screen.Content contentContainerStyle={{ gap: SPACE.m }} tabIndex={0}>
            {plans.map((plan) => (
              <PlanCard
                Cell={KxCardPlanCell}
                isOwn={plan.id === own.id}
                key={plan.id}
                plan={plan}
              />
            ))}
          </Screen.Content>
          <Screen.ButtonContainer>{next && <UpgradeButton next={next} />}</Screen.ButtonContainer>
        </Screen>
      )}
    </PlansGate>
  );
}

type WarningProps = { description: string; style?: StyleProp<ViewStyle>; title: string };

function KxCardConfirmUpdateComponent({ description, style, title }: WarningProps) {
  return (
    <View style={[{ gap: SPACE.xs }, style]}>
      <IconFramed color="accentOrange" Icon={CircleAlert} />
      <Text variant="h3">{title}</Text>
      <Text>{description}</Text>
    </View>
  );
}

function ConfirmUpdate({ next }: { next: KxCardPlan | undefined }) {
  const navigation = useNavigation();
  const { perform } = useKxCardTwoFa();
  const upgrade = useAction(
    (shown?: KxCardPlan) =>
      perform(async (twoFa) => {
        // The request names no plan: another phone may have bought this one.
        const [plans, own] = await Promise.all([
          recordRead(kxCardPlansQuery())(),
          recordRead(kxCardUserPlanQuery())(),
        ]);
        // Nothing uses the result, so this check can stop the upgrade only by throwing, and it
        // must stay ahead of the mutation. If the screen offered B and another phone has bought B
        // since, the new reads give C, and B is compared with C before anything is sent.
        confirmedCheck(shown, kxCardNextPlan(plans, own));
        return mutationExecute(kxCardUpgradeMutation(), twoFa);
      }),
    {
      whereToLook: t('kxCard.confirmUpdate.whereToLook'),
      leadsTo: 'KxCardSuccessUpgrade',
      // The anchor is KxCardMain, the same screen that the button on the success screen pops to.
      onDone: () =>
        navigationResetAbove(navigation, { anchors: ['KxCardMain'], to: 'KxCardSuccessUpgrade' }),
      // With the outcome unknown, the user is taken to the screen that shows their current plan
      // rather than left on a form that could be sent again.
      onUnknown: () => navigation.popTo('KxCardTariffPlan'),
    },
  );
  // The request names no plan: a second one, begun before its answer, would buy the plan after this.
  useNavigationBackIntercept(upgrade.isPending, noop);

  // This return has to come after the hooks above, which must run in the same order on each
  // render, whether or not there is a next plan.
  if (!next) {
    return <ScreenStateResult Result={ResultInfo} title={t('kxCard.plan.top')} />;
  }
  const price = moneyOf(next, next.price);
  // Without a known price the warning uses its untold text and the button its plain upgrade label,
  // so neither shows a placeholder as if it were an amount.
  const isTold = price !== FORMAT_MISSING;
  // A next plan with an empty id gets no card, but the warning and the button remain. The question
  // joins id and price, so it differs as soon as either of them does.
  return (
    <Screen testID="KxCardConfirmUpdate">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }}>
        {next.id !== '' && <PlanCard Cell={KxCardPlanCell} plan={next} />}
        <KxCardConfirmUpdateComponent
          description={t(`kxCard.confirmUpdate.warning.${isTold ? 'text' : 'untold'}`, { price })}
          title={t('kxCard.confirmUpdate.warning.title')}
        />
      </Screen.Content>
      <Screen.ButtonContainer isConfirmation question={`${next.id} ${price}`}>
        <ButtonSimple
          loading={upgrade.isPending}
          onPress={() => upgrade.run(next)}
          testID="Submit"
          text={isTold ? t('kxCard.confirmUpdate.button', { price }) : t('kxCard.plan.upgrade')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** The exchange sells the plan after the one that it knows, so that one is read anew first. */
function FreshConfirmUpdate() {
  const plans = useQuery(kxCardPlansQuery());
  const own = useQuery(kxCardUserPlanQuery(), { refetchOnMount: 'always' });
  // Both flags are needed. Cached data alone makes isSuccess true before the new read ends, and a
  // failed read also sets isFetchedAfterMount. The plan list may come from the cache, because
  // submitting reads it again.
  if (!plans.data || !own.isSuccess || !own.isFetchedAfterMount) {
    return <KxCardLoading queries={[plans, own]} />;
  }
  return <ConfirmUpdate next={kxCardNextPlan(plans.data, own.data)} />;
}

export function KxCardConfirmUpdateScreen() {
  return (
    <KxCardGate>
      <FreshConfirmUpdate />
    </KxCardGate>
  );
}

/**
 * The cell style serves both the heading row and the value rows of a card; the border is kept
 * apart so that the last row can go without it.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.xs,
  },
  cell: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingVertical: SPACE.m },
  cellBorder: { borderBottomColor: theme.color.border, borderBottomWidth: 1 },
  grow: { flex: 1 },
}));
