/*
 * Gives the demo account a past of strategies and a chat, and supplies controls that steer the
 * assistant's state on demand. Seeding works through the same `Strategies`, `Offers` and `Chats`
 * objects as the routes, and passes each step to `seed.ago` with its age. For each strategy the
 * steps must run from oldest to newest, as a position has to be open before it can close. The
 * controls act on a running strategy, on an account's profile, or on the maintenance flag and
 * terms version that all accounts share.
 */
import type { CognaraFundMovementStatus } from '#/features/cognara/core/api/cognaraEnums';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { DAY, HOUR, MINUTE } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Seeding } from '../../engine/seeding';
import { Chats } from './Chats';
import { Offers } from './Offers';
import { Strategies } from './Strategies';
import type { Strategy } from './Strategy';

/** Questions with their answers; the assistant answers those that have none. */
const talkAbout = ([first = 'ETH', second = 'BTC']: string[]) => [
  [
    'What can you do for me?',
    'I find futures strategies for a coin, show how they did in the past, and run the one you launch.',
  ],
  ['Do I need to watch the market myself?', 'No. A strategy checks its market every hour.'],
  ['How does it limit a loss?', 'Every position has a stop-loss and a take-profit.'],
  ['Can I lose more than my budget?', 'No. A strategy only trades with what you give it.'],
  ['What does it cost?', 'The futures market’s trading fee on each trade, and nothing else.'],
  [`Something aggressive on ${first}`],
  ['What is a drawdown?', 'The deepest fall from a peak during the backtest.'],
  [
    'Can I stop whenever I like?',
    'Yes. The position closes and everything returns to your main balance.',
  ],
  ['And take out only the profit?', 'Yes: claim it, and the strategy keeps running.'],
  ['How many can run at once?', 'Three.'],
  [`${second} with 500 USDT, low risk`],
];

function chatSeed({ demo, product }: Exchange, seed: Seeding): void {
  const chats = product(Chats);
  const chat = seed.ago(2 * DAY, () => chats.create(demo.main));
  // The coins on which the assistant has something good to offer.
  const templates = seed.ago(2 * DAY, () => product(Offers).templates());
  // A ticker such as 'ETH_PERP' gives 'ETH'. The set drops repeats but keeps the order, so the
  // first two distinct coins end up in the questions.
  const coins = new Set(templates.map(({ card }) => card.tickers[0]!.split('_')[0]!));
  talkAbout([...coins]).forEach(([text, content], index) => {
    // The chat starts two days ago and each question follows a minute after the one before: the
    // first at 2 days less 1 minute, the next at 2 days less 2.
    seed.ago(2 * DAY - (index + 1) * MINUTE, () => {
      const question = chats.ask(chat, text);
      if (content) chats.add(chat, 'assistant', { content, offers: [] });
      else chats.answer(chat, question);
    });
  });
}

