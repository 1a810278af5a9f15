/*
 * Turns orders into the lines of a chart page and into the actions that bring the page up to date.
 * Ordinary orders are first filtered into a map by id; comparing the drawn map with the wanted one
 * then gives the removals, additions and updates. Take-profit and stop-loss orders go another way:
 * they are matched with positions, show a distance instead of an amount, and are sent as a whole
 * list each time.
 */
import type { Theme } from '#/shared/designSystem';
import type { Translator } from '#/shared/localization/t';
import type {
  TradeChartOrderAction,
  TradeChartOrderLine,
  TradeChartOrderLines,
} from '../chart/bridge/TradeChartOrderLine';
import type { TradeChartLine } from '../chart/TradeChartLine';
import { TradeChartOrderEventTag } from '../chart/TradeChartOrderEventTag';
import { getPercentFromAbs } from '../order/priceDistance';
import type { TradeOrder } from '../order/TradeOrder';
import { tradeOrderIsSl, tradeOrderIsTp, tradeOrderIsTpsl } from '../order/tradeOrderTpsl';
import { tradeOrderTypeIntoHistory } from '../order/tradeOrderTypes';
import { tradeOrderPositionSide } from '../order/tradeOrderValues';
import { humanizeSide } from '../position/humanizeSide';
import { type TradePosition, tradePositionSideGet } from '../position/TradePosition';
import { tradePositionSideIsHedge } from '../position/TradePositionSide';
import { Side } from '../Side';

type TradeChartOrderLineOptions = {
  canCancel: boolean;
  /** Masks the amounts while the user hides them. */
  maybeHide: (text: string) => string;
  t: Translator;
  theme: Theme;
};

/**
 * A missing entry means that the line is shown.
 */
type Visibility = { readonly [Line in TradeChartLine]?: boolean };

/** A stop order waits at the price that sets it off. */
function linePrice({ activated, activation_price, price }: TradeOrder): number {
  // Once activated, or without an activation price above zero, the order lies at its own price.
  const isWaiting = activated === 0 && Number(activation_price) > 0;
  return Number(isWaiting ? activation_price : price);
}

function typeLabel(order: TradeOrder, t: Translator): string {
  // Comes before the look at the type, because an order that guards a position has an ordinary
  // type as well and would be labelled by that.
  if (tradeOrderIsTp(order)) return t('global.orderType.takeProfit');
  if (tradeOrderIsSl(order)) return t('global.orderType.stopLoss');
  return t(`global.orderType.${tradeOrderTypeIntoHistory(order.type) ?? 'unknown'}`);
}

export function tradeChartLineFromOrder(
  order: TradeOrder,
  { canCancel, maybeHide, t, theme: { color } }: TradeChartOrderLineOptions,
): TradeChartOrderLine {
  // Empty outside hedge mode. It is joined all the same, so such a text starts with a space.
  const positionSide = tradePositionSideIsHedge(order.position_side)
    ? t(`trade.chart.positionSide.${order.position_side}`)
    : '';
  return {
    id: order.id,
    price: linePrice(order),
    quantity: maybeHide(order.amount),
    text: [positionSide, t(`global.side.${humanizeSide(order.side)}`), typeLabel(order, t)].join(
      ' ',
    ),
    canCancel,
    canMove: false,
    lineStyle: 2,
    lineColor: color.accentBlue,
    borderColor: color.accentBlue,
    textColor: color.accentBlue,
    quantityBackgroundColor: color.accentBlue,
    backgroundColor: color.bg,
    quantityColor: color.accentWhite,
  };
}

