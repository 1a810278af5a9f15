import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { objectKeys } from '#/shared/other/core/objectKeys';

type LeverageRisk = 'low' | 'high' | 'extreme';
type LeverageMeta = { isFuturesOnly: boolean; risk: LeverageRisk };

const META = {
  '1': { isFuturesOnly: false, risk: 'low' },
  '2': { isFuturesOnly: false, risk: 'low' },
  '3': { isFuturesOnly: false, risk: 'low' },
  '5': { isFuturesOnly: false, risk: 'low' },
  '10': { isFuturesOnly: false, risk: 'high' },
  '20': { isFuturesOnly: true, risk: 'high' },
  '50': { isFuturesOnly: true, risk: 'extreme' },
  '100': { isFuturesOnly: true, risk: 'extreme' },
} as const satisfies Record<string, LeverageMeta>;

export type Leverage = keyof typeof META;

const MIN: Leverage = '1';

/** What an account's leverage can be, ascending. */
export const LEVERAGE_LIST: readonly Leverage[] = objectKeys(META);

export function isLeverageValue(value: unknown): value is Leverage | number {
  return LEVERAGE_LIST.includes(String(value) as Leverage);
}

export function getLeverageMeta(value: unknown): LeverageMeta | undefined {
  return isLeverageValue(value) ? META[String(value) as Leverage] : undefined;
}

/** What margin trading offers on a market. */
export function leverageMarginValues(maxLeverage?: number | null): Leverage[] {
  const max = maxLeverage ?? Number.POSITIVE_INFINITY;
  return LEVERAGE_LIST.filter((value) => !META[value].isFuturesOnly && Number(value) <= max);
}

// Not used yet: for choosers that may offer every leverage.
export function leverageAvailableValues(
  values: readonly Leverage[],
  isEveryAvailable: boolean,
): readonly Leverage[] {
  return isEveryAvailable ? [...LEVERAGE_LIST] : values;
}

/** The largest available value that isn't above the wanted one. */
export function leverageClampToAvailable(
  value: string | number,
  available: readonly Leverage[],
): Leverage {
  return available.findLast((candidate) => Number(candidate) <= Number(value)) ?? MIN;
}

/** The leverage that counts in a mode: futures take any, the others what is available. */
export function deriveLeverage(
  leverage: string | undefined,
  mode: TradeMode,
  available: readonly Leverage[],
): string | undefined {
  if (!leverage || mode === TradeMode.Futures) return leverage;
  return leverageClampToAvailable(leverage, available);
}
