import {
  ChartTooltipBox,
  ChartTooltipCell,
  ChartTooltipDot,
  ChartTooltipGuide,
  ChartTooltipOverlay,
  type Color,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** The tooltip's size until it is measured. */
export const DEPTH_TOOLTIP_SIZE = { height: 64, width: 140 };

type TradeDepthChartTooltipLayout = {
  /** The box's top left corner. */
  boxX: number;
  boxY: number;
  /** The point on the curve. */
  dotX: number;
  dotY: number;
  /** How far the guide reaches down. */
  guideHeight: number;
};

type TradeDepthChartTooltipProps = {
  amount: string;
  color: Color;
  layout: TradeDepthChartTooltipLayout;
  onSize: (size: { width: number; height: number }) => void;
  moneyTicker: string;
  price: string;
  /** The distance from the middle of the book. */
  range: string;
  stockTicker: string;
};

/** Tells about the point of the depth chart under the finger. */
export function TradeDepthChartTooltip({
  amount,
  color,
  layout: { boxX, boxY, dotX, dotY, guideHeight },
  moneyTicker,
  onSize,
  price,
  range,
  stockTicker,
}: TradeDepthChartTooltipProps) {
  return (
    <ChartTooltipOverlay>
      <ChartTooltipGuide bottom={guideHeight} top={0} x={dotX} />
      <ChartTooltipDot color={color} x={dotX} y={dotY} />
      <ChartTooltipBox minWidth={DEPTH_TOOLTIP_SIZE.width} onSize={onSize} x={boxX} y={boxY}>
        <ChartTooltipCell text={range} textColor={color} title={t('chart.depthChart.range')} />
        <ChartTooltipCell text={price} title={t('trade.depth.price', { ticker: moneyTicker })} />
        <ChartTooltipCell text={amount} title={t('trade.depth.amount', { ticker: stockTicker })} />
      </ChartTooltipBox>
    </ChartTooltipOverlay>
  );
}
