/*
 * Shows one credit line, chosen by the id in the route, above the list of its transactions. The
 * loan has to arrive first: the list's query needs its id, and the rows need its ticker to format
 * their amounts. The summary is passed to the list as its header, so a single list frame carries
 * the whole page. Nothing here changes the loan.
 */
import { View } from 'react-native';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { OwnAmountRow } from '#/shared/currency/balance/OwnAmount';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  BadgeDefault,
  BadgeInfo,
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  type Color,
  HistoryRowCopy,
  RemoveInsets,
  Row,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { HistoryDetailsFrame } from '../components/HistoryDetailsFrame';
import { HistoryListFrame } from '../components/HistoryListFrame';
import {
  HistoryDetailsAmountSection,
  HistoryDetailsCurrencySection,
  HistoryDetailsDateRow,
} from '../components/historyDetailsRows';
import {
  type HistoryInstitutionalLoan,
  HistoryInstitutionalLoanStatus,
  type HistoryInstitutionalLoanTransaction,
  HistoryInstitutionalLoanTransactionStatus,
  historyInstitutionalLoanQuery,
  historyInstitutionalLoanTransactionListQuery,
} from './core/historyLoans';
import { HistoryEarnCell } from './HistoryEarnCell';

/**
 * The type promises a badge for every string, but only these three have one. The fallback to
 * BadgeDefault where the table is read is therefore needed, although the compiler wouldn't ask for
 * it.
 */
const BADGES: Record<string, BadgeMember> = {
  [HistoryInstitutionalLoanStatus.Active]: BadgeInfo,
  [HistoryInstitutionalLoanStatus.Closed]: BadgeSuccess,
  [HistoryInstitutionalLoanStatus.Unpaid]: BadgeWarning,
};

/**
 * Both kinds of failure share the red, and their texts tell them apart. A status that isn't listed
 * gives undefined, which leaves the colour to the cell.
 */
const COLORS: Partial<Record<string, Color>> = {
  [HistoryInstitutionalLoanTransactionStatus.Success]: 'accentGreen',
  [HistoryInstitutionalLoanTransactionStatus.Failed]: 'accentRed',
  [HistoryInstitutionalLoanTransactionStatus.FailedInsufficientFunds]: 'accentRed',
};

/**
 * The table takes only strings, so an absent status is replaced for the lookup and, like an
 * unlisted one, gets the default badge.
 */
function HistoryInstitutionalLoanStatusBadge({ data }: { data: HistoryInstitutionalLoan }) {
  return (
    <BadgeSimple
      Badge={BADGES[data.status ?? ''] ?? BadgeDefault}
      text={t(`history.institutionalLoan.${data.status}.title`)}
    />
  );
}

type FundingCellProps = {
  /**
   * The currency comes from the loan, because the cell takes none from the transaction. It may be
   * undefined and is passed to formatMoney as it is.
   */
  currency: string | undefined;
  state: HistoryInstitutionalLoanTransaction;
};

function HistoryInstitutionalLoanFundingCell({ currency, state }: FundingCellProps) {
  // Status and operation both end a text key, so a new value of either needs a translation. Only
  // the status has a say in the colour.
  const { amount, createdAt, operation, status } = state;
  return (
    <HistoryEarnCell
      amount={formatMoney(amount, currency)}
      date={dateFormatSeconds(createdAt)}
      status={t(`history.institutionalLoan.transaction.${status}`)}
      statusColor={COLORS[status]}
      text={t(`history.institutionalLoan.operation.${operation}`)}
    />
  );
}

function Head({ loan }: { loan: HistoryInstitutionalLoan }) {
  // The unpaid row appears only for an amount above zero. `Number` serves that test alone, and the
  // original value is what gets formatted: '12.5' shows the row, '0.00' hides it, and a missing
  // amount becomes NaN, which is not greater than zero and hides it as well.
  const { amount, closedAt, createdAt, id, ticker, unpaidFunding } = loan;
  return (
    <View style={styles.head}>
      <HistoryDetailsCurrencySection currency={useCurrencyMeta(ticker).data}>
        <HistoryInstitutionalLoanStatusBadge data={loan} />
      </HistoryDetailsCurrencySection>
      <HistoryDetailsAmountSection
        amount={formatMoney(amount, ticker)}
        title={t('history.institutionalLoan.line')}
      />
      <Row.Container>
        {Number(unpaidFunding) > 0 && (
          <OwnAmountRow
            text={formatMoney(unpaidFunding, ticker)}
            title={t('history.institutionalLoan.unpaidFunding')}
          />
        )}
        <HistoryDetailsDateRow seconds={createdAt} title={t('screen.institutionalLoan.opened')} />
        <HistoryDetailsDateRow seconds={closedAt} title={t('history.institutionalLoan.closed')} />
        <HistoryRowCopy text={id} title={t('history.record.id')} />
      </Row.Container>
      <Text variant="h4">{t('history.institutionalLoan.fundings')}</Text>
    </View>
  );
}

function HistoryInstitutionalLoanFundingList({ loan }: { loan: HistoryInstitutionalLoan }) {
  // The loan's ticker is handed to each row here, which spares the rows a lookup of their own.
  return (
    <RemoveInsets noBottom noHorizontal style={styles.list}>
      <HistoryListFrame
        header={<Head loan={loan} />}
        query={historyInstitutionalLoanTransactionListQuery(loan.id)}
        renderItem={(state) => (
          <HistoryInstitutionalLoanFundingCell currency={loan.ticker} state={state} />
        )}
      />
    </RemoveInsets>
  );
}

/** One credit line, with what it has given, cost and taken back. */
export function HistoryInstitutionalLoanDetailsScreen() {
  // The frame gets no buttons, unlike on the pages of the earn plans, so copying the id is the one
  // thing that this code itself offers.
  const { name, params } = useRoute<'HistoryInstitutionalLoanDetails'>();
  return (
    <HistoryDetailsFrame
      isFilled
      name={name}
      query={historyInstitutionalLoanQuery(params.id)}
      supportType={SupportTransactionType.InstitutionalLoan}
      texts="institutionalLoan"
    >
      {(loan) => <HistoryInstitutionalLoanFundingList loan={loan} />}
    </HistoryDetailsFrame>
  );
}

/**
 * `list` has to fill the height that the frame leaves, or the list inside would have no bounds to
 * scroll within.
 */
const styles = Styles.create({
  head: { gap: SPACE.l },
  list: { flex: 1 },
});
