import { useMemo } from 'react';
import { useStore, useThemeType } from '#/shared/designSystem';
import { chartStore } from '../../store/chartStore';
import type { TradeChartStudy } from '../bridge/TradeChartStudy';
import { defaultIndicatorSettings } from '../defaultIndicatorSettings';
import type { TradeIndicator } from '../TradeIndicator';
import type { TradeIndicatorSettings } from '../TradeIndicatorSettings';
import { tradeIndicatorFactories } from './tradeIndicatorFactories';

type Factory = (settings: object) => TradeChartStudy[];

function studiesMake(indicator: TradeIndicator, settings: object): TradeChartStudy[] {
  const factory = tradeIndicatorFactories[indicator] as Factory | undefined;
  if (!factory) throw new Error(`No factory for indicator '${indicator}'`);
  return factory(settings);
}

/** The studies of an indicator; the same list until the indicator or its own settings change. */
function useStudies(
  indicator: TradeIndicator | null,
  stored: Partial<TradeIndicatorSettings>,
): TradeChartStudy[] {
  const settings = indicator && (stored[indicator] ?? defaultIndicatorSettings[indicator]);
  const theme = useThemeType();
  // biome-ignore lint/correctness/useExhaustiveDependencies: some studies take colours of the theme.
  return useMemo(
    () => (indicator ? studiesMake(indicator, settings ?? {}) : []),
    [indicator, settings, theme],
  );
}

/** The studies of the indicators that the user chose, those of the main slot first. */
export function useStateIndicators(): TradeChartStudy[] {
  const main = useStore(chartStore, (state) => state.mainIndicator);
  const sub = useStore(chartStore, (state) => state.subIndicator);
  const settings = useStore(chartStore, (state) => state.indicatorSettings);
  const mainStudies = useStudies(main, settings);
  const subStudies = useStudies(sub, settings);
  return useMemo(() => [...mainStudies, ...subStudies], [mainStudies, subStudies]);
}
