/*
 * Wires up the services of one chat client and picks out the methods that both surfaces expose.
 * The surface's contract shapes the context and the API object, and each service is then built
 * from those and from the services made before it. The connection drives the rest through
 * callbacks, while the store, the bus and the events carry state and news between them. `destroy`
 * ends what was built here, and can also remove what was kept in storage for the actor.
 */
import { createAttachmentUrl } from './api/attachments';
import type { ChatApiContext } from './api/call';
import type { SurfaceContract } from './api/contracts';
import type { CreateConversation } from './api/messages';
import type { Search, SearchOptions, SearchPage } from './api/search';
import { describe } from './base/ChatError';
import { isDraftId } from './base/ids';
import { WarnOnce } from './base/logging';
import { storageKeys } from './base/storage';
import { validSearchQuery } from './base/text';
import { type ChatClientOptions, type ChatContext, createContext } from './ChatContext';
import { InboxService } from './inbox/InboxService';
import { NotificationService } from './inbox/NotificationService';
import { ReadService } from './reading/ReadService';
import { ConnectionManager } from './realtime/ConnectionManager';
import { RealtimeChannels } from './realtime/RealtimeChannels';
import { createWebSocketTransport } from './realtime/transport';
import { Drafts } from './sending/Drafts';
import { OutboxService } from './sending/OutboxService';
import { TypingService } from './sending/TypingService';
import { CursorStore } from './sync/CursorStore';
import { EventWriter } from './sync/EventWriter';
import { HistoryService } from './sync/HistoryService';
import { LinkPreviewService } from './sync/LinkPreviewService';
import { SessionEpoch } from './sync/SessionEpoch';
import { SyncEngine } from './sync/SyncEngine';

/** What the user's client and the staff's differ in. */
type SurfaceParts<Hit> = {
  /**
   * Its `surface` picks the default API path and the storage keys: `user` gives `/api/user/v1`.
   */
  contract: SurfaceContract;
  createConversation: CreateConversation;
  /**
   * The hit type flows from here into `search` of the finished client, so each surface gets its
   * own kind of hit.
   */
  search: Search<Hit>;
};

function createApi(
  options: ChatClientOptions,
  { abort, clock, logger }: ChatContext,
  contract: SurfaceContract,
): ChatApiContext {
  // The auth kind hangs on whether the key `getToken` is present, not on its value. Options that
  // carry the key count as bearer even if it holds undefined, and without it the CSRF token of a
  // cookie session is used. An `apiPath` given by the caller replaces the default path as a whole.
  return {
    baseUrl: options.baseUrl,
    apiPath: options.apiPath ?? `/api/${contract.surface}/v1`,
    http: options.http,
    auth:
      'getToken' in options
        ? { kind: 'bearer', getToken: options.getToken }
        : { kind: 'cookie', getCsrfToken: options.getCsrfToken },
    signal: abort.signal,
    clock,
    logger,
    contract,
    undecodable: new WarnOnce(logger, 'chat/core: an answer did not match its schema'),
  };
}

/**
 * The order of these lines is the order of dependence: the sync engine, for one, needs the
 * channels, the session and the writer to exist already.
 */
function createServices<Hit>(options: ChatClientOptions, parts: SurfaceParts<Hit>) {
  const { filePicker, socketFactory, uploader } = options;
  const context = createContext(options, parts.contract.surface);
  const api = createApi(options, context, parts.contract);
  const transport = createWebSocketTransport({ ...context, socketFactory });
  const session = new SessionEpoch(context);
  const channels = new RealtimeChannels(context, { api, session, transport });
  const cursors = new CursorStore(context);
  const writer = new EventWriter(context, cursors);
  const sync = new SyncEngine(context, { api, channels, session, writer });
  const drafts = new Drafts(context);
  const connection: ConnectionManager = new ConnectionManager(
    context,
    { api, channels, options, session, sync, transport },
    {
      // These callbacks name `inbox`, `outbox` and `history`, which are declared further down.
      // That works because the names are looked up when a callback runs. The connection's
      // constructor must not call one, since reading a `const` before its declaration throws.
      admitsOpen: () => inbox.admitsOpen(),
      onOpening: () => inbox.listBeforeOpen(),
      onBootstrapFailed: (error) => inbox.storeAccessError(error),
      async onBootstrap() {
        // The restores run one after the other. If the cursors fail to restore, the outbox isn't
        // restored either, and the caller gets the rejection.
        await cursors.restore();
        await outbox.restore();
      },
      onReady() {
        // None of the three is awaited here. The inbox refresh only starts its request, so its
        // answer comes after the outbox was started.
        outbox.start();
        history.retryFailedOpens();
        inbox.refreshInbox();
      },
    },
  );
  // The inbox emits this when a fresh list says `hidden`. Listening starts before the inbox is
  // built, so its first such list is heard too.
  context.bus.on('accessHidden', () => connection.stop('the chat is hidden from this user'));

  // One object goes to all the services below. `outbox` and `history` aren't in it, since they are
  // themselves built from it.
  const shared = { api, channels, connection, drafts, sync, writer };
  const inbox = new InboxService(context, shared);
  const history = new HistoryService(context, shared);
  const { createConversation } = parts;
  const outbox = new OutboxService(context, {
    ...shared,
    createConversation,
    filePicker,
    uploader,
  });
  const reads = new ReadService(context, shared);
  const typing = new TypingService(context, shared);
  // These two only listen to the bus.
  new LinkPreviewService(context, session.pendingPreviews);
  // No reference is kept: the bus holds its listeners, and clearing the bus in `destroy` lets them
  // go.
  new NotificationService(context);
  return { ...shared, context, history, inbox, outbox, reads, typing };
}

