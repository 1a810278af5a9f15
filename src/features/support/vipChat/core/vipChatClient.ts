/*
 * Builds the chat client for the signed-in user and connects it to the app: HTTP headers, logging,
 * network, storage and token. The start function returns the client together with its teardown, so
 * whoever starts it must also call `unsubscribe`. While it runs, app state changes either
 * reconnect it or flush its receipts. The token cache and the draft store live outside the client
 * and are updated from here.
 */
import { createFetchHttpClient, type HttpClient } from '#/features/support/chat/api/httpClient';
import type { ChatLogger } from '#/features/support/chat/base/logging';
import {
  createUserChatClient,
  type UserChatClient,
} from '#/features/support/chat/createUserChatClient';
import { appStateSubscribe } from '#/platform/appState';
import { networkIsReachable, networkSubscribe } from '#/platform/network';
import { apiAppHeaders } from '#/shared/api/core/http/apiAppHeaders';
import { attentionAwait } from '#/shared/api/core/query/attentionAwait';
import type { QueryRealtimeAnswer } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { apiSession } from '#/shared/api/core/session/apiSession';
import { captureException, captureLog } from '#/shared/capture/core/captureRuntime';
import { envVersionGet } from '#/shared/env/core/envVersion';
import { envServer } from '#/shared/env/utils/envServer';
import { supportVipChatStorageMake } from './vipChatStorage';
import { supportVipChatStore, supportVipChatStoreActions } from './vipChatStore';
import { supportVipChatTokenClear, supportVipChatTokenGet } from './vipChatToken';

// Brings the whole chat library: reach this file only through `import()`.

const TAG = 'vipChat';

/**
 * Wraps the library's HTTP client instead of replacing it.
 */
function supportVipChatHttpMake(): HttpClient {
  const http = createFetchHttpClient();
  return {
    async request(request) {
      // The app's headers are spread last, so they win over a request header with the same key.
      const headers = { ...request.headers, ...apiAppHeaders() };
      const reply = await http.request({ ...request, headers });
      // By a phone's clock that runs late, an expired token would go on looking fresh.
      if (reply.status === 401) supportVipChatTokenClear();
      // A 401 reply is still returned as it is. Only the stored token is dropped, so the next
      // `getToken` cannot hand it out again.
      return reply;
    },
  };
}

/**
 * `JSON.stringify` throws on a bigint, so such values are turned into strings first: a seq of 12n
 * is logged as "12".
 */
function logLineOf(message: string, context?: Record<string, unknown>): string {
  const printable = (_: string, value: unknown) => (typeof value === 'bigint' ? `${value}` : value);
  return context ? `${message} ${JSON.stringify(context, printable)}` : message;
}

/**
 * Debug lines are dropped, info and warnings go to the same log, and errors are captured as
 * exceptions with the tag in front of the text.
 */
function supportVipChatLoggerMake(): ChatLogger {
  const log: ChatLogger['info'] = (...entry) => captureLog(TAG, logLineOf(...entry));
  return {
    debug: () => {},
    info: log,
    warn: log,
    error: (...entry) => void captureException(`[${TAG}] ${logLineOf(...entry)}`),
  };
}

/**
 * Reports the return of the network, not every change. Starting reachable, the sequence false,
 * false, true calls back once, at the last step.
 */
function supportVipChatNetworkMake() {
  return {
    onOnline(callback: () => void): () => void {
      let wasReachable = networkIsReachable();
      return networkSubscribe((isReachable) => {
        const isBack = isReachable && !wasReachable;
        // Updated on every change, before the callback runs, so two reachable reports in a row
        // count as one return.
        wasReachable = isReachable;
        if (isBack) callback();
      });
    },
  };
}

/** The client tells of its connection in its own state. */
function ignore(): void {}

/** A connecting client for whoever is signed in, and the way to end it. */
export function supportVipChatClientStart(): QueryRealtimeAnswer<UserChatClient> {
  const baseUrl = envServer().chat;
  // Remembered for the whole life of the client: teardown compares it with whoever is signed in by
  // then.
  const actorId = apiSession()?.externalId;
  if (!baseUrl || !actorId) throw new Error('VIP chat client needs a chat server and a session');

  const client = createUserChatClient({
    actorId,
    baseUrl,
    clientName: 'korvex-mobile',
    clientVersion: envVersionGet(),
    // Each request begins with it. What the chat asks by itself would keep an idle session alive.
    getToken: () =>
      new Promise((resolve) => attentionAwait(() => resolve(supportVipChatTokenGet()))),
    http: supportVipChatHttpMake(),
    logger: supportVipChatLoggerMake(),
    network: supportVipChatNetworkMake(),
    storage: supportVipChatStorageMake(),
  });
  client.on('draftPromoted', ({ conversationId, draftId }) => {
    const { draft } = supportVipChatStore.getState();
    // Text moves to the new conversation only if the promoted draft is still the one in the store.
    // Otherwise the text of a different draft would end up in this conversation.
    if (draft?.id === draftId) supportVipChatStoreActions().setText(conversationId, draft.text);
  });
  // Not awaited, so the client is handed out before the connection is up.
  client.connect().catch(ignore);
  const appStateStop = appStateSubscribe((status) => {
    // Any status other than active counts as leaving, and pending receipts are flushed then.
    (status === 'active' ? client.connect() : client.flushReceipts()).catch(ignore);
  });

  // The app state listener stops first, so it cannot call `connect` on a destroyed client. Stored
  // data is purged when the user has changed or signed out, where the id is undefined and so
  // differs. For the same user, both data and token stay for the next start.
  const unsubscribe = () => {
    appStateStop();
    const purge = apiSession()?.externalId !== actorId;
    client.destroy({ purge });
    if (purge) supportVipChatTokenClear();
  };
  return { data: client, unsubscribe };
}
