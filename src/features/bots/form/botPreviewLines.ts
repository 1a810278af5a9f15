// A bot's planned orders, as the lines that the chart draws.

import type { TradeChartOrderLine } from '#/features/trade/core/chart/bridge/TradeChartOrderLine';
import { BotDcaActiveOrderType, BotGridActiveOrderType } from '#/shared/api/core/enums/botEnums';
import type { Theme } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { BotDcaActiveOrder, BotGridActiveOrder, BotGridOrders } from '../core/bot';

/**
 * What differs from line to line; linesMake adds what they have in common.
 */
type Line = { color: string; price: string; text: string };

/** The labels of sized orders end where the amount is appended. */
const NO_VALUE = { value: '' };

/**
 * The lines are a preview, so they can be neither moved nor cancelled. The id is the position in
 * the array and therefore unique within one call only, which is why both sides of a bot have to go
 * through a single call.
 */
function linesMake(lines: Line[], theme: Theme): TradeChartOrderLine[] {
  return lines.map(({ color, price, text }, id) => ({
    backgroundColor: color,
    borderColor: color,
    canCancel: false,
    canMove: false,
    id: String(id),
    lineColor: color,
    lineStyle: 1,
    price: Number(price),
    quantity: '',
    quantityBackgroundColor: color,
    quantityColor: theme.color.accentWhite,
    text,
    textColor: theme.color.accentWhite,
  }));
}

export function getBotSpotGridOrderTranslations() {
  // An order of type Grid takes its label by side, from GridAsk or GridBid; the others take theirs
  // by type. That is why both sorts of key stand in one record.
  return {
    GridAsk: t('bots.create.spotGrid.preview.gridAsk', NO_VALUE),
    GridBid: t('bots.create.spotGrid.preview.gridBid', NO_VALUE),
    [BotGridActiveOrderType.Initial]: t('bots.create.spotGrid.preview.initial'),
    [BotGridActiveOrderType.InitialTrigger]: t('bots.create.spotGrid.preview.initial'),
    [BotGridActiveOrderType.Sl]: t('bots.create.spotGrid.preview.sl'),
    [BotGridActiveOrderType.Tp]: t('bots.create.spotGrid.preview.tp'),
  };
}

export function botSpotGridPreviewToOrders(
  { ask, bid }: BotGridOrders,
  stockTicker: string,
  theme: Theme,
  labels: ReturnType<typeof getBotSpotGridOrderTranslations>,
): TradeChartOrderLine[] {
  const { accentBlue, candleBuy, candleSell } = theme.color;
  // The types left out here fall back to accentBlue below.
  const guardColors: Partial<Record<BotGridActiveOrderType, string>> = {
    [BotGridActiveOrderType.Sl]: candleSell,
    [BotGridActiveOrderType.Tp]: candleBuy,
  };
  // A grid order of amount '0.1' and ticker 'BTC' has the side's label followed by '0.1 BTC', in
  // the side's colour. A stop loss on the same side shows its label alone, in candleSell.
  const side = (orders: BotGridActiveOrder[], color: string, label: string) =>
    orders.map(({ amount, price, type }) =>
      type === BotGridActiveOrderType.Grid
        ? { color, price, text: `${label}${amount} ${stockTicker}` }
        : { color: guardColors[type] ?? accentBlue, price, text: labels[type] ?? '' },
    );
  // A missing side counts as empty. Asks come first, which also settles the ids.
  return linesMake(
    [...side(ask ?? [], candleSell, labels.GridAsk), ...side(bid ?? [], candleBuy, labels.GridBid)],
    theme,
  );
}

export function getBotSpotDcaOrderTranslations() {
  return {
    [BotDcaActiveOrderType.Initial]: t('bots.create.spotDca.preview.initial', NO_VALUE),
    [BotDcaActiveOrderType.Safety]: t('bots.create.spotDca.preview.safety', NO_VALUE),
    [BotDcaActiveOrderType.Sl]: t('bots.create.spotDca.preview.sl', NO_VALUE),
    [BotDcaActiveOrderType.Tp]: t('bots.create.spotDca.preview.tp', NO_VALUE),
  };
}

export function botSpotDcaPreviewToOrders(
  { ask, bid }: { ask?: BotDcaActiveOrder[]; bid?: BotDcaActiveOrder[] },
  stockTicker: string,
  theme: Theme,
  labels: ReturnType<typeof getBotSpotDcaOrderTranslations>,
): TradeChartOrderLine[] {
  const { Initial, Safety, Sl, Tp } = BotDcaActiveOrderType;
  const { accentBlue, candleBuy, candleSell } = theme.color;
  // Unlike a grid's, a DCA order's colour depends on its type alone, so the two sides can be
  // merged before they are mapped.
  const colors = { [Initial]: accentBlue, [Safety]: candleBuy, [Sl]: candleSell, [Tp]: candleBuy };
  // The parentheses around the choice are needed: without them the label would become part of the
  // condition and vanish from the text. Only the initial and safety orders have their amount
  // appended.
  const lines = [...(ask ?? []), ...(bid ?? [])].map(({ amount, price, type }) => ({
    color: colors[type],
    price,
    text: labels[type] + (type === Initial || type === Safety ? `${amount} ${stockTicker}` : ''),
  }));
  return linesMake(lines, theme);
}
