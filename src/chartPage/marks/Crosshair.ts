import type {
  TradeChartCrosshair,
  TradeChartReadoutPlace,
} from '#/features/trade/core/chart/bridge/TradeChartMessage';
import { periodOf } from '../bars/resolution';
import { barPlace } from '../draw/barPlace';
import { type MarketChart, PRICE_PANE } from '../MarketChart';
import { barTimeFormat } from '../panes/timeTicks';
import { TIME_AXIS_HEIGHT } from '../styles';
import { element, sharp, styleSet, textSet } from './element';
import type { OrderPriceLine } from './OrderPriceLine';
import type { TradeLines } from './TradeLines';

/** The room of the button beside the prices. */
const PLUS_ROOM = 36;
/** Nearer to it, the handle of an order and the button would cover each other. */
const HANDLE_REACH = 26;
/** Below the names of the studies. */
const READOUT_TOP = 40;

type Handlers = {
  onPlus: (price: number) => void;
  onMove: (crosshair: TradeChartCrosshair | null) => void;
  /** The bar to read out, after every move of the crosshair or the chart. */
  onIndex: (index: number) => void;
};

/** The lines under a finger or mouse, with the price and the time that they cross. */
export class Crosshair {
  private readonly node: HTMLElement;
  private readonly price: HTMLElement;
  private readonly time: HTMLElement;
  private readonly plus: HTMLButtonElement;
  private point: { x: number; y: number } | null = null;
  /** What the app was told last. */
  private told = '';

  constructor(
    parent: HTMLElement,
    private readonly chart: MarketChart,
    private readonly order: Pick<OrderPriceLine, 'heights'>,
    private readonly lines: Pick<TradeLines, 'heights'>,
    private readonly handlers: Handlers,
  ) {
    this.node = element(parent, 'div', 'crosshair');
    this.node.hidden = true;
    element(this.node, 'i', 'across');
    element(this.node, 'i', 'upright');
    this.price = element(this.node, 'b', 'price');
    this.time = element(this.node, 'b', 'time');
    this.plus = element(this.node, 'button', 'plus');
    this.plus.addEventListener('click', () => {
      if (!this.point) return;
      const price = chart.priceAt(this.point.y);
      // From here on the order's own line shows the price.
      this.move(null);
      handlers.onPlus(price);
    });
  }

  get isShown(): boolean {
    return this.point !== null;
  }

  /** The bar that is read out, or the newest one. */
  get index(): number {
    const last = this.chart.columns.length - 1;
    return this.point ? Math.min(last, Math.max(0, this.indexAt(this.point.x))) : last;
  }

  /** Moves the crosshair, or with null hides it. */
  move(point: { x: number; y: number } | null): void {
    const { width } = this.chart.area();
    this.point =
      point && this.chart.columns.length ? { ...point, x: Math.min(point.x, width - 1) } : null;
    this.node.hidden = !this.point;
    this.place();
  }

  moveBy(x: number, y: number): void {
    if (!this.point) return;
    const bottom = this.chart.chart.getSize()!.height - TIME_AXIS_HEIGHT - 1;
    this.move({
      x: Math.max(0, this.point.x + x),
      y: Math.min(bottom, Math.max(1, this.point.y + y)),
    });
  }

  place(): void {
    this.tell();
    this.handlers.onIndex(this.index);
    if (!this.point) return;
    const pane = [...this.chart.panes.values()].findLast(
      ({ id }) => this.chart.area(id).top <= this.point!.y,
    )!;
    const index = this.indexAt(this.point.x);
    const x = sharp(barPlace(this.chart.chart)(index));
    styleSet(this.node, { '--x': `${x}px`, '--y': `${sharp(this.point.y)}px` });
    const isPrice = pane.id === PRICE_PANE;
    const value = this.chart.valueAt(this.point.y - this.chart.area(pane.id).top, pane.id);
    const unit = pane.studies[0]?.unit ?? 'price';
    textSet(
      this.price,
      isPrice
        ? this.chart.priceFormat(this.chart.priceRound(value))
        : this.chart.valueFormat(value, unit),
    );
    const { config } = this.chart;
    const isAtOrder = this.order.heights.some((y) => Math.abs(y - this.point!.y) < HANDLE_REACH);
    this.plus.hidden =
      !isPrice || isAtOrder || !config.enabled_features.includes('chart_crosshair_menu');
    this.plus.ariaLabel = config.texts.order;
    const { milliseconds } = periodOf(config.interval);
    // Beyond the newest bar the time goes on.
    const later = Math.max(0, index - this.index) * milliseconds;
    const zone = { locale: config.locale, isUtc: milliseconds >= 86_400_000 };
    const start = this.chart.columns.time[this.index]!;
    textSet(this.time, barTimeFormat(start + later, milliseconds, zone));
    const half = this.time.offsetWidth / 2;
    const { width } = this.chart.area();
    styleSet(this.time, { '--time-x': `${Math.min(width - half, Math.max(half, x))}px` });
  }

  private indexAt(x: number): number {
    const place = barPlace(this.chart.chart);
    return Math.round((x - place(0)) / (place(1) - place(0)));
  }

  private tell(): void {
    const crosshair = this.point && this.read(this.point.x);
    // The app keeps the candle's values current by itself.
    const told = crosshair ? JSON.stringify([crosshair.time, crosshair.place]) : '';
    if (told === this.told) return;
    this.told = told;
    this.handlers.onMove(crosshair);
  }

  /**
   * On the other side, beside the button; and where it covers less of what can be pressed: the tags
   * on the left, and the handle of a new order on the right.
   */
  private readoutPlace(x: number): TradeChartReadoutPlace {
    const { axisWidth, height, width } = this.chart.area();
    const isLeft = x >= (width - PLUS_ROOM) / 2;
    const pressed = (isLeft ? this.lines : this.order).heights.filter((y) => y > 0 && y < height);
    const middle = this.chart.chart.getSize()!.height / 2;
    const isLow = pressed.filter((y) => y < middle).length > pressed.length / 2;
    return {
      ...(isLeft ? { left: 8 } : { right: axisWidth + PLUS_ROOM }),
      ...(isLow ? { bottom: TIME_AXIS_HEIGHT + 8 } : { top: READOUT_TOP }),
    };
  }

  private read(x: number): TradeChartCrosshair {
    const { index } = this;
    const { close, high, low, open, time, volume } = this.chart.columns;
    const previousClose = close[index - 1] ?? null;
    return {
      time: time[index]!,
      end: time[index]! + periodOf(this.chart.config.interval).milliseconds,
      previousClose,
      place: this.readoutPlace(x),
      values: {
        Open: open[index]!,
        High: high[index]!,
        Low: low[index]!,
        Close: close[index]!,
        Change: previousClose ? ((close[index]! - previousClose) / previousClose) * 100 : 0,
        Vol: volume[index]!,
      },
    };
  }
}
