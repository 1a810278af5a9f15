/*
 * Works out one account's figures for the last 365 days and turns them into the ordered slides of
 * a yearly story. The constructor fixes the window and picks out the fills and card payments once;
 * later methods share them and reach plans, ledger entries, invitations and prices through the
 * exchange. slides() gathers the figures, pairs each slide with a condition and keeps those whose
 * condition holds. openingSlides() draws on none of that activity, just the nickname, the
 * account's age and an example of lending.
 */
import type { HighlightsSlideRecord } from '#/features/highlights/core/api/highlights';
import {
  HighlightsPersona,
  HighlightsPotential,
  HighlightsProduct,
  HighlightsSlideKind as Kind,
} from '#/features/highlights/core/api/highlightsEnums';
import { EarnFixedOperationType as Operation } from '#/shared/api/core/enums/earnEnums';
import type { Account } from '../../engine/accounts';
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { Invitations } from '../../engine/invitations';
import type { Execution } from '../../engine/trading/Order';
import { accrualsSum, Rewards } from '../affiliate/Rewards';
import { Bots } from '../bots/Bots';
import { Strategies } from '../cognara/Strategies';
import { CardPayments } from '../cryptoCard/CardPayments';
import type { Payment } from '../cryptoCard/cardTypes';
import { cashbackOf, chargedOf } from '../cryptoCard/spending';
import { FixedEarn } from '../earn/FixedEarn';
import { FlexEarn } from '../earn/FlexEarn';
import { FLEX_PLANS, flexRateAt } from '../earn/plans';
import { AutoInvestPlans, completedOf } from '../invest/AutoInvestPlans';

const YEAR = 365 * DAY;
const STABLE = 'USDT';
/**
 * Operations of a fixed plan that count as earnings. Other types in the same list are passed over
 * by lending().
 */
const INTEREST = new Set<string>([Operation.InterestPayment, Operation.PeriodicPayout]);
const ZERO = new Decimal(0);
/** Offered beside the right answer of the quiz. */
const OTHER_PAIRS = ['BTC_USDT', 'ETH_USDT', 'SOL_USDT', 'KXT_USDT'];
/** What the example of regular purchases puts in each month. */
const MONTHLY = 50;
/** What the example of a flexible plan starts from. */
const LENT = 1000;

type Slide = HighlightsSlideRecord;

/**
 * Rounds first, then prints in plain notation without padding: 12.50 becomes "12.5" and large
 * amounts get no exponent. Ratios ask for 4 digits, so 0.11784 becomes "0.1178".
 */
const text = (amount: Decimal, digits = 2) => amount.toDecimalPlaces(digits).toFixed();
/**
 * ZERO comes first because Decimal.sum needs at least one argument; an empty list therefore adds
 * up to 0 instead of throwing.
 */
const sum = (amounts: Decimal[]) => Decimal.sum(ZERO, ...amounts);

/** What an account did in the year that ends now, from its own records. */
export class YearFigures {
  readonly since: number;
  readonly days: number;
  readonly fills: Execution[];
  readonly payments: Payment[];
  /**
   * Read once in the constructor, so that every figure has the same upper end even if the clock
   * moves between calls.
   */
  private readonly now: number;

  constructor(
    private readonly exchange: Exchange,
    readonly account: Account,
  ) {
    const { clock, product, trading } = exchange;
    this.now = clock.now();
    // Days are counted in whole days since the epoch. If today is day 20,000, the window starts
    // with day 19,636, which makes 365 days with today included.
    const today = Math.floor(this.now / DAY);
    // Whole days, today among them, so that nobody was active on more than there were.
    this.since = (today + 1) * DAY - YEAR;
    // Both ends count: an account created today has 1 day, one created yesterday has 2. This is
    // the whole age of the account and isn't cut to the year.
    this.days = today - Math.floor(account.createdAt / DAY) + 1;
    // Orders with an owner are left out here, so they count neither in the volume nor in the
    // number of deals, nor towards the persona.
    this.fills = trading.executions.filter(
      ({ at, order }) => order.account === account && !order.owner && this.isWithin(at),
    );
    // Payments that charged nothing are dropped. categories() relies on this: whatever it sums has
    // a charge above zero, so its total isn't zero when there is something to divide.
    this.payments = product(CardPayments)
      .of(account)
      .filter((payment) => this.isWithin(payment.createdAt) && chargedOf(payment).gt(0));
  }

