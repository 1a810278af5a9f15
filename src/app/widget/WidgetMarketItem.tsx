/*
 * Shows one market as a row with its icon, pair name, stock name and a checkbox. It keeps no
 * state: a press reports the market, and the parent answers through `isSelected`.
 */
import { MarketPairName } from '#/features/trade/components/market/MarketPairName';
import type { MarketMeta } from '#/features/trade/core/market/MarketMeta';
import { marketPairNameText } from '#/features/trade/core/market/marketNames';
import { CurrencyIcon, Row, Text } from '#/shared/designSystem';
import { Checkbox } from '#/shared/designSystem/components/control/Checkbox';

type WidgetMarketItemProps = {
  market: MarketMeta;
  isSelected: boolean;
  onPress: (market: string) => void;
};

export function WidgetMarketItem({ market: meta, isSelected, onPress }: WidgetMarketItemProps) {
  const { market, stockImage, stockName } = meta;
  // Shared by the row and the checkbox. The checkbox's new value is ignored, so the parent has to
  // work out whether the market is being added or removed.
  const select = () => onPress(market);
  return (
    <Row accessible={false} onPress={select} testID={`Market/${market}`}>
      <CurrencyIcon recyclingKey={market} size={36} url={stockImage} />
      <Row.TextBlock>
        <MarketPairName color="textHead" font="InterMedium" market={meta} />
        <Text color="textHint" variant="body-s">
          {stockName}
        </Text>
      </Row.TextBlock>
      <Checkbox
        accessibilityLabel={marketPairNameText(meta)}
        onValueChange={select}
        value={isSelected}
      />
    </Row>
  );
}
