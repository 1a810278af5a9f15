/*
 * Shows one fixed-term plan from the history, chosen by the id in the route, and lets the customer
 * close it early. The details frame is given the query and hands the record to the close button
 * and to the content, where a tab switches between the terms of the plan and its payouts and
 * operations. A close runs from the button through an action owned by the top component, then
 * through either the periodic flow or a confirming modal and a mutation. While that action is
 * pending, the top component keeps invalidating the record's query, so the page can follow the
 * change.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { EarnFixedClosePlanSimpleModal } from '#/features/earn/components/fixed/fixedCloseModals';
import { EarnFixedPayoutList } from '#/features/earn/components/fixed/periodicTerms';
import {
  type EarnFixedHistoryRecord,
  historyEarnFixedQuery,
} from '#/features/earn/core/api/earnFixedHistory';
import { earnFixedCloseInvestmentMutation } from '#/features/earn/core/api/earnFixedInvestments';
import { EarnFilterTabs } from '#/features/earn/core/EarnFilterTabs';
import { earnFixedCanClose, lendingPlanPaymentDate } from '#/features/earn/core/earnFixedDates';
import { earnFixedPeriodicClose } from '#/features/earn/utils/earnFixedPeriodicClose';
import { earnGainFormat, earnPeriodFormat } from '#/features/earn/utils/earnFormat';
import { useEarnCloseAction } from '#/features/earn/utils/useEarnCloseAction';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { type ActionHandle, useAction } from '#/shared/action/useAction';
import { EarnFixedInvestmentStatus } from '#/shared/api/core/enums/earnEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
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
  RADIUS,
  Row,
  RowSimple,
  SHADOW_S,
  SPACE,
  Styles,
  type TabContainerProps,
  TabsSimple,
  Text,
  toastWarningShow,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { Decimal } from '#/shared/other/decimal';
import { dateFormat, dateFormatSeconds } from '#/shared/time/dateFormat';
import { useExchangeTime } from '#/shared/time/useExchangeTime';
import { HistoryDetailsFrame } from '../components/HistoryDetailsFrame';
import {
  HistoryDetailsCurrencySection,
  HistoryDetailsDateRow,
} from '../components/historyDetailsRows';

/**
 * The values end the text keys under `history.earnFixed.tab`, and their order here is the order of
 * the tabs. Content shows the schedule for whatever is not `Details`, so a third tab needs a page
 * of its own there as well as a text.
 */
const HistoryEarnFixedTab = { Details: 'details', Schedule: 'schedule' } as const;
type HistoryEarnFixedTab = EnumValue<typeof HistoryEarnFixedTab>;

type OfInvestment = { investment: EarnFixedHistoryRecord };

/** While a close is on its way, the record is looked at this often. */
const CLOSING_REFRESH = 2000;

const type = EarnFilterTabs.Fixed;

/**
 * Partial makes a lookup possibly undefined, which obliges the reader of this table to give a
 * fallback. A status without an entry ends up with BadgeDefault in Content.
 */
const BADGES: Partial<Record<string, BadgeMember>> = {
  [EarnFixedInvestmentStatus.Active]: BadgeInfo,
  [EarnFixedInvestmentStatus.Closed]: BadgeSuccess,
};

/** In a state that the app doesn't know it may still run. */
const isActive = ({ status }: EarnFixedHistoryRecord) =>
  status !== EarnFixedInvestmentStatus.Closed;

function HistoryEarnFixedTabs(tabs: TabContainerProps<HistoryEarnFixedTab>) {
  return (
    <TabsSimple
      {...tabs}
      size="m"
      tabTestID="HistoryDetailsTabs"
      titleOf={(tab) => t(`history.earnFixed.tab.${tab}`)}
      values={Object.values(HistoryEarnFixedTab)}
    />
  );
}

type TotalProps = { amount: string | undefined; ticker: string };

/**
 * The page of a flexible plan shows this block too, so a change of layout or test ID reaches both
 * kinds of plan.
 */
export function HistoryEarnFixedTotal({ amount, ticker }: TotalProps) {
  return (
    <View style={useStyles(sheet).total}>
      <Text variant="body-s">{t('history.earnFixed.totalEarn')}</Text>
      <Text color="accentGreen" style={styles.centred} testID="HistoryDetailsAmount" variant="h2">
        <OwnAmount>{earnGainFormat(amount, ticker)}</OwnAmount>
      </Text>
    </View>
  );
}

