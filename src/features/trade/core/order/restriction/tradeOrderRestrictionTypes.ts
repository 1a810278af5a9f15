import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { TradeFormOrderType } from '../tradeOrderEnums';
import {
  TradeOrderRestrictionApiType as ApiType,
  type TradeOrderRestrictionConfig,
  type TradeOrderRestrictionEntry,
} from './TradeOrderRestrictionConfig';

type Config = TradeOrderRestrictionConfig | null | undefined;

const API_TYPES: Record<TradeFormOrderType, ApiType> = {
  [TradeFormOrderType.LimitSimple]: ApiType.Limit,
  [TradeFormOrderType.LimitAdvanced]: ApiType.AdvancedLimit,
  [TradeFormOrderType.Market]: ApiType.Market,
  [TradeFormOrderType.MultiLimit]: ApiType.MultiLimit,
  [TradeFormOrderType.Oco]: ApiType.Oco,
  [TradeFormOrderType.StopLimit]: ApiType.StopLimit,
  [TradeFormOrderType.StopMarket]: ApiType.StopMarket,
};

// Not used yet: for requests that name a type of order as the restrictions do.
export function tradeOrderRestrictionFormTypeIntoApi(
  type: TradeFormOrderType,
): ApiType | undefined {
  return API_TYPES[type];
}

function tradeOrderRestrictionApiTypeIntoForm(apiType: ApiType): TradeFormOrderType | undefined {
  return Object.values(TradeFormOrderType).find((type) => API_TYPES[type] === apiType);
}

/**
 * Every mode has every kind; what a market lacks its rules tell. A kind that another version of
 * the app stored may be unknown here.
 */
function tradeFormOrderTypeIsCompatible(type: TradeFormOrderType, _mode: TradeMode): boolean {
  return type in API_TYPES;
}

export function tradeOrderRestrictionEntry(
  config: Config,
  type: TradeFormOrderType,
): TradeOrderRestrictionEntry | undefined {
  return config?.orderTypes?.find(({ name }) => name === API_TYPES[type]);
}

/** Without rules (not loaded, or failed to load) the market counts as open to every kind. */
function isAllowed(config: Config, type: TradeFormOrderType, mode: TradeMode): boolean {
  return (
    tradeFormOrderTypeIsCompatible(type, mode) &&
    (!config?.orderTypes || tradeOrderRestrictionEntry(config, type) !== undefined)
  );
}

/** The kind of form to show when the user wants `type`. */
export function tradeOrderRestrictionResolveFormType(
  type: TradeFormOrderType,
  mode: TradeMode,
  config: Config,
): TradeFormOrderType {
  const listed = (config?.orderTypes ?? []).map(({ name }) =>
    tradeOrderRestrictionApiTypeIntoForm(name),
  );
  const found = [type, TradeFormOrderType.LimitSimple, ...listed].find(
    (candidate) => candidate && isAllowed(config, candidate, mode),
  );
  return found ?? TradeFormOrderType.LimitSimple;
}

const LIMIT_TYPES = [TradeFormOrderType.LimitSimple, TradeFormOrderType.LimitAdvanced];

export function tradeOrderRestrictionLimitFormType(
  config: Config,
  mode: TradeMode,
): TradeFormOrderType | undefined {
  return LIMIT_TYPES.find((type) => isAllowed(config, type, mode));
}

/** The chart's own form has no field for a best price and no flags. */
export function tradeOrderRestrictionChartLimitFormType(
  config: Config,
  mode: TradeMode,
): TradeFormOrderType | undefined {
  return LIMIT_TYPES.find((type) => {
    const { bboRole, flags } = tradeOrderRestrictionEntry(config, type) ?? {};
    const demands = [bboRole, flags?.ioc, flags?.postOnly];
    return isAllowed(config, type, mode) && !demands.some((demand) => demand?.required);
  });
}
