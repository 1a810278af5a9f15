/*
 * Connects the chat page, the app and the tests to one shared `Desk`. The page's requests carry
 * the phone in their body and perhaps a JWT in a header; `callerOf` joins them into a caller, and
 * the desk finds conversations for it. The controls skip that check and reach any conversation, to
 * let a test play the agent.
 */
import { join } from 'node:path';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Call, Routes } from '../../server/routes';
import { scriptSend } from '../../server/scriptSend';
import { pageSend } from '../verification/pages';
import { CHAT_PAGE, callPage } from './chatPage';
import { type Caller, Desk } from './Desk';

const PATH = '/provider/support';

export function supportChatRoutes({ get, post }: Routes, { product }: Exchange) {
  const desk = product(Desk);

  /** The desk knows nothing of the exchange's sessions: only a JWT names a user. */
  function callerOf({ body, request }: Call): Caller {
    const { channelKey, deviceId } = body;
    if (typeof channelKey !== 'string' || typeof deviceId !== 'string') fail(400, 'Unknown phone');
    // No header means a visitor. A JWT that is there but can't be read fails with 401 and doesn't
    // fall back to a visitor, which is what makes the page ask for a new one.
    const jwt = request.headers.authorization?.replace(/^Bearer /, '');
    return { channelKey, deviceId, account: jwt ? desk.jwtRead(jwt) : null };
  }

  // Here the account comes from the exchange's own session; the token carries it over to the
  // desk's routes.
  post('/v2/zendesk/jwt/generate', ({ account }) => ({ data: { token: desk.jwtMake(account) } }));

  get(`${PATH}/snippet.js`, ({ reply }) => scriptSend(reply, join(__dirname, 'widget.js')));

  get(`${PATH}/chat`, ({ reply }) => pageSend(reply, CHAT_PAGE));

  get(`${PATH}/call`, ({ query, reply }) => pageSend(reply, callPage(query.line ?? '')));

  // Checks the JWT and stores nothing. The page keeps the token and sends it again with its later
  // calls.
  post(`${PATH}/log-in`, (call) => {
    if (!callerOf(call).account) fail(401, 'A JWT is needed');
  });

  // A null metadata is turned into undefined, so that it continues the last conversation.
  post(`${PATH}/open`, (call) => ({
    data: desk.open(callerOf(call), call.body.metadata ?? undefined),
  }));

  post(`${PATH}/read`, (call) => ({ data: desk.get(callerOf(call), call.body.id) }));

  post(`${PATH}/write`, (call) => {
    // Goes through `get` first, so that a caller can write only to a conversation of its own.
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

    /** Answers a conversation, or the last one, with a push. */
    'support-answer': ({ id, text }: { id?: string; text: string }) => {
      // Without an id this takes the conversation begun last, which need not be the one written to
      // last.
      const conversation =
        desk.conversations.findLast((each) => !id || each.id === id) ??
        fail(404, 'No conversation');
      desk.answer(conversation, text);
      const message = {
        data: { supportConversationId: conversation.id },
        notification: { title: 'Support', body: text },
      };
      // A visitor has no sessions here, so no push goes out; the answer still waits in the
      // conversation for the page's next read.
      for (const session of desk.sessionsOf(conversation)) pushes.send(message, { session });
    },
  };
}

declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof supportChatControls> {}
}
