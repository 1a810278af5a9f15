/*
 * Each conversation has a slot with two marks, and each mark moves from pending to sent when a
 * request takes it. A raised mark arms a deadline; when that fires, or on a flush, the pending
 * marks are taken, cut into chunks and sent. The answer then settles each report: success clears
 * the failure count, a passing failure puts the marks back and schedules a retry, and a refusal
 * drops them. A wait that the server asks for is shared by the schedules of all conversations.
 */
import type { ReceiptAck, ReceiptItem } from '../api/conversations';
import { ChatError, describe, isChatError } from '../base/ChatError';
import { type ChatLogger, WarnOnce } from '../base/logging';
import { type ChatClock, DeadlineSet, retryAfterMsOf } from '../base/timing';
import type { Marks } from '../state/ConversationState';
import { seqMax } from '../wire/vocabulary';

/**
 * A read is reported sooner than a delivery, but it does not hasten a delivery report that is
 * already scheduled.
 */
const DELIVERED_RECEIPT_DELAY_MS = 500;
const READ_RECEIPT_DELAY_MS = 200;
/**
 * Caps one request, and also sets how many early reports may join those that are due.
 */
const RECEIPT_BATCH_SIZE = 20;

const MARKS = ['deliveredSeq', 'lastReadSeq'] as const;

/** In both sets of marks, 0 is "none". */
type Slot = {
  /** Still to be reported. */
  pending: Marks;
  /** Known to the server, or on the way there. */
  sent: Marks;
  /** Its schedule is that of a retry. */
  retrying: boolean;
  /**
   * Retried failures in a row; a stored receipt sets it back to 0.
   */
  failures: number;
};

/** Marks on their way, and what `sent` held before them. */
type Report = { conversationId: string; slot: Slot; marks: Marks; sentBefore: Marks };

type ReceiptOptions = {
  clock: ChatClock;
  logger: Pick<ChatLogger, 'warn'>;
  ackBatch(items: ReceiptItem[]): Promise<ReceiptAck[]>;
  /**
   * Gets the count before the present failure, so 0 at the first one.
   */
  retryDelayMs(failures: number, error: unknown): number;
};

/**
 * A new object each time, because the marks are changed in place and must not be shared between
 * slots.
 */
const noMarks = (): Marks => ({ deliveredSeq: 0n, lastReadSeq: 0n });

const hasPending = ({ pending }: Slot) => MARKS.some((mark) => pending[mark] > 0n);

/**
 * An error of unknown kind counts as passing. The two token codes are retried even when the error
 * itself is not marked retryable.
 */
function isWorthRetrying(error: unknown): boolean {
  if (!isChatError(error)) return true;
  return (
    error.retryable || error.code === 'UNAUTHENTICATED' || error.code === 'CSRF_TOKEN_REQUIRED'
  );
}

/** Tells the server how far each conversation was received and read: in batches, and only upward. */
export class ReceiptController {
  private readonly slots = new Map<string, Slot>();
  private readonly due: DeadlineSet;
  /** The server asked to wait until then. */
  private notBeforeMs = 0;
  /**
   * Lets a request see on success whether another one raised the wait while it was under way.
   */
  private floorRaises = 0;
  /**
   * Once set, raise accepts no more marks, so nothing new is scheduled.
   */
  private isOff = false;
  private readonly ackFailed: WarnOnce;
  private readonly ackRefused: WarnOnce;

  constructor(private readonly options: ReceiptOptions) {
    const { clock, logger } = options;
    this.due = new DeadlineSet(clock, (ids) => this.fire(ids));
    this.ackFailed = new WarnOnce(
      logger,
      'chat/core: receipt ack failed; will retry with the next batch',
    );
    this.ackRefused = new WarnOnce(
      logger,
      'chat/core: the server refused a receipt; its marks were dropped',
    );
  }

  markDelivered(conversationId: string, seq: bigint): void {
    if (this.raise(conversationId, 'deliveredSeq', seq)) {
      this.arm(conversationId, DELIVERED_RECEIPT_DELAY_MS);
    }
  }

  markRead(conversationId: string, seq: bigint): void {
    if (!this.raise(conversationId, 'lastReadSeq', seq)) return;
    // What was read was also delivered. The result is ignored, since the delivered mark may
    // already be as high while the read mark still needs its report.
    this.raise(conversationId, 'deliveredSeq', seq);
    this.arm(conversationId, READ_RECEIPT_DELAY_MS);
  }

