/*
 * Runs the chart page inside the app's window and connects the chart and its marks with the
 * messages of the host. The first configuration to arrive builds the page; it and the later ones
 * then pass through the function that start returns, which opens the feed anew when the market or
 * the interval differs. From there chart.onDraw keeps the picture together: it places the marks
 * one after another, as the later ones read heights that the earlier ones have just worked out.
 * What the user does on a mark goes back to the app as a posted message.
 */
import '#/platform/standIns';
import type { TradeChartConfig } from '#/features/trade/core/chart/bridge/TradeChartConfig';
import type { TradeChartSymbol } from '#/features/trade/core/chart/bridge/TradeChartSymbol';
import { BarFeed } from './bars/BarFeed';
import { Gestures } from './gestures';
import { Host } from './Host';
import { MarketChart } from './MarketChart';
import { AxisTexts } from './marks/AxisTexts';
import { Crosshair } from './marks/Crosshair';
import { element, styleSet } from './marks/element';
import { LastPrice } from './marks/LastPrice';
import { Legend } from './marks/Legend';
import { OrderPriceLine } from './marks/OrderPriceLine';
import { TradeLines } from './marks/TradeLines';
import { FONT } from './styles';

const host = new Host();

/**
 * Each colour turns into a custom property of the root, so that the styles read the colour named
 * up as --up.
 */
function colorsApply({ colors, locale, themeType }: TradeChartConfig): void {
  const root = document.documentElement;
  root.lang = locale;
  root.style.colorScheme = themeType;
  styleSet(
    root,
    Object.fromEntries(Object.entries(colors).map(([name, color]) => [`--${name}`, color])),
  );
}

