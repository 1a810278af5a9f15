import { BotCreationType, BotType } from '#/shared/api/core/enums/botEnums';
import type { Account } from '../../engine/accounts';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { Records } from '../../engine/records';
import { DcaBot } from './DcaBot';
import { GridBot } from './GridBot';
import { type Body, choiceRead, Venue } from './terms';

export type AnyBot = DcaBot | GridBot;

/** Everybody's trading bots. Whatever is read from here has caught up with the present. */
export class Bots {
  readonly termsAccepted = new Set<Account>();
  readonly consents = new Map<Account, boolean>();
  private readonly records = new Records<AnyBot>();

  constructor(private readonly exchange: Exchange) {}

  create(account: Account, type: BotType, body: Body): AnyBot {
    const { exchange } = this;
    if (!this.termsAccepted.has(account)) {
      const message = 'Accept the terms of trading bots first';
      fail(403, message, { errors: { terms: [message] } });
    }
    const venue = Venue.read(exchange, body.market);
    const creationType = choiceRead(
      body.creationType ?? BotCreationType.Manual,
      'creationType',
      Object.values(BotCreationType),
    );
    const Kind = type === BotType.SpotGrid ? GridBot : DcaBot;
    const bot = this.records.add(new Kind(exchange, account, venue, body));
    bot.creationType = creationType;
    this.marketFollow(bot);
    return bot;
  }

  /** The newest first. */
  of(account: Account): AnyBot[] {
    return this.records.of(account).map(caughtUp);
  }

  /** Refuses the request when the account has no such bot. */
  get(account: Account, id: string): AnyBot {
    return caughtUp(this.records.find(account, id) ?? fail(404, 'Bot not found'));
  }

  private marketFollow(bot: AnyBot): void {
    const { clock, markets, scheduler } = this.exchange;
    const { market } = bot.venue;
    const unlisten = markets.floor(market).leaping.listen((since) => {
      if (bot.stopped) unlisten();
      // One that was in the market comes back by itself: its stop loss must not wait for a look.
      else if (bot.desk.leave(since)) scheduler.at(clock.present.now(), () => caughtUp(bot));
    });
    if (market.delistAt === null) return;
    scheduler.at(market.delistAt * 1000, () => {
      if (!caughtUp(bot).stopped) bot.finish('delisted');
    });
  }
}

function caughtUp(bot: AnyBot): AnyBot {
  if (!bot.stopped) bot.desk.catchUp();
  return bot;
}