/** The line of an order that guards a position tells how far from the entry it does so. */
function tradeChartTpslLineFromOrder(
  order: TradeOrder,
  position: Pick<TradePosition, 'amount' | 'base_price'>,
  options: TradeChartOrderLineOptions,
): TradeChartOrderLine {
  // Makes a gain positive for both directions: a short from 100 with a take-profit at 95 shows 5%,
  // with a stop-loss at 102.5 it shows -2.5%.
  const direction = tradePositionSideGet(position.amount) === Side.Buy ? 1 : -1;
  // Without an entry price there is nothing to compare with, and the quantity stays empty.
  const hasDistance = Number(position.base_price) > 0;
  const distance = hasDistance
    ? `${getPercentFromAbs(order.activation_price, position.base_price, direction)}%`
    : '';
  // The distance must come after the spread to replace the order's amount. It is not masked, since
  // it tells nothing about the size of the position.
  return { ...tradeChartLineFromOrder(order, options), quantity: distance };
}

/** Whether the user wants to see the order's kind of line. Only false hides one. */
function isVisible(order: TradeOrder, lines: Visibility): boolean {
  // Ordinary orders are switched by their type, the guarding ones by the two names below, whatever
  // their type is.
  if (!tradeOrderIsTpsl(order)) return lines[order.type] !== false;
  return lines[tradeOrderIsTp(order) ? 'takeProfit' : 'stopLoss'] !== false;
}

/** The orders that get a line of their own: what guards a position is drawn with the position. */
export function tradeChartOrdersVisible(
  orders: Iterable<TradeOrder>,
  lines: Visibility,
): Map<TradeOrder['id'], TradeOrder> {
  // An order whose price is zero or no number has no place on the chart and is left out.
  const shown = [...orders].filter(
    (order) => !tradeOrderIsTpsl(order) && linePrice(order) > 0 && isVisible(order, lines),
  );
  return new Map(shown.map((order) => [order.id, order]));
}

/** What turns the drawn orders into the wanted ones. Without drawn ones, the page begins anew. */
export function tradeChartOrderLinesChange(
  drawn: ReadonlyMap<TradeOrder['id'], TradeOrder> | undefined,
  wanted: ReadonlyMap<TradeOrder['id'], TradeOrder>,
  options: TradeChartOrderLineOptions,
): TradeChartOrderLines {
  const actions: TradeChartOrderAction[] = [];
  // Without drawn orders there is nothing to remove, and the loop is skipped.
  for (const orderId of drawn?.keys() ?? []) {
    if (!wanted.has(orderId)) actions.push({ tag: TradeChartOrderEventTag.Remove, orderId });
  }
  for (const order of wanted.values()) {
    const before = drawn?.get(order.id);
    // Orders are compared by identity, not by content. A changed order must arrive as a new
    // object; one changed in place would keep its old line. For the same reason, new options
    // alone, such as another theme, cause no action here.
    if (before === order) continue;
    const tag = before ? TradeChartOrderEventTag.Update : TradeChartOrderEventTag.Add;
    actions.push({ tag, data: tradeChartLineFromOrder(order, options) });
  }
  return { actions, shouldClear: !drawn };
}

/** The lines of the orders that guard the positions, all of them. */
export function tradeChartTpslLines(
  positions: readonly TradePosition[],
  orders: Iterable<TradeOrder>,
  lines: Visibility,
  options: TradeChartOrderLineOptions,
): TradeChartOrderLines {
  // Spread once into an array, because the orders may be an iterator that can be read only once,
  // while the filter below runs for each position.
  const shown = [...orders].filter((order) => tradeOrderIsTpsl(order) && isVisible(order, lines));
  // The position leads, so an order without a position of the same market and side gets no line.
  const actions = positions.flatMap((position) =>
    shown
      .filter(
        (order) =>
          order.market === position.market &&
          tradeOrderPositionSide(order) === position.position_side,
      )
      .map((order) => ({
        tag: TradeChartOrderEventTag.Add,
        data: tradeChartTpslLineFromOrder(order, position, options),
      })),
  );
  // There is no comparison with what was drawn, only additions, so the page has to clear the
  // earlier lines or they would remain.
  return { actions, shouldClear: true };
}
