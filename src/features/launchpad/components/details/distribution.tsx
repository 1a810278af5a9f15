/*
 * Explains when a project's tokens are handed out, once for the project and once for the user. The
 * section combines a sentence, a table of dates with percentages and a chart of the running total,
 * all taken from the project's vesting list. The modal uses the same table row but reads the
 * user's outcome, with its own shares, token amounts and payment status. Both find their data by
 * slug through the shared hooks, so callers pass no amounts.
 */
import { View } from 'react-native';
import { LaunchpadVestingPaymentStatus } from '#/features/launchpad/core/launchpadEnums';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  Chart,
  type ChartOption,
  colorWithOpacity,
  ModalInfo,
  type ModalProps,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatWithMask, dayFormat } from '#/shared/time/dateFormat';
import { launchpadAmountFormat } from '../../utils/launchpadFormat';
import {
  useLaunchpadProject,
  useLaunchpadUserProject,
  useVestingInfo,
} from '../../utils/useLaunchpad';
import { LaunchpadRows, type SectionProps } from '../LaunchpadBadges';

type DistributionRowProps = { cells: string[]; isHead?: boolean; isPaid?: boolean };

/** Cells of equal width; the last stands at the end. */
function DistributionRow({ cells, isHead, isPaid }: DistributionRowProps) {
  return (
    <View style={styles.row}>
      {cells.map((cell, index) => {
        // Only the last cell can turn green, so in a paid row of date, share and tokens it is the
        // token amount that stands out. The head color is chosen first and wins over the paid one.
        const isLast = index === cells.length - 1;
        return (
          <Text
            adjustsFontSizeToFit
            color={isHead ? 'textHint' : isLast && isPaid ? 'accentGreen' : 'textHead'}
            font="InterNumbers"
            key={cell}
            numberOfLines={1}
            style={[styles.cell, index > 0 && styles.figure]}
          >
            {cell}
          </Text>
        );
      })}
    </View>
  );
}

/** How much of the tokens has been released by each date. */
function LaunchpadDistributionChartSection({ slug, style }: SectionProps) {
  const { color, font } = useTheme();
  const vesting = useLaunchpadProject(slug)?.vesting ?? [];
  // Vesting values are shares per date, while the chart needs the sum so far: 20, 40, 40 becomes
  // 20, 60, 100. Decimal keeps fractions exact while adding, and the number is made only at the
  // end because the chart plots plain numbers. Each slice holds at least its own entry, so the sum
  // is never called without arguments; an empty list gives no points.
  const totals = vesting.map((_entry, index) =>
    Decimal.sum(...vesting.slice(0, index + 1).map(({ value }) => value)).toNumber(),
  );
  const label = { color: color.textHint, fontFamily: font.InterRegular, fontSize: 11 };
  // The dates on the x axis and the totals in the series are matched by position, so both must
  // come from the same list in the same order. The value axis is fixed from 0 to 100 in steps of
  // 25 and does not stretch to the data. The stepped line holds each total until the next date and
  // then jumps, as tokens arrive at releases and not gradually between them.
  const option = (): ChartOption => ({
    animation: false,
    grid: { bottom: 24, left: 40, right: 8, top: 12 },
    xAxis: {
      type: 'category',
      axisLabel: label,
      axisLine: { show: false },
      axisTick: { show: false },
      data: vesting.map(({ date }) => dateFormatWithMask(dateFromSeconds(date), { mask: 'D MMM' })),
    },
    yAxis: {
      type: 'value',
      axisLabel: { ...label, formatter: '{value}%' },
      interval: 25,
      max: 100,
      min: 0,
      splitLine: { lineStyle: { color: color.border } },
    },
    series: {
      type: 'line',
      areaStyle: { color: colorWithOpacity(color.accentBlue, 0.12) },
      data: totals,
      itemStyle: { color: color.accentBlue },
      silent: true,
      step: 'end',
      symbol: 'circle',
      symbolSize: 8,
    },
  });
  return (
    <Chart
      accessibilityLabel={t('launchpad.section.distribution.chart')}
      option={option}
      style={[{ height: 180 }, style]}
    />
  );
}

