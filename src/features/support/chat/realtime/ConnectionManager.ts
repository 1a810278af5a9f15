/*
 * An open runs bootstrap, admission and the token request in turn, then connects the transport.
 * Once the granted channels are subscribed, a catch-up reads what was missed, and its success
 * makes the status ready. Losses and failures lead to a delayed reconnect, one immediate try with
 * a new token, or a fatal stop. Asynchronous steps compare the open attempt or the session epoch
 * they began with, so a late result cannot disturb a newer connection. Meanwhile a timer triggers
 * catch-ups without the socket for as long as the status is not ready.
 */
import type { ChatApiContext } from '../api/call';
import { createRealtimeToken } from '../api/conversations';
import { ChatError, type ChatErrorCode, describe, toChatError } from '../base/ChatError';
import { Backoff, RECONNECT_CURVE, Timer } from '../base/timing';
import { assertAlive, type ChatClientOptions, type ChatContext } from '../ChatContext';
import { type ConnectionStatus, patched } from '../state/clientState';
import type { SessionEpoch } from '../sync/SessionEpoch';
import type { SyncEngine } from '../sync/SyncEngine';
import { CloseCode, conversationIdOfChannel, ReplyCode } from './protocol';
import type { RealtimeChannels } from './RealtimeChannels';
import type { Transport, TransportEvent } from './transport';

/** Failures of an open that no waiting mends; one with an HTTP status is definitive too. */
const FINAL_OPEN_CODES = new Set<ChatErrorCode>(['AUTH_FAILED', 'VALIDATION_FAILED']);
/**
 * A new token may mend these, so they get one immediate retry before the manager gives up.
 */
const TOKEN_RETRY_CODES = new Set<ChatErrorCode>(['UNAUTHENTICATED', 'CSRF_TOKEN_REQUIRED']);

/** Without a connection for so long, the chat reads and sends over HTTP, again and again. */
export const UNHEARD_MS = 10_000;

type Collaborators = {
  api: ChatApiContext;
  options: ChatClientOptions;
  transport: Transport;
  session: SessionEpoch;
  channels: RealtimeChannels;
  sync: SyncEngine;
};

type Hooks = {
  /**
   * False ends the open through stop, so the status becomes closed rather than reconnecting.
   */
  admitsOpen(): Promise<boolean>;
  /** Runs beside the token request, and ends before the socket opens. Never fails. */
  onOpening(): Promise<void>;
  onBootstrap(): Promise<void>;
  /**
   * Also called when the actor id is empty, in which case onBootstrap has not run.
   */
  onBootstrapFailed(error: ChatError): void;
  /** All that was missed has been read. */
  onReady(): void;
};

/**
 * The two token codes are tested first, so they keep their own action even if they lie in the
 * terminal range.
 */
function disconnectActionOf(code: number) {
  if (code === CloseCode.TokenExpired) return 'refreshTokenThenReconnect';
  if (code === CloseCode.TokenInvalid) return 'refreshTokenOnce';
  const isTerminal = code >= CloseCode.TerminalFirst && code <= CloseCode.TerminalLast;
  return isTerminal ? 'terminal' : 'reconnect';
}

/** Opens the realtime connection, hands over to the catch-up, and decides what follows a loss. */
export class ConnectionManager {
  /** The client wants to be connected. */
  private started = false;
  /**
   * Holds from the start of an open until the token has arrived or failed; further calls of open
   * return at once meanwhile.
   */
  private connecting = false;
  /** An open stops at its next step once this has moved on. */
  private openAttempt = 0;
  /**
   * Set when the transport is told to connect, not when it reports success.
   */
  private transportLive = false;
  /** A refused token is replaced at once, but only once until something has worked again. */
  private tokenRetryUsed = false;
  /**
   * The epoch whose catch-up is running, so that further subscriptions do not start a second one.
   */
  private catchingUpEpoch: number | null = null;
  private bootstrapping: Promise<void> | null = null;
  private presenceHolds = 0;
  private readonly backoff: Backoff;
  private readonly unheard: Timer;
  private readonly stopWatchingNetwork: (() => void) | undefined;

  constructor(
    private readonly context: ChatContext,
    private readonly services: Collaborators,
    private readonly hooks: Hooks,
  ) {
    this.backoff = new Backoff(context, RECONNECT_CURVE);
    this.unheard = new Timer(context.clock);
    // Back online, the rest of the backoff is skipped. In other states there is no wait to cut
    // short.
    this.stopWatchingNetwork = services.options.network?.onOnline(() => {
      if (this.status !== 'reconnecting') return;
      this.backoff.cancel();
      void this.open();
    });
    context.bus.on('catchUpStranded', ({ error }) => {
      if (this.status === 'ready') this.scheduleReconnect(error);
    });
  }

