import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Call, Routes } from '../../server/routes';
import { pageSend } from '../verification/pages';
import { CHAT_PAGE } from './chatPage';
import { type Caller, Desk } from './Desk';

const PATH = '/provider/support';

export function supportChatRoutes({ get, post }: Routes, { product }: Exchange) {
  const desk = product(Desk);

  /** The desk knows nothing of the exchange's sessions: only a JWT names a user. */
  function callerOf({ body, request }: Call): Caller {
    const { channelKey, deviceId, pushToken } = body;
    if (typeof channelKey !== 'string' || typeof deviceId !== 'string') fail(400, 'Unknown phone');
    const jwt = request.headers.authorization?.replace(/^Bearer /, '');
    const caller = { channelKey, deviceId, account: jwt ? desk.jwtRead(jwt) : null };
    if (typeof pushToken === 'string') desk.phoneRemember(caller, pushToken);
    return caller;
  }

  post('/v2/zendesk/jwt/generate', ({ account }) => ({ data: { token: desk.jwtMake(account) } }));

  get(`${PATH}/chat`, ({ reply }) => pageSend(reply, CHAT_PAGE));

  post(`${PATH}/log-in`, (call) => {
    if (!callerOf(call).account) fail(401, 'A JWT is needed');
  });

  post(`${PATH}/log-out`, (call) => desk.phoneForget(callerOf(call)));

  post(`${PATH}/open`, (call) => ({
    data: desk.open(callerOf(call), call.body.metadata ?? undefined),
  }));

  post(`${PATH}/read`, (call) => ({ data: desk.get(callerOf(call), call.body.id) }));

  post(`${PATH}/write`, (call) => {
    const conversation = desk.get(callerOf(call), call.body.id);
    desk.write(conversation, call.body.text, call.language);
    return { data: conversation };
  });
}

export function supportChatControls({ product, pushes }: Exchange) {
  const desk = product(Desk);
  return {
    /** The oldest first. */
    'support-conversations': () => ({ conversations: desk.conversations }),

    /** Answers a conversation, or the last one, with a push; `isTapped` taps that at once. */
    'support-answer': ({
      id,
      isTapped,
      text,
    }: {
      id?: string;
      isTapped?: boolean;
      text: string;
    }) => {
      const conversation =
        desk.conversations.findLast((each) => !id || each.id === id) ??
        fail(404, 'No conversation');
      desk.answer(conversation, text);
      const message = {
        data: { supportConversationId: conversation.id },
        notification: { title: 'Support', body: text },
      };
      for (const token of desk.pushTokensOf(conversation)) {
        pushes.send({ kind: isTapped ? 'tap' : 'message', message }, { token });
      }
    },
  };
}

declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof supportChatControls> {}
}
