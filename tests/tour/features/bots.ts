import { Bots } from '../../../exchange/features/bots/Bots';
import { COUNTDOWN, type Lookup, type Stops } from '../Stop';

/** The demo account's bots, newest first: a grid, a DCA bot, and two stopped ones. */
const seeded = ({ account, exchange }: Lookup, index: number) =>
  exchange.product(Bots).of(account)[index]!.id;

export const stops: Stops = {
  BotCompetition: { expected: COUNTDOWN },
  // The standings are read when it opens.
  BotCompetitionLeaderboard: { expected: /^(\s*[-+] [\d,.]+ USDC)+$/ },
  BotChart: {
    params: async (lookup) => {
      const { data: bot } = await lookup.me.get(`/bots/grid/${seeded(lookup, 0)}`);
      // As the app reads it: an exchange may leave out what a bot doesn't have.
      return { bot: { openOrders: { ask: [], bid: [] }, ...bot }, market: bot.market };
    },
  },
  BotDetails: ['grid', 'dca', 'stopped'].map((label, index) => ({
    label,
    params: async ({ me }) => {
      const { id, type } = (await me.get('/bots')).data[index];
      return { id, type };
    },
    later: ({ me }, { id }) =>
      label === 'stopped' ||
      me.post(`/bots/${label}/${id}/increase`, { amount: '20', initialOrder: '5' }),
  })),
};