  /** A failed open shows in the state and in the events, not as a rejection. */
  async connect(): Promise<void> {
    assertAlive(this.context);
    // giveUp and disconnect clear the flag, so connect can start afresh after a fatal end.
    if (this.started) return;
    this.started = true;
    this.tokenRetryUsed = false;
    await this.open();
  }

  disconnect(): void {
    this.started = false;
    this.connecting = false;
    this.transportLive = false;
    // Makes an open that is still awaiting something stop at its next check. Since connecting is
    // cleared as well, a new connect need not wait for it.
    this.openAttempt += 1;
    this.backoff.cancel();
    this.services.transport.close();
    this.services.session.reset('client');
    // started is already false here, so this also cancels the timer for catch-ups without a
    // socket.
    this.setConnection('closed');
  }

  stop(reason: string): void {
    // Without this, a stop after a fatal end would replace the status fatal with closed.
    if (!this.started) return;
    this.context.logger.info('chat/core: closing the connection', { reason });
    this.disconnect();
  }

  destroy(): void {
    this.context.abort.abort();
    this.stopWatchingNetwork?.();
    this.disconnect();
  }

  /** Runs once for all callers; a failed one is tried again by the next. */
  ensureBootstrapped(): Promise<void> {
    this.bootstrapping ??= this.bootstrap();
    return this.bootstrapping;
  }

  /** Tells the server that the chat is on screen, until every hold is released. */
  holdPresence(): () => void {
    // A second release of the same hold must not count. With two holds, it would bring the count
    // to 0 while the other still stands.
    let isHeld = true;
    this.presenceHolds += 1;
    this.applyPresence();
    return () => {
      if (!isHeld) return;
      isHeld = false;
      this.presenceHolds -= 1;
      this.applyPresence();
    };
  }

  private get status(): ConnectionStatus {
    return this.context.store.get().connection.status;
  }

  private applyPresence(): void {
    const { channels, transport } = this.services;
    // Holds taken while offline are only counted; connectTransport applies them once there is a
    // connection.
    if (!this.transportLive || !channels.presenceChannel) return;
    if (this.presenceHolds > 0) transport.subscribe(channels.presenceChannel);
    else transport.unsubscribe(channels.presenceChannel);
  }

  private async bootstrap(): Promise<void> {
    // Lets `bootstrapping` be set before a failure clears it.
    await Promise.resolve();
    try {
      const { actorId } = this.services.options;
      if (!actorId) throw new ChatError('VALIDATION_FAILED', 'actorId is empty');
      // The actor id is in the state before the bootstrap hook runs.
      this.context.store.update((state) => patched(state, { selfActorId: actorId }));
      await this.hooks.onBootstrap();
    } catch (error) {
      // Cleared before the hook is told, so a new call from there starts a new bootstrap instead
      // of getting the failed one.
      this.bootstrapping = null;
      this.hooks.onBootstrapFailed(toChatError(error));
      // Passed on so that the open waiting for the bootstrap fails as well.
      throw error;
    }
  }

  private async open(): Promise<void> {
    if (this.connecting || !this.started) return;
    const { api, channels, session, sync } = this.services;
    const attempt = ++this.openAttempt;
    // False once disconnect, or an open after it, has moved the counter on.
    const isCurrent = () => attempt === this.openAttempt;
    this.connecting = true;
    this.setConnection('connecting');
    try {
      await this.ensureBootstrapped();
      const isAdmitted = await this.hooks.admitsOpen();
      if (!isCurrent()) return;
      if (!isAdmitted) return this.stop('the open was not admitted');
      // Started before the token request so that both run side by side; awaiting them together
      // keeps the socket from opening before the hook has ended.
      const opening = this.hooks.onOpening();
      // Kept in a variable because the answer must be compared with what was asked, and the
      // followed conversations may change during the request.
      const request = channels.connectRequest();
      const [token] = await Promise.all([createRealtimeToken(api, request), opening]);
      if (!isCurrent()) return;
      // Cleared before the transport connects, so a failure from here on can lead to a new open.
      this.connecting = false;
      sync.trackChannels(channels.adoptConnectAnswer(request, token));
      session.reset('reconnect');
      // Checked again, since the calls just before may have led to a disconnect.
      if (isCurrent()) this.connectTransport(token.url, token.token);
    } catch (error) {
      // A failure of an abandoned attempt must not change the status of its successor.
      if (!isCurrent()) return;
      this.connecting = false;
      this.onOpenFailed(toChatError(error, 'NETWORK'));
    }
  }

