/*
 * Attaches link previews to their messages in whichever order the two arrive. A preview whose
 * message is not among the loaded rows is put into the shared pending store, which is searched
 * again at each eventWritten.
 */
import type { ChatContext } from '../ChatContext';
import { applyLinkPreviews } from '../state/eventReducers';
import type { LinkPreviewSignal } from '../wire/chat_pb';
import type { PendingLinkPreviews } from './SessionEpoch';

/** The server pushes a preview apart from its message, and either may come first. */
export class LinkPreviewService {
  constructor(
    private readonly context: ChatContext,
    private readonly pending: PendingLinkPreviews,
  ) {
    context.bus.on('linkPreview', ({ signal }) => this.applySignal(signal));
    context.bus.on('eventWritten', ({ conversationId }) => this.attachPending(conversationId));
  }

  private attachPending(conversationId: string): void {
    // take removes what it returns, so a pending preview is attached once; those whose message is
    // still absent stay.
    const ready = this.pending.take(conversationId, (id) => this.holds(conversationId, id));
    for (const { eventId, previews } of ready) {
      this.context.conversations.mutateHeld(conversationId, (state) =>
        applyLinkPreviews(state, eventId, previews),
      );
    }
  }

  private holds(conversationId: string, eventId: string): boolean {
    // Only loaded rows count. A message that is known but outside the window is treated as absent,
    // and its preview waits.
    const rows = this.context.conversations.get(conversationId)?.messages ?? [];
    return rows.some(({ event }) => event?.id === eventId);
  }

  private applySignal({ conversationId, eventId, preview }: LinkPreviewSignal): void {
    const { conversations, logger } = this.context;
    // Without both ids and a url the preview could not be matched or shown, so it is logged and
    // dropped.
    if (!conversationId || !eventId || !preview?.url) {
      logger.warn('chat/core: ignoring a malformed linkPreview frame', { conversationId, eventId });
    } else if (this.holds(conversationId, eventId)) {
      conversations.mutate(conversationId, (state) => applyLinkPreviews(state, eventId, [preview]));
    } else {
      this.pending.hold(conversationId, eventId, preview);
    }
  }
}
