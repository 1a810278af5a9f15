/*
 * Draws the charts of the design system from made-up data: profit over days, an empty chart,
 * hashrate and a pie. Each option builder binds the theme, and its values where it takes any, and
 * returns a function that makes the option from the chart's dims. The sheet builds these functions
 * once and hands them to the cards. Two ways to a tooltip are shown: one inside the option, and
 * one laid over the chart in React from the state of useChartHover.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { Chart } from '#/shared/designSystem/components/chart/Chart';
import { ChartTooltipBox } from '#/shared/designSystem/components/chart/ChartTooltipBox';
import { ChartTooltipCell } from '#/shared/designSystem/components/chart/ChartTooltipCell';
import { ChartTooltipDot } from '#/shared/designSystem/components/chart/ChartTooltipDot';
import { ChartTooltipGuide } from '#/shared/designSystem/components/chart/ChartTooltipGuide';
import { ChartTooltipOverlay } from '#/shared/designSystem/components/chart/ChartTooltipOverlay';
import type { ChartDims, ChartOption } from '#/shared/designSystem/components/chart/chartMake';
import { chartTooltipMake } from '#/shared/designSystem/components/chart/chartTooltipMake';
import { getDefaultTooltip } from '#/shared/designSystem/components/chart/getDefaultTooltip';
import { getDefaultYAxis } from '#/shared/designSystem/components/chart/getDefaultYAxis';
import { getDistance } from '#/shared/designSystem/components/chart/getDistance';
import { getEmptyChartData } from '#/shared/designSystem/components/chart/getEmptyChartData';
import {
  miningPoolChartAreaStyle,
  miningPoolChartMarkLine,
  miningPoolChartYAxis,
} from '#/shared/designSystem/components/chart/miningPoolChart';
import { useChartHover } from '#/shared/designSystem/components/chart/useChartHover';
import { xAxisFormatterFn } from '#/shared/designSystem/components/chart/xAxisFormatterFn';
import { Text } from '#/shared/designSystem/components/text/Text';
import { useTheme } from '#/shared/designSystem/core/style/StyleScope';
import type { Theme } from '#/shared/designSystem/core/theme/theme';

const DAY = 86_400_000;
/**
 * Starts below zero and drifts upwards by nearly one scale, so an axis has to cover both signs.
 * wave(7, 4200) gives 4200 × (0 + 0 − 0.2) = −840 on day 0 and 4200 × (0.141 + 0.857 − 0.2) ≈ 3353
 * on day 6.
 */
const wave = (count: number, scale: number) =>
  Array.from({ length: count }, (_, day) => scale * (Math.sin(day / 2) + day / count - 0.2));

/** A profit chart as features draw it: the shared axes, labels and tooltip. */
function profitOption(theme: Theme, values: number[], isHidden: boolean) {
  return (dims: ChartDims): ChartOption => {
    const now = Date.now();
    // The last value falls on now and the others lie before it, 24 hours apart: of 7 values, index
    // 0 is 6 days back and index 6 is today.
    const dateArray = values.map((_, day) => now - (values.length - 1 - day) * DAY);
    // Needs at least one value: Math.max of nothing is -Infinity and Math.min of nothing Infinity,
    // which leave no range to divide.
    const range = getDistance(Math.max(...values), Math.min(...values));
    return {
      grid: { top: 8, right: 44, bottom: 24, left: 8 },
      xAxis: {
        type: 'category',
        boundaryGap: false,
        data: dateArray.map(String),
        axisLabel: {
          color: theme.color.textHead,
          fontSize: 10,
          interval: 0,
          formatter: xAxisFormatterFn({ dateArray, dims }) as () => string,
        },
        axisTick: { show: false },
        axisLine: { show: false },
      },
      yAxis: getDefaultYAxis({
        isBalanceHidden: isHidden,
        theme,
        yInterval: range.intervalY,
        yMax: range.maxY,
        yMin: range.minY,
      }),
      series: [
        {
          type: 'line',
          data: values,
          smooth: true,
          showSymbol: false,
          color: theme.color.accentGreen,
        },
      ],
      tooltip: {
        ...chartTooltipMake({ dims, theme }),
        formatter: (items) => {
          // The chart library passes a list when the tooltip belongs to the axis and a single item
          // when it belongs to a point; either way the first is taken.
          const [item] = Array.isArray(items) ? items : [items];
          // The date is fixed text, whichever day is pointed at. The value is rounded to two
          // places: 5149.479 on day 3 of the week's chart reads 5149.48.
          return `≈ ${Number(item?.value).toFixed(2)} USDT\n17 Mar 2026`;
        },
      },
    };
  };
}

function emptyOption(theme: Theme) {
  return (dims: ChartDims): ChartOption => {
    // One call supplies the dates, their formatter, the series and the fields for the y axis, so
    // that the axes and the line agree. Spread last into getDefaultYAxis, its fields would win
    // over others of the same name.
    const data = getEmptyChartData(dims, true);
    return {
      grid: { top: 8, right: 44, bottom: 24, left: 8 },
      xAxis: {
        type: 'category',
        data: data.dateTextArray,
        boundaryGap: false,
        axisLabel: {
          color: theme.color.textHead,
          fontSize: 10,
          interval: 0,
          formatter: data.formatX as () => string,
        },
      },
      yAxis: getDefaultYAxis({ isBalanceHidden: false, theme, ...data }),
      series: [{ type: 'line', data: data.seriesData, showSymbol: false }],
    };
  };
}