  private isWithin(at: number): boolean {
    return at >= this.since && at <= this.now;
  }

  /**
   * The price is the one at the moment of the event, not today's. USDT is the unit of the result
   * and needs no price; priceAt takes seconds, while the times here are milliseconds.
   */
  private worthAt(amount: Decimal, ticker: string, at: number): Decimal {
    return ticker === STABLE
      ? amount
      : amount.times(this.exchange.prices.priceAt(ticker, at / 1000));
  }

  /**
   * First the money that changed hands, in the market's own money, then its worth in USDT at the
   * time of the fill.
   */
  private volumeOf({ amount, at, order: { market }, price }: Execution): Decimal {
    const paid = this.exchange.trading.collateral.money(market, price, amount);
    return this.worthAt(paid, market.money, at);
  }

  volume(): Decimal {
    return sum(this.fills.map((fill) => this.volumeOf(fill)));
  }

  /** The spot pair with the most volume. */
  favouritePair(): string | null {
    const volumes = new Map<string, Decimal>();
    for (const fill of this.fills.filter(({ order }) => order.mode === 'spot')) {
      const { name } = fill.order.market;
      volumes.set(name, this.volumeOf(fill).plus(volumes.get(name) ?? 0));
    }
    // Largest volume first. The sort is stable, so of two equal pairs the one traded first in the
    // list of fills wins; without spot fills there is no entry and the answer is null.
    const [favourite] = [...volumes].sort(([, one], [, other]) => other.cmp(one));
    return favourite?.[0] ?? null;
  }

  /** Interest of both kinds of plans, at today's rates. */
  lending(): { earned: Decimal; plans: number } {
    const { markets, product } = this.exchange;
    // A plan counts if it was open at some time in the window. The default turns a missing closing
    // time into null, so both forms of "still open" pass.
    const wasOpen = (closedAt: number | null = null) => closedAt === null || closedAt >= this.since;
    const fixed = product(FixedEarn)
      .records.of(this.account)
      .filter(({ closed }) => wasOpen(closed?.at));
    const flexible = product(FlexEarn)
      .records.of(this.account)
      .filter(({ closedAt }) => wasOpen(closedAt));
    // Fixed operations carry their own ticker, but flexible payments don't, so each is given its
    // plan's. The window is applied to the payments as well, because a plan that counts may have
    // begun paying before it.
    const paid = [
      ...fixed.flatMap(({ operations }) => operations.filter(({ type }) => INTEREST.has(type))),
      ...flexible.flatMap(({ payments, plan: { ticker } }) =>
        payments.map((payment) => ({ ...payment, ticker })),
      ),
    ].filter(({ at }) => this.isWithin(at));
    const earned = sum(paid.map(({ amount, ticker }) => amount.times(markets.rate(ticker))));
    return { earned, plans: fixed.length + flexible.length };
  }

  autoInvest(): { invested: Decimal; purchases: number } {
    const purchases = this.exchange
      .product(AutoInvestPlans)
      .records.of(this.account)
      .flatMap(completedOf)
      .filter(({ createdAt }) => this.isWithin(createdAt));
    return { invested: sum(purchases.map(({ paid }) => paid)), purchases: purchases.length };
  }

  /** Whole days on which money moved, and how often it did. */
  private activity() {
    // One record can make several ledger entries. Naming each by kind and id counts them as one
    // operation, and the kind keeps equal ids of different kinds apart.
    const records = this.exchange.ledger
      .entries(this.account)
      .filter(({ at }) => this.isWithin(at))
      .map(({ at, record }) => ({
        day: Math.floor(at / DAY),
        name: `${record.kind}/${record.id}`,
      }));
    return {
      activeDays: new Set(records.map(({ day }) => day)).size,
      operations: new Set(records.map(({ name }) => name)).size,
    };
  }

