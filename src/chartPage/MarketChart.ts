/*
 * Puts a market's prices, volume, deals and studies on panes that klinecharts manages. Each pane
 * is registered as an indicator: calc receives the bars, createRange and createTicks set up the
 * value axis, and draw paints. The price pane's calc must run first, because it refreshes the
 * columns from which the studies are computed. Setters store what the library doesn't know and
 * mostly ask for a redraw themselves; symbolSet and fit don't, so their effect shows with the next
 * drawing.
 */
import {
  type AxisRange,
  type AxisTick,
  type Chart,
  init,
  registerIndicator,
  utils,
} from 'klinecharts';
import type { TradeChartConfig } from '#/features/trade/core/chart/bridge/TradeChartConfig';
import type { TradeChartDeal } from '#/features/trade/core/chart/bridge/TradeChartDeal';
import type { TradeChartStudy } from '#/features/trade/core/chart/bridge/TradeChartStudy';
import type { TradeChartSymbol } from '#/features/trade/core/chart/bridge/TradeChartSymbol';
import { TradeChartStyle } from '#/features/trade/core/chart/TradeChartStyle';
import { BarColumns, type Columns } from './bars/Columns';
import { periodOf } from './bars/resolution';
import { barPlace } from './draw/barPlace';
import { dealsDraw } from './draw/dealsDraw';
import { EXTREME_DASH, extremesFind } from './draw/extremes';
import type { Frame } from './draw/Frame';
import { heikinAshi } from './draw/heikinAshi';
import { SERIES_DRAW, styleShowsRange } from './draw/seriesDraw';
import { volumeDraw } from './draw/volumeDraw';
import { amountFormat, numberFormat, zerosDrop } from './format';
import { type DrawParams, type PaneArea, PaneView, paneArea } from './panes/PaneView';
import { axisRange, type PriceScale, valuesRange } from './panes/paneRange';
import { STUDY_PANE_HEIGHT, studyPaneHeight } from './panes/studyPaneHeight';
import { timeTicks } from './panes/timeTicks';
import { valueTicks } from './panes/valueTicks';
import type { Study } from './studies/Study';
import { studyMake } from './studies/studyMake';
import { AXIS_TEXT_SIZE, chartStyles, FONT } from './styles';

export const PRICE_PANE = 'candle_pane';
/**
 * Compared by identity in isFitted, so fit must put back this very object and not an equal copy.
 */
const FITTED: PriceScale = { zoom: 1, shift: 0 };

/** Room above and below the values in pixels, and the largest share of the height that it takes. */
const PRICE_ROOM = { top: 44, bottom: 28, share: 0.16 };
const STUDY_ROOM = { top: 20, bottom: 4, share: 0.45 };

/**
 * The chart of one market. The library lays out the panes, keeps the bars, scrolls, zooms and draws
 * the axes; prices and studies are drawn here.
 */
export class MarketChart {
  readonly chart: Chart;
  readonly panes = new Map<string, PaneView>();
  private readonly barColumns = new BarColumns();
  columns: Columns = this.barColumns.read([]);
  /** The bars as they are drawn: those of the market, or averaged ones. */
  private series: Columns = this.columns;
  /** The times along the foot. */
  times: AxisTick[] = [];
  private decimals = 2;
  /** The smallest step of a price. */
  private tick = 0.01;
  private axisSize = 0;
  /**
   * The study height and pane ids of the last fitting, as one text.
   */
  private panesFitted = '';
  private scale: PriceScale = FITTED;
  private reach: number[] = [];
  private deals: TradeChartDeal[] = [];
  /** What lies on the chart and moves with it. */
  onDraw: () => void = () => {};

  constructor(
    private readonly root: HTMLElement,
    public config: TradeChartConfig,
  ) {
    this.chart = init(root, {
      styles: chartStyles(config.colors),
      hotkey: { enabled: false },
      layout: { barSpaceLimit: { min: 1.2, max: 48 }, pane: { height: STUDY_PANE_HEIGHT } },
      // The axes have texts of their own.
      formatter: { formatDate: () => '' },
    })!;
    this.chart.setBarSpace(7);
    this.chart.setOffsetRightDistance(56);
    // The ticks also stay in a public field, because the library's own date texts are empty.
    this.chart.overrideXAxis({
      createTicks: () => {
        this.times = this.timeTicks();
        return this.times;
      },
    });
    // Opened before any study, which gives its calc the first turn.
    this.paneOpen(PRICE_PANE);
    // The observer also reports once when it starts, so the first fitting needs no call of its
    // own.
    new ResizeObserver(() => this.panesFit()).observe(root);
  }