  /** What the server holds needs no report. */
  seed(conversationId: string, known: Marks): void {
    const { pending, sent } = this.slotOf(conversationId);
    for (const mark of MARKS) {
      sent[mark] = seqMax(sent[mark], known[mark]);
      // With 10 pending and 12 known, nothing is left to report. The deadline stays, and take
      // finds the slot empty when it fires.
      if (pending[mark] <= sent[mark]) pending[mark] = 0n;
    }
  }

  flushAll(): Promise<void> {
    // Goes out at once, past the delays and any wait in notBeforeMs. Slots without pending marks
    // drop out in take.
    return this.deliver([...this.slots.keys()]);
  }

  forget(conversationId: string): void {
    // A report on its way is not recalled, but settle will no longer find its slot and ignores the
    // outcome.
    this.slots.delete(conversationId);
    this.due.cancel(conversationId);
  }

  /** For good. */
  destroy(): void {
    this.isOff = true;
    this.slots.clear();
    this.due.clear();
  }

  private slotOf(conversationId: string): Slot {
    if (!this.slots.has(conversationId)) {
      const slot = { pending: noMarks(), sent: noMarks(), retrying: false, failures: 0 };
      this.slots.set(conversationId, slot);
    }
    return this.slots.get(conversationId)!;
  }

  private raise(conversationId: string, mark: keyof Marks, seq: bigint): boolean {
    if (this.isOff) return false;
    const { pending, sent } = this.slotOf(conversationId);
    // Equal counts as known: with 9 sent, both 8 and 9 return false and arm nothing. As empty
    // marks are 0, a seq of 0 is not reported either.
    if (seq <= sent[mark] || seq <= pending[mark]) return false;
    pending[mark] = seq;
    return true;
  }

  /** A later mark joins the report that an earlier one has scheduled. */
  private arm(conversationId: string, delayMs: number): void {
    const slot = this.slotOf(conversationId);
    // Delivered at 0 ms is due at 500 ms, and a read at 100 ms leaves it there rather than moving
    // it to 300 ms. The schedule of a retry is replaced instead, so a new mark need not sit out
    // the backoff.
    if (this.due.has(conversationId) && !slot.retrying) return;
    slot.retrying = false;
    this.schedule(conversationId, this.options.clock.now() + delayMs);
  }

  private schedule(conversationId: string, atMs: number): void {
    this.due.schedule(conversationId, Math.max(atMs, this.notBeforeMs));
  }

  private fire(dueIds: string[]): void {
    // These deadlines may have been set before the server asked to wait, so they are moved to the
    // end of that wait.
    if (this.options.clock.now() < this.notBeforeMs) {
      for (const id of dueIds) this.schedule(id, this.notBeforeMs);
      return;
    }
    // While there is room, those that would be due soon come along.
    const early = [...this.slots]
      .filter(([id, { retrying }]) => this.due.has(id) && !retrying)
      .slice(0, Math.max(0, RECEIPT_BATCH_SIZE - dueIds.length))
      .map(([id]) => id);
    void this.deliver([...dueIds, ...early]);
  }

  /**
   * Counts the marks as sent before the request has ended, so the same mark arriving meanwhile is
   * not queued twice. rollBack undoes this on failure.
   */
  private take(conversationId: string): Report[] {
    const slot = this.slots.get(conversationId);
    if (!slot) return [];
    this.due.cancel(conversationId);
    slot.retrying = false;
    if (!hasPending(slot)) return [];
    // sent is copied because the next line changes it in place, while the pending object itself
    // passes to the report.
    const report = { conversationId, slot, marks: slot.pending, sentBefore: { ...slot.sent } };
    for (const mark of MARKS) slot.sent[mark] = seqMax(slot.sent[mark], report.marks[mark]);
    // A fresh object keeps later marks out of the report that is under way.
    slot.pending = noMarks();
    return [report];
  }

  private async deliver(conversationIds: string[]): Promise<void> {
    const reports = conversationIds.flatMap((id) => this.take(id));
    const chunks: Promise<void>[] = [];
    // 45 reports become requests of 20, 20 and 5, which run side by side. A failed request is
    // handled in sendChunk, so it does not hold up the others.
    while (reports.length > 0) chunks.push(this.sendChunk(reports.splice(0, RECEIPT_BATCH_SIZE)));
    await Promise.all(chunks);
  }

