import type { Whose } from '../../controlClient';
import type { Exchange } from '../../engine/Exchange';
import { Channels, type SubscriptionRefusal } from './Channels';
import { Chat } from './Chat';
import { ChatAccess, MANAGER } from './ChatAccess';
import { ScriptedManager } from './ScriptedManager';

export function chatControls({ product }: Exchange) {
  // Only exchanges for tests have controls, and there the test plays the manager.
  product(ScriptedManager).isOn = false;
  return {
    /** What a staff client needs. */
    'chat-staff-token': ({ actorId = MANAGER.id }: { actorId?: string }) => ({
      actorId,
      token: product(ChatAccess).staffTokenMake(actorId),
    }),
    /** Ends the customer's chat sockets with a disconnect push. */
    'chat-disconnect': ({ code }: { code: number }, { account }: Whose) =>
      product(Channels).disconnectCustomers(account.externalId, code, 'told to'),
    /** Refuses the next subscription of a channel. */
    'chat-subscription-refuse': (refusal: SubscriptionRefusal) =>
      void product(Channels).refusals.push(refusal),
    'chat-close': ({ conversationId }: { conversationId: string }) =>
      product(Chat).close(product(Chat).get(MANAGER, conversationId)),
    /** Lets the scripted manager answer. */
    'chat-manager': ({ isOn }: { isOn: boolean }) => {
      product(ScriptedManager).isOn = isOn;
    },
  };
}

declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof chatControls> {}
}
