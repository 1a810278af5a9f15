/*
 * Shows the current kind of order in a select field and opens a modal to change it. The choice
 * comes back as the resolved value of the modal and goes to setType, while the parent holds the
 * type.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { modalLazy, modalPresent } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import type { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import { TradeFormSelect } from './TradeFormSelect';

/**
 * Imported when it is needed, which keeps the list and its icons out of the initial load; then
 * picks the component out of the module.
 */
const TradeFormTypeSelectModal = modalLazy(() =>
  import('./TradeFormTypeSelectModal').then((m) => m.TradeFormTypeSelectModal),
);

/** Chooses the kind of order. */
export function TradeFormTypeSelect({
  market: { market },
  mode,
  setType,
  side,
  style,
  type,
}: {
  market: MarketMeta;
  mode: TradeMode;
  setType: (type: TradeFormOrderType) => void;
  side: TradeFormSide;
  style?: StyleProp<ViewStyle>;
  type: TradeFormOrderType;
}) {
  // Closing the modal rejects the promise, so setType isn't reached and the type stays as it was.
  const select = async () =>
    setType(await modalPresent(TradeFormTypeSelectModal, { market, mode, side, type }));
  return (
    <TradeFormSelect
      onPress={select}
      style={style}
      testID="TradeFormTypeSelect"
      text={t(`trade.form.select.${type}`)}
    />
  );
}
