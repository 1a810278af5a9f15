/*
 * Shows how the user's funds are split, by asset or by group, as a donut with a legend.
 * `useAllocation` joins live balances and currency rates into one query-like object, and
 * `AnalyticsLoad` picks bones, failure or content from it. `Shares` then turns the allocation into
 * one list of slices that feeds both the donut and the legend, so the two agree in order, colour
 * and text.
 */
import { useState } from 'react';
import { DEMO_TOKENS } from '#/features/markets/core/market/DEMO_TOKENS';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balancesMap } from '#/shared/currency/balance/balancesMap';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import {
  BaseBone,
  Card,
  ResultSimple,
  Styles,
  TabsSimple,
  type ThemeColorName,
  useTheme,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import {
  AnalyticsPortfolioTab,
  analyticsPortfolioGroupsMake,
  analyticsPortfolioGroupTitle,
  balanceAllocationMake,
  type PortfolioAllocation,
} from '../../core/portfolioAllocation';
import { AnalyticsLoad, AnalyticsSectionHeader } from '../analyticsSections';
import { useAnalyticsMoneyFormat } from '../performance/AnalyticsPnLTableCell';
import { AnalyticsPortfolioChart } from './AnalyticsPortfolioChart';
import { ChartVLegend } from './ChartVLegend';

const CHART_SIDE = 200;

/**
 * Given out by position, so the order of rows decides the colour. A row beyond the end of the list
 * gets no entry and falls back to grey.
 */
const COLORS: ThemeColorName[] = [
  'accentBlue',
  'accentGreen',
  'accentOrange',
  'accentViolet',
  'accentRose',
  'accentLime',
];

/** The same funds that the tab's header adds up: all but the bots'. */
function useAllocation() {
  const balances = useQueryRealtime(balanceTotalQuery());
  const rates = useQuery(currencyRatesQuery());
  // A total of '100' with '30' in bots gives '70'; a missing part counts as 0. `toFixed` without
  // an argument writes all digits and no exponent.
  const amounts =
    balances.data &&
    balancesMap(balances.data, ({ bots, total }) => Decimal.sub(total ?? 0, bots ?? 0).toFixed());
  // A single total of null makes the whole split unavailable, since the shares of the others would
  // be wrong without it. While balances load there is nothing to test, so this stays false and the
  // bones are shown.
  const isUnavailable = Object.values(balances.data ?? {}).some(({ total }) => total === null);
  const currencyFilter = (ticker: string) => !DEMO_TOKENS.has(ticker);
  // Both balances and rates are needed before there is data. When one of them fails on a refetch
  // but still holds its earlier answer, `data` remains and wins over `isError` in `AnalyticsLoad`.
  return {
    data:
      amounts && rates.data && !isUnavailable
        ? balanceAllocationMake(amounts, rates.data, { currencyFilter })
        : undefined,
    isError: balances.isError || rates.isError || isUnavailable,
    // Retries both, so the caller needn't know which one failed.
    refetch: () => Promise.all([balances.refetch(), rates.refetch()]),
  };
}

function Shares({ allocation }: { allocation: PortfolioAllocation }) {
  const theme = useTheme();
  const moneyFormat = useAnalyticsMoneyFormat();
  // Not waited for: the list may still be undefined on the first render, and the groups are made
  // again when it arrives.
  const currencies = useQuery(currencyListQuery()).data;
  // Lives as long as `Shares` is mounted, so the choice starts from assets again after the section
  // has shown its empty or failed state.
  const [tab, setTab] = useState<AnalyticsPortfolioTab>(AnalyticsPortfolioTab.Assets);

  const { main, other } = allocation;
  // The remainder goes last and has no colour on purpose, which gives it the grey fallback below
  // even when palette entries are left.
  const assets = [
    ...main.map((row, index) => ({ ...row, name: row.ticker, color: COLORS[index] })),
    ...(other ? [{ ...other, name: t('analytics.total.portfolio.other'), color: undefined }] : []),
  ];
  // Groups count through the palette from the start again, so a colour on one tab says nothing
  // about the other.
  const groups = analyticsPortfolioGroupsMake(allocation, currencies).map((row, index) => ({
    ...row,
    name: analyticsPortfolioGroupTitle(row.group),
    color: COLORS[index],
  }));
  // Only `text` passes through the money format. While balances are hidden, amounts are masked but
  // slice sizes and percentages remain.
  const slices = (tab === AnalyticsPortfolioTab.Assets ? assets : groups).map((row) => ({
    name: row.name,
    color: theme.color[row.color ?? 'accentGrey'],
    value: Number(row.percent),
    share: formatPercent(row.percent, { exact: true, prec: 2 }),
    text: moneyFormat(row.equivalent, { currencyIsShown: true }),
  }));

  return (
    <>
      <TabsSimple
        onValueChange={setTab}
        selectedValue={tab}
        shouldStretchHorizontal
        titleOf={(value) => t(`analytics.total.portfolio.tab.${value}`)}
        values={Object.values(AnalyticsPortfolioTab)}
      />
      <AnalyticsPortfolioChart data={slices} height={CHART_SIDE} />
      <ChartVLegend
        data={slices.map(({ color, name, share, text }) => ({
          color,
          label: `${name} ${share}`,
          value: text,
        }))}
      />
    </>
  );
}

/**
 * The empty state hangs on an exact match with the string '0', so the allocation must write a zero
 * total in just that form.
 */
export function AnalyticsPortfolioSection() {
  return (
    <Card testID="AnalyticsSection/portfolio">
      <AnalyticsSectionHeader title={t('analytics.total.portfolio.title')} />
      <AnalyticsLoad bones={<BaseBone style={styles.bone} />} query={useAllocation()}>
        {(allocation) =>
          allocation.totalEquivalent === '0' ? (
            <ResultSimple
              text={t('analytics.total.portfolio.empty.text')}
              title={t('analytics.total.portfolio.empty.title')}
            />
          ) : (
            <Shares allocation={allocation} />
          )
        }
      </AnalyticsLoad>
    </Card>
  );
}

/**
 * A radius as large as the side makes the bone a full circle, in the place and size of the donut.
 */
const styles = Styles.create({
  bone: { alignSelf: 'center', borderRadius: CHART_SIDE, height: CHART_SIDE, width: CHART_SIDE },
});
