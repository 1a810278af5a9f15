/*
 * Shows the newest money records in a small section, or nothing when there are none. The list
 * comes from one query, and a second one, the live balance, serves only as a signal to load that
 * list again. The number of rows goes up through onCount and comes back at a later start as
 * rowsExpected, which decides how the section looks before the first answer.
 */
import { useEffect, useRef } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { LiteCaptureHistoryButtonSource } from '#/shared/appMode/liteCapture';
import { LiteHistoryCategory } from '#/shared/appMode/liteHistoryTarget';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { LoadFailed, RowBoundary, Skeleton, SPACE, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LiteSection } from '../components/LiteSurfaces';
import { LiteSectionHeaderSmall } from '../components/liteSectionHeaders';
import { liteHistoryNavigate } from '../utils/liteHistoryNavigate';
import { liteHistoryMoneyKey, liteHistoryMoneyQuery } from './core/liteHistoryMoney';
import { useLiteHistoryList } from './liteHistoryFeed';
import { LiteHistoryFeedRowSkeleton } from './liteHistoryFeedRow';
import { LiteHistoryMoneyRow } from './liteHistoryRows';

/**
 * The number asked for, and the most that is drawn, as rows or as bones.
 */
const ROWS = 3;

type LiteMainTransactionsSectionProps = {
  /** Hears how many rows there are, so that the next start keeps their place. */
  onCount: (count: number) => void;
  /** The rows of the last time, for the skeleton. */
  rowsExpected: number;
};

/** The latest movements of the user's money on the main tab, with the way to the history. */
export function LiteMainTransactionsSection(props: LiteMainTransactionsSectionProps) {
  const { onCount, rowsExpected } = props;
  const navigation = useNavigation();
  const currencies = useQuery(currencyListQuery()).data;
  const { error, refetch, rows } = useLiteHistoryList(liteHistoryMoneyQuery({ limit: ROWS }));

  // Whatever moves the balance is a record here.
  const { data: main } = useQueryRealtime(balanceMainQuery());
  // The balance that the effect saw last; a ref, because a change of it needn't draw anything.
  const seen = useRef(main);
  useEffect(() => {
    // The first balance to arrive is only remembered, as the list loads by itself; going from one
    // balance to another loads it again. They are compared by identity, not by their amounts.
    if (seen.current && seen.current !== main) void refetch();
    seen.current = main;
  }, [main, refetch]);

  // Stays undefined until there are rows, which is not the same as an empty list.
  const latest = rows?.slice(0, ROWS);
  const count = latest?.length;
  useEffect(() => {
    // Zero is told as well, but not an unknown count, which would wipe out the one from last time.
    // A new onCount on each render would repeat the report.
    if (count !== undefined) onCount(count);
  }, [count, onCount]);

  // A list known to be empty hides the heading too. Before the answer, 0 expected rows show
  // nothing and 2 show two bones; an error is shown even where none were expected. The hooks stand
  // above, since they must run on each render.
  if (latest ? latest.length === 0 : rowsExpected === 0 && !error) return null;
  return (
    <LiteSection style={styles.section} testID="LiteMainTransactions">
      <LiteSectionHeaderSmall
        onPress={() =>
          liteHistoryNavigate(
            navigation,
            LiteHistoryCategory.MoneyInOut,
            LiteCaptureHistoryButtonSource.MainTransactions,
          )
        }
        title={t('liteHistory.latest')}
      />
      {latest?.map((item, index) => (
        <RowBoundary item={item} key={liteHistoryMoneyKey(item) ?? index}>
          <LiteHistoryMoneyRow currencies={currencies} item={item} withDate />
        </RowBoundary>
      ))}
      {!latest && !error && (
        <Skeleton style={styles.rows}>
          {Array.from({ length: Math.min(rowsExpected, ROWS) }, (_, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: bones are all alike.
            <LiteHistoryFeedRowSkeleton key={index} />
          ))}
        </Skeleton>
      )}
      {!latest && error && <LoadFailed onRetry={refetch} title={t('history.failed')} />}
    </LiteSection>
  );
}

const styles = Styles.create({ section: { gap: SPACE.m }, rows: { gap: SPACE.m } });
