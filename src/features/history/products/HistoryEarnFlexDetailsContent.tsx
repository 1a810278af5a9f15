/*
 * Shows one flexible plan from the history, with its details and its operations on two pages and a
 * button to close it while it isn't closed. The id and ticker of the route select the plan, and
 * the details frame hands it to both the button and the content. The operations have a query of
 * their own, narrowed by a period that the customer picks. Closing asks in a modal, runs a
 * mutation by ticker and then invalidates the plan queries, whether or not the mutation succeeded.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { EarnFlexClosePlanDetailsModal } from '#/features/earn/components/flex/flexModals';
import {
  type EarnFlexInvestment,
  type EarnFlexOperation,
  earnFlexCloseInvestmentMutation,
  earnFlexOperationsQuery,
} from '#/features/earn/core/api/earnFlexInvestments';
import { EarnFilterTabs } from '#/features/earn/core/EarnFilterTabs';
import { earnRateFormat } from '#/features/earn/utils/earnFormat';
import { useEarnCloseAction } from '#/features/earn/utils/useEarnCloseAction';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { useAction } from '#/shared/action/useAction';
import { EarnFlexInvestmentStatus } from '#/shared/api/core/enums/earnEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { OwnAmount, OwnAmountRow } from '#/shared/currency/balance/OwnAmount';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  BadgeDefault,
  BadgeInfo,
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
  ButtonDeleteSecondary,
  ButtonSimple,
  HistoryRowCopy,
  modalPresent,
  Row,
  RowSimple,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { HistoryPeriodField } from '#/shared/time/CognaraPeriodField';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryDetailsFrame } from '../components/HistoryDetailsFrame';
import { HistoryListFrame } from '../components/HistoryListFrame';
import {
  HistoryDetailsCurrencySection,
  HistoryDetailsDateRow,
} from '../components/historyDetailsRows';
import { historyDateIntoFilters } from '../core/historyPeriod';
import { historyEarnFlexQuery } from './core/historyEarnFlex';
import { HistoryDetailsPage, HistoryDetailsPages } from './HistoryDetailsPages';
import { HistoryEarnCell } from './HistoryEarnCell';
import { HistoryEarnFixedTotal } from './HistoryEarnFixedDetailsContent';

/**
 * The values only tell the pages apart. The titles are given separately in HistoryEarnTabs and
 * borrow the texts of the fixed plans, so renaming a value here doesn't touch a translation key.
 */
export const HistoryEarnFlexDetailTabs = { Details: 'details', Schedule: 'schedule' } as const;
export type HistoryEarnFlexDetailTabs = EnumValue<typeof HistoryEarnFlexDetailTabs>;

type OfPlan = { plan: EarnFlexInvestment };

const type = EarnFilterTabs.Flex;

/**
 * The keys are numbers here, whereas the table of the fixed plans is indexed by strings. A number
 * without an entry falls back to BadgeDefault.
 */
const BADGES: Partial<Record<number, BadgeMember>> = {
  [EarnFlexInvestmentStatus.Active]: BadgeInfo,
  [EarnFlexInvestmentStatus.Closed]: BadgeSuccess,
};

/** In a state that the app doesn't know it may still run. */
const isActive = ({ status }: EarnFlexInvestment) => status !== EarnFlexInvestmentStatus.Closed;

/**
 * What has been earned stands in the block on top in either state. The accrued amount is a row of
 * its own and disappears once the plan is closed.
 */
function HistoryEarnFlexDetails({ plan }: OfPlan) {
  const { accrued, closedAt, earned, id, investedAmount, maxRate, openedAt, ticker } = plan;
  return (
    <HistoryDetailsPage>
      <HistoryEarnFixedTotal amount={earned} ticker={ticker} />
      <Row.Container>
        <OwnAmountRow
          text={formatMoney(investedAmount, ticker)}
          title={t('earn.v2.activePlan.depositAmount')}
        />
        <RowSimple text={earnRateFormat(maxRate)} title={t('earn.v2.activePlan.apr')} />
        {isActive(plan) && (
          <OwnAmountRow text={formatMoney(accrued, ticker)} title={t('earn.flex.accrued')} />
        )}
        <HistoryDetailsDateRow seconds={openedAt} title={t('earn.v2.activePlan.opened')} />
        <HistoryDetailsDateRow seconds={closedAt} title={t('history.earnFixed.closedDate')} />
        <HistoryRowCopy text={id} title={t('history.record.id')} />
      </Row.Container>
    </HistoryDetailsPage>
  );
}

/**
 * The slots of the shared cell are filled against their names: the money goes into `date` and the
 * date into `text`. Mind this when changing HistoryEarnCell, since a new style for its date would
 * land on the amount here.
 */
function Operation({ operation }: { operation: EarnFlexOperation }) {
  const { amount, currency, date } = operation;
  return (
    <HistoryEarnCell
      date={<OwnAmount>{formatMoney(amount, currency)}</OwnAmount>}
      status=""
      text={dateFormatSeconds(date)}
      title={t(`history.earnFlex.operation.${operation.type}`)}
    />
  );
}

