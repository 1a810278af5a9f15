import type { HttpClient } from './api/httpClient';
import { ChatError } from './base/ChatError';
import type { FileHandle } from './base/files';
import { type ChatLogger, WarnOnce } from './base/logging';
import { Emitter, Store } from './base/observable';
import { type ChatStorage, type StoredRecord, storageKeys } from './base/storage';
import { type ChatClock, createRetryPolicy, type RetryPolicy, systemClock } from './base/timing';
import type { SocketFactory } from './realtime/transport';
import { Conversations, type LastMessage, type Marks } from './state/ConversationState';
import {
  type ChatClientState,
  type ConnectionStatus,
  INITIAL_CLIENT_STATE,
} from './state/clientState';
import type { AdminUpsert, ChatEvent, LinkPreviewSignal, UserUpsert } from './wire/chat_pb';
import { type Surface, selfActorTypeOf } from './wire/vocabulary';

/** The file of a draft's message is uploaded before there is a conversation. */
export type UploadTarget = { kind: 'preChat' } | { kind: 'conversation'; conversationId: string };

export type Uploader = {
  upload(
    target: UploadTarget,
    file: FileHandle,
    onProgress: (fraction: number | null) => void,
  ): Promise<{ attachmentId: string }>;
};

export type FilePicker = { pick(): Promise<FileHandle[]> };

type PushProvider = {
  getDeviceToken(): Promise<{ platform: string; token: string } | null>;
};

export type ChatClientOptions = {
  actorId: string;
  baseUrl: string;
  /** "/api/user/v1" or "/api/admin/v1" when absent. */
  apiPath?: string;
  clientName?: string;
  clientVersion?: string;
  http: HttpClient;
  logger: ChatLogger;
  storage: ChatStorage;
  network?: { onOnline(callback: () => void): () => void };
  socketFactory?: SocketFactory;
  pushProvider?: PushProvider;
  uploader?: Uploader;
  filePicker?: FilePicker;
  clock?: ChatClock;
  random?: () => number;
} & (
  | { getToken(): Promise<string> }
  /** For a client that is known by its cookies. */
  | { getCsrfToken(options: { fresh: boolean }): Promise<string> }
);

export type NotificationHint = { conversationId: string; seq: bigint; lastMessage: LastMessage } & (
  | { source: 'event'; event: ChatEvent }
  | { source: 'upsert' }
);

/** What the application hears. */
type ChatClientEvents = {
  connection: ConnectionStatus;
  error: ChatError;
  notification: NotificationHint;
  sendSettled: { clientMsgId: string; conversationId: string; error: ChatError | null };
  draftPromoted: { draftId: string; conversationId: string };
};

export type ResetReason = 'reconnect' | 'transport' | 'client';

type About = { conversationId: string };

/** What the services tell each other. */
type BusEvents = {
  sessionReset: { reason: ResetReason };
  catchUpStranded: { error: ChatError };
  accessChanged: object;
  accessHidden: object;
  conversationUpsert: { signal: UserUpsert | AdminUpsert };
  upsertApplied: About & { before: LastMessage | null };
  conversationGone: About;
  /** The server told how far this client has received and read. */
  marksReported: About & { marks: Marks };
  /** Events have become rows. */
  eventWritten: About;
  /** Everything up to `seq` has arrived here. */
  eventsDelivered: About & { seq: bigint };
  /** The peer's newest message of a write; `coalesced` unless it came alone and live. */
  eventApplied: About & { event: ChatEvent; coalesced: boolean };
  peerMessage: About;
  peerTyping: About & { typing: boolean };
  messageQueued: About;
  linkPreview: { signal: LinkPreviewSignal };
  draftPromoted: About & { draftId: string };
};

/** What every service of one client is built with. */
export type ChatContext = {
  surface: Surface;
  selfActorType: number;
  store: Store<ChatClientState>;
  conversations: Conversations;
  events: Emitter<ChatClientEvents>;
  bus: Emitter<BusEvents>;
  logger: ChatLogger;
  clock: ChatClock;
  random: () => number;
  retry: RetryPolicy;
  /** Fires when the client is destroyed. */
  abort: AbortController;
  storage: ChatStorage;
  storageKey(name: StoredRecord): string;
  storageWriteFailed: WarnOnce;
};

export function createContext(options: ChatClientOptions, surface: Surface): ChatContext {
  const { logger, storage, clock = systemClock, random = Math.random } = options;
  const abort = new AbortController();
  const store = new Store(INITIAL_CLIENT_STATE, logger);
  return {
    surface,
    selfActorType: selfActorTypeOf(surface),
    store,
    conversations: new Conversations(store),
    events: new Emitter(logger),
    bus: new Emitter(logger),
    logger,
    clock,
    random,
    retry: createRetryPolicy(clock, random),
    abort,
    storage: {
      get: async (key) => storage.get(key),
      // Work that ends after the client did must not bring back what was purged, nor overwrite
      // what the next client has stored.
      set: async (key, value) => (abort.signal.aborted ? undefined : storage.set(key, value)),
      remove: async (key) => storage.remove(key),
    },
    storageKey: (name) => storageKeys(surface, options.actorId)[name],
    storageWriteFailed: new WarnOnce(logger, 'chat/core: could not write to the storage'),
  };
}

export function assertAlive({ abort }: ChatContext): void {
  if (abort.signal.aborted) throw new ChatError('NOT_CONNECTED', 'this client has been destroyed');
}