function purgePersisted(context: ChatContext, actorId: string): void {
  const { logger, storage, storageWriteFailed, surface } = context;
  // The keys are built from the surface and the actor, so without an actor there is nothing
  // definite to remove.
  if (!actorId) {
    logger.warn('chat/core: purge skipped: no actor is known yet');
    return;
  }
  for (const key of Object.values(storageKeys(surface, actorId))) {
    // Removal isn't awaited, so `destroy` can return before the storage is done. Each key handles
    // its own failure, and one that fails doesn't keep the others from being removed.
    storage.remove(key).catch((error) => storageWriteFailed.warn({ key, error: describe(error) }));
  }
}

/** Builds a client's services, and the members that both surfaces have. */
export function createBase<Hit>(options: ChatClientOptions, parts: SurfaceParts<Hit>) {
  const services = createServices(options, parts);
  const { api, connection, context, drafts, history, inbox, outbox, reads, typing } = services;
  const { bus, events, store } = context;

  // The service methods are bound, so an application can pull one off the client, pass it on as a
  // callback and still reach the service's own state.
  const members = {
    state: store,
    getState: store.get.bind(store),
    subscribe: store.subscribe.bind(store),
    on: events.on.bind(events) as typeof events.on,

    connect: connection.connect.bind(connection),
    disconnect: connection.disconnect.bind(connection),
    /** Ends the client for good. `purge` also forgets the actor's cursors and unsent messages. */
    destroy({ purge }: { purge?: boolean } = {}): void {
      // The services end while the listeners are still there, so anything they announce on closing
      // can be heard. The listeners go next. The purge is last, and only a literal `true` asks for
      // it.
      connection.destroy();
      typing.destroy();
      reads.destroy();
      events.clear();
      bus.clear();
      store.clear();
      if (purge === true) purgePersisted(context, options.actorId);
    },

    resolveConversationId: drafts.resolve.bind(drafts),
    discardDraft: outbox.discardDraft.bind(outbox),
    leaveDraft: drafts.leave.bind(drafts),

    hasUploader: options.uploader !== undefined,
    sendText: outbox.sendText.bind(outbox),
    sendFile: outbox.sendFile.bind(outbox),
    pickAndSendFile: outbox.pickAndSendFile.bind(outbox),
    retry: outbox.retry.bind(outbox),
    setComposing: typing.setComposing.bind(typing),

    openConversation: history.open.bind(history),
    openConversationAt: history.openAt.bind(history),
    loadOlder: history.loadOlder.bind(history),
    loadNewer: history.loadNewer.bind(history),
    createAttachmentUrl: (attachmentId: string) => createAttachmentUrl(api, attachmentId),

    listConversations: inbox.list.bind(inbox),
    getUnreadTotal: inbox.unreadTotal.bind(inbox),
    async search(raw: string, where: SearchOptions = {}): Promise<SearchPage<Hit>> {
      // The query is checked first, even for a draft. As the method is async, a query that throws
      // here reaches the caller as a rejection.
      const query = validSearchQuery(raw);
      const conversationId = drafts.resolve(where.conversationId ?? '');
      // The id is tested after it was resolved, so a draft that has become a conversation is
      // searched under its real id. One that is still a draft gets an empty page without a
      // request.
      if (isDraftId(conversationId)) return { hits: [], total: 0, nextCursor: '', hasMore: false };
      return parts.search(api, query, { ...where, conversationId });
    },

    markRead: reads.markRead.bind(reads),
    observeVisibleRows: reads.observeVisibleRows.bind(reads),
    setReadSignals: reads.setReadSignals.bind(reads),
    forgetReadTracking: reads.forgetReadTracking.bind(reads),
    flushReceipts: reads.flushReceipts.bind(reads),
  };
  return { services, members };
}
