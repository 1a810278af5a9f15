import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { ModalClosedError, modalPresent } from '#/shared/designSystem';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { tradeModeIntoFeature } from '../../core/market/marketTradeMode';
import { TradeMode } from '../../core/TradeMode';
import { tradeTermsAccept } from './tradeTermsAccept';

/** What stands between a submit button and the exchange. A dismissed modal ends it quietly. */
export async function tradeFormSubmitPress({
  accept = tradeTermsAccept,
  features,
  mode,
  submit,
}: {
  /** Resolves with false when the user doesn't accept what trading in the mode asks for. */
  accept?: (mode: TradeMode) => Promise<boolean>;
  features: FeatureMap;
  mode: TradeMode;
  submit: () => Promise<void>;
}): Promise<void> {
  try {
    if (mode !== TradeMode.Spot && featureIsDisabled(tradeModeIntoFeature(mode, features))) {
      await modalPresent(KycDisabledModal, { feature: mode });
    } else if (await accept(mode)) {
      await submit();
    }
  } catch (error) {
    if (!(error instanceof ModalClosedError)) throw error;
  }
}