  private connectTransport(url: string, token: string): void {
    const { channels, options, transport } = this.services;
    const { clientName, clientVersion } = options;
    const params = { url, token, channels: channels.channels, clientName, clientVersion };
    // Set before connect, as applyPresence does nothing otherwise. If connect throws,
    // scheduleReconnect clears it.
    this.transportLive = true;
    try {
      transport.connect(params, (event) => this.onTransportEvent(event));
      this.applyPresence();
    } catch (error) {
      const fields = { error: describe(error) };
      this.context.logger.warn('chat/core: the transport threw on connect', fields);
      this.scheduleReconnect(toChatError(error, 'TRANSPORT'));
    }
  }

  private onOpenFailed(error: ChatError): void {
    // A failure without an HTTP status, such as a broken network, usually lands in the backoff.
    // UNAUTHENTICATED with a status, and not retryable, gets the single token retry; other
    // definitive failures are fatal.
    const isDefinitive = FINAL_OPEN_CODES.has(error.code) || error.context.status !== undefined;
    if (error.retryable || !isDefinitive) this.scheduleReconnect(error);
    else if (TOKEN_RETRY_CODES.has(error.code)) this.retryTokenOnce(error);
    else this.giveUp(error);
  }

  private retryTokenOnce(error: ChatError): void {
    if (this.tokenRetryUsed) {
      this.giveUp(error);
    } else {
      this.tokenRetryUsed = true;
      this.scheduleReconnect(error, { isImmediate: true });
    }
  }

  private giveUp(error: ChatError): void {
    if (!this.started) return;
    // Cleared before the status is set, so no reconnect follows and the timer for catch-ups
    // without a socket is cancelled.
    this.started = false;
    this.setConnection('fatal', error);
  }

  private scheduleReconnect(error: ChatError, { isImmediate = false } = {}): void {
    if (!this.started) return;
    this.transportLive = false;
    this.services.transport.close();
    this.services.session.reset('reconnect');
    // An immediate retry takes no step in the backoff and shows the present time as its due time.
    const delay = isImmediate ? 0 : this.backoff.schedule(() => void this.open());
    this.setConnection('reconnecting', error, this.context.clock.now() + delay);
    // Comes after the status change, because open sets connecting itself; the other way round,
    // reconnecting would overwrite it.
    if (isImmediate) void this.open();
  }

  private setConnection(status: ConnectionStatus, error?: ChatError, nextRetryAtMs?: number) {
    const { events, store } = this.context;
    // The state changes before the events go out, so listeners see the new status. The last error
    // stays until another replaces it, while the retry time is cleared unless one is given.
    store.update((state) => ({
      ...state,
      connection: {
        status,
        attempt: this.backoff.attempt,
        nextRetryAtMs: nextRetryAtMs ?? null,
        lastError: error ?? state.connection.lastError,
      },
    }));
    this.watchUnheard();
    events.emit('connection', status);
    if (error) events.emit('error', error);
  }

  private callReady(): void {
    // Caught because the callers run unawaited, where a throw would become an unhandled rejection.
    try {
      this.hooks.onReady();
    } catch (error) {
      this.context.logger.error('chat/core: the ready hook threw', { error: describe(error) });
    }
  }

  private watchUnheard(): void {
    // An armed timer is left running. After a loss at 0 s, a change from reconnecting to
    // connecting at 3 s does not move the catch-up away from 10 s.
    if (!this.started || this.status === 'ready') this.unheard.cancel();
    else if (!this.unheard.isArmed) this.unheard.arm(UNHEARD_MS, () => void this.catchUpUnheard());
  }

  /** Some networks carry no sockets, but all else. */
  private async catchUpUnheard(): Promise<void> {
    const { session, sync } = this.services;
    const { epoch } = session;
    const isWhole = await sync.runCatchUp(epoch).then(
      () => true,
      () => false,
    );
    // The hook runs although the status is not ready, since over HTTP all has been read as well. A
    // changed epoch or a stop makes the result void.
    if (isWhole && this.started && session.epoch === epoch) this.callReady();
    // Arms the next round after this one has ended, so slow catch-ups do not pile up.
    this.watchUnheard();
  }

  private onTransportEvent(event: TransportEvent): void {
    const { logger } = this.context;
    switch (event.kind) {
      case 'connected':
        logger.debug('chat/core: connected', { clientId: event.clientId });
        // Needed when no channels were granted: the check passes for an empty list, and no
        // subscribed event would come to start the catch-up.
        this.catchUpOnceSubscribed();
        break;
      case 'subscribed':
        this.onSubscribed(event.channel);
        break;
      case 'subscribeFailed':
        this.onSubscribeFailed(event);
        break;
      case 'publication':
        this.services.sync.ingest(event.data);
        break;
      case 'presence': {
        const { channel, online } = event;
        logger.debug('chat/core: ignoring a same-side join/leave push', { channel, online });
        break;
      }
      case 'disconnected':
        this.onDisconnected(event.code, event.reason);
        break;
      case 'error':
        logger.warn('chat/core: transport error', { message: event.message });
    }
  }

