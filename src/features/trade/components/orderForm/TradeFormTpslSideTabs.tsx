/*
 * Shows a long and a short tab and reports the picked one as a hedge side. It keeps no state: the
 * parent owns the value and has to pass the new one back.
 */
import { TabRadio, TabSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { TradePositionSide } from '../../core/position/TradePositionSide';

/** In hedge mode: which of the two positions a take-profit and a stop-loss are for. */
export function TradeFormTpslSideTabs({
  onValueChange,
  value,
}: {
  onValueChange: (side: TradePositionSide) => void;
  /**
   * Only HedgeLong and HedgeShort have a tab; another side would match neither.
   */
  value: TradePositionSide;
}) {
  return (
    <TabRadio.Container
      onValueChange={onValueChange}
      selectedValue={value}
      shouldStretchHorizontal
      size="s"
    >
      <TabSimple
        Tab={TabRadio}
        title={t('trade.form.tpsl.long')}
        value={TradePositionSide.HedgeLong}
      />
      <TabSimple
        Tab={TabRadio}
        title={t('trade.form.tpsl.short')}
        value={TradePositionSide.HedgeShort}
      />
    </TabRadio.Container>
  );
}
