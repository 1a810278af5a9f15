import { periodOf } from '../bars/resolution';
import { countdownFormat } from '../format';
import type { Host } from '../Host';
import type { MarketChart } from '../MarketChart';
import { element, styleSet, textSet } from './element';
import { PriceMark } from './PriceMark';

/** The newest price, and how long its candle stays open. */
export class LastPrice {
  private readonly mark: PriceMark;
  private readonly countdown: HTMLElement;
  /** What the exchange's clock is ahead of the device's. */
  private ahead = 0;
  /** Where its labels lie. */
  heights: number[] = [];

  constructor(
    parent: HTMLElement,
    private readonly chart: MarketChart,
    host: Host,
  ) {
    this.mark = new PriceMark(parent, 'last');
    this.countdown = element(this.mark.node, 'b', 'countdown');
    setInterval(() => this.countdownShow(), 1000);
    void host.request<number>({ method: 'get_time' }).then((seconds) => {
      const ahead = seconds * 1000 - Date.now();
      // The answer has whole seconds.
      this.ahead = Math.abs(ahead) > 1500 ? ahead : 0;
    });
  }

  /** Where its line lies. */
  get y(): number {
    return this.mark.y;
  }

  place(): void {
    const { columns, config } = this.chart;
    const index = columns.length - 1;
    this.mark.node.hidden = index < 0;
    if (index < 0) return;
    const isUp = columns.close[index]! >= columns.open[index]!;
    const color = isUp ? config.colors.up : config.colors.down;
    this.mark.colorsSet(color, color, config.colors.onColor);
    this.mark.place(this.chart, columns.close[index]!);
    const { height } = this.chart.area();
    // A price beyond the picture stays readable at its edge.
    const y = Math.min(height - 12, Math.max(10, this.mark.y));
    styleSet(this.mark.node, { '--label-shift': `${y - this.mark.y}px` });
    this.countdownShow();
    this.heights = this.countdown.hidden ? [y] : [y, y + 14];
  }

  private countdownShow(): void {
    const { columns, config } = this.chart;
    const start = columns.time[columns.length - 1];
    this.countdown.hidden = !config.isCountdownShown || start === undefined;
    if (start === undefined) return;
    const end = start + periodOf(config.interval).milliseconds;
    textSet(this.countdown, countdownFormat(end - Date.now() - this.ahead));
  }
}
