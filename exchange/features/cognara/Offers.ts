/*
 * Backtests a trading rule on a coin's futures market and puts the result on a card, next to the
 * terms on which it can be launched. Ready-made templates and cards for a chat both go through
 * `make`; a chat brings its own terms, while a template takes its terms from the tables here. A
 * template's offer is kept for one step of the clock, so listing and launching within that step
 * use the same card, and the next step runs a new backtest.
 */
import type { CognaraCard, CognaraTemplate } from '#/features/cognara/core/api/cognaraCards';
import type { CognaraRisk } from '#/features/cognara/core/api/cognaraEnums';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { backtest, type Plan, planName, RULES, type RuleName, STEP } from './rules';

export const MIN_CAPITAL = '50';
export const LEVERAGES = [1, 2, 3, 5, 10, 20];
export const RISK_MAX_LEVERAGE: Record<CognaraRisk, number> = { low: 2, medium: 5, high: 20 };

/** A card, and what launching it means. */
export type Offer = { plan: Plan; card: CognaraCard };

type OfferTerms = Pick<
  CognaraCard,
  'expiresAt' | 'id' | 'leverage' | 'minCapital' | 'recommendedCapital'
>;

const TEMPLATE_COINS =
  'BTC ETH SOL XRP BNB DOGE ADA LINK AVAX LTC DOT TRX UNI ATOM NEAR BCH ETC XLM AAVE'.split(' ');
const TEMPLATES_MOST = 25;
/**
 * Handed out in turn over the plans, not the coins: plan 0 takes the first entry, plan 4 takes it
 * again. Adding a coin or a rule therefore shifts the terms of the templates after it.
 */
const TEMPLATE_TERMS = [
  { leverage: 2, minCapital: '100', recommendedCapital: '500' },
  { leverage: 3, minCapital: '50', recommendedCapital: '250' },
  { leverage: 1, minCapital: '200', recommendedCapital: '1000' },
  { leverage: 5, minCapital: '50', recommendedCapital: '150' },
];

/**
 * A missing estimate counts as not earned, since `Number(null)` is 0. `templates` relies on this
 * filter before its sort reads `estimatedRoiPct!`.
 */
export const hasEarned = ({ estimatedRoiPct }: CognaraCard) => Number(estimatedRoiPct) > 0;

/** The cards: the ready-made templates, and those that are made for a chat. */
export class Offers {
  private readonly templateOffers = new Map<string, { step: number; offer: Offer }>();

  constructor(private readonly exchange: Exchange) {}

  /** One for each rule; none for a coin without futures. */
  plansOf(coin: string): Plan[] {
    const market = this.exchange.markets.find(`${coin}_PERP`);
    if (market?.kind !== 'futures') return [];
    return (Object.keys(RULES) as RuleName[]).map((rule) => ({ market, rule }));
  }

  make(plan: Plan, terms: OfferTerms): Offer {
    const { clock, prices } = this.exchange;
    const past = backtest(plan, 1, new Decimal(1), clock.now(), prices);
    const card: CognaraCard = {
      ...terms,
      bestOption: false,
      estimatedMaxDrawdownPct: past.maxDrawdownPct,
      estimatedRoiPct: past.pnlPct,
      isGroup: false,
      name: planName(plan),
      riskContext: { maxAdverseMovePct: past.maxAdverseMovePct },
      tickers: [plan.market.name],
      winRatePct: past.winRatePct,
    };
    return { card, plan };
  }

  /** Those that earned something in their backtest, the best first. */
  templates(): CognaraTemplate[] {
    return this.templatePlans()
      .map(({ id }) => ({ card: this.template(id).card, templateId: id }))
      .filter(({ card }) => hasEarned(card))
      .sort((a, b) => new Decimal(b.card.estimatedRoiPct!).cmp(a.card.estimatedRoiPct!))
      .slice(0, TEMPLATES_MOST);
  }

  template(templateId: unknown): Offer {
    const { id, plan, terms } =
      this.templatePlans().find((each) => each.id === templateId) ??
      fail(404, 'This template is no longer offered', { code: 'not_found' });
    // Each id has one entry, overwritten in a later step, so the map doesn't grow with time.
    // Callers within a step share the same offer object, so a change to its card would show for
    // all of them.
    const step = Math.floor(this.exchange.clock.now() / STEP);
    const known = this.templateOffers.get(id);
    if (known?.step === step) return known.offer;
    const offer = this.make(plan, { ...terms, expiresAt: null, id: `card-${id}` });
    this.templateOffers.set(id, { offer, step });
    return offer;
  }

  private templatePlans() {
    return TEMPLATE_COINS.flatMap((coin) => this.plansOf(coin)).map((plan, index) => ({
      id: `${plan.market.stock.toLowerCase()}-${plan.rule}`,
      plan,
      terms: TEMPLATE_TERMS[index % TEMPLATE_TERMS.length]!,
    }));
  }
}
