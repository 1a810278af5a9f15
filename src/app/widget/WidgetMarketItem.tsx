import type { MarketMeta } from '#/features/trade/core/market/MarketMeta';
import { marketPairNameText } from '#/features/trade/core/market/marketNames';
import { CurrencyIcon, Row } from '#/shared/designSystem';
import { Checkbox } from '#/shared/designSystem/components/control/Checkbox';

type WidgetMarketItemProps = {
  market: MarketMeta;
  isSelected: boolean;
  onPress: (market: string) => void;
};

export function WidgetMarketItem({ market: meta, isSelected, onPress }: WidgetMarketItemProps) {
  const { market, stockImage, stockName } = meta;
  const select = () => onPress(market);
  return (
    <Row accessible={false} onPress={select} testID={`Market/${market}`}>
      <CurrencyIcon recyclingKey={market} size={36} url={stockImage} />
      <Row.TextBlock subTitle={stockName} title={marketPairNameText(meta)} />
      <Checkbox
        accessibilityLabel={marketPairNameText(meta)}
        onValueChange={select}
        value={isSelected}
      />
    </Row>
  );
}
