import { tradeModeIntoFeature } from '#/features/markets/core/market/marketTradeMode';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { type FormHandle, modalLazy, modalPresent } from '#/shared/designSystem';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { tradFiConsentAsk } from '../../components/tradFi/tradFiConsentAsk';
import type { TradeSideExtended } from '../../core/position/TradeSideExtended';
import { tradeTermsAccept } from './tradeTermsAccept';

const KycDisabledModal = modalLazy(() =>
  import('#/features/kyc/components/KycDisabledModal').then((m) => m.KycDisabledModal),
);

/** No missing consent keeps a user in a position. */
async function tradeAccept(mode: TradeMode, isClosing: boolean): Promise<boolean> {
  if (!(await tradeTermsAccept(mode))) return false;
  return mode !== TradeMode.TradFi || isClosing || tradFiConsentAsk();
}

/** Brings a form back to what it showed. Its numbers then count as typed: no balance or price moves them. */
function formShow<Values extends object>(
  form: FormHandle<Values, TradeSideExtended>,
  shown: Values,
): void {
  const { values } = form.state;
  for (const name of Object.keys({ ...values, ...shown }) as (keyof Values)[]) {
    if (Object.is(values[name], shown[name])) continue;
    form.setFieldValue(name as never, shown[name] as never, { dontUpdateMeta: true });
  }
}

/** What stands between a submit button and the exchange, which gets what the form showed at the touch. */
export async function tradeFormSubmitPress<Values extends object>({
  features,
  form,
  isClosing = false,
  accept = (mode) => tradeAccept(mode, isClosing),
  mode,
  pressed,
  shown,
}: {
  /** Resolves with false when the user doesn't accept what trading in the mode asks for. */
  accept?: (mode: TradeMode) => Promise<boolean>;
  features: FeatureMap;
  form: FormHandle<Values, TradeSideExtended>;
  /** The order can only make a position smaller. */
  isClosing?: boolean;
  mode: TradeMode;
  pressed: TradeSideExtended;
  /** As the pressed button was given it. */
  shown: Values;
}): Promise<void> {
  if (mode !== TradeMode.Spot && featureIsDisabled(tradeModeIntoFeature(mode, features))) {
    await modalPresent(KycDisabledModal, { feature: mode });
  } else if (await accept(mode)) {
    formShow(form, shown);
    await form.handleSubmit(pressed);
  }
}
