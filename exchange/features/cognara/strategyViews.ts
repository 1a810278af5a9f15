// Strategies as the API tells of them.
import type {
  CognaraPortfolio,
  CognaraStrategy,
  CognaraWaitingStatus,
} from '#/features/cognara/core/api/cognaraStrategies';
import { Decimal } from '../../engine/decimal';
import { idNumber } from '../../engine/idNumber';
import type { Language, Phrase } from '../../engine/languages';
import { planName, RULES } from './rules';
import type { Strategies } from './Strategies';
import { ASSET, type Strategy } from './Strategy';

const openPnlOf = (strategy: Strategy) => strategy.pnlAt(strategy.price());

/**
 * Null, not zero, when there is nothing to divide by. A part of 12.5 in a whole of 200 gives
 * '6.25'.
 */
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
  // Priced once, so the position's own figure and the total that includes it agree within one
  // view.
  const openPnl = openPnlOf(strategy);
  const pnl = realized.plus(openPnl);
  // Amounts leave as plain decimal strings. A position's amount carries its side as a sign, so a
  // short of 2 goes out as '-2', and without a position the field stays empty.
  return {
    activatedAt,
    createdAt,
    id,
    leverage,
    risk,
    sessionId: idNumber(sessionId),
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
  // The leading 0 gives the sum a value when no strategy is live; all amounts are then zero and
  // the percentage is null.
  const sum = (of: (strategy: Strategy) => Decimal) => Decimal.sum(0, ...live.map(of));
  const pnl = sum((strategy) => strategy.realized.plus(openPnlOf(strategy)));
  // The percentage comes from the two sums and isn't an average of percentages: 10 earned on 100
  // and nothing on 300 make 2.5%, not 5%.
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

const SIGNAL: Record<'long' | 'short', Phrase> = {
  long: {
    en: 'It goes long if the signal holds at the next hourly check',
    uk: 'Відкриє лонг, якщо сигнал збережеться до наступної щогодинної перевірки',
    zh: '若信号持续到下一次整点检查，将开多',
  },
  short: {
    en: 'It goes short if the signal holds at the next hourly check',
    uk: 'Відкриє шорт, якщо сигнал збережеться до наступної щогодинної перевірки',
    zh: '若信号持续到下一次整点检查，将开空',
  },
};

const ENTRY_NEAR: Record<'long' | 'short', Phrase> = {
  long: { en: 'A long entry is getting close', uk: 'Скоро вхід у лонг', zh: '即将开多' },
  short: { en: 'A short entry is getting close', uk: 'Скоро вхід у шорт', zh: '即将开空' },
};

/**
 * Keyed by verdict, so the type checker asks for a text here when a verdict is added.
 */
const CHIPS: Record<CognaraWaitingStatus['verdict'], Phrase> = {
  entry_near: { en: 'Entry near', uk: 'Скоро вхід', zh: '即将入场' },
  entry_on_trigger: { en: 'Signal', uk: 'Сигнал', zh: '信号' },
  wait_long: { en: 'Quiet market', uk: 'Спокійний ринок', zh: '市场平静' },
  watching: { en: 'Watching', uk: 'Спостерігає', zh: '观察中' },
};

const NO_SIGNAL: Phrase = { en: 'No signal yet', uk: 'Сигналу ще немає', zh: '暂无信号' };
const QUIET: Phrase = {
  en: 'An entry may take a while',
  uk: 'До входу може минути час',
  zh: '入场可能还需一段时间',
};

export function waitingView(strategy: Strategy, language: Language): CognaraWaitingStatus {
  const strength = strategy.strength();
  const nearness = Math.abs(strength);
  // A strength of 0 falls to 'short', which doesn't matter: the side is only read from a nearness
  // of 0.7 up.
  const side = strength > 0 ? 'long' : 'short';
  // By default the second line tells what the strategy's rule is waiting for.
  const view = (verdict: CognaraWaitingStatus['verdict'], line1: Phrase) => ({
    verdict,
    chip: CHIPS[verdict][language],
    line1: line1[language],
    line2: RULES[strategy.terms.plan.rule].waitsFor[language],
  });
  // The same threshold at which `directionOf` yields a side. The override must follow the spread,
  // or the rule's waiting text would replace the null.
  if (nearness >= 1) return { ...view('entry_on_trigger', SIGNAL[side]), line2: null };
  // For the trend rule, which needs 2%, a daily move of 1.5% gives 0.75 and lands here.
  if (nearness >= 0.7) return view('entry_near', ENTRY_NEAR[side]);
  // On the same scale a move of 1% gives 0.5 and is 'watching', while 0.5% gives 0.25 and
  // 'wait_long', a verdict about the long wait that applies to either direction.
  return nearness >= 0.3 ? view('watching', NO_SIGNAL) : view('wait_long', QUIET);
}