  private referral() {
    const { accounts, product } = this.exchange;
    // Invitations are looked up by the main account, so a subaccount shows the friends of its main
    // one.
    const invited = product(Invitations).by(accounts.mainOf(this.account));
    const accruals = invited.map((each) =>
      product(Rewards)
        .of(each)
        .filter(({ at }) => this.isWithin(at)),
    );
    // The two counts differ in kind: friendsJoined takes those who signed up within the window,
    // friendsTraded those who brought a reward within it, whenever they signed up. The second can
    // be the larger.
    return {
      friendsJoined: invited.filter(({ createdAt }) => this.isWithin(createdAt)).length,
      friendsTraded: accruals.filter(({ length }) => length > 0).length,
      rewards: accrualsSum(accruals.flat(), 'worth'),
    };
  }

  private cashback(): { amount: string; ticker: string }[] {
    // Kept apart by the currency of the card account, since the slide lists each currency on its
    // own and nothing is converted.
    const amounts = new Map<string, Decimal>();
    for (const payment of this.payments) {
      const { currency } = payment.card.cardAccount;
      amounts.set(currency, cashbackOf(payment).plus(amounts.get(currency) ?? 0));
    }
    return [...amounts]
      .filter(([, amount]) => amount.gt(0))
      .map(([ticker, amount]) => ({ amount: amount.toFixed(), ticker }));
  }

  /** The three kinds of shops with the most spending, as parts of all of it. */
  private categories(): { id: Payment['category']; ratio: string }[] {
    const { markets } = this.exchange;
    const amounts = new Map<Payment['category'], Decimal>();
    for (const payment of this.payments) {
      const worth = chargedOf(payment).times(markets.rate(payment.card.cardAccount.currency));
      amounts.set(payment.category, worth.plus(amounts.get(payment.category) ?? 0));
    }
    // The total covers all categories, not just the three shown, so the ratios may add up to less
    // than 1. Spending of 50, 30, 15 and 5 gives 0.5, 0.3 and 0.15.
    const total = sum([...amounts.values()]);
    return [...amounts]
      .sort(([, one], [, other]) => other.cmp(one))
      .slice(0, 3)
      .map(([id, amount]) => ({ id, ratio: text(amount.div(total), 4) }));
  }

  private products(): HighlightsProduct[] {
    const { product } = this.exchange;
    const traded = (mode: string) => this.fills.some(({ order }) => order.mode === mode);
    // The order of this table is the order on the slide, whatever was used most.
    const used: [HighlightsProduct, boolean][] = [
      [HighlightsProduct.Spot, traded('spot')],
      [HighlightsProduct.Futures, traded('futures')],
      [HighlightsProduct.Margin, traded('margin')],
      [HighlightsProduct.Zephra, this.payments.length > 0],
      [HighlightsProduct.Lending, this.lending().plans > 0],
      [HighlightsProduct.AutoInvest, this.autoInvest().purchases > 0],
      [HighlightsProduct.Bots, product(Bots).of(this.account).length > 0],
      [HighlightsProduct.Cognara, product(Strategies).of(this.account).length > 0],
      [HighlightsProduct.Referral, this.referral().friendsJoined > 0],
    ];
    return used.filter(([, isUsed]) => isUsed).map(([name]) => name);
  }

  /** What the user did most often, and how often. */
  private persona(): { persona: HighlightsPersona; value: number } {
    const { product } = this.exchange;
    const counts: [HighlightsPersona, number][] = [
      [HighlightsPersona.ChartNinja, this.fills.length],
      [HighlightsPersona.EverydayCryptonaut, this.payments.length],
      [HighlightsPersona.CryptoClockwork, this.autoInvest().purchases],
      [HighlightsPersona.ZenLender, this.lending().plans],
      [HighlightsPersona.ProtocolMaestro, product(Bots).of(this.account).length],
      [HighlightsPersona.SocialButterfly, this.referral().friendsJoined],
    ];
    // Only a strictly greater count replaces the leader, so on a tie the persona higher in the
    // table wins. With all counts at zero the first one comes back with 0.
    const [persona, value] = counts.reduce((most, each) => (each[1] > most[1] ? each : most));
    return { persona, value };
  }

