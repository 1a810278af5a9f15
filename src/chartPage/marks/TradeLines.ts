/*
 * Keeps a line and a tag for each order, alert and position that the app sends, in one map per
 * kind. Orders and alerts arrive as changes, positions as a whole list; both are brought into the
 * one shape of TradeLine, stored by put and laid out by place. As place also runs on every draw,
 * it follows the scale, and it leaves in heights what the axis texts and the crosshair keep clear
 * of.
 */
import type { ChartPositionLine } from '#/features/trade/core/chart/bridge/ChartPositionLine';
import type {
  TradeChartOrderLine,
  TradeChartOrderLines,
} from '#/features/trade/core/chart/bridge/TradeChartOrderLine';
import type { MarketChart } from '../MarketChart';
import { element } from './element';
import { PriceMark } from './PriceMark';
import { TradeTag, type TradeTagContent } from './TradeTag';

/** An order's or a position's line, whichever sent it. */
type TradeLine = TradeTagContent & {
  price: number;
  lineColor: string;
  /** Lines that another one stands in for show neither a label nor a tag. */
  isCovered: boolean;
};

/**
 * The width is measured in put, so that place need not ask for the layout on every draw.
 */
type Drawn = { line: TradeLine; mark: PriceMark; tag: TradeTag; width: number };
type Kind = 'alerts' | 'orders' | 'positions' | 'tpsl_orders';

type Actions = {
  orderCancel: (id: TradeChartOrderLine['id']) => void;
  positionClose: (id: ChartPositionLine['id']) => void;
};

const TAG_HEIGHT = 20;
const TAG_GAP = 4;

/** A whole grid has no room for all its texts: both ends keep theirs, and others where they fit. */
function namesThin(fromTop: Drawn[]): Drawn[] {
  const named: Drawn[] = [];
  const last = fromTop.at(-1);
  for (const drawn of fromTop) {
    const { mark, tag } = drawn;
    const above = named.at(-1)?.mark.y;
    // Distances count from the last line that kept its name, and towards the very last one. At
    // heights 0, 12, 25 and 40, 12 is too near to 0, 25 is only 15 from the end, and so 0 and 40
    // are named. Lines at exactly the same height as a named one keep their names too.
    const isNamed =
      above === undefined ||
      above === mark.y ||
      drawn === last ||
      Math.min(mark.y - above, last!.mark.y - mark.y) >= TAG_HEIGHT;
    tag.node.hidden = !isNamed;
    mark.labelShow(isNamed);
    if (isNamed) named.push(drawn);
  }
  return named;
}

/** The lines of the user's orders and positions. */
export class TradeLines {
  private readonly drawn: Record<Kind, Map<string, Drawn>> = {
    positions: new Map(),
    alerts: new Map(),
    tpsl_orders: new Map(),
    orders: new Map(),
  };

  /** Where the lines lie. */
  heights: number[] = [];
  /** Above the lines, so that none of them runs through a text. */
  private readonly tags: HTMLElement;
  /**
   * Once a change asks to fit, place thins the names, and clearAll also resets the reach.
   */
  private isFitted = false;

  constructor(
    private readonly parent: HTMLElement,
    private readonly chart: MarketChart,
    private readonly actions: Actions,
  ) {
    this.tags = element(parent, 'div', 'tags');
  }

  ordersChange(kind: Exclude<Kind, 'positions'>, change: TradeChartOrderLines) {
    const { actions, shouldClear, shouldFit } = change;
    // Comes before the actions, so that a change with shouldClear replaces all lines of its kind
    // and leaves the other kinds alone.
    if (shouldClear) this.clear(kind);
    for (const action of actions) {
      if (action.tag === 'remove') this.remove(kind, String(action.orderId));
      else this.put(kind, String(action.data.id), this.ofOrder(action.data));
    }
    if (shouldFit) {
      this.isFitted = true;
      // Takes in the lines of this kind that were there before, not just those of this change.
      this.chart.reachSet([...this.drawn[kind].values()].map(({ line }) => line.price));
    }
    this.place();
  }

