// What is done to a bot of either kind.

import { fillPath } from '#/shared/api/core/contract/fillPath';
import type { BotType, BotWithdrawMode } from '#/shared/api/core/enums/botEnums';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import type { BotDetails, BotFunds } from '../bot';
import { BOT_DEMO_TOP_UP_AMOUNT } from '../botConstants';
import { BOT_VIEWS } from '../botViews';
import { botSend } from './botRequests';

type OfBot = { id: string; type: BotType };

/** A request that makes or changes a bot. It resolves at once; what it touched is read again. */
export function botChangeMake<Variables, Result>(
  owner: () => void,
  mutationFn: (variables: Variables) => Promise<Result>,
) {
  return mutationConfigMake({
    mutationKey: queryKeyMake(owner),
    mutationFn,
    adds: false,
    changes: BOT_VIEWS,
  });
}

/** The same for one that moves money. */
export function botPaymentMake<Variables, Result>(
  ...request: Parameters<typeof botChangeMake<Variables, Result>>
) {
  return { ...botChangeMake(...request), adds: true };
}

export function botStopMutation() {
  return botChangeMake(
    botStopMutation,
    ({ id, withdrawMode }: OfBot & { withdrawMode: BotWithdrawMode }) =>
      botSend<BotDetails>('POST', fillPath('/bots/:id/stop', { id }), { withdrawMode }),
  );
}

/** Takes profit out, in one of the two currencies. */
export function botWithdrawMutation() {
  return botPaymentMake(botWithdrawMutation, ({ id, money, stock }: OfBot & Partial<BotFunds>) =>
    botSend<BotDetails>('POST', fillPath('/bots/:id/withdraw', { id }), { money, stock }),
  );
}

export function botDemoTopUpMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(botDemoTopUpMutation),
    mutationFn: async () => {
      await botSend('POST', '/bots/demo-tokens/top-up', { amount: BOT_DEMO_TOP_UP_AMOUNT });
    },
    changes: [balanceMainQuery, balanceTotalQuery],
  });
}
