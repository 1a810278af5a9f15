import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeChartBar } from '#/features/markets/core/market/TradeChartBar';
import { tradeChartBarHistoryFetch } from '#/features/markets/core/market/tradeChartBarHistoryFetch';
import type { AppStateStatus } from '#/platform/appState';
import { jsonRpcResponseIsError } from '#/shared/api/core/socket/socketTradeFrame';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { noop } from '#/shared/other/core/noop';
import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import type { TradeDeal } from '../../deals/TradeDeal';
import { tradeDealsSub } from '../../deals/tradeDealsSub';
import type { TradeChartBarsRequest } from '../bridge/TradeChartMessage';
import type { TradeChartPageRef } from '../bridge/TradeChartPage';
import { tradeChartResolutionToSeconds } from '../interval/tradeChartResolution';
import {
  type TradeChartOpenBars,
  tradeChartBarStart,
  tradeChartBarsFillUntil,
  tradeChartBarsFold,
} from './tradeChartBarFold';

/** Deals of a bar's last moments arrive a little after its end. */
const BAR_END_DELAY = 500;
const RETRY_FIRST = 1000;
const RETRY_LONGEST = 30_000;

/**
 * - `waiting`: the stream of deals isn't confirmed yet.
 * - `loading`: the history is on its way; deals are kept for it.
 * - `rejoining`: the stream was lost; its first message tells whether anything was missed.
 */
type Phase = 'live' | 'loading' | 'rejoining' | 'waiting';

export type TradeChartBarListener = { onBars: (bars: TradeChartBar[]) => void };

export function tradeChartBarEventFromParams({
  market,
  resolution,
}: Pick<TradeChartBarsRequest, 'market' | 'resolution'>): `bar.${string}` {
  return `bar.${market}.${resolution}`;
}

/** The newest candles of a market, kept up with its deals. */
export class TradeChartBarSubscription {
  private readonly seconds: number;
  private phase: Phase = 'waiting';
  /** What the page doesn't have yet, from its last bar on. */
  private open: TradeChartOpenBars = { bars: [], lastDealId: '' };
  private kept: TradeDeal[][] = [];
  /** The end of the window that the page asked for; later loads reach to the present. */
  private to: number | null;
  private isReplied = false;
  /** Grows whenever an earlier load has lost its meaning. */
  private load = 0;
  private retryDelay = RETRY_FIRST;
  private retry: ReturnType<typeof setTimeout> | undefined;
  private barEnd: ReturnType<typeof setTimeout> | undefined;
  private remove: (() => void) | null = null;

  constructor(
    private readonly request: TradeChartBarsRequest,
    private readonly market: MarketMeta,
    private readonly tvRef: TradeChartPageRef,
    private readonly listener: TradeChartBarListener,
  ) {
    this.seconds = tradeChartResolutionToSeconds(request.resolution);
    this.to = request.params.to;
  }

  subscribe(): void {
    this.remove ??= socketTradeSubscribe(tradeDealsSub, {
      params: this.market.tradeMarketName,
      onConnect: noop,
      onDisconnect: () => this.pause(),
      onResult: (_, answer) => {
        if (this.phase === 'waiting' && answer && !jsonRpcResponseIsError(answer)) this.start();
      },
      onMessage: ([, deals]) => this.take(deals),
      onCommit: () => {
        if (this.phase === 'live' && this.open.bars.length) this.push();
      },
    });
  }

  unsubscribe(): void {
    this.remove?.();
    this.remove = null;
    this.pause();
  }

  onAppStateChange(state: AppStateStatus): void {
    if (state !== 'active') clearTimeout(this.barEnd);
    else if (this.phase === 'live') this.barEndStart();
  }

  private pause(): void {
    this.load++;
    this.kept = [];
    clearTimeout(this.retry);
    clearTimeout(this.barEnd);
    this.phase = this.phase === 'live' || this.phase === 'rejoining' ? 'rejoining' : 'waiting';
  }

  private take(deals: TradeDeal[]): void {
    if (this.phase === 'loading') {
      this.kept.push(deals);
    } else if (this.phase === 'live') {
      tradeChartBarsFold(this.open, deals, this.seconds);
    } else if (this.phase === 'rejoining') {
      this.rejoin(deals);
    }
  }

  /** The first message has the latest deals. When it reaches back far enough, nothing was missed. */
  private rejoin(deals: TradeDeal[]): void {
    const oldest = deals.at(-1);
    if (oldest && Number(oldest.id) > Number(this.open.lastDealId)) {
      this.start();
      return;
    }
    this.phase = 'live';
    tradeChartBarsFold(this.open, deals, this.seconds);
    this.barEndStart();
  }

  private start(): void {
    this.phase = 'loading';
    const load = ++this.load;
    // The history will hold what came before it was asked for.
    this.kept = [];
    const last = this.open.bars.at(-1);
    const from = last ? last.time / 1000 : this.request.params.from;
    const to = this.to ?? Math.max(from + 1, dateToSeconds(dateNow()));
    this.to = null;
    tradeChartBarHistoryFetch(this.market, this.seconds, from, to).then(
      (history) => {
        if (load === this.load) this.continue(history);
      },
      () => {
        if (load === this.load) this.startLater();
      },
    );
  }

  private startLater(): void {
    // Names without a length, such as "1h", never get bars.
    if (Number.isNaN(this.seconds)) return;
    this.retry = setTimeout(() => this.start(), this.retryDelay);
    this.retryDelay = Math.min(RETRY_LONGEST, this.retryDelay * 2);
  }

  private continue(history: TradeChartOpenBars): void {
    this.phase = 'live';
    this.retryDelay = RETRY_FIRST;
    this.open = history;
    for (const deals of this.kept) tradeChartBarsFold(this.open, deals, this.seconds);
    this.kept = [];
    if (this.isReplied) this.push();
    else this.reply();
    this.barEndStart();
  }

  private reply(): void {
    this.isReplied = true;
    this.tvRef.current?.postMessage({ id: this.request.id, payload: this.open.bars });
    this.open.bars = this.open.bars.slice(-1);
  }

  private push(): void {
    const { bars } = this.open;
    if (!bars.length) return;
    this.listener.onBars(bars);
    const method = tradeChartBarEventFromParams(this.request);
    this.tvRef.current?.postMessage({ method, payload: bars });
    this.open.bars = bars.slice(-1);
    // A market's first deal has made its first bar.
    if (this.barEnd === undefined) this.barEndStart();
  }

  /** Opens the bars that have begun without a deal, now and at every coming end. */
  private barEndStart(): void {
    clearTimeout(this.barEnd);
    const { bars } = this.open;
    if (!bars.length) {
      this.barEnd = undefined;
      return;
    }
    const now = dateNow().getTime();
    const end = tradeChartBarStart(now, this.seconds) + this.seconds * 1000;
    this.barEnd = setTimeout(() => this.barEndStart(), end - now + BAR_END_DELAY);
    tradeChartBarsFillUntil(bars, now, this.seconds);
    this.push();
  }
}

/** A feed for the candles that a page asked for; it begins with `subscribe`. */
export function tradeChartBarSubscriptionMake(
  ...inputs: ConstructorParameters<typeof TradeChartBarSubscription>
): TradeChartBarSubscription {
  return new TradeChartBarSubscription(...inputs);
}
