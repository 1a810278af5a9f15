import { tradeModeIntoFeature } from '#/features/markets/core/market/marketTradeMode';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { modalLazy, modalPresent } from '#/shared/designSystem';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { tradFiConsentAsk } from '../../components/tradFi/tradFiConsentAsk';
import { tradeTermsAccept } from './tradeTermsAccept';

const KycDisabledModal = modalLazy(() =>
  import('#/features/kyc/components/KycDisabledModal').then((m) => m.KycDisabledModal),
);

/** No missing consent keeps a user in a position. */
async function tradeAccept(mode: TradeMode, isClosing: boolean): Promise<boolean> {
  if (!(await tradeTermsAccept(mode))) return false;
  return mode !== TradeMode.TradFi || isClosing || tradFiConsentAsk();
}

/** What stands between a submit button and the exchange. */
export async function tradeFormSubmitPress({
  features,
  isClosing = false,
  accept = (mode) => tradeAccept(mode, isClosing),
  mode,
  submit,
}: {
  /** Resolves with false when the user doesn't accept what trading in the mode asks for. */
  accept?: (mode: TradeMode) => Promise<boolean>;
  features: FeatureMap;
  /** The order can only make a position smaller. */
  isClosing?: boolean;
  mode: TradeMode;
  submit: () => Promise<void>;
}): Promise<void> {
  if (mode !== TradeMode.Spot && featureIsDisabled(tradeModeIntoFeature(mode, features))) {
    await modalPresent(KycDisabledModal, { feature: mode });
  } else if (await accept(mode)) {
    await submit();
  }
}
