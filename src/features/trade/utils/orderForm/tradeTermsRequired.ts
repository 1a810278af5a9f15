import { envRegionLocalTerms } from '#/shared/env/utils/envRegion';
import { TradeMode } from '../../core/TradeMode';
import type { TradeTermsState } from './tradeTermsStore';

/** Whether the mode's terms must still be accepted; nothing for a mode that the app doesn't know. */
export function tradeTermsRequired(
  { isTermsFuturesShown, isTermsMarginShown }: Omit<TradeTermsState, 'actions'>,
  mode: TradeMode | undefined,
): boolean | undefined {
  switch (mode) {
    case TradeMode.Futures:
    case TradeMode.TradFi:
      return envRegionLocalTerms().futures && !isTermsFuturesShown;
    case TradeMode.Margin:
      return envRegionLocalTerms().margin && !isTermsMarginShown;
    case TradeMode.Spot:
    case undefined:
      return false;
    default:
      return undefined;
  }
}
