/*
 * Turns what is on the screen into read reports. A screen sends its signals and visible rows,
 * `observe` picks the newest message seen well enough, and a deadline per conversation reports it
 * through `onRead` if nothing has replaced it by then. Signals must come first, as rows are
 * ignored until a slot is active.
 */
import { type ChatClock, DeadlineSet } from '../base/timing';
import { seqMax } from '../wire/vocabulary';

export const READ_DWELL_MS = 500;
const MIN_VISIBLE_FRACTION = 0.5;

export type ReadSignals = {
  conversationVisible: boolean;
  appVisible: boolean;
  windowFocused: boolean;
};

export type VisibleRow = { seq: bigint; visibleFraction: number };

type Slot = {
  /** All three signals hold. Nothing is read until a screen has said so. */
  isActive: boolean;
  /** The message that is waiting out its dwell. */
  candidate: { seq: bigint; dueAtMs: number } | null;
  /**
   * The highest sequence number reported so far. Only a higher one can become a candidate.
   */
  reported: bigint;
};

/** Read means seen: the newest visible message counts once it has stayed so for a moment. */
export class ReadGate {
  private readonly slots = new Map<string, Slot>();
  private readonly dwelling: DeadlineSet;

  constructor(
    private readonly clock: ChatClock,
    private readonly onRead: (conversationId: string, seq: bigint) => void,
  ) {
    this.dwelling = new DeadlineSet(clock, (ids) => {
      for (const id of ids) this.report(id);
    });
  }

  observe(conversationId: string, rows: VisibleRow[]): void {
    const slot = this.slots.get(conversationId);
    if (!slot?.isActive) return;
    const seq = rows
      .filter(({ visibleFraction: part }) => Number.isFinite(part) && part >= MIN_VISIBLE_FRACTION)
      .reduce((highest, row) => seqMax(highest, row.seq), 0n);
    // The same message keeps its deadline, so steady observing doesn't put it off. Seen at 0 ms, 5
    // is due at 500; if 6 shows at 300, it takes the place of 5 and is due at 800.
    if (seq === slot.candidate?.seq) return;
    // With no row visible enough, `seq` is 0 and the candidate is dropped, which also cancels its
    // deadline.
    const candidate =
      seq > slot.reported ? { seq, dueAtMs: this.clock.now() + READ_DWELL_MS } : null;
    this.store(conversationId, { ...slot, candidate });
  }

  /** After any change between active and not, the rows have to be observed again. */
  setSignals(conversationId: string, signals: ReadSignals): void {
    const slot = this.slots.get(conversationId);
    const isActive = signals.conversationVisible && signals.appVisible && signals.windowFocused;
    if (isActive === slot?.isActive) return;
    // A running dwell is lost on any change, but `reported` is kept, so coming back doesn't report
    // the same message again.
    this.store(conversationId, { isActive, candidate: null, reported: slot?.reported ?? 0n });
  }

  forget(conversationId: string): void {
    this.slots.delete(conversationId);
    this.dwelling.cancel(conversationId);
  }

  move(from: string, to: string): void {
    const slot = this.slots.get(from);
    this.forget(from);
    // The slot moves with its deadline unchanged, so a dwell that began under the old id ends on
    // time.
    if (slot) this.store(to, slot);
  }

  destroy(): void {
    this.slots.clear();
    this.dwelling.clear();
  }

  private store(conversationId: string, slot: Slot): void {
    this.slots.set(conversationId, slot);
    if (slot.candidate) this.dwelling.schedule(conversationId, slot.candidate.dueAtMs);
    else this.dwelling.cancel(conversationId);
  }

  private report(conversationId: string): void {
    const slot = this.slots.get(conversationId);
    if (!slot?.candidate) return;
    const { seq } = slot.candidate;
    // Stored before the callback, so that an `observe` made from within it already sees this
    // message as reported.
    this.store(conversationId, { ...slot, candidate: null, reported: seq });
    this.onRead(conversationId, seq);
  }
}