  get price(): PaneView {
    return this.panes.get(PRICE_PANE)!;
  }

  /**
   * The series is renewed before the styles, so that a drawing they cause already has the bars of
   * the new chart style.
   */
  configure(config: TradeChartConfig): void {
    this.config = config;
    this.seriesUpdate();
    this.chart.setStyles(chartStyles(config.colors));
    this.axisSizeUpdate();
  }

  /**
   * A pricescale of 100 with a minmov of 5 gives 2 decimals and a tick of 0.05. The scale is
   * expected to be a power of ten. Any stretching of the previous symbol is dropped.
   */
  symbolSet({ minmov, pricescale }: TradeChartSymbol): number {
    this.decimals = Math.round(Math.log10(pricescale));
    this.tick = minmov / pricescale;
    this.fit();
    return this.decimals;
  }

  studiesSet(list: TradeChartStudy[]): void {
    const byPane = new Map<string, Study[]>();
    for (const study of list.map(studyMake)) {
      if (!study) continue;
      const id = study.pane ?? PRICE_PANE;
      byPane.set(id, [...(byPane.get(id) ?? []), study]);
    }
    // Goes over a copy of the keys, since paneClose deletes from the map.
    for (const id of [...this.panes.keys()]) {
      if (id !== PRICE_PANE && !byPane.has(id)) this.paneClose(id);
    }
    // The price pane is visited even without studies, so that its former ones are cleared.
    for (const id of [PRICE_PANE, ...byPane.keys()]) {
      const pane = this.panes.get(id) ?? this.paneOpen(id);
      pane.studies = byPane.get(id) ?? [];
      // Computed here because the library isn't told that an existing pane has other studies.
      pane.compute(this.columns);
    }
    this.panesFit();
    this.redraw();
  }

  /**
   * Resizing makes the library lay out and paint again, even at the same size. The setters rely on
   * this.
   */
  redraw(): void {
    this.chart.resize();
  }

  area(id = PRICE_PANE): PaneArea {
    return paneArea(this.chart, id);
  }

  priceFormat(price: number): string {
    return numberFormat(price, this.decimals);
  }

  valueFormat(value: number, unit: Study['unit']): string {
    if (unit === 'amount') return amountFormat(value);
    return numberFormat(value, unit === 'percent' ? 2 : this.decimals);
  }

  /** The market's price next to a value. */
  priceRound(value: number): number {
    // With a tick of 0.05, 10.13 is 202.6 ticks, rounds to 203 and gives 10.15. toFixed removes
    // the floating-point remainder of the multiplication.
    return Number((Math.round(value / this.tick) * this.tick).toFixed(this.decimals));
  }

  /** What an order at this height would cost; the picture may reach below zero. */
  priceAt(y: number): number {
    return Math.max(this.tick, this.priceRound(this.valueAt(y, PRICE_PANE)));
  }

  valueAt(y: number, paneId: string): number {
    const [point] = this.chart.convertFromPixel([{ y }], { paneId }) as [{ value?: number }];
    // Without a value the result is 0, which priceAt raises to one tick.
    return point.value ?? 0;
  }

  /** The exact height of a price in its pane, in CSS pixels. */
  yOf(price: number): number {
    // Pixels count downwards, hence the subtraction from 1. In a range from 100 to 200 and a pane
    // 400 pixels high, 150 lies at 200. Prices outside the range give heights outside the pane.
    const { realFrom, realRange } = this.chart.getYAxes({ paneId: PRICE_PANE })[0]!.getRange();
    return (1 - (price - realFrom) / realRange) * this.area().height;
  }

  get isFitted(): boolean {
    return this.scale === FITTED;
  }

  fit(): void {
    this.scale = FITTED;
  }

  /** Prices that stay in the picture, wherever the bars are. */
  reachSet(prices: number[]): void {
    this.reach = prices;
    this.redraw();
  }

  dealsSet(deals: TradeChartDeal[]): void {
    this.deals = deals;
    this.redraw();
  }

  /** Stretches the prices, and moves them by a share of the picture's height. */
  stretch({ zoom = 1, shift = 0 }: Partial<PriceScale>): void {
    // Zoom multiplies and shift adds up. The zoom stays between 0.05 and 20, so doubling 16 gives
    // 20. The new object ends isFitted, even when its numbers are those of FITTED.
    this.scale = {
      zoom: Math.min(20, Math.max(0.05, this.scale.zoom * zoom)),
      shift: this.scale.shift + shift,
    };
    this.redraw();
  }

