/*
 * Shows what was spent in a period: the total, a chart of categories, the payment count, the
 * cashback and a legend. A period from the route seeds the state, the button replaces it, and the
 * query follows whichever holds. The answer is ranked by share once, and chart and legend both
 * draw on that one series, so their colours and order agree. Amounts per category may be absent,
 * while shares are relied on throughout.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { AnalyticsPortfolioChart } from '#/features/analytics/components/portfolio/AnalyticsPortfolioChart';
import { ChartVLegend } from '#/features/analytics/components/portfolio/ChartVLegend';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  colorWithOpacity,
  LoadAbsent,
  RowSimple,
  Screen,
  SPACE,
  Styles,
  TabsSimple,
  Text,
  type Theme,
  useTheme,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import type { DateRange } from '#/shared/time/dateRange';
import { cryptoCardTransactionCategoryName } from '../components/cryptoCardCategories';
import {
  type CryptoCardStatistics,
  cryptoCardTransactionStatisticsQuery,
} from '../core/api/cryptoCardTransactions';
import { cryptoCardStartOfMonth } from '../core/cryptoCardTransactionRules';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { CryptoCardHistoryGate } from './CryptoCardHistoryGate';
import { CryptoCardPeriodButton, cryptoCardPeriodOf } from './period';
import { CryptoCardTransactionEmpty, useCryptoCardAmountText } from './transactionRows';

const CHART_SIZE = 200;
/**
 * These names are also the fields of each series part and the endings of the tab titles'
 * translation keys, so a rename must touch all three.
 */
const MODES = ['absolute', 'relative'] as const;
/**
 * The order matters: the largest share takes the first hue.
 */
const HUES = [
  'accentBlue',
  'accentOrange',
  'accentGreen',
  'accentViolet',
  'accentRose',
  'accentBrown',
  'accentIndigo',
  'accentGrey',
] as const;

/** Categories share their icons' colours, so slices are told apart by rank: paler with each round. */
function sliceColor(rank: number, theme: Theme): string {
  // With eight hues, ranks 0 to 7 are round 0 at opacity 1, and ranks 8 to 15 are round 1 at 0.5.
  // Rank 9 is thus `accentOrange` at half opacity.
  const round = Math.floor(rank / HUES.length);
  return colorWithOpacity(theme.color[HUES[rank % HUES.length]!], 1 / (round + 1));
}

export function CryptoCardTransactionStatisticsScreen() {
  const { params } = useRoute<'CryptoCardTransactionStatistics'>();
  // A link can only bring text.
  const given = params?.dateRange?.from instanceof Date ? params.dateRange : undefined;
  // A range whose `from` isn't a `Date` has been dropped whole by now, and `Statistics` starts
  // from its own default.
  return (
    <CryptoCardHistoryGate currency={params?.currency}>
      {(accountId) => <Statistics accountId={accountId} given={given} />}
    </CryptoCardHistoryGate>
  );
}

function Statistics({ accountId, given }: { accountId: string; given?: DateRange }) {
  // `given` counts at the first render only; later changes of the route's params don't move the
  // period.
  const [chosen, setDateRange] = useState(given);
  // Worked out anew at each render until a period is given or chosen. `cryptoCardPeriodOf` moves
  // the end to the end of its day, so a `to` that differs just in its time of day makes the same
  // query.
  const dateRange = chosen ?? cryptoCardStartOfMonth();
  const query = useQuery(
    cryptoCardTransactionStatisticsQuery({ accountId, ...cryptoCardPeriodOf(dateRange) }),
  );
  const { data } = query;
  // The three states exclude each other: no data shows `LoadAbsent`, an empty category list shows
  // the empty message, and anything else shows the chart, which therefore gets at least one
  // category.
  return (
    <Screen testID="CryptoCardTransactionStatistics">
      <Screen.Content contentContainerStyle={styles.content} withRefresh>
        <View style={styles.centred}>
          <CryptoCardPeriodButton onSelect={setDateRange} value={dateRange} />
        </View>
        {!data && (
          <LoadAbsent height={128} query={query} title={t('cryptoCard.statistics.failed')} />
        )}
        {data?.categories.length === 0 && <CryptoCardTransactionEmpty />}
        {data && data.categories.length > 0 && (
          <CryptoCardTransactionStatisticsChart statistics={data} />
        )}
      </Screen.Content>
    </Screen>
  );
}

function CryptoCardTransactionStatisticsChart({
  statistics,
}: {
  statistics: CryptoCardStatistics;
}) {
  const theme = useTheme();
  const { currency } = useCryptoCardAccount();
  // The currency of the statistics comes first; the account's fills in where they name none.
  const amountText = useCryptoCardAmountText(statistics.currency ?? currency);
  // Stays undefined until the user picks a tab, so that the default can follow the data.
  const [chosen, setMode] = useState<(typeof MODES)[number]>();
  // Only the shares are certain.
  const hasAmounts = statistics.categories.some(({ amount }) => amount != null);
  // One category with an amount is enough to start with amounts. With none, the legend would have
  // nothing to show in that mode, so it starts with shares.
  const mode = chosen ?? (hasAmounts ? 'absolute' : 'relative');
  // Sorts a copy, since `sort` works in place and would reorder the query's own data. Rank follows
  // the sorted order: shares of 20, 50 and 30 become 50, 30, 20 and take blue, orange and green.
  const series = [...statistics.categories]
    .sort((a, b) => Number(b.percent) - Number(a.percent))
    .map(({ amount, label, percent }, rank) => {
      const [absolute, relative] = [amountText(amount), formatPercent(percent)];
      // `value` is the share even where amounts are shown, so slices can be drawn without any
      // amounts. A category without an amount has its share alone as text.
      return {
        absolute,
        color: sliceColor(rank, theme),
        name: cryptoCardTransactionCategoryName(label),
        relative,
        text: amount ? `${absolute} · ${relative}` : relative,
        value: Number(percent),
      };
    });
  // The mode reaches just the legend, through `part[mode]`; the chart's data is the same in both
  // modes.
  return (
    <>
      <View style={styles.centred}>
        <Text>{t('cryptoCard.statistics.spent')}</Text>
        <Text color="textHead" testID="StatisticsTotal" variant="h1">
          {amountText(statistics.total)}
        </Text>
      </View>
      <AnalyticsPortfolioChart
        data={series}
        height={CHART_SIZE}
        label={t('cryptoCard.statistics.categories')}
      />
      <View>
        <RowSimple text={formatNumber(statistics.count)} title={t('cryptoCard.statistics.count')} />
        <RowSimple
          text={amountText(statistics.cashback)}
          title={t('cryptoCard.statistics.cashback')}
        />
      </View>
      <View style={styles.legendHeader}>
        <Text variant="h4">{t('cryptoCard.statistics.categories')}</Text>
        <View>
          <TabsSimple
            onValueChange={setMode}
            selectedValue={mode}
            size="s"
            titleOf={(each) => t(`cryptoCard.statistics.mode.${each}`)}
            values={MODES}
          />
        </View>
      </View>
      <ChartVLegend
        data={series.map((part) => ({ color: part.color, label: part.name, value: part[mode] }))}
        style={{ gap: SPACE.m }}
      />
    </>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.l },
  centred: { alignItems: 'center' },
  legendHeader: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
});
