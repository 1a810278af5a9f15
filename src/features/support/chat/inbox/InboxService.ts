/*
 * Turns list answers, pushed upserts and the outcome of own sends into the stored conversations,
 * unread total and access. Every list request goes through `fetchPage`, which numbers it and
 * judges on arrival how much of the answer is still current. `applyUpsert` does the same for
 * pushes by their order numbers. A refresh belongs to a generation: starting or cancelling one
 * raises it, and a run from an older generation can no longer arm a retry. Retries go on while the
 * chat is unavailable or a passing failure lasts, and stop when the connection leaves `syncing` or
 * `ready`.
 */
import type { ChatApiContext } from '../api/call';
import {
  getConversation,
  getUnread,
  type ListParams,
  listConversations,
} from '../api/conversations';
import { conversationPayloadOf } from '../api/payloads';
import { type ChatError, describe, isRetryable, toChatError } from '../base/ChatError';
import { isDraftId } from '../base/ids';
import { WarnOnce } from '../base/logging';
import { Timer } from '../base/timing';
import type { ChatContext } from '../ChatContext';
import {
  type ConnectionStatus,
  isSamePermission,
  patched,
  type SendPermission,
  withAccess,
} from '../state/clientState';
import type { EventWriter } from '../sync/EventWriter';
import type { AdminUpsert, UserUpsert } from '../wire/chat_pb';

/**
 * A probe is after the access that comes with a page, not its items, so it asks for the smallest
 * one.
 */
const INBOX_PROBE_LIMIT = 1;

/** A refusal that passes by itself: the inbox is read again until it has. */
const INBOX_REFRESH_REASON = 'UNAVAILABLE';

/** In any other status, the next "ready" refreshes the inbox. */
const REFRESH_STATUSES = new Set<ConnectionStatus>(['syncing', 'ready']);

const ALLOWED: SendPermission = { allowed: true, reason: '' };

export type ConversationListPage = {
  ids: string[];
  nextCursor: string;
  hasMore: boolean;
  totalUnread: number;
};

type Collaborators = {
  api: ChatApiContext;
  writer: EventWriter;
  connection: { ensureBootstrapped(): Promise<void> };
};

/** The permission that a failed send stands for, when it was refused access. */
function sendRefusalOf({ code, context }: ChatError): SendPermission | null {
  if (code === 'UNAVAILABLE') return { allowed: false, reason: code };
  // Only a refusal that gives its reason counts. A FORBIDDEN without one yields null, and the
  // stored permission stays as it is.
  const reason = code === 'FORBIDDEN' && context.details?.reason;
  return reason ? { allowed: false, reason } : null;
}

/**
 * Keeps the list, the unread total and the user's access current. Pages, totals and pushed upserts
 * arrive in any order; counters make sure that an older one never overwrites a newer one.
 */
export class InboxService {
  /** How many upsert totals were taken: a total that was read meanwhile is out of date. */
  private upsertGeneration = 0;
  /**
   * The order of the last total taken from an upsert, or 0 after a total was read by request, so
   * that the next upsert is accepted whatever its number.
   */
  private totalOrder = 0n;
  /**
   * The newest order applied per conversation. An entry is dropped when a fresh list covers that
   * conversation.
   */
  private readonly itemOrders = new Map<string, bigint>();
  private listRequests = 0;
  /**
   * The highest request number whose answer was stored. If request 2 answers before request 1,
   * this is 2 and the answer to 1 counts as old.
   */
  private newestListStored = 0;
  private newestListFailed = 0;
  private refreshGeneration = 0;
  private readonly refreshRetry: Timer;
  /**
   * The probe under way, shared by all who ask meanwhile, so that they cause one request.
   */
  private probing: Promise<void> | null = null;
  private readonly refreshFailed: WarnOnce;
  private readonly probeFailed: WarnOnce;

  constructor(
    private readonly context: ChatContext,
    private readonly services: Collaborators,
  ) {
    const { bus, clock, events, logger, surface } = context;
    this.refreshRetry = new Timer(clock);
    this.refreshFailed = new WarnOnce(logger, 'chat/core: could not refresh the conversation list');
    this.probeFailed = new WarnOnce(
      logger,
      'chat/core: could not list the conversations before the socket',
    );
    // Orders from before the reset would block those after it: with 9 still held, a new upsert of
    // order 1 would be refused.
    bus.on('sessionReset', () => {
      this.supersedeRefresh();
      this.itemOrders.clear();
      this.totalOrder = 0n;
    });
    bus.on('conversationUpsert', ({ signal }) => this.applyUpsert(signal));
    bus.on('accessChanged', () => this.refreshInbox());
    events.on('connection', (status) => {
      // Besides cancelling an armed retry, this outdates a refresh still in flight, so that its
      // failure can't arm another.
      if (!REFRESH_STATUSES.has(status)) this.supersedeRefresh();
    });
    // Open permission and refusals learned from sends are kept for the customer only; a manager's
    // client stops here.
    if (surface !== 'user') return;
    bus.on('draftPromoted', () => {
      // A promoted draft shows that a conversation could be opened, so an earlier refusal to open
      // one no longer holds.
      if (this.access.open?.allowed === false) this.storeOpen(ALLOWED);
    });
    events.on('sendSettled', ({ conversationId, error }) =>
      this.applySettled(conversationId, error),
    );
  }