/** Builds the page around its first configuration. */
function start(first: TradeChartConfig): (config: TradeChartConfig) => void {
  colorsApply(first);
  const body = document.body;
  const chart = new MarketChart(element(body, 'div', 'chart'), first);
  const surface = element(body, 'div', 'surface');
  const axes = new AxisTexts(body, chart);
  const marks = element(body, 'div', 'marks');
  const feed = new BarFeed(host, chart.chart);
  const legend = new Legend(body, chart);
  const lastPrice = new LastPrice(marks, chart, host);
  const lines = new TradeLines(marks, chart, {
    orderCancel: (orderId) => host.post({ method: 'cancel_order', orderId }),
    positionClose: (positionId) => host.post({ method: 'close_position', positionId }),
  });
  // Its constructor already calls chart.onDraw. The handler below must therefore be assigned after
  // all the marks exist, or it would reach constants that are not initialised yet.
  const orderPrice = new OrderPriceLine(marks, chart, (price) =>
    host.post({ method: 'price_line.move', price }),
  );
  // Takes the two marks before it for their heights. It reports an index on every place, so the
  // legend follows the crosshair, or the newest bar while there is none.
  const crosshair = new Crosshair(body, chart, orderPrice, lines, {
    onPlus: (price) => host.post({ method: 'crossHair.plusClick', price }),
    onMove: (value) => host.post({ method: 'crossHair.move', crosshair: value }),
    onIndex: (index) => legend.place(index),
  });
  new Gestures(surface, chart, crosshair, (price) => host.post({ method: 'chart.tap', price }));
  const loading = element(body, 'div', 'loading');
  const loadingShow = (isLoading: boolean) => {
    loading.hidden = !isLoading;
    body.classList.toggle('empty', isLoading);
  };
  const nothing = element(body, 'p', 'nothing');
  const latest = element(body, 'button', 'latest');
  latest.addEventListener('click', () => chart.chart.scrollToRealTime(250));

  // Zero until the first draw with a real width. That draw counts as a change of width and, with
  // isAtLatest true, scrolls to the newest bar.
  let width = 0;
  let isAtLatest = true;
  chart.onDraw = () => {
    const area = chart.area();
    // With 300 columns, a range up to 300 or beyond hides the button, and one that ends at 280
    // shows it.
    latest.hidden = chart.chart.getVisibleRange().to >= chart.columns.length;
    if (width === area.width) {
      // While the app lays itself out, the page may be too narrow for any candle.
      if (width > 0) isAtLatest = latest.hidden;
    } else {
      // Whoever looked at the latest price still does so after turning the phone, and when longer
      // prices make the axis wider.
      width = area.width;
      // What counts is isAtLatest from the last draw at the old width, since this draw may already
      // show another range. The scroll waits for the next frame, when this handler has finished.
      if (isAtLatest && width > 0) requestAnimationFrame(() => chart.chart.scrollToRealTime());
    }
    styleSet(body, { '--axis': `${area.axisWidth}px`, '--price-height': `${area.height}px` });
    lastPrice.place();
    lines.place();
    orderPrice.place();
    const trades = [...lines.heights, ...orderPrice.heights];
    // The labels lie where they can be read, the lines where the price is. In an area 300 high, a
    // last price at 340 has its label at 288, while its line stays at 340 and moves no text in
    // sight.
    axes.place({
      labels: [...lastPrice.heights, ...trades],
      lines: [lastPrice.y, ...trades],
    });
    // Comes after the lines and the order price, because their heights decide where the readout
    // goes and whether the plus button shows.
    crosshair.place();
    loadingShow(!feed.isLoaded);
    nothing.hidden = chart.columns.length > 0;
  };

  host.on('orders', (payload) => lines.ordersChange('orders', payload));
  host.on('tpsl_orders', (payload) => lines.ordersChange('tpsl_orders', payload));
  host.on('alerts', (payload) => lines.ordersChange('alerts', payload));
  host.on('deals', (payload) => chart.dealsSet(payload));
  host.on('set_positions', (payload) => lines.positionsSet(payload));
  host.on('set_price_line', (payload) => orderPrice.set(payload));
  host.on('set_studies', (payload) => chart.studiesSet(payload));
  host.onOther = (message) => feed.receive(message);

  let market = '';
  let shown = '';
  return async (config) => {
    colorsApply(config);
    chart.configure(config);
    latest.ariaLabel = config.texts.toLatest;
    nothing.textContent = config.texts.noDeals;
    const source = `${config.market} ${config.interval}`;
    // The same market and interval need only the colours and texts above, so the bars stay as they
    // are.
    if (source === shown) return;
    shown = source;
    const isOther = market !== config.market;
    market = config.market;
    crosshair.move(null);
    // Not for a moment may one market's prices stand under another's name. Those of another interval
    // stand in until the new ones could have come.
    body.classList.toggle('lenient', !isOther);
    // Must come before the clearing below: orderPrice.set draws at once, and a draw takes the
    // loading cover away while isLoaded is true.
    feed.isLoaded = false;
    loadingShow(true);
    if (isOther) {
      lines.clearAll();
      chart.dealsSet([]);
      orderPrice.set(null);
    }
    const symbol = await host.request<TradeChartSymbol>({
      method: 'get_symbol',
      market: config.market,
    });
    // Another configuration may have come during the wait. If B was chosen before the symbol of A
    // arrived, shown names B by now, and the answer for A ends here.
    if (source !== shown) return;
    feed.open({
      market: config.market,
      interval: config.interval,
      pricePrecision: chart.symbolSet(symbol),
    });
    if (isOther) host.post({ method: 'symbol_updated' });
  };
}

let configure: ((config: TradeChartConfig) => void) | null = null;

/**
 * The first configuration also announces the page. By then start has registered the handlers, so
 * what the app sends after chart_ready finds them. configure returns at its first await, hence
 * both messages leave before the symbol is dealt with.
 */
function configTake(config: TradeChartConfig): void {
  if (configure) {
    configure(config);
    return;
  }
  configure = start(config);
  configure(config);
  host.post({ method: 'subscribe', event: 'set_studies' });
  host.post({ method: 'chart_ready' });
}

host.on('init', configTake);
// Ignored until init has built the page.
host.on('set_config', (config) => configure && configTake(config));
// The app hears no key that is pressed in here, and this one closes the order beside the chart.
window.addEventListener('keydown', ({ key }) => {
  if (key === 'Escape') window.parent.dispatchEvent(new KeyboardEvent('keydown', { key }));
});
// Goes out at once, whereas the subscription to init waits for the font. As finally also runs
// after a failure, the page starts without the font too.
host.post({ method: 'load' });
// Texts are measured with the font that is there.
void document.fonts
  .load(`10px ${FONT}`)
  .finally(() => host.post({ method: 'subscribe', event: 'init' }));
