import { tradeModeIntoFeature } from '#/features/markets/core/market/marketTradeMode';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { type FormHandle, modalLazy, modalPresent } from '#/shared/designSystem';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { tradFiConsentAsk } from '../../components/tradFi/tradFiConsentAsk';
import {
  type TradeSideExtended,
  tradeSideExtendedIsClosing,
} from '../../core/position/TradeSideExtended';
import { tradeTermsAccept } from './tradeTermsAccept';

const KycDisabledModal = modalLazy(() =>
  import('#/features/kyc/components/KycDisabledModal').then((m) => m.KycDisabledModal),
);

/** What the forms of all orders are submitted with: nothing of it is read from the form again. */
type Order = { mode: TradeMode; side: TradeSideExtended; values: { reduceOnly?: boolean } };

async function tradeAccept({ mode, side, values }: Order): Promise<boolean> {
  if (!(await tradeTermsAccept(mode))) return false;
  // No missing consent keeps a user in a position.
  const isClosing = tradeSideExtendedIsClosing(side) || values.reduceOnly;
  return mode !== TradeMode.TradFi || isClosing || tradFiConsentAsk();
}

/** What stands between a submit button and the exchange, which gets the order as the button showed it. */
export async function tradeFormSubmitPress<Values, Placed extends Order>(
  form: FormHandle<Values, Placed>,
  order: Placed,
  features: FeatureMap,
): Promise<void> {
  const { mode } = order;
  if (mode !== TradeMode.Spot && featureIsDisabled(tradeModeIntoFeature(mode, features))) {
    await modalPresent(KycDisabledModal, { feature: mode });
  } else if (await tradeAccept(order)) {
    await form.handleSubmit(order);
  }
}