  /** What a fixed sum would have gained by past prices or at today's rate: an example. */
  potential(kind: HighlightsPotential): Slide {
    const { markets, prices } = this.exchange;
    if (kind === HighlightsPotential.AutoInvest) {
      // Twelve equal purchases, one every 365 / 12 days from the start of the window, each turned
      // into BTC at the price of its day.
      const coins = Array.from({ length: 12 }, (_, month) => {
        const at = this.since + (month * YEAR) / 12;
        return new Decimal(MONTHLY).div(prices.priceAt('BTC', at / 1000));
      });
      const worth = sum(coins).times(markets.rate('BTC'));
      // Gain over the 600 put in: coins worth 690 today give 690 / 600 - 1 = 0.15. A loss or a
      // zero isn't shown; the method then goes on to the lending example, so the kind returned can
      // differ from the one asked for.
      const ratio = worth.div(12 * MONTHLY).minus(1);
      if (ratio.gt(0)) {
        return {
          type: Kind.Potential,
          potential: kind,
          amount: 12 * MONTHLY,
          ratio: text(ratio, 4),
        };
      }
    }
    // FLEX_PLANS has to hold a USDT plan; without one, the rate couldn't be read and both kinds of
    // story would fail.
    const plan = FLEX_PLANS.find(({ ticker }) => ticker === STABLE)!;
    const rate = flexRateAt(plan, this.now);
    return {
      type: Kind.Potential,
      potential: HighlightsPotential.Lending,
      amount: LENT,
      ratio: text(rate, 4),
    };
  }

  /** The story of somebody who has used the app; what has nothing to tell is left out. */
  slides(): Slide[] {
    const { nickname } = this.account;
    const pair = this.favouritePair();
    const lending = this.lending();
    const invest = this.autoInvest();
    const referral = this.referral();
    const categories = this.categories();
    const products = this.products();
    const volume = this.volume();
    // Three wrong answers for any favourite. With ETH_USDT the other three of the list remain;
    // with a pair outside the list all four do, and the cut drops KXT_USDT.
    const others = OTHER_PAIRS.filter((name) => name !== pair).slice(0, 3);
    // Each slide is built before the filter runs, even one that is then left out. So whatever a
    // slide calls has to cope with an account that has no such records, and the conditions only
    // decide what is shown.
    const slides: [hasNews: boolean, slide: Slide][] = [
      [true, { type: Kind.Cover, nickname }],
      [true, { type: Kind.Joined, days: this.days }],
      [true, { type: Kind.Activity, daysWithKorvex: this.days, ...this.activity() }],
      [volume.gt(0), { type: Kind.Trade, volume: text(volume), deals: this.fills.length }],
      [
        pair !== null,
        // In an order of their own, so that the answer has no fixed place.
        { type: Kind.PairQuiz, correctPair: pair ?? '', pairs: [...others, pair ?? ''].sort() },
      ],
      [
        lending.earned.gt(0),
        { type: Kind.Lending, earned: text(lending.earned), plans: lending.plans },
      ],
      [
        invest.purchases > 0,
        { type: Kind.AutoInvest, invested: text(invest.invested), purchases: invest.purchases },
      ],
      [
        this.payments.length > 0,
        { type: Kind.Zephra, payments: this.payments.length, cashback: this.cashback() },
      ],
      [categories.length > 1, { type: Kind.ZephraTop, categories }],
      [
        referral.friendsJoined > 0,
        { type: Kind.Referral, ...referral, rewards: text(referral.rewards) },
      ],
      [products.length > 1, { type: Kind.Products, products }],
      [products.length > 0, { type: Kind.Persona, ...this.persona() }],
      [true, this.potential(HighlightsPotential.AutoInvest)],
      [true, { type: Kind.Goal }],
      [true, { type: Kind.Tree }],
    ];
    return slides.filter(([hasNews]) => hasNews).map(([, slide]) => slide);
  }

  /** For those who have yet to begin. */
  openingSlides(): Slide[] {
    // Asks for lending directly, so this story needs no past BTC prices.
    return [
      { type: Kind.Cover, nickname: this.account.nickname },
      { type: Kind.Joined, days: this.days },
      this.potential(HighlightsPotential.Lending),
      { type: Kind.Goal },
      { type: Kind.Tree },
    ];
  }
}
