/*
 * Rows and screen signals go into the gate, which calls back markRead once it counts a row as
 * read. markRead then does two things: it queues a receipt for the server and applies the read to
 * the conversation state held here. Bus events feed the receipts with delivered and already known
 * marks, and clear both trackers when a conversation goes. The public methods that take a
 * conversation id resolve it through the drafts first, so tracking begun under a draft id goes on
 * under the promoted one.
 */
import type { ChatApiContext } from '../api/call';
import { ackReceipts } from '../api/conversations';
import { isDraftId } from '../base/ids';
import type { ChatContext } from '../ChatContext';
import type { Drafts } from '../sending/Drafts';
import { isAboveWindow } from '../state/eventReducers';
import { applyRead } from '../state/payloadReducers';
import { ReadGate, type ReadSignals, type VisibleRow } from './ReadGate';
import { ReceiptController } from './ReceiptController';

/** Joins what a screen has shown, the receipts for it, and the unread count here. */
export class ReadService {
  private readonly gate: ReadGate;
  private readonly receipts: ReceiptController;
  private readonly drafts: Drafts;

  constructor(
    private readonly context: ChatContext,
    { api, drafts }: { api: ChatApiContext; drafts: Drafts },
  ) {
    const { bus, clock, logger, retry } = context;
    // The callback looks up the receipts and drafts when it runs, so the gate can be built before
    // those fields are set.
    const gate = new ReadGate(clock, (id, seq) => this.markRead(id, seq));
    const receipts = new ReceiptController({
      clock,
      logger,
      ackBatch: (items) => ackReceipts(api, items),
      retryDelayMs: (failures, error) => retry.delayMs(failures, error),
    });
    this.gate = gate;
    this.receipts = receipts;
    this.drafts = drafts;
    bus.on('eventsDelivered', ({ conversationId, seq }) =>
      receipts.markDelivered(conversationId, seq),
    );
    bus.on('marksReported', ({ conversationId, marks }) => receipts.seed(conversationId, marks));
    // Receipts need no such move, because markRead stops at draft ids and queues nothing for them.
    bus.on('draftPromoted', ({ draftId, conversationId }) => gate.move(draftId, conversationId));
    // Unsent marks go too, unlike in forgetReadTracking, which leaves the receipts alone.
    bus.on('conversationGone', ({ conversationId }) => {
      gate.forget(conversationId);
      receipts.forget(conversationId);
    });
  }

  markRead(conversationId: string, seq: bigint): void {
    const { conversations, selfActorType } = this.context;
    const id = this.drafts.resolve(conversationId);
    if (isDraftId(id)) return;
    this.receipts.markRead(id, seq);
    // The local state changes at once, without waiting for the server's answer.
    conversations.mutateHeld(id, (state) => applyRead(state, seq, selfActorType));
  }

  observeVisibleRows(conversationId: string, rows: VisibleRow[]): void {
    const id = this.drafts.resolve(conversationId);
    // Without a held state there is no window to compare with, so the rows pass unfiltered.
    const state = this.context.conversations.get(id);
    // An own message gets its row even beyond the window, but what lies between was never shown.
    this.gate.observe(id, state ? rows.filter(({ seq }) => !isAboveWindow(state, seq)) : rows);
  }

  setReadSignals(conversationId: string, signals: ReadSignals): void {
    this.gate.setSignals(this.drafts.resolve(conversationId), signals);
  }

  /** What was read by then is still reported. */
  forgetReadTracking(conversationId: string): void {
    this.gate.forget(this.drafts.resolve(conversationId));
  }

  flushReceipts(): Promise<void> {
    return this.receipts.flushAll();
  }

  destroy(): void {
    // Unsent marks are dropped here; a caller that wants them reported calls flushReceipts first.
    this.gate.destroy();
    this.receipts.destroy();
  }
}