  private async sendChunk(reports: Report[]): Promise<void> {
    const { floorRaises } = this;
    let acks: ReceiptAck[];
    try {
      // 0n is falsy, so a mark with nothing to report goes out as null.
      acks = await this.options.ackBatch(
        reports.map(({ conversationId, marks }) => ({
          conversationId,
          deliveredSeq: marks.deliveredSeq || null,
          lastReadSeq: marks.lastReadSeq || null,
        })),
      );
    } catch (error) {
      const isForbidden = isChatError(error) && error.code === 'FORBIDDEN';
      // Without a reason the refusal is taken to concern receipts as a whole and ends them for
      // good. With a reason it is settled like any other failed request.
      if (isForbidden && !error.context.details?.reason) this.switchOff(error);
      else this.settle(reports, () => error);
      return;
    }
    // A success lifts the wait, unless another request raised it after this one began.
    if (floorRaises === this.floorRaises) this.notBeforeMs = 0;
    this.settle(reports, (conversationId) => {
      const ack = acks.find((each) => each.conversationId === conversationId);
      if (ack) return ack.kind === 'refused' ? ack.error : null;
      // A conversation missing from the answer counts as a retryable failure, since its marks may
      // not have been stored.
      const message = 'the answer left this conversation out';
      return new ChatError('DECODE_FAILED', message, { conversationId }, true);
    });
  }

  private settle(reports: Report[], errorOf: (conversationId: string) => unknown): void {
    const failed: { report: Report; error: unknown }[] = [];
    let isAnyRefused = false;
    for (const report of reports) {
      const { conversationId, slot } = report;
      // The slot was forgotten, and perhaps made anew, while the request ran; this outcome must
      // not touch the new one.
      if (this.slots.get(conversationId) !== slot) continue;
      const error = errorOf(conversationId);
      if (error === null) {
        slot.failures = 0;
        continue;
      }
      const isRetried = isWorthRetrying(error);
      (isRetried ? this.ackFailed : this.ackRefused).warn({
        conversationId,
        error: describe(error),
      });
      // Must come before retry, which keeps just the slots that have something pending again.
      this.rollBack(report, isRetried);
      if (isRetried) failed.push({ report, error });
      else isAnyRefused = true;
    }
    if (!isAnyRefused) this.ackRefused.reset();
    // The first error sets the delay for all failed reports of this request.
    if (failed[0])
      this.retry(
        failed.map(({ report }) => report),
        failed[0].error,
      );
    else this.ackFailed.reset();
  }

  /** A mark that a higher one has followed meanwhile needs no second try. */
  private rollBack({ slot, marks, sentBefore }: Report, isRetried: boolean): void {
    for (const mark of MARKS) {
      // If 5 fails after 8 was taken, sent holds 8 and the 5 is let go. Otherwise sent returns to
      // its former value, and a retried mark joins pending unless a higher one waits there.
      if (marks[mark] === 0n || slot.sent[mark] !== marks[mark]) continue;
      slot.sent[mark] = sentBefore[mark];
      if (isRetried) slot.pending[mark] = seqMax(slot.pending[mark], marks[mark]);
    }
  }

  private retry(reports: Report[], error: unknown): void {
    const { clock, retryDelayMs } = this.options;
    // A slot that already has a deadline got it from a newer mark, and its restored marks travel
    // with that report.
    const kept = reports.filter(
      (each) => !this.due.has(each.conversationId) && hasPending(each.slot),
    );
    // The highest count applies to the whole group, so its conversations fall due together and can
    // share a request again.
    const failures = Math.max(0, ...kept.map(({ slot }) => slot.failures));
    const atMs = clock.now() + retryDelayMs(failures, error);
    if (retryAfterMsOf(error, clock.now()) !== null) {
      // The wait holds for every conversation, not just those of this request, and can only grow
      // here.
      this.notBeforeMs = Math.max(this.notBeforeMs, atMs);
      this.floorRaises += 1;
    }
    for (const { conversationId, slot } of kept) {
      slot.failures = failures + 1;
      slot.retrying = true;
      this.schedule(conversationId, atMs);
    }
  }

  private switchOff(error: ChatError): void {
    // Requests run side by side, so several may be refused; the first one logs it.
    if (this.isOff) return;
    this.destroy();
    const message = 'chat/core: the server refused receipts; none will be sent';
    this.options.logger.warn(message, { error: describe(error) });
  }
}
