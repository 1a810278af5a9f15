/*
 * Limits how often the user's typing is published and makes the peer's typing flag expire.
 * TypingController holds the timing for each conversation and reaches the outside only through its
 * options. TypingService connects it to the API, the conversation state and the bus, and holds
 * back signals for drafts and ended clients. A start is published at once and renewed while
 * composing goes on; one stop follows after an idle spell, an explicit false or a queued message.
 */
import type { ChatApiContext } from '../api/call';
import { publishTyping } from '../api/messages';
import { describe } from '../base/ChatError';
import { isDraftId } from '../base/ids';
import type { ChatLogger } from '../base/logging';
import { type ChatClock, DeadlineSet } from '../base/timing';
import type { ChatContext } from '../ChatContext';
import { patched } from '../state/clientState';
import type { Drafts } from './Drafts';

export const TYPING_THROTTLE_MS = 3000;
/**
 * Counts from the latest composing call, including those the throttle keeps from being published.
 */
export const TYPING_IDLE_MS = 5000;
/**
 * Longer than two throttle intervals: a peer renewing every 3000 ms can lose one signal, a gap of
 * 6000, and still be shown as typing.
 */
export const PEER_TYPING_EXPIRY_MS = 7000;

type TypingOptions = {
  clock: ChatClock;
  logger: Pick<ChatLogger, 'debug'>;
  publish(conversationId: string, typing: boolean): Promise<void>;
  setPeerTyping(conversationId: string, typing: boolean): void;
};

/** The timing of typing signals, in both directions. */
export class TypingController {
  /** Has a conversation exactly while the server believes that the user types in it. */
  private readonly lastSentAtMs = new Map<string, number>();
  /**
   * Conversations whose start is still being published, so a slow request is not overtaken by
   * another start.
   */
  private readonly startsPending = new Set<string>();
  private readonly idle: DeadlineSet;
  private readonly peerExpiry: DeadlineSet;

  constructor(private readonly options: TypingOptions) {
    this.idle = new DeadlineSet(options.clock, (ids) => {
      // An idle end takes the same path as an explicit stop, so the stop is published and the
      // state cleared in one place.
      for (const id of ids) this.setComposing(id, false);
    });
    this.peerExpiry = new DeadlineSet(options.clock, (ids) => {
      for (const id of ids) options.setPeerTyping(id, false);
    });
  }

  setComposing(conversationId: string, composing: boolean): void {
    if (!composing) {
      this.idle.cancel(conversationId);
      // delete gives true only when a start was recorded, so a stop without a start, or a second
      // stop, publishes nothing.
      if (this.lastSentAtMs.delete(conversationId)) void this.publish(conversationId, false);
      return;
    }
    const now = this.options.clock.now();
    // Comes before the throttle check, since a throttled call must still put off the idle end.
    this.idle.schedule(conversationId, now + TYPING_IDLE_MS);
    const sentAt = this.lastSentAtMs.get(conversationId) ?? Number.NEGATIVE_INFINITY;
    // After a start at 0, a call at 2900 only moves the idle end to 7900, while one at 3000
    // publishes again. A first call compares with minus infinity and passes.
    if (now - sentAt < TYPING_THROTTLE_MS || this.startsPending.has(conversationId)) return;
    // Recorded before the request ends, so a stop made meanwhile is still published.
    this.lastSentAtMs.set(conversationId, now);
    this.startsPending.add(conversationId);
    // publish catches delivery errors, so a failed start also leaves startsPending and does not
    // block later ones.
    void this.publish(conversationId, true).then(() => this.startsPending.delete(conversationId));
  }

  onPeerSignal(conversationId: string, typing: boolean): void {
    const { clock, setPeerTyping } = this.options;
    if (typing) this.peerExpiry.schedule(conversationId, clock.now() + PEER_TYPING_EXPIRY_MS);
    else this.peerExpiry.cancel(conversationId);
    setPeerTyping(conversationId, typing);
  }

  /** For when something else has cleared the flag. */
  clearPeer(conversationId: string): void {
    this.peerExpiry.cancel(conversationId);
  }

  destroy(): void {
    // Drops the deadlines without publishing a stop or changing the peer's flag.
    this.idle.clear();
    this.peerExpiry.clear();
    this.lastSentAtMs.clear();
  }

  private async publish(conversationId: string, typing: boolean): Promise<void> {
    try {
      await this.options.publish(conversationId, typing);
    } catch (error) {
      const fields = { conversationId, typing, error: describe(error) };
      this.options.logger.debug('chat/core: typing signal not delivered', fields);
    }
  }
}

export class TypingService {
  private readonly controller: TypingController;

  constructor(
    private readonly context: ChatContext,
    private readonly services: { api: ChatApiContext; drafts: Drafts },
  ) {
    const { bus, clock, conversations, logger } = context;
    const controller = new TypingController({
      clock,
      logger,
      publish: (id, typing) => publishTyping(services.api, id, typing),
      setPeerTyping: (id, peerTyping) =>
        conversations.mutateHeld(id, (state) => patched(state, { peerTyping })),
    });
    this.controller = controller;
    bus.on('peerTyping', (signal) => controller.onPeerSignal(signal.conversationId, signal.typing));
    bus.on('peerMessage', ({ conversationId }) => controller.clearPeer(conversationId));
    bus.on('conversationGone', ({ conversationId }) => controller.clearPeer(conversationId));
    bus.on('messageQueued', ({ conversationId }) => this.setComposing(conversationId, false));
  }

  setComposing(conversationId: string, composing: boolean): void {
    const id = this.services.drafts.resolve(conversationId);
    // Checked after resolving, so a promoted draft passes under its real id while one not yet
    // promoted stays silent.
    if (this.context.abort.signal.aborted || isDraftId(id)) return;
    this.controller.setComposing(id, composing);
  }

  destroy(): void {
    this.controller.destroy();
  }
}
