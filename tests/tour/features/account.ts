/*
 * Tells the tour how to open some account screens, and what changes while they are open.
 */
import { UssdConnections } from '../../../exchange/features/account/ussd';
import type { Stops } from '../Stop';

export const stops: Stops = {
  AccountPlatformLink: {
    later: ({ me }) => me.post('/v2/account-link', { nickname: 'Marta' }),
  },
  AccountUssdConnectionCode: { params: { code: '48210937' } },
  AccountUssdMenu: {
    email: 'keypad@korvex.test',
    balances: {},
    params: ({ account, exchange }) => {
      const connections = exchange.product(UssdConnections);
      connections.connect(account, '+380 63 555 0142', connections.codeMake(account));
      // The screen takes no parameters; the function is there for the connection it makes
      // beforehand.
      return undefined;
    },
    later: ({ account, exchange }) => exchange.product(UssdConnections).byAccount.delete(account),
  },
};
