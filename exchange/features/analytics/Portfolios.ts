import type { AnalyticsVolumes } from '#/features/analytics/core/api/analyticsQueries';
import type { Account } from '../../engine/accounts';
import { MINUTE } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import type { LedgerEntry, LedgerRecord, Wallet } from '../../engine/ledger';
import type { Market } from '../../engine/markets';
import { countedAmount } from '../balances';

/** Everything but the bots' funds, or the collateral alone. */
export type Scope = 'total' | 'collateral';

/** How a portfolio stood at a moment, in USDT. */
export type Standing = {
  at: number;
  worth: Decimal;
  /** Since the first moment that was asked for. */
  profit: Decimal;
  /** The most own money that was at work since then: what a profit is measured against. */
  capital: Decimal;
};

const ZERO = new Decimal(0);
const DECIMALS = 8;

/**
 * Records whose entries are gains and losses. All others only bring, move or take money: deposits,
 * withdrawals, card payments, transfers, bonuses, what is borrowed and repaid, a stake in a bot.
 */
const RESULT_KINDS = new Set([
  'order',
  'position',
  'convert',
  'autoInvest',
  'bundle',
  'earn-fixed',
  'earn-flex',
  'loanFunding',
  'creditLineFunding',
]);

const isWithin = (scope: Scope, wallet: Wallet) =>
  scope === 'total' ? wallet !== 'bots' && wallet !== 'kxCard' : wallet === 'margin';

/** Reads from the ledger, the prices and the fills how accounts have done. */
export class Portfolios {
  /** The ledger names a position by its id alone, and a closed one is gone. */
  private readonly positionMarkets = new Map<LedgerRecord['id'], Market>();
  private readonly playMoney: Set<string>;

  constructor(private readonly exchange: Exchange) {
    const demo = exchange.currencies.filter(({ kind }) => kind === 'demo');
    this.playMoney = new Set(demo.map(({ ticker }) => ticker));
    exchange.trading.collateral.changed.listen(({ position }) =>
      this.positionMarkets.set(position.id, position.market),
    );
  }

  /**
   * The standing just before each of the moments, which ascend. The whole portfolio's profit is its
   * change of worth less the money that came and went, each sum at the price of its time. The
   * collateral's is what positions have paid on one market, or on all less the interest on loans.
   */
  standings(account: Account, scope: Scope, moments: number[], market?: Market): Standing[] {
    const entries = this.exchange.ledger
      .entries(account)
      .filter(({ wallet }) => isWithin(scope, wallet))
      .sort((a, b) => a.at - b.at);
    const amounts = new Map<string, Decimal>();
    let opening: Decimal | undefined;
    let broughtIn = ZERO;
    let mostBroughtIn = ZERO;
    let paid = ZERO;
    let next = 0;

    return moments.map((at) => {
      for (; next < entries.length && entries[next]!.at < at; next += 1) {
        const entry = entries[next]!;
        const amount = countedAmount(entry.wallet, entry.change);
        amounts.set(entry.ticker, amount.plus(amounts.get(entry.ticker) ?? 0));
        if (!opening) continue;
        if (!this.isResult(entry)) {
          broughtIn = broughtIn.plus(this.worth(amount, entry.ticker, entry.at));
          mostBroughtIn = Decimal.max(mostBroughtIn, broughtIn);
        } else if (this.isOfCollateral(entry, market)) {
          paid = paid.plus(this.worth(amount, entry.ticker, entry.at));
        }
      }
      let worth = ZERO;
      for (const [ticker, amount] of amounts) worth = worth.plus(this.worth(amount, ticker, at));
      opening ??= worth;
      const profit = scope === 'total' ? worth.minus(opening).minus(broughtIn) : paid;
      return {
        at,
        worth: worth.toDecimalPlaces(DECIMALS),
        profit: profit.toDecimalPlaces(DECIMALS),
        capital: opening.plus(mostBroughtIn),
      };
    });
  }

  /** What was traded from one moment until just before another, in cents: they add up as shown. */
  volumes(account: Account, from: number, to: number): Required<AnalyticsVolumes> {
    const { collateral, executions } = this.exchange.trading;
    const fills = executions.filter(
      ({ at, order }) => order.account === account && at >= from && at < to,
    );
    const sum = (mode: string, asMaker: boolean) =>
      fills
        .filter(({ isMaker, order }) => order.mode === mode && isMaker === asMaker)
        .reduce((total, { amount, at, order: { market }, price }) => {
          return total.plus(this.worth(collateral.money(market, price, amount), market.money, at));
        }, ZERO)
        .toDecimalPlaces(2)
        .toFixed();
    const summary = (mode: string) => ({ maker: sum(mode, true), taker: sum(mode, false) });
    return { spot: summary('spot'), margin: summary('margin'), futures: summary('futures') };
  }

  /** The fee for unholding at once is booked as a withdrawal, but nobody has taken that money out. */
  private isResult({ account, record: { id, kind } }: LedgerEntry): boolean {
    if (kind !== 'withdrawal') return RESULT_KINDS.has(kind);
    return this.exchange.withdrawals.find(account, id)?.type === 'unhold';
  }

  private isOfCollateral({ record }: LedgerEntry, market?: Market): boolean {
    if (record.kind === 'loanFunding') return !market;
    if (record.kind !== 'position') return false;
    return !market || this.positionMarkets.get(record.id) === market;
  }

  /** The present is valued at the rates that the app shows, the past by the path of the prices. */
  private worth(amount: Decimal, ticker: string, at: number): Decimal {
    const { clock, markets, prices } = this.exchange;
    if (amount.isZero() || this.playMoney.has(ticker)) return ZERO;
    const isPresent = clock.now() - at < MINUTE;
    return amount.times(isPresent ? markets.rate(ticker) : prices.priceAt(ticker, at / 1000));
  }
}