  private onSubscribed(channel: string): void {
    const { channels, session, sync } = this.services;
    // The presence channel is not among those the catch-up waits for.
    if (channel === channels.presenceChannel) return;
    session.subscribedChannels.add(channel);
    const id = conversationIdOfChannel(channel);
    if (id) sync.channelSubscribed(id);
    // Before ready, a subscription counts towards the common catch-up; afterwards just the added
    // conversation is read.
    if (this.status !== 'ready') this.catchUpOnceSubscribed();
    else if (id) void this.catchUpAdded(id);
  }

  private onSubscribeFailed(refusal: Extract<TransportEvent, { kind: 'subscribeFailed' }>): void {
    const { channel, code, message, temporary } = refusal;
    const { bus, events, logger, surface } = this.context;
    const { channels, sync } = this.services;
    // Presence is not needed for messages, so its refusal leaves the connection as it is.
    if (channel === channels.presenceChannel) {
      logger.warn('chat/core: presence subscribe refused', { channel, code });
    } else if (code === ReplyCode.AlreadySubscribed) {
      this.onSubscribed(channel);
    } else if (code === ReplyCode.Resubscribe || temporary) {
      logger.warn('chat/core: subscribe failed, reconnecting', { channel, code });
      const error = new ChatError('TRANSPORT', `subscribe failed: ${message}`, { channel }, true);
      this.scheduleReconnect(error);
    } else {
      logger.error('chat/core: subscribe refused', { channel, code });
      events.emit(
        'error',
        new ChatError('FORBIDDEN', `subscribe refused: ${message}`, { channel }),
      );
      // The catch-up waits for every listed channel. With two of three subscribed and the third
      // refused, dropping it lets the catch-up begin.
      channels.drop(channel);
      if (code === ReplyCode.AccessChanged && surface === 'user') bus.emit('accessChanged', {});
      if (this.status === 'ready') sync.watchUnlisted();
      else this.catchUpOnceSubscribed();
    }
  }

  private onDisconnected(code: number, reason: string): void {
    this.transportLive = false;
    this.services.session.reset('transport');
    const action = disconnectActionOf(code);
    this.context.logger.info('chat/core: disconnected', { code, reason, action });
    const error = new ChatError(
      action.startsWith('refreshToken') ? 'AUTH_FAILED' : 'TRANSPORT',
      `disconnected: ${reason}`,
      { disconnectCode: code },
      action !== 'terminal',
    );
    if (action === 'terminal') {
      this.giveUp(error);
    } else if (action === 'refreshTokenOnce') {
      this.retryTokenOnce(error);
    } else {
      // An ordinary loss or an expired token gives back the single immediate retry; a token
      // refused as invalid does not.
      this.tokenRetryUsed = false;
      this.scheduleReconnect(error);
    }
  }

  /** A catch-up that began before a subscription would miss what happens between the two. */
  private catchUpOnceSubscribed(): void {
    const { channels, session } = this.services;
    if (channels.channels.every((each) => session.subscribedChannels.has(each))) {
      void this.catchUp();
    }
  }

  private async catchUp(): Promise<void> {
    const { channels, session, sync } = this.services;
    const { epoch } = session;
    // Each further subscribed event may get here again, but one catch-up per epoch is enough.
    if (!this.started || this.catchingUpEpoch === epoch) return;
    this.catchingUpEpoch = epoch;
    this.setConnection('syncing');
    const failure = await sync.runCatchUp(epoch).then(
      () => null,
      (error) => toChatError(error, 'NETWORK'),
    );
    // A newer epoch may have set its own value by now, which must stay.
    if (this.catchingUpEpoch === epoch) this.catchingUpEpoch = null;
    // After a change of epoch neither success nor failure counts; whatever changed it decides what
    // follows.
    if (session.epoch !== epoch) return;
    if (failure) return this.scheduleReconnect(failure);

    // Reset here and not on connecting, so a connection that opens but fails its catch-up keeps
    // backing off.
    this.backoff.reset();
    this.tokenRetryUsed = false;
    this.setConnection('ready');
    // Listeners to the status change may have ended this session.
    if (session.epoch !== epoch) return;
    this.callReady();
    // Channel refreshes asked for before ready were put off, and are made up for now.
    void channels.askSkippedRequest();
    sync.watchUnlisted();
    for (const channel of session.subscribedChannels) {
      const id = conversationIdOfChannel(channel);
      if (id) void this.catchUpAdded(id);
    }
  }

  private async catchUpAdded(conversationId: string): Promise<void> {
    const { session, sync } = this.services;
    const { epoch } = session;
    const error = await sync.tryCatchUp(conversationId, epoch);
    // Several of these run side by side. The first failure leaves ready, so the others do not
    // schedule a second reconnect.
    if (error && session.epoch === epoch && this.status === 'ready') this.scheduleReconnect(error);
  }
}