export function LaunchpadDistributionSection({ slug, style }: SectionProps) {
  const project = useLaunchpadProject(slug);
  const info = useVestingInfo(slug);
  const { vestingCount: count, vestingInterval: interval } = info;
  // A count of zero means no vesting and takes a text without parameters. Otherwise the interval
  // completes three localization keys, so each interval value needs an interval, a period and a
  // unit text.
  const description =
    count === 0
      ? t('launchpad.section.distribution.descriptionNoVesting')
      : t('launchpad.v2.section.distribution.description', {
          date: dayFormat(info.vestingStartDate),
          dateCount: count,
          dateInterval: t(`launchpad.v2.section.distribution.interval.${interval}`),
          datePeriod: t(`launchpad.v2.section.distribution.period.${interval}`),
          dateUnit: t(`launchpad.v2.section.distribution.unit.${interval}`, { count }),
          finalPercentage: info.subsequentPercentage,
          initialPercentage: info.initialPercentage,
        });
  // The sentence is drawn even before the project is there; the table and the chart wait for it.
  // Each row shows the share of its own date, so the table reads 20%, 40%, 40% where the chart
  // climbs to 100%.
  return (
    <View style={style}>
      <Text variant="h4">{t('launchpad.section.distribution.title')}</Text>
      <Text>{description}</Text>
      {project && (
        <>
          <LaunchpadRows>
            <DistributionRow
              cells={[
                t('launchpad.section.distribution.date'),
                t('launchpad.section.distribution.distribution'),
              ]}
              isHead
            />
            {project.vesting.map(({ date, value }) => (
              <DistributionRow cells={[dayFormat(date), `${value}%`]} key={date} />
            ))}
          </LaunchpadRows>
          <LaunchpadDistributionChartSection slug={slug} />
        </>
      )}
    </View>
  );
}

/** The user's own tokens, release by release. */
export function LaunchpadDistributionModal({ onResolve, payload }: ModalProps<{ slug: string }>) {
  // Before the project is loaded there is no token name, so a string stands in to keep both the
  // column head and the formatter supplied.
  const token = useLaunchpadProject(payload.slug)?.token ?? '';
  // Undefined until the user has a result. The modal still opens then, with the head row alone, as
  // LaunchpadRows drops the missing list.
  const outcome = useLaunchpadUserProject(payload.slug)?.outcome;
  const { maybeHide } = useBalanceHidden();
  // A row is marked as paid only for the Successful status; every other status keeps the normal
  // color. Closing resolves the modal without a value, so whoever opened it gets no result.
  return (
    <ModalInfo
      contentContainerStyle={{ gap: SPACE.m }}
      onClose={() => onResolve()}
      testID="LaunchpadDistributionModal"
      text={t('launchpad.releases.text', {
        spent: maybeHide(launchpadAmountFormat(outcome?.spent)),
        tokens: maybeHide(launchpadAmountFormat(outcome?.tokens, token)),
      })}
      title={t('launchpad.releases.title')}
    >
      <LaunchpadRows style={{ marginHorizontal: -SPACE.l }}>
        <DistributionRow
          cells={[t('launchpad.section.distribution.date'), t('launchpad.releases.share'), token]}
          isHead
        />
        {outcome?.releases.map(({ date, percent, status, tokens }) => (
          <DistributionRow
            cells={[dayFormat(date), `${percent}%`, formatNumber(tokens)]}
            isPaid={status === LaunchpadVestingPaymentStatus.Successful}
            key={date}
          />
        ))}
      </LaunchpadRows>
    </ModalInfo>
  );
}

/**
 * Equal flex on each cell lines the columns up from row to row, though every row is laid out
 * separately. Cells after the first are aligned right, so figures end at the same edge as their
 * heading.
 */
const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', height: 40, paddingHorizontal: SPACE.l },
  cell: { flex: 1 },
  figure: { textAlign: 'right' },
});
