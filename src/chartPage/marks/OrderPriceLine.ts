/*
 * Shows the price of an order in preparation and lets the user drag it. The price comes either
 * from the app through set or from the finger through drag; both store it and call chart.onDraw,
 * whose handler in turn calls place to move the line and the handle. During a drag the finger
 * wins, and each new price goes out through onMove.
 */
import type { ChartPriceLine } from '#/features/trade/core/chart/bridge/ChartPriceLine';
import type { MarketChart } from '../MarketChart';
import { element, styleSet } from './element';
import { PriceMark } from './PriceMark';

/** The price of the order that the user prepares: a line to drag. */
export class OrderPriceLine {
  private readonly mark: PriceMark;
  /** Apart from the line, which runs below the names of other orders. */
  private readonly handle: HTMLElement;
  private readonly text: HTMLElement;
  /**
   * Null while there is no line; heights is then empty and place does nothing.
   */
  private price: number | null = null;
  private isDragged = false;

  constructor(
    parent: HTMLElement,
    private readonly chart: MarketChart,
    private readonly onMove: (price: number) => void,
  ) {
    this.mark = new PriceMark(parent, 'order-price');
    this.handle = element(parent, 'div', 'handle');
    element(this.handle, 'i', 'grip');
    this.text = element(this.handle, 'span', 'text');
    this.handle.addEventListener('pointerdown', (event) => this.drag(event));
    this.set(null);
  }

  set(line: ChartPriceLine | null): void {
    this.mark.node.hidden = !line;
    this.handle.hidden = !line;
    if (!line) {
      this.price = null;
      this.chart.onDraw();
      return;
    }
    // While the finger moves the line, answers to earlier places of it arrive.
    if (!this.isDragged) this.price = Number(line.price);
    this.text.textContent = this.chart.config.texts.order;
    this.mark.colorsSet(line.lineColor, line.labelBackgroundColor, line.handleTextColor);
    styleSet(this.handle, {
      '--grip': line.dragColor,
      '--fill': line.handleBackgroundColor,
      '--border': line.handleBorderColor,
      '--text': line.handleTextColor,
    });
    this.chart.onDraw();
  }

  get heights(): number[] {
    return this.price === null ? [] : [this.mark.y];
  }

  place(): void {
    if (this.price === null) return;
    this.mark.place(this.chart, this.price);
    styleSet(this.handle, { '--y': `${this.mark.y}px` });
  }

  private drag({ clientY, pointerId }: PointerEvent): void {
    const { handle } = this;
    // Keeps the line from jumping to the finger. Pressed at 105 with the line at 100, the offset
    // is 5, and a pointer at 125 puts the line at 120.
    const offset = clientY - this.mark.y;
    // The moves keep arriving here after the finger has left the handle.
    handle.setPointerCapture(pointerId);
    this.isDragged = true;
    // Serves as the listeners' options through its signal, so one abort removes all three.
    const end = new AbortController();
    const move = (event: PointerEvent) => {
      const { height } = this.chart.area();
      const y = Math.min(height - 1, Math.max(1, event.clientY - offset));
      const price = this.chart.priceAt(y);
      if (price === this.price) return;
      this.price = price;
      // The line moves at once, without waiting for the app to answer onMove.
      this.chart.onDraw();
      this.onMove(price);
    };
    const finish = () => {
      this.isDragged = false;
      end.abort();
    };
    handle.addEventListener('pointermove', move, end);
    handle.addEventListener('pointerup', finish, end);
    handle.addEventListener('pointercancel', finish, end);
  }
}