  positionsSet(lines: ChartPositionLine[]): void {
    const ids = new Set(lines.map(({ lineId }) => lineId));
    for (const id of [...this.drawn.positions.keys()]) {
      if (!ids.has(id)) this.remove('positions', id);
    }
    // Kept by lineId, whereas the close button sends the id.
    for (const line of lines) this.put('positions', line.lineId, this.ofPosition(line));
    this.place();
  }

  clearAll(): void {
    for (const kind of ['alerts', 'orders', 'positions', 'tpsl_orders'] as const) this.clear(kind);
    if (this.isFitted) this.chart.reachSet([]);
  }

  /** Puts every line at its price, and tags that would cover each other side by side or in rows. */
  place(): void {
    const shown = Object.values(this.drawn)
      .flatMap((lines) => [...lines.values()])
      .filter(({ line }) => !line.isCovered);
    // The marks must have their heights before the sort below, which the rows and namesThin rely
    // on.
    for (const { line, mark } of shown) mark.place(this.chart, line.price);
    shown.sort((a, b) => a.mark.y - b.mark.y);
    const named = this.isFitted ? namesThin(shown) : shown;
    const room = this.chart.area().width - 2 * TAG_GAP;
    let row = { y: Number.NEGATIVE_INFINITY, end: 0 };
    for (const { mark, tag, width } of named) {
      // Measured from the top of the row, not from the previous tag. With room for 292 and three
      // tags of 140 at 50, 55 and 58, the second goes to 144 beside the first. The third would end
      // at 428, so it opens a row at 70. A tag wider than the room still gets a row to itself.
      if (mark.y - row.y >= TAG_HEIGHT) row = { y: mark.y, end: 0 };
      else if (row.end > 0 && row.end + width > room) row = { y: row.y + TAG_HEIGHT, end: 0 };
      tag.node.style.transform = `translate(${row.end}px, ${Math.max(mark.y, row.y)}px)`;
      row.end += width + TAG_GAP;
    }
    // These are the heights of the lines, even where a tag had to move down, and lines without a
    // name are left out.
    this.heights = named.map(({ mark }) => mark.y);
  }

  private ofOrder(line: TradeChartOrderLine): TradeLine {
    return {
      ...line,
      quantityText: line.quantityColor,
      quantityBackground: line.quantityBackgroundColor,
      isCovered: false,
      onClose: line.canCancel ? () => this.actions.orderCancel(line.id) : null,
      closeName: this.chart.config.texts.cancelOrder,
    };
  }

  /**
   * Here quantityColor is the background, while for an order it is the colour of the text.
   */
  private ofPosition(line: ChartPositionLine): TradeLine {
    return {
      ...line,
      quantityText: line.quantityTextColor,
      quantityBackground: line.quantityColor,
      isCovered: line.customization?.forcePriceAxisLabel === false,
      onClose: line.canClose ? () => this.actions.positionClose(line.id) : null,
      closeName: this.chart.config.texts.closePosition,
    };
  }

  private put(kind: Kind, id: string, line: TradeLine): void {
    // A known line keeps its nodes, so a button stays in place while the texts around it change.
    const { mark, tag } = this.drawn[kind].get(id) ?? {
      mark: new PriceMark(this.parent, 'trade'),
      tag: new TradeTag(this.tags),
    };
    mark.colorsSet(line.lineColor, line.borderColor, this.chart.config.colors.onColor);
    mark.node.hidden = line.isCovered;
    tag.show(line);
    // Must precede the measuring: namesThin may have hidden the tag, and a node that is not
    // displayed has an offsetWidth of 0.
    tag.node.hidden = line.isCovered;
    this.drawn[kind].set(id, { line, mark, tag, width: tag.node.offsetWidth });
  }

  private remove(kind: Kind, id: string): void {
    // An id that is not there passes without effect.
    const drawn = this.drawn[kind].get(id);
    drawn?.mark.remove();
    drawn?.tag.node.remove();
    this.drawn[kind].delete(id);
  }

  private clear(kind: Kind): void {
    for (const id of [...this.drawn[kind].keys()]) this.remove(kind, id);
  }
}
