/*
 * Connects the app's own chat clients to a running exchange, over real HTTP and WebSockets.
 * Options are built first, a client is made from them, and `watch` adds ways to wait for a state
 * and to read conversations. Each watched client also goes into a list that is emptied after every
 * test. The manager signs in with a token from the control client, a customer with a pass made for
 * the account. An `onAnswer` hook can hold an answer back, to test what happens meanwhile.
 */
import { WebSocket } from 'ws';
import { createFetchHttpClient, type HttpRequest } from '#/features/support/chat/api/httpClient';
import type { ChatClientOptions } from '#/features/support/chat/ChatContext';
import { createAdminChatClient } from '#/features/support/chat/createAdminChatClient';
import {
  createUserChatClient,
  type UserChatClient,
} from '#/features/support/chat/createUserChatClient';
import { conversationOrEmpty, resolvedIdOf } from '#/features/support/chat/state/ConversationState';
import type { ChatClientState } from '#/features/support/chat/state/clientState';
import { describeMessage } from '#/features/support/chat/view/message';
import { isMessage } from '#/features/support/chat/wire/vocabulary';
import { controlMake } from './controlClient';
import type { RunningExchange } from './exchangeStart';

// Real chat clients for tests in Node. Those of a test are destroyed after it.

const PATIENCE = 20_000;

type Client = Pick<UserChatClient, 'getState' | 'subscribe' | 'destroy'>;

type Extras = Partial<
  Pick<ChatClientOptions, 'clock' | 'network' | 'uploader' | 'pushProvider'>
> & {
  /** What outlasts a reload, and what tabs share. */
  stored?: Map<string, string>;
  /** Sees every answer before the client does, and may keep it waiting. */
  onAnswer?(request: HttpRequest): unknown;
};

const clients: Client[] = [];

afterEach(() => {
  for (const client of clients.splice(0)) client.destroy();
});

/**
 * Without `stored`, each client gets an empty storage of its own. Two clients given the same map
 * act as two tabs, or as one before and after a reload.
 */
function optionsMake(url: string, { stored = new Map(), onAnswer, ...extras }: Extras) {
  const http = createFetchHttpClient();
  const quiet = () => {};
  return {
    ...extras,
    baseUrl: `${url}/chat`,
    socketFactory: (address) => new WebSocket(address),
    logger: { debug: quiet, info: quiet, warn: quiet, error: quiet },
    http: {
      // The server has answered by the time `onAnswer` runs, so a held request has already taken
      // effect there and only the client doesn't know.
      async request(request) {
        const reply = await http.request(request);
        await onAnswer?.(request);
        return reply;
      },
    },
    storage: {
      get: async (key) => stored.get(key) ?? null,
      set: async (key, value) => void stored.set(key, value),
      remove: async (key) => void stored.delete(key),
    },
  } satisfies Partial<ChatClientOptions>;
}

function watch<Watched extends Client>(client: Watched) {
  // Listed before anything connects, so a client whose start fails is destroyed too.
  clients.push(client);
  const until = (test: (state: ChatClientState) => unknown) =>
    new Promise<void>((resolve, reject) => {
      // The error is made now, not when time runs out, so its stack leads to the waiting test.
      // `unref` keeps a forgotten wait from holding up the end of the process.
      const timer = setTimeout(reject, PATIENCE, new Error(`Never came true: ${test}`)).unref();
      const check = () => {
        if (!test(client.getState())) return;
        clearTimeout(timer);
        stop();
        resolve();
      };
      const stop = client.subscribe(check);
      // A state that already fits may never change again, so it is checked at once, and only after
      // `stop` has its value, which `check` uses.
      check();
    });
  const at = (id: string) => {
    const state = client.getState();
    return conversationOrEmpty(state, resolvedIdOf(state, id));
  };
  return {
    ...client,
    until,
    /** A conversation's state. */
    at,
    /** The texts of its loaded messages, local ones too. */
    texts: (id: string) =>
      at(id)
        .messages.filter(({ event }) => !event || isMessage(event))
        .map((row) => describeMessage(row).text),
    untilReady: () => until(({ connection }) => connection.status === 'ready'),
    /** Until the server holds everything that was written into it here. */
    untilSent: (id: string) => until(() => at(id).messages.every(({ event }) => event)),
  };
}

/** A manager's client, connected and caught up. */
export async function managerStart(url: string, extras: Extras = {}) {
  const { actorId, token } = await controlMake(url)('chat-staff-token');
  const options = { ...optionsMake(url, extras), actorId, getToken: async () => token };
  const manager = watch(createAdminChatClient(options));
  await manager.connect();
  await manager.untilReady();
  return manager;
}

/** A customer's client, not connected yet; the demo account's by default. */
export function customerMake(
  { exchange, url }: Pick<RunningExchange, 'exchange' | 'url'>,
  {
    account = exchange.demo.main,
    ...extras
  }: Extras & { account?: typeof exchange.demo.main } = {},
) {
  // Makes a new pass for each call, while a manager's client gets the same token every time.
  const getToken = async () => exchange.userPasses.make(account);
  const options = { ...optionsMake(url, extras), actorId: account.externalId, getToken };
  return watch(createUserChatClient(options));
}

export async function customerStart(...given: Parameters<typeof customerMake>) {
  const customer = customerMake(...given);
  await customer.connect();
  await customer.untilReady();
  return customer;
}

/** For `onAnswer`: keeps the first answer whose address fits from its client, until released. */
export function answerHold(pattern: RegExp) {
  // With two fitting requests, the first waits and the second passes straight through.
  let isArmed = true;
  let arrive = () => {};
  let release = () => {};
  const arrived = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  // Promises run their function at once, so `release` is the real one before it is returned.
  // Releasing early is fine: the answer then isn't kept.
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  const onAnswer = ({ url }: HttpRequest) => {
    if (!isArmed || !pattern.test(url)) return undefined;
    isArmed = false;
    arrive();
    return released;
  };
  return { arrived, release, onAnswer };
}
