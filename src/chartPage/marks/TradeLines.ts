import type { ChartPositionLine } from '#/features/trade/core/chart/bridge/ChartPositionLine';
import type {
  TradeChartOrderLine,
  TradeChartOrderLines,
} from '#/features/trade/core/chart/bridge/TradeChartOrderLine';
import type { MarketChart } from '../MarketChart';
import { element, styleSet } from './element';
import { PriceMark } from './PriceMark';

/** An order's or a position's line, whichever sent it. */
type TradeLine = Pick<
  TradeChartOrderLine,
  'backgroundColor' | 'borderColor' | 'lineColor' | 'price' | 'quantity' | 'text' | 'textColor'
> & {
  quantityText: string;
  quantityBackground: string;
  hasLabel: boolean;
  onClose: (() => void) | null;
  closeName: string;
};

type Drawn = { line: TradeLine; mark: PriceMark; tag: HTMLElement; width: number };
type Kind = 'orders' | 'positions' | 'tpsl_orders';

type Actions = {
  orderCancel: (id: TradeChartOrderLine['id']) => void;
  positionClose: (id: ChartPositionLine['id']) => void;
};

const TAG_HEIGHT = 20;

/** The lines of the user's orders and positions. */
export class TradeLines {
  private readonly drawn: Record<Kind, Map<string, Drawn>> = {
    positions: new Map(),
    tpsl_orders: new Map(),
    orders: new Map(),
  };

  constructor(
    private readonly parent: HTMLElement,
    private readonly chart: MarketChart,
    private readonly actions: Actions,
  ) {}

  ordersChange(kind: 'orders' | 'tpsl_orders', { actions, shouldClear }: TradeChartOrderLines) {
    if (shouldClear) this.clear(kind);
    for (const action of actions) {
      if (action.tag === 'remove') this.remove(kind, String(action.orderId));
      else this.put(kind, String(action.data.id), this.ofOrder(action.data));
    }
    this.place();
  }

  positionsSet(lines: ChartPositionLine[]): void {
    const ids = new Set(lines.map(({ lineId }) => lineId));
    for (const id of [...this.drawn.positions.keys()]) {
      if (!ids.has(id)) this.remove('positions', id);
    }
    for (const line of lines) this.put('positions', line.lineId, this.ofPosition(line));
    this.place();
  }

  clearAll(): void {
    for (const kind of ['orders', 'positions', 'tpsl_orders'] as const) this.clear(kind);
  }

  /** Puts every line at its price, and tags that would cover each other side by side. */
  place(): void {
    const all = Object.values(this.drawn).flatMap((lines) => [...lines.values()]);
    for (const { line, mark } of all) mark.place(this.chart, line.price);
    let row = { y: Number.NEGATIVE_INFINITY, end: 0 };
    for (const { mark, tag, width } of all.sort((a, b) => a.mark.y - b.mark.y)) {
      row = mark.y - row.y < TAG_HEIGHT ? row : { y: mark.y, end: 0 };
      tag.style.transform = `translate(${row.end}px, -50%)`;
      row.end += width + 4;
    }
  }

  private ofOrder(line: TradeChartOrderLine): TradeLine {
    return {
      ...line,
      quantityText: line.quantityColor,
      quantityBackground: line.quantityBackgroundColor,
      hasLabel: true,
      onClose: line.canCancel ? () => this.actions.orderCancel(line.id) : null,
      closeName: this.chart.config.texts.cancelOrder,
    };
  }

  private ofPosition(line: ChartPositionLine): TradeLine {
    return {
      ...line,
      quantityText: line.quantityTextColor,
      quantityBackground: line.quantityColor,
      hasLabel: line.customization?.forcePriceAxisLabel !== false,
      onClose: line.canClose ? () => this.actions.positionClose(line.id) : null,
      closeName: this.chart.config.texts.closePosition,
    };
  }

  private put(kind: Kind, id: string, line: TradeLine): void {
    const before = this.drawn[kind].get(id);
    // A moving profit changes its line every second: its place on the page stays.
    const mark = before?.mark ?? new PriceMark(this.parent, 'trade');
    before?.tag.remove();
    mark.colorsSet(line.lineColor, line.borderColor, line.quantityText);
    mark.node.classList.toggle('unlabelled', !line.hasLabel);
    const tag = this.tagMake(mark.node, line);
    this.drawn[kind].set(id, { line, mark, tag, width: tag.offsetWidth });
  }

  private tagMake(parent: HTMLElement, line: TradeLine): HTMLElement {
    const tag = element(parent, 'div', 'tag');
    styleSet(tag, {
      '--border': line.borderColor,
      '--background': line.backgroundColor,
      '--text': line.textColor,
      '--quantity': line.quantityBackground,
      '--quantity-text': line.quantityText,
    });
    element(tag, 'span', 'text', line.text.trim());
    if (line.quantity) element(tag, 'span', 'quantity', line.quantity);
    if (line.onClose) {
      const button = element(tag, 'button', 'close');
      button.ariaLabel = `${line.closeName}: ${line.text.trim()} ${line.quantity}`;
      button.addEventListener('click', line.onClose);
    }
    return tag;
  }

  private remove(kind: Kind, id: string): void {
    this.drawn[kind].get(id)?.mark.remove();
    this.drawn[kind].delete(id);
  }

  private clear(kind: Kind): void {
    for (const id of [...this.drawn[kind].keys()]) this.remove(kind, id);
  }
}