/**
 * A row is recognised by its date, kind and amount together, as in `1700000000/kind/5`. The
 * currency can stay out because the query is already bound to one ticker.
 */
const operationKey = ({ amount, date, type: kind }: EarnFlexOperation) =>
  `${date}/${kind}/${amount}`;

/**
 * The ticker is required and the id narrows further. Without an id the query gets `investment:
 * undefined` and is left with the ticker and the period.
 */
type ScheduleProps = {
  ticker: string;
  /** Of the position, where the currency has had several. */
  id?: string;
};

/** All that moved into the plan, out of it and from it. */
function HistoryEarnFlexSchedule({ id, ticker }: ScheduleProps) {
  // Undefined means all time, and clearing the field goes back to it. The range becomes part of
  // the query's parameters, so a new period asks for other data instead of sifting the rows
  // already loaded.
  const [dateRange, setDateRange] = useState<DateRange>();
  return (
    <HistoryListFrame
      header={
        <HistoryPeriodField
          emptyText={t('historyDetails.earn.v2.allTime')}
          label={t('historyDetails.earn.v2.period')}
          onClear={() => setDateRange(undefined)}
          onSelect={setDateRange}
          size="l"
          value={dateRange}
        />
      }
      keyOf={operationKey}
      query={earnFlexOperationsQuery({
        investment: id,
        limit: 20,
        ticker,
        ...historyDateIntoFilters(dateRange),
      })}
      renderItem={(operation) => <Operation operation={operation} />}
    />
  );
}

/**
 * Both pages receive the same plan. The schedule takes only its id and ticker, so a refreshed
 * amount or status doesn't alter the query for the operations.
 */
function HistoryEarnTabs({ plan }: OfPlan) {
  const { Details, Schedule } = HistoryEarnFlexDetailTabs;
  return (
    <HistoryDetailsPages
      pages={[
        {
          content: <HistoryEarnFlexDetails plan={plan} />,
          tab: Details,
          title: t('history.earnFixed.tab.details'),
        },
        {
          content: <HistoryEarnFlexSchedule id={plan.id} ticker={plan.ticker} />,
          tab: Schedule,
          title: t('history.earnFixed.tab.schedule'),
        },
      ]}
    />
  );
}

function CloseButton({ plan }: OfPlan) {
  const { ticker } = plan;
  // The action belongs to the button itself, unlike on the page of a fixed plan. When the
  // refreshed plan reads as closed, the button leaves the page and takes the pending state with
  // it.
  const close = useAction(
    async () => {
      // The modal resolves with an object whose invested amount is used below, so the result comes
      // from what the modal returned and not from the `plan` prop. A rejection stops here, before
      // the mutation.
      const closed = await modalPresent(EarnFlexClosePlanDetailsModal, plan);
      // `finally` refreshes after a failure too, when the state shown may be out of date, and
      // still passes the error on, so the return below is reached only on success. The refresh
      // isn't awaited and doesn't hold up the action. It names the query without parameters, since
      // the mutation knows the ticker and not the id.
      await mutationExecute(earnFlexCloseInvestmentMutation(), { ticker }).finally(
        () => void queryInvalidateAll(historyEarnFlexQuery),
      );
      return closed.investedAmount;
    },
    useEarnCloseAction(ticker, type),
  );
  return (
    <ButtonSimple
      Button={ButtonDeleteSecondary}
      loading={close.isPending}
      onPress={() => void close.run()}
      testID="Earn/details/close"
      text={t('lendingDetails.close')}
    />
  );
}

/**
 * The number of the status is also the end of the text key, so a new status needs a translation
 * even though its badge has a fallback.
 */
function Content({ plan }: OfPlan) {
  return (
    <>
      <HistoryDetailsCurrencySection currency={useCurrencyMeta(plan.ticker).data}>
        <BadgeSimple
          Badge={BADGES[plan.status] ?? BadgeDefault}
          testID="HistoryEarnStatus"
          text={t(`history.earn.v2.investmentStatus.${plan.status}`)}
        />
      </HistoryDetailsCurrencySection>
      <View style={styles.tabs}>
        <HistoryEarnTabs plan={plan} />
      </View>
    </>
  );
}

/** One plan without a term. */
export function HistoryEarnFlexDetailsContent() {
  // The content below is keyed by the id of the plan. A refresh of the same plan keeps the open
  // page and the chosen period, while another plan starts afresh.
  const { name, params } = useRoute<'HistoryEarnDetails'>();
  return (
    <HistoryDetailsFrame
      buttons={(plan) => isActive(plan) && <CloseButton plan={plan} />}
      isFilled
      name={name}
      query={historyEarnFlexQuery({ id: params.id, ticker: params.ticker })}
      supportType={SupportTransactionType.EarnFlex}
      texts="investment"
    >
      {(plan) => <Content key={plan.id} plan={plan} />}
    </HistoryDetailsFrame>
  );
}

/**
 * The pages take the height left under the currency section, which gives the list of operations a
 * bounded space to scroll in.
 */
const styles = Styles.create({ tabs: { flex: 1, gap: SPACE.m } });
