import type { Chart, DataLoader, DataLoaderGetBarsParams, KLineData } from 'klinecharts';
import type { TradeChartBar } from '#/features/markets/core/market/TradeChartBar';
import type { Host } from '../Host';
import { barIntoData, barsMerge } from './barsMerge';
import { periodOf, resolutionOf } from './resolution';

/** The bars that one request asks for. */
const COUNT = 1440;
/** Requests that the app can't answer stay without a reply. On a slow network each try gets longer. */
const PATIENCE = 10_000;
const PATIENCE_LONGEST = 60_000;

/** In lively markets deals come faster than anybody reads prices. */
const PACE = 50;

type Source = { market: string; interval: string; pricePrecision: number };

/** Feeds the chart with a market's bars: the latest first, older ones as the user scrolls back. */
export class BarFeed {
  private source: Source = { market: '', interval: '1', pricePrecision: 2 };
  /** The push that keeps the bars live. */
  private event = '';
  /** Grows with every start, so that late answers to an earlier one are known. */
  private start = 0;
  private add: ((bar: KLineData) => void) | null = null;
  private changed: TradeChartBar[] = [];
  /** Whether the market's bars have come, be it none. False again for another market. */
  isLoaded = false;

  constructor(
    private readonly host: Host,
    private readonly chart: Chart,
  ) {}

  open(source: Source): void {
    this.source = source;
    this.chart.setSymbol({ ticker: source.market, pricePrecision: source.pricePrecision });
    this.chart.setPeriod(periodOf(source.interval));
    this.chart.setDataLoader(this.loader);
  }

  /** Takes the bars that changed, and shows them together with those that follow at once. */
  receive({ method, payload }: { method: string; payload: unknown }): void {
    if (method !== this.event || !this.add) return;
    if (!this.changed.length) setTimeout(() => this.show(), PACE);
    this.changed.push(...(payload as TradeChartBar[]));
  }

  private show(): void {
    const bars = this.changed;
    this.changed = [];
    if (!this.add) return;
    const list = this.chart.getDataList();
    const newer = barsMerge(list, bars);
    // Adding makes the chart compute and draw, also when the last bar stays.
    const last = list.at(-1);
    for (const bar of newer.length || !last ? newer : [last]) this.add(bar);
  }

  private readonly loader: DataLoader = {
    getBars: (params) => (params.type === 'init' ? this.begin(params) : this.continue(params)),
    subscribeBar: ({ callback }) => {
      this.add = callback;
    },
  };

  private async begin({ callback }: DataLoaderGetBarsParams): Promise<void> {
    const start = ++this.start;
    // Several settings of the chart may change at once, and each begins anew.
    await Promise.resolve();
    if (start !== this.start) return;
    const { market, interval } = this.source;
    const resolution = resolutionOf(interval);
    if (this.event) this.host.post({ method: 'unsubscribe', event: this.event });
    this.event = `bar.${market}.${resolution}`;
    this.add = null;
    this.changed = [];
    const now = await this.host.request<number>({ method: 'get_time' });
    const bars = await this.ask(start, now, true);
    if (!bars) return;
    this.isLoaded = true;
    callback(bars, { forward: bars.length > 0, backward: false });
  }

  private async continue({ callback, timestamp, type }: DataLoaderGetBarsParams): Promise<void> {
    if (type !== 'forward' || timestamp === null) return callback([], false);
    const bars = await this.ask(this.start, Math.floor(timestamp / 1000) - 1, false);
    const older = bars?.filter((bar) => bar.timestamp < timestamp);
    if (older) callback(older, { forward: older.length > 0, backward: false });
  }

  /** The bars before a time in seconds, or null when the chart shows something else by now. */
  private async ask(
    start: number,
    to: number,
    firstDataRequest: boolean,
  ): Promise<KLineData[] | null> {
    const { market, interval } = this.source;
    const from = to - (periodOf(interval).milliseconds / 1000) * COUNT;
    for (
      let patience = PATIENCE;
      start === this.start;
      patience = Math.min(PATIENCE_LONGEST, 2 * patience)
    ) {
      const answer = this.host.request<TradeChartBar[]>({
        method: 'get_bars',
        market,
        resolution: resolutionOf(interval),
        params: { firstDataRequest, from, to },
      });
      const bars = await Promise.race([
        answer,
        new Promise<null>((resolve) => setTimeout(resolve, patience, null)),
      ]);
      if (start !== this.start) return null;
      if (bars) return bars.map(barIntoData);
    }
    return null;
  }
}