function hashrateOption(theme: Theme) {
  return (dims: ChartDims): ChartOption => {
    // Raised by 100 to keep the rate positive: it starts at 40 × −0.2 + 100 = 92, where the mark
    // line is drawn, and is lowest at hour 9, near 68.
    const values = wave(24, 40).map((value) => value + 100);
    return {
      grid: { top: 12, right: 54, bottom: 24, left: 12 },
      xAxis: {
        type: 'category',
        boundaryGap: false,
        data: values.map((_, hour) => `${hour}:00`),
        axisLabel: { color: theme.color.textHead, fontSize: 10, align: 'left' },
      },
      yAxis: { ...miningPoolChartYAxis(theme), position: 'right' },
      series: [
        {
          type: 'line',
          data: values,
          showSymbol: false,
          color: theme.color.accentBlue,
          areaStyle: miningPoolChartAreaStyle('accentBlue', theme),
          markLine: miningPoolChartMarkLine({
            value: values[0]!,
            dims,
            labelPosition: 'start',
            color: 'accentBlue',
            theme,
          }),
        },
      ],
      tooltip: {
        ...getDefaultTooltip({ dims, theme }),
        // Stands after the spread so as to win over a formatter from the default tooltip: 92 reads
        // 92.00 TH/s.
        valueFormatter: (value) => `${Number(value).toFixed(2)} TH/s`,
      },
    };
  };
}

/**
 * Needs no dims, as the radii are shares of half the box: in the sheet's box of 133 that half is
 * 66.5, and the ring runs from about 35 to 60. The values add up to 100, so each is its own
 * percentage.
 */
function pieOption(theme: Theme) {
  return (): ChartOption => ({
    series: [
      {
        type: 'pie',
        radius: ['53%', '90%'],
        animation: false,
        label: { show: false },
        data: [
          { value: 60, itemStyle: { color: theme.color.accentBlue } },
          { value: 25, itemStyle: { color: theme.color.accentGreen } },
          { value: 15, itemStyle: { color: theme.color.accentOrange } },
        ],
      },
    ],
  });
}

/**
 * Draws the tooltip in React, and only while hover is set. The guide runs between the edges of the
 * plot: 8 is the grid's top, and 156 is the height of 180 less the grid's bottom of 24. A change
 * of height or grid has to be carried over here. The box stands 12 to the right of the point.
 */
function Hovered({ option }: { option: (dims: ChartDims) => ChartOption }) {
  const { hover, onMake } = useChartHover();
  return (
    <View>
      <Chart onMake={onMake} option={option} style={{ height: 180 }} testID="hover" />
      {hover && (
        <ChartTooltipOverlay>
          <ChartTooltipGuide bottom={156} top={8} x={hover.x} />
          <ChartTooltipDot color="accentGreen" x={hover.x} y={hover.y} />
          <ChartTooltipBox x={hover.x + 12} y={8}>
            <ChartTooltipCell
              text={hover.value.map((value) => value.toFixed(1)).join(' / ')}
              title="At"
            />
          </ChartTooltipBox>
        </ChartTooltipOverlay>
      )}
    </View>
  );
}

export default function Sheet() {
  const theme = useTheme();
  // Built once with the theme of the first render, so the functions stay the same objects when the
  // sheet renders again.
  const [options] = useState(() => ({
    days: profitOption(theme, wave(7, 4200), false),
    month: profitOption(theme, wave(28, 0.4), false),
    year: profitOption(theme, wave(365, 880_000), true),
    empty: emptyOption(theme),
    hashrate: hashrateOption(theme),
    pie: pieOption(theme),
    // The tooltip has to follow the spread to remove the one from profitOption; Hovered draws its
    // own, and otherwise both could show at once.
    bare: (dims: ChartDims) => ({
      ...profitOption(theme, wave(14, 90), false)(dims),
      tooltip: undefined,
    }),
  }));
  const card = { backgroundColor: theme.color.bgLayer1, borderRadius: 16, padding: 8 };
  // The list names the options that share a plain card; bare and pie are drawn further down.
  // Beside the pie the tooltip parts stand at fixed points, so they can be seen without hovering.
  return (
    <ScrollView contentContainerStyle={{ gap: 12, padding: 16 }}>
      {(['days', 'month', 'year', 'empty', 'hashrate'] as const).map((name) => (
        <View key={name} style={card}>
          <Text variant="body-s">{name}</Text>
          <Chart option={options[name]} style={{ height: 180 }} testID={name} />
        </View>
      ))}
      <View style={card}>
        <Hovered option={options.bare} />
      </View>
      <View style={[card, { flexDirection: 'row', gap: 16 }]}>
        <Chart kind="pie" option={options.pie} style={{ height: 133, width: 133 }} />
        <View style={{ flex: 1 }}>
          <ChartTooltipOverlay>
            <ChartTooltipGuide bottom={120} top={0} x={20} />
            <ChartTooltipDot color="accentGreen" x={20} y={60} />
            <ChartTooltipBox minWidth={140} x={32} y={8}>
              <ChartTooltipCell text="+2.4%" textColor="accentGreen" title="Range" />
              <ChartTooltipCell text="61,204.10" title="Price" />
              <ChartTooltipCell text="1.204" title="Amount, BTC" />
            </ChartTooltipBox>
          </ChartTooltipOverlay>
        </View>
      </View>
    </ScrollView>
  );
}