  /** Heights that the user has dragged stay until the room for them changes. */
  private panesFit(): void {
    const ids = [...this.panes.keys()].filter((id) => id !== PRICE_PANE);
    const height = studyPaneHeight(this.root.clientHeight, ids.length);
    const fit = `${height} ${ids}`;
    // A root without height isn't remembered, so the fitting happens once it has one. An unchanged
    // text means that dragged heights are left alone.
    if (this.root.clientHeight === 0 || fit === this.panesFitted) return;
    this.panesFitted = fit;
    for (const id of ids)
      this.chart.setPaneOptions({ id, height, minHeight: Math.min(height, 30) });
  }

  /**
   * Averaging changes only what is drawn as prices. Studies and volume keep using the market's own
   * columns.
   */
  private seriesUpdate(): void {
    const isAveraged = this.config.chartStyle === TradeChartStyle.HeikenAshi;
    this.series = isAveraged ? heikinAshi(this.columns) : this.columns;
  }

  private paneOpen(id: string): PaneView {
    const pane = new PaneView(id);
    this.panes.set(id, pane);
    // The registry goes by name, so a pane that is opened again registers anew and ties the
    // callbacks to its new PaneView.
    registerIndicator({
      name: id,
      series: 'price',
      calc: (bars) => {
        // The price pane is the oldest, so it comes first.
        if (id === PRICE_PANE) {
          // The order counts: the series is derived from these columns, and the axis width from
          // their last close.
          this.columns = this.barColumns.read(bars);
          this.seriesUpdate();
          this.axisSizeUpdate();
        }
        // The values stay in the PaneView, so the library gets an empty list.
        pane.compute(this.columns);
        return [];
      },
      draw: (params) => {
        this.paneDraw(pane, params);
        // Tells the library that the drawing is done, so it adds no figures of its own.
        return true;
      },
    });
    this.chart.createIndicator({ name: id, paneId: id }, true);
    // No gaps here, because range adds the margins itself.
    this.chart.overrideYAxis({
      paneId: id,
      gap: { top: 0, bottom: 0 },
      createRange: () => this.range(pane),
      createTicks: ({ range, bounding }) => this.valueTicks(pane, range, bounding.height),
    });
    return pane;
  }

  private paneClose(id: string): void {
    this.panes.delete(id);
    this.chart.removeIndicator({ paneId: id });
  }

  private range(pane: PaneView) {
    const { from, to } = this.chart.getVisibleRange();
    const { close, high, low } = this.series;
    const isPrice = pane.id === PRICE_PANE;
    const prices = styleShowsRange(this.config.chartStyle) ? [high, low] : [close];
    let range = valuesRange(isPrice ? prices : [], pane.plots.flat(), [from, to]);
    // A visible range of 100 to 110 with a reach of 95 becomes 95 to 110. An empty reach changes
    // nothing.
    if (isPrice) range = [Math.min(range[0], ...this.reach), Math.max(range[1], ...this.reach)];
    // Pixels become shares of the height, up to a limit. At 400 pixels the room above prices is 44
    // / 400 = 0.11; at 200 it would be 0.22 and is cut to 0.16.
    const { top, bottom, share } = isPrice ? PRICE_ROOM : STUDY_ROOM;
    const height = Math.max(1, this.area(pane.id).height);
    const margins = {
      top: Math.min(share, top / height),
      bottom: Math.min(share, bottom / height),
    };
    // Stretching applies to prices alone; study panes stay fitted.
    return axisRange(range, margins, isPrice ? this.scale : FITTED);
  }

  private paneDraw(pane: PaneView, params: DrawParams): void {
    const { chartStyle, colors } = this.config;
    pane.draw(params, colors.grid, (frame: Frame) => {
      if (pane.id !== PRICE_PANE) return;
      // Later calls paint over earlier ones, so the volume must come first and the deals last.
      if (this.showsVolume) volumeDraw(frame, this.columns, colors);
      SERIES_DRAW[chartStyle](frame, this.series, colors);
      this.extremesDraw(frame);
      this.dealsDraw(frame);
    });
    // Called after the price pane is painted, when its range is up to date.
    if (pane.id === PRICE_PANE) this.onDraw();
  }

