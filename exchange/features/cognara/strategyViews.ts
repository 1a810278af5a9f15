// Strategies as the API tells of them.
import type {
  CognaraPortfolio,
  CognaraStrategy,
  CognaraWaitingStatus,
} from '#/features/cognara/core/api/cognaraStrategies';
import { Decimal } from '../../engine/decimal';
import { planName, RULES } from './rules';
import type { Strategies } from './Strategies';
import { ASSET, type Strategy } from './Strategy';

const openPnlOf = (strategy: Strategy) => strategy.pnlAt(strategy.price());

const percentOf = (part: Decimal, whole: Decimal) =>
  whole.isZero() ? null : part.times(100).div(whole).toDecimalPlaces(2).toFixed();

export function strategyView(strategy: Strategy, strategies: Strategies): CognaraStrategy {
  const {
    activatedAt,
    createdAt,
    id,
    invested,
    position,
    realized,
    sessionId,
    state,
    stoppedAt,
    stopReason,
  } = strategy;
  const { leverage, plan, risk } = strategy.terms;
  const openPnl = openPnlOf(strategy);
  const pnl = realized.plus(openPnl);
  return {
    activatedAt,
    createdAt,
    id,
    leverage,
    risk,
    sessionId,
    state,
    stoppedAt,
    stopReason,
    allocatedCapital: strategy.capital.toFixed(),
    asset: ASSET,
    claimableAmount: strategy.profit.toFixed(),
    degraded: strategy.isDegraded,
    investedAmount: invested.toFixed(),
    markets: [plan.market.name],
    name: planName(plan),
    pnlAmount: pnl.toFixed(),
    pnlPct: percentOf(pnl, invested),
    position: position && {
      amount: position.amount.times(position.direction).toFixed(),
      entryPrice: position.entry.toFixed(),
      pnl: openPnl.toFixed(),
      positionSide: position.direction === 1 ? 'long' : 'short',
      stopLossPrice: position.stopLoss.toFixed(),
      takeProfitPrice: position.takeProfit.toFixed(),
    },
    realizedPnlAmount: realized.toFixed(),
    realizedPnlPct: percentOf(realized, invested),
    reinvestMode: strategy.isReinvesting,
    withdrawableAmount: strategies.withdrawable(strategy).toFixed(),
  };
}

export function portfolioView(live: Strategy[]): CognaraPortfolio {
  const sum = (of: (strategy: Strategy) => Decimal) => Decimal.sum(0, ...live.map(of));
  const pnl = sum((strategy) => strategy.realized.plus(openPnlOf(strategy)));
  return {
    asset: ASSET,
    claimableAmount: sum(({ profit }) => profit).toFixed(),
    pnlAmount: pnl.toFixed(),
    pnlPct: percentOf(
      pnl,
      sum(({ invested }) => invested),
    ),
    running: live.length,
    totalAmount: sum(({ capital, profit }) => capital.plus(profit)).toFixed(),
  };
}

export function waitingView(strategy: Strategy): CognaraWaitingStatus {
  const strength = strategy.strength();
  const nearness = Math.abs(strength);
  const side = strength > 0 ? 'long' : 'short';
  const line2 = `It waits for ${RULES[strategy.terms.plan.rule].waitsFor}.`;
  if (nearness >= 1) {
    return {
      verdict: 'entry_on_trigger',
      chip: 'Signal',
      line1: `It goes ${side} if the signal holds at the next hourly check`,
      line2: null,
    };
  }
  if (nearness >= 0.7)
    return {
      verdict: 'entry_near',
      chip: 'Entry near',
      line1: `A ${side} entry is getting close`,
      line2,
    };
  return nearness >= 0.3
    ? { verdict: 'watching', chip: 'Watching', line1: 'No signal yet', line2 }
    : { verdict: 'wait_long', chip: 'Quiet market', line1: 'An entry may take a while', line2 };
}