/** The demo's strategies trade by a script until today, so that each shows what it is there for. */
export function cognaraSeed(exchange: Exchange, seed: Seeding) {
  const { clock, demo, prices, product } = exchange;
  const strategies = product(Strategies);
  const profile = strategies.profile(demo.main);
  const launch = (days: number, templateId: string, allocatedCapital: string, leverage: number) => {
    const strategy = seed.ago(days * DAY, () =>
      strategies.activate(demo.main, product(Offers).template(templateId), {
        allocatedCapital,
        leverage,
      }),
    );
    // A minute after activation, and so ahead of any scripted trade.
    seed.ago(days * DAY - MINUTE, () => strategy.rest());
    return strategy;
  };
  /** Goes the way that the price will take, or against it, and closes at the position's guard. */
  const trade = (strategy: Strategy, days: number, isWon: boolean) => {
    // `day` counts back from now. The clock runs in milliseconds and the price path takes seconds,
    // hence the division.
    const priceOn = (day: number) =>
      prices.priceAt(strategy.terms.plan.market.stock, (clock.now() - day * DAY) / 1000);
    const willRise = priceOn(days - 1) > priceOn(days);
    // A win needs the side the price will take, a loss the other one. Rising and won, or falling
    // and lost, gives 1; the two mixed cases give −1.
    seed.ago(days * DAY, () => strategy.open(willRise === isWon ? 1 : -1));
    // Read while the position is open, because the close a day later needs these prices. Closing
    // at a guard and not at the market price makes the result certain.
    const { stopLoss, takeProfit } = strategy.position!;
    seed.ago((days - 1) * DAY, () => strategy.close(isWon ? takeProfit : stopLoss));
  };

  // Set to the current version for the launches below, and lowered again once they are done.
  profile.acceptedTerms = strategies.termsVersion;
  const unlucky = launch(60, 'ada-range', '200', 2);
  // Wins, loses on day 55, then wins. Each trade lasts a day, so the days must lie more than one
  // apart.
  for (const days of [58, 55, 52]) trade(unlucky, days, days !== 55);
  // The last trade closes 51 days ago, so the stop falls an hour after it.
  seed.ago(51 * DAY - HOUR, () => strategies.stop(unlucky, 'manual'));

  const ended = launch(40, 'sol-breakout', '300', 2);
  for (const days of [38, 33, 29]) trade(ended, days, days !== 33);
  seed.ago(25 * DAY, () => strategies.stop(ended, 'manual'));

  const waiting = launch(20, 'btc-trend', '500', 2);
  for (const days of [18, 14, 9]) trade(waiting, days, days !== 14);

  const trading = launch(7, 'eth-trend', '400', 3);
  trade(trading, 5, true);
  // This position stays open, so the demo has one strategy in a trade and another, `waiting`,
  // without one.
  seed.ago(10 * MINUTE, () => trading.open(1));

  // Only after the scripted steps, and only for the two strategies that weren't stopped.
  for (const strategy of [waiting, trading]) strategies.follow(strategy);
  // Leaves the account one version behind, so the config route reports terms that still need
  // accepting.
  profile.acceptedTerms -= 1;
  chatSeed(exchange, seed);
}

type Which = { id?: string };

/** Without an id they mean the account's newest running strategy. */
export function cognaraControls({ product }: Exchange) {
  const strategies = product(Strategies);
  // A live strategy may be in another state than 'active', so both conditions count. An unknown id
  // ends in 404 and doesn't fall back to another strategy.
  const running = (account: Account, id: string | undefined) =>
    strategies
      .live(account)
      .find((each) => each.state === 'active' && (id === undefined || each.id === id)) ??
    fail(404, 'No such running strategy');
  return {
    'cognara-open': ({ id, side }: Which & { side?: 'long' | 'short' }, { account }: Whose) => {
      const strategy = running(account, id);
      if (strategy.position) fail(409, 'It has a position');
      strategy.open(side === 'short' ? -1 : 1);
    },
    /** At the position's take-profit, or at its stop-loss. */
    'cognara-close': ({ id, isLoss }: Which & { isLoss?: boolean }, { account }: Whose) => {
      const strategy = running(account, id);
      // Taken before the close, which needs one of the two as its price.
      const { stopLoss, takeProfit } = strategy.position ?? fail(409, 'It has no position');
      strategy.close(isLoss ? stopLoss : takeProfit);
      return { claimable: strategy.profit.toFixed() };
    },
    'cognara-degrade': ({ id, isOn }: Which & { isOn: boolean }, { account }: Whose) => {
      running(account, id).isDegraded = isOn;
    },
    'cognara-next-movement': (
      { status }: { status: CognaraFundMovementStatus },
      { account }: Whose,
    ) => {
      strategies.profile(account).nextMovement = status;
    },
    'cognara-maintenance': ({ isOn }: { isOn: boolean }) => {
      // The route guard reads this flag on every call, so it closes the API for all accounts at
      // once.
      strategies.isUnderMaintenance = isOn;
    },
    'cognara-terms-revise': () => {
      // Whoever had accepted the latest version is now one behind.
      strategies.termsVersion += 1;
    },
  };
}

/**
 * Merges these controls into the client's interface. The types come from the returned object, so a
 * control added there is known to callers without a second declaration.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof cognaraControls> {}
}