  async list(params: ListParams = {}): Promise<ConversationListPage> {
    const { page, isUnavailable } = await this.fetchPage(params);
    // The page is given to the caller all the same; the retry goes on behind it.
    if (isUnavailable) this.refreshLater(null);
    return page;
  }

  async unreadTotal(): Promise<number> {
    const generation = this.upsertGeneration;
    const total = await getUnread(this.services.api);
    // An upsert taken during the request is newer than this answer, so the total is then returned
    // but not stored.
    if (generation === this.upsertGeneration) this.storeTotal(total);
    return total;
  }

  refreshInbox(): void {
    void this.runRefresh(this.supersedeRefresh(), 0);
  }

  /** Learns the access early, so that a user without a chat never opens a socket. */
  async listBeforeOpen(): Promise<void> {
    if (this.access.availability === 'unknown') await this.probe();
  }

  async admitsOpen(): Promise<boolean> {
    const isHidden = () => this.access.availability === 'hidden';
    // A stored `hidden` may have been lifted since, so it is asked once more. If that probe fails,
    // `hidden` stands and the socket stays shut. An unknown availability lets it open.
    if (isHidden()) await this.probe();
    return !isHidden();
  }

  /** Once the availability is known, failures no longer put it in doubt. */
  storeAccessError(accessError: ChatError): void {
    if (this.context.surface !== 'user' || this.access.availability !== 'unknown') return;
    this.context.store.update((state) => patched(state, { accessError }));
  }

  private get access() {
    return this.context.store.get().access;
  }

  private probe(): Promise<void> {
    // The promise doesn't reject when the list fails: the failure is logged, and callers go by the
    // access in the store. Clearing the field at the end lets a later call ask again.
    this.probing ??= this.list({ limit: INBOX_PROBE_LIMIT })
      .then(
        () => this.probeFailed.reset(),
        (error) => {
          if (!this.context.abort.signal.aborted) this.probeFailed.warn({ error: describe(error) });
        },
      )
      .finally(() => {
        this.probing = null;
      });
    return this.probing;
  }

  private async fetchPage(params: ListParams) {
    const { api, connection, writer } = this.services;
    const { bus, store } = this.context;
    await connection.ensureBootstrapped();
    // Both marks are taken after the bootstrap, right before the request. Taken earlier, they
    // would count the wait as part of it and could make a current answer look old.
    const generation = this.upsertGeneration;
    const number = ++this.listRequests;
    const { items, access, ...rest } = await listConversations(api, params).catch((error) => {
      // A failure older than one already noted is not stored, so the error shown is that of the
      // latest request to fail. The caller gets its own error either way.
      if (number > this.newestListFailed) {
        this.newestListFailed = number;
        this.storeAccessError(toChatError(error, 'NETWORK'));
      }
      throw error;
    });
    const isFresh = number > this.newestListStored;
    if (isFresh) this.newestListStored = number;
    const freshAccess = isFresh ? access : null;
    store.batch(() => {
      for (const payload of items) {
        // The fresh page is the new starting point, so the next upsert for this conversation is
        // taken whatever its order.
        if (isFresh) this.itemOrders.delete(payload.conversation.id);
        // An older page still brings its conversations, but without `send`, so that it can't bring
        // back a permission that a newer page has replaced.
        writer.applyPayload(
          payload.conversation.id,
          isFresh ? payload : { ...payload, send: null },
        );
      }
      // Being the newest list isn't enough for the total, since an upsert may have brought a later
      // one while the request ran.
      if (isFresh && generation === this.upsertGeneration) this.storeTotal(rest.totalUnread);
      if (freshAccess) {
        store.update((state) => patched(withAccess(state, freshAccess), { accessError: null }));
      }
    });
    // Emitted after the batch, so that whoever stops the connection on it finds `hidden` already
    // in the store.
    if (freshAccess?.availability === 'hidden') bus.emit('accessHidden', {});
    const page = { ids: items.map(({ conversation }) => conversation.id), ...rest };
    return { page, isFresh, isUnavailable: freshAccess?.availability === 'unavailable' };
  }

  private storeTotal(totalUnread: number): void {
    this.totalOrder = 0n;
    this.context.store.update((state) => patched(state, { totalUnread }));
  }