function Details({ investment }: OfInvestment) {
  const { closedDate, id, openedAmount, openedDate, plan, ticker } = investment;
  // The payment date follows from the opening time and the interval, not from a stored field.
  // CloseButton builds the same pair for its own check, so the two have to stay in step. The row
  // is dropped once the plan is closed.
  const term = { openedAt: openedDate, period: plan.interval };
  return (
    <Row.Container>
      <OwnAmountRow
        text={formatMoney(openedAmount, ticker)}
        title={t('earn.v2.activePlan.depositAmount')}
      />
      <RowSimple text={earnPeriodFormat(plan.interval)} title={t('earn.v2.activePlan.term')} />
      <HistoryDetailsDateRow seconds={openedDate} title={t('earn.v2.activePlan.opened')} />
      {isActive(investment) && (
        <RowSimple
          text={dateFormat(lendingPlanPaymentDate(term))}
          title={t('earn.v2.activePlan.paymentDate')}
        />
      )}
      <HistoryDetailsDateRow seconds={closedDate} title={t('history.earnFixed.closedDate')} />
      <HistoryRowCopy text={id} title={t('history.record.id')} />
    </Row.Container>
  );
}

/** What has moved, the newest first, below what is still to be paid. */
function Schedule({ investment }: OfInvestment) {
  const { ticker } = investment;
  // The list is turned round for display, so it is expected oldest first. Keys count from the old
  // end: of three operations the top row has key 3 and the bottom one key 1. A fourth then comes
  // on top with key 4, and the other rows keep theirs.
  const operations = investment.operations ?? [];
  // A missing list counts as empty. Without payouts their whole block goes, heading included,
  // while the heading of the operations stays even above no rows.
  const payouts = investment.payouts ?? [];
  return (
    <>
      {payouts.length > 0 && (
        <View style={styles.block}>
          <Text variant="h4">{t('earn.periodic.details.schedule')}</Text>
          <EarnFixedPayoutList payouts={payouts} style={styles.payouts} ticker={ticker} />
        </View>
      )}
      <View style={styles.block}>
        <Text variant="h4">{t('history.earnFixed.operations')}</Text>
        <Row.Container>
          {operations.toReversed().map((operation, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: it has no id, and new ones come on top
            <Row key={operations.length - index}>
              <Row.TextBlock
                subTitle={dateFormatSeconds(operation.at)}
                title={t(`history.earnFixed.operation.${operation.type}`)}
              />
              <Text color="textHead">
                <OwnAmount>{formatMoney(operation.amount, operation.ticker)}</OwnAmount>
              </Text>
            </Row>
          ))}
        </Row.Container>
      </View>
    </>
  );
}

function Content({ investment }: OfInvestment) {
  const [tab, setTab] = useState<HistoryEarnFixedTab>(HistoryEarnFixedTab.Details);
  // The wording prefers `result` and falls back to `status`, but the badge goes by `status` alone.
  // A closed plan with a result therefore keeps the success badge under more specific words.
  const { interestAmount, result, status, ticker } = investment;
  // Both candidates are functions of the module, so a refreshed record updates the open page
  // without mounting it again. A record with neither operations nor payouts gets no tabs and
  // starts on Details; an empty array still counts as present and brings the tabs.
  const Page = tab === HistoryEarnFixedTab.Details ? Details : Schedule;
  return (
    <>
      <HistoryDetailsCurrencySection currency={useCurrencyMeta(ticker).data}>
        <BadgeSimple
          Badge={BADGES[status] ?? BadgeDefault}
          testID="HistoryEarnStatus"
          text={t(`history.earnFixed.status.${result ?? status}`)}
        />
      </HistoryDetailsCurrencySection>
      <HistoryEarnFixedTotal amount={interestAmount} ticker={ticker} />
      {(investment.operations ?? investment.payouts) && (
        <HistoryEarnFixedTabs onValueChange={setTab} selectedValue={tab} />
      )}
      <Page investment={investment} />
    </>
  );
}

