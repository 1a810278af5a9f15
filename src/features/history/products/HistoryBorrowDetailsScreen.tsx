/*
 * Shows one loan against collateral: its coin and status, the amount, a table of dates and
 * funding, and the list of changes it has gone through. The screen reads the id from the route and
 * gives the query to `HistoryDetailsFrame`, which calls back with the loan. From there the loan is
 * passed down whole, and each change is drawn with the loan's `ticker`, as a change is shown in
 * the loan's own coin.
 */
import { View } from 'react-native';
import type { HistoryBorrow, HistoryBorrowState } from '#/features/borrow/core/historyBorrow';
import { OwnAmountRow } from '#/shared/currency/balance/OwnAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { HistoryRowCopy, Row, SPACE, Styles, Text } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { Decimal } from '#/shared/other/decimal';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { HistoryDetailsFrame } from '../components/HistoryDetailsFrame';
import {
  HistoryDetailsAmountSection,
  HistoryDetailsCurrencySection,
  HistoryDetailsDateRow,
} from '../components/historyDetailsRows';
import { historyBorrowDetailsQuery } from './core/historyLoans';
import {
  HistoryBorrowStateAgreementButton,
  HistoryBorrowStateOriginBadge,
  HistoryBorrowStatusBadge,
  HistoryBorrowStatusRow,
} from './HistoryBorrowStatusBadge';

function HistoryBorrowDetailsTable({ borrow }: { borrow: HistoryBorrow }) {
  const { createdAt, finishedAt, id, paidFunding, ticker } = borrow;
  // The status row draws nothing for an active loan or one without changes, and the table then
  // starts with the funding paid.
  return (
    <Row.Container>
      <HistoryBorrowStatusRow data={borrow} />
      <OwnAmountRow
        text={formatMoney(paidFunding, ticker)}
        title={t('history.borrow.paidFunding')}
      />
      <HistoryDetailsDateRow seconds={createdAt} title={t('history.borrow.createdAt')} />
      <HistoryDetailsDateRow seconds={finishedAt} title={t('history.borrow.finishedAt')} />
      <HistoryRowCopy text={id} title={t('history.record.id')} />
    </Row.Container>
  );
}

/** What is owed falls with a repayment: its amount reads below zero. */
function HistoryBorrowDetailsState({
  state,
  ticker,
}: {
  state: HistoryBorrowState;
  ticker: string;
}) {
  // Both figures pass through `maybeHide`, the funding before it enters its sentence, so hiding
  // balances covers the whole row.
  const { maybeHide } = useBalanceHidden();
  // `funding` gets a line of its own only above zero. `Number` turns null and an empty string into
  // 0 and undefined into NaN, and none of these passes the check.
  const { change, createdAt, funding } = state;
  // The sign is flipped for display: a `change` of 25 is formatted as -25, and one of -100 as 100.
  // `Decimal` does this without the rounding that a conversion to a plain number could bring.
  const amount = formatMoney(new Decimal(change).neg(), ticker, { sign: true });
  return (
    <Row>
      <View style={styles.state}>
        <HistoryBorrowStateOriginBadge state={state} style={styles.badge} />
        <Text variant="body-s">{dateFormatSeconds(createdAt)}</Text>
      </View>
      <View style={styles.figures}>
        <Text color="textHead" testID="HistoryBorrowStateChange">
          {maybeHide(amount)}
        </Text>
        {Number(funding) > 0 && (
          <Text variant="body-s">
            {t('history.borrow.withFunding', {
              amount: maybeHide(formatMoney(funding, ticker)),
            })}
          </Text>
        )}
      </View>
      <HistoryBorrowStateAgreementButton state={state} />
    </Row>
  );
}

/**
 * Kept apart from the screen because it calls `useCurrencyMeta` with the loan's ticker, which is
 * known only once the record is there. That call sits inside the JSX but is still a hook, so it
 * must not move behind a condition.
 */
function HistoryBorrowDetailsContent({ borrow }: { borrow: HistoryBorrow }) {
  const { amount, states, ticker } = borrow;
  // Keys count from the end: three changes get 3, 2, 1. When a new one comes on top it takes 4 and
  // the older rows keep their keys, so React does not mix up their state, such as a running
  // download of an agreement. Plain indexes would shift every row by one. The whole section,
  // heading included, is left out when there are no changes.
  return (
    <>
      <HistoryDetailsCurrencySection currency={useCurrencyMeta(ticker).data}>
        <HistoryBorrowStatusBadge data={borrow} />
      </HistoryDetailsCurrencySection>
      <HistoryDetailsAmountSection
        amount={formatMoney(amount, ticker)}
        title={t('history.borrow.amount')}
      />
      <HistoryBorrowDetailsTable borrow={borrow} />
      {states.length > 0 && (
        <View style={styles.states}>
          <Text variant="h4">{t('history.borrow.states')}</Text>
          <Row.Container>
            {states.map((state, index) => (
              <HistoryBorrowDetailsState
                // biome-ignore lint/suspicious/noArrayIndexKey: a change has no id, and new ones come on top
                key={states.length - index}
                state={state}
                ticker={ticker}
              />
            ))}
          </Row.Container>
        </View>
      )}
    </>
  );
}

/** One loan against the collateral, with all that has changed it. */
export function HistoryBorrowDetailsScreen() {
  const { name, params } = useRoute<'HistoryBorrowDetails'>();
  // The texts are spelled out as an object: the sign-in ones belong to this screen, while the
  // not-found ones are the general ones of the history details.
  return (
    <HistoryDetailsFrame
      name={name}
      query={historyBorrowDetailsQuery(params.id)}
      texts={{
        authText: t('history.v2.borrowDetails.state.auth.text'),
        authTitle: t('history.v2.borrowDetails.state.auth.title'),
        notFoundText: t('historyDetails.notFound.text'),
        notFoundTitle: t('historyDetails.notFound.title'),
        title: t('history.borrowDetails'),
      }}
    >
      {(borrow) => <HistoryBorrowDetailsContent borrow={borrow} />}
    </HistoryDetailsFrame>
  );
}

const styles = Styles.create({
  states: { gap: SPACE.m },
  state: { flex: 1, gap: SPACE.xs },
  badge: { alignSelf: 'flex-start' },
  figures: { alignItems: 'flex-end', gap: SPACE.xs },
});
