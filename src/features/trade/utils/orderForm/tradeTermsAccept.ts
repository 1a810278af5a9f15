import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { ModalClosedError, modalLazy, modalPresent } from '#/shared/designSystem';
import { envRegionLocalTerms } from '#/shared/env/utils/envRegion';
import { type TradeTermsState, tradeTermsStore } from './tradeTermsStore';

const TradeTermsModal = modalLazy(() =>
  import('../../components/orderForm/TradeTermsModal').then((m) => m.TradeTermsModal),
);

/** Whether the mode's terms must still be accepted; nothing for a mode that the app doesn't know. */
function tradeTermsRequired(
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

/** Asks for what the user must accept before trading in a mode; false when they didn't. */
export async function tradeTermsAccept(mode: TradeMode): Promise<boolean> {
  const { actions, ...accepted } = tradeTermsStore.getState();
  if (!tradeTermsRequired(accepted, mode)) return true;
  const terms = mode === TradeMode.Margin ? 'margin' : 'futures';
  try {
    await modalPresent(TradeTermsModal, { terms });
  } catch (error) {
    if (error instanceof ModalClosedError) return false;
    throw error;
  }
  actions.accept(terms);
  return true;
}