/** Asks, closes, and gives the amount that has come back. */
async function planClose(investment: EarnFixedHistoryRecord) {
  const { bonus, id, openedAmount, periodicPayouts, plan, ticker } = investment;
  // Plans with periodic payouts leave here: their own flow does the asking and closing, and its
  // result becomes the result of this function. Nothing below runs for them.
  if (periodicPayouts) {
    const source = 'fixed_plan_close_from_history';
    return earnFixedPeriodicClose({ id, period: plan.interval, source, ticker });
  }
  // The rate is a percentage for the whole term, so the interval doesn't enter: 1000 at a rate of
  // 5 gives 1000 × 5 / 100 = 50. Decimal spares the amount the rounding of binary fractions.
  const interestAmount = new Decimal(openedAmount).times(plan.interestRate).div(100).toFixed();
  // These figures are for the modal alone. The mutation sends just the id, so a change here alters
  // what the customer reads and not what is closed.
  const payload = {
    bonusAmount: bonus?.amount,
    interestAmount,
    rewardTicker: plan.tickerForPayment,
    ticker,
  };
  // The mutation has to wait for this promise. If it rejects, the function ends here and the plan
  // is left as it was.
  await modalPresent(EarnFixedClosePlanSimpleModal, payload);
  await mutationExecute(earnFixedCloseInvestmentMutation(), { id });
  return openedAmount;
}

/**
 * The action comes from the parent because its pending state is needed there too, for the
 * refreshing and for keeping this button on the page.
 */
type CloseButtonProps = OfInvestment & { close: ActionHandle<[EarnFixedHistoryRecord]> };

function CloseButton({ close, investment }: CloseButtonProps) {
  const { openedDate, plan } = investment;
  // Whether closing is allowed is judged by the exchange's time, not by the clock of the device.
  const now = useExchangeTime({ anchor: openedDate });
  const term = { openedAt: openedDate, period: plan.interval };
  return (
    <ButtonSimple
      Button={ButtonDeleteSecondary}
      loading={close.isPending}
      onPress={() => {
        // The button stays pressable when the term no longer allows an early close, so that a
        // press can explain why. In that case only the toast appears and the action isn't started.
        if (earnFixedCanClose(term, now)) void close.run(investment);
        else toastWarningShow(t('lendingDetails.toastWarning.autoClose'));
      }}
      testID="Earn/details/close"
      text={t('lendingDetails.closeEarly')}
    />
  );
}

/** One plan with a fixed term. */
export function HistoryEarnFixedDetailsContent() {
  const { name, params } = useRoute<'HistoryEarnDetails'>();
  const { id = '', ticker } = params;
  const close = useAction(planClose, useEarnCloseAction(ticker, type));

  const { isPending } = close;
  // The timer lives only as long as the action is pending. The cleanup stops it when the close
  // settles, the id changes or the page goes; without it the queries would go on being
  // invalidated. The first refresh comes after one full interval, so a close of five seconds
  // brings two, at about two and four seconds.
  useEffect(() => {
    if (!isPending) return;
    const refresh = () => void queryInvalidate(historyEarnFixedQuery(id));
    const timer = setInterval(refresh, CLOSING_REFRESH);
    return () => clearInterval(timer);
  }, [id, isPending]);

  // A refresh may already report the plan as closed while the action is still running. Testing
  // `isPending` as well keeps the button, with its loading state, until the action has settled.
  return (
    <HistoryDetailsFrame
      buttons={(investment) =>
        (isActive(investment) || isPending) && <CloseButton close={close} investment={investment} />
      }
      name={name}
      query={historyEarnFixedQuery(id)}
      supportType={SupportTransactionType.EarnFixed}
      texts="investment"
    >
      {(investment) => <Content investment={investment} />}
    </HistoryDetailsFrame>
  );
}

const styles = Styles.create({
  block: { gap: SPACE.m },
  centred: { textAlign: 'center' },
  payouts: { paddingHorizontal: SPACE.l },
});

/**
 * This sheet depends on the theme, so it has to go through useStyles inside a component, unlike
 * the static `styles` above.
 */
const sheet = Styles.create(({ theme }) => ({
  total: {
    ...SHADOW_S,
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.xs,
    padding: SPACE.xl,
  },
}));