  private dealsDraw(frame: Frame): void {
    const { chartStyle, colors, interval } = this.config;
    const { close, high, low } = this.series;
    const edges: [Float64Array, Float64Array] = styleShowsRange(chartStyle)
      ? [high, low]
      : [close, close];
    const { milliseconds } = periodOf(interval);
    dealsDraw(frame, this.columns, edges, this.deals, milliseconds, colors);
  }

  /** The highest and the lowest price in sight, beside their bars. */
  extremes(): { side: number; text: string; x: number; y: number }[] {
    if (!styleShowsRange(this.config.chartStyle)) return [];
    let { from, to } = this.chart.getVisibleRange();
    const place = barPlace(this.chart);
    const { width } = this.area();
    // The library counts bars beyond the left edge as visible.
    while (from < to && place(from) < 0) from++;
    return extremesFind(this.series, from, to).map(({ index, price }) => {
      // The text points towards the middle: right of a bar in the left half, left of one in the
      // right half, so it keeps clear of the pane's edges.
      const side = place(index) < width / 2 ? 1 : -1;
      return {
        side,
        text: this.priceFormat(price),
        x: place(index) + side * (EXTREME_DASH + 4),
        y: this.yOf(price),
      };
    });
  }

  private extremesDraw({ ctx, ratio }: Frame): void {
    ctx.fillStyle = this.config.colors.axisText;
    for (const { side, x, y } of this.extremes()) {
      // Undoes the offset from extremes, so that the dash starts or ends at the bar. The texts
      // aren't painted here.
      const left = side > 0 ? x - EXTREME_DASH - 4 : x + 4;
      const size = Math.max(1, Math.floor(ratio));
      ctx.fillRect(Math.round(left * ratio), Math.round(y * ratio), EXTREME_DASH * ratio, size);
    }
  }

  /** The volume lies behind the prices, unless it has a pane of its own. */
  private get showsVolume(): boolean {
    // Only an explicit false hides the volume; a missing setting shows it.
    const isHidden = this.config.studies_overrides['volume.volume.visible'] === false;
    return !isHidden && !this.panes.has('volume');
  }

  private valueTicks({ id, studies }: PaneView, range: AxisRange, height: number): AxisTick[] {
    if (!this.columns.length) return [];
    const isPrice = id === PRICE_PANE;
    // The first study decides the unit for the whole pane's axis.
    const unit = studies[0]?.unit ?? 'price';
    return valueTicks(range, height, {
      room: isPrice ? 40 : 24,
      smallest: isPrice ? this.tick : 0,
      format: (value) =>
        isPrice ? this.priceFormat(value) : zerosDrop(this.valueFormat(value, unit)),
    });
  }

  /** As wide as its texts can get, so that the chart stays still while prices move. */
  private axisSizeUpdate(): void {
    const { close, length } = this.columns;
    // Each digit becomes a zero, so prices with equally many digits ask for the same width.
    const price = this.priceFormat(close[length - 1] ?? 0).replaceAll(/\d/g, '0');
    const { interval, isCountdownShown } = this.config;
    // Only periods above one hour need room for hours in the countdown.
    const hasHours = isCountdownShown && periodOf(interval).milliseconds > 3_600_000;
    const text = Math.max(
      utils.calcTextWidth(price, AXIS_TEXT_SIZE, 500, FONT),
      hasHours ? utils.calcTextWidth('00:00:00', AXIS_TEXT_SIZE, 'normal', FONT) : 0,
    );
    const size = Math.max(46, Math.ceil(text) + 12);
    // This runs with each calculation of the price pane, so the styles are set only when the width
    // really changes.
    if (size === this.axisSize) return;
    this.axisSize = size;
    this.chart.setStyles({ yAxis: { size } });
  }

  private timeTicks(): AxisTick[] {
    const { from, to } = this.chart.getVisibleRange();
    // Fewer than two bars in sight, or columns that lag behind the library's range, give no times;
    // the latter would read past the end of the array.
    if (to - from < 2 || this.columns.length < to) return [];
    const { interval, locale } = this.config;
    return timeTicks(
      {
        times: this.columns.time,
        from,
        to,
        step: this.chart.getBarSpace().bar,
        room: utils.calcTextWidth('00:00:00', AXIS_TEXT_SIZE, 'normal', FONT) + 36,
        place: barPlace(this.chart),
      },
      { locale, isUtc: periodOf(interval).type === 'day' || periodOf(interval).type === 'week' },
    );
  }
}
