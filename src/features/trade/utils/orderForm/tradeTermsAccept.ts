import { ModalClosedError, modalPresent } from '#/shared/designSystem';
import { TradeTermsModal } from '../../components/orderForm/TradeTermsModal';
import { TradeMode } from '../../core/TradeMode';
import { tradeTermsRequired } from './tradeTermsRequired';
import { tradeTermsStore } from './tradeTermsStore';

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