  /** The total and the item are judged apart. Order 0 is "no order", and is always taken. */
  private applyUpsert({ item, itemOrder, totalOrder, totalUnread }: UserUpsert | AdminUpsert) {
    const { bus, conversations, selfActorType, store } = this.context;
    store.batch(() => {
      if (totalOrder === 0n || totalOrder > this.totalOrder) {
        // Order 0 keeps the order held so far: with 9 held, a total of order 0 is taken and one of
        // order 7 is still refused afterwards.
        this.totalOrder = totalOrder || this.totalOrder;
        this.upsertGeneration += 1;
        store.update((state) => patched(state, { totalUnread }));
      }
      const payload = item && conversationPayloadOf(item, selfActorType, false);
      // An upsert without a usable item has done its work with the total.
      if (!payload) return;
      const conversationId = payload.conversation.id;
      if (itemOrder !== 0n) {
        // An equal order is a repeat and is refused like an older one. With 9 held, 7 and 9 are
        // dropped and 10 is applied.
        if (itemOrder <= (this.itemOrders.get(conversationId) ?? 0n)) return;
        this.itemOrders.set(conversationId, itemOrder);
      }
      // Noted before the write, as listeners compare it with the new last message to tell whether
      // there is news.
      const before = conversations.get(conversationId)?.lastMessage ?? null;
      this.services.writer.applyPayload(conversationId, payload);
      bus.emit('upsertApplied', { conversationId, before });
    });
  }

  private supersedeRefresh(): number {
    this.refreshRetry.cancel();
    return ++this.refreshGeneration;
  }

  private refreshLater(error: ChatError | null): void {
    // An armed retry is left alone, so repeated refusals neither postpone it nor start its delays
    // over.
    if (!this.refreshRetry.isArmed) this.retryRefresh(this.supersedeRefresh(), 0, error);
  }

  private retryRefresh(generation: number, attempt: number, error: ChatError | null): void {
    const { retry, store } = this.context;
    const isWanted = REFRESH_STATUSES.has(store.get().connection.status);
    // A run that was superseded while it waited for its answer ends here without arming anything.
    if (!isWanted || generation !== this.refreshGeneration || this.refreshRetry.isArmed) return;
    const delay = retry.delayMs(attempt, error);
    // The attempt count picks the delay: a first failure waits `delayMs(0)`, and if that retry
    // fails too, the next one waits `delayMs(1)`.
    this.refreshRetry.arm(delay, () => void this.runRefresh(generation, attempt + 1));
  }

  private async runRefresh(generation: number, attempt: number): Promise<void> {
    try {
      const { page, isFresh, isUnavailable } = await this.fetchPage({});
      this.refreshFailed.reset();
      // While the whole chat is unavailable, asking about single conversations is left for later.
      // If the page wasn't fresh, its permissions weren't stored, so no conversation counts as
      // covered and each refused one is read by itself.
      const error = isUnavailable
        ? null
        : await this.rereadRefused(isFresh ? page.ids : [], generation);
      if (isUnavailable || error) this.retryRefresh(generation, attempt, error);
    } catch (error) {
      if (this.context.abort.signal.aborted) return;
      this.refreshFailed.warn({ error: describe(error) });
      // Other errors end the retries; the next `ready` or change of access starts a new refresh.
      if (isRetryable(error)) this.retryRefresh(generation, attempt, error);
    }
  }

  /** Asks whether the refusals that the page didn't cover still hold; gives a passing failure. */
  private async rereadRefused(listed: string[], generation: number): Promise<ChatError | null> {
    const refused = Object.values(this.context.store.get().conversations).filter(
      ({ id, send }) => send?.allowed === false && !listed.includes(id),
    );
    const errors = await Promise.all(refused.map(({ id }) => this.reread(id, generation)));
    return errors.find((error) => error !== null) ?? null;
  }

  private async reread(conversationId: string, generation: number): Promise<ChatError | null> {
    const { conversations, logger } = this.context;
    // The permission object itself is kept, to be compared by identity. Any replacement during the
    // request, even by an equal one, shows that the answer may be older than what is held.
    const noted = conversations.get(conversationId)?.send;
    try {
      const payload = await getConversation(this.services.api, conversationId);
      const state = conversations.get(conversationId);
      // The conversation went away during the request, and applying the answer would bring it
      // back.
      if (!state) return null;
      const isCurrent = state.send === noted && generation === this.refreshGeneration;
      this.services.writer.applyPayload(
        conversationId,
        isCurrent ? payload : { ...payload, send: null },
      );
      return null;
    } catch (error) {
      const fields = { conversationId, error: describe(error) };
      logger.warn('chat/core: could not re-read a refused conversation', fields);
      return isRetryable(error) ? error : null;
    }
  }

  /** The end of an own send tells whether sending is allowed, before any list does. */
  private applySettled(conversationId: string, error: ChatError | null): void {
    const { conversations } = this.context;
    const wasRefused = conversations.get(conversationId)?.send?.allowed === false;
    // A success matters only if sending was refused before. A failure that says nothing about
    // permission gives null and changes nothing.
    const send = error ? sendRefusalOf(error) : wasRefused && ALLOWED;
    if (!send) return;
    if (send.reason === INBOX_REFRESH_REASON) this.refreshLater(error);
    if (isDraftId(conversationId)) {
      // A draft has no conversation on the server yet, so its refusal is about opening one and
      // belongs to the user's access.
      this.storeOpen(send);
    } else {
      // Giving back the same state for an equal permission avoids a needless change.
      conversations.mutateHeld(conversationId, (state) =>
        isSamePermission(state.send, send) ? state : { ...state, send },
      );
    }
  }

  private storeOpen(open: SendPermission): void {
    this.context.store.update((state) => withAccess(state, { ...state.access, open }));
  }
}
