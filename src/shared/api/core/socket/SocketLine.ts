import { appStateGet } from '#/platform/appState';
import { noop } from '#/shared/other/core/noop';
import { durationFromSeconds } from '#/shared/time/duration';

/** A lost connection is usually back by then, with what was missed. */
const RETURN_TIME = durationFromSeconds(15);
/** A timer that is later than this slept, with the phone or the page. */
const SLEEP_MIN = durationFromSeconds(1);

/** What only a socket tells can't be known: nothing comes over it. */
export class SocketSilentError extends Error {
  override readonly name = 'SocketSilentError';
}

/** Told false when what the line fed so far may be wrong, and true when something comes again. */
type SocketLineListener = (isHeard: boolean) => void;

/** Whether what the exchange pushes over one of its sockets reaches the app. */
export class SocketLine {
  static readonly all: SocketLine[] = [];

  /** Has the exchange answer, which shows within seconds whether the line still works. Its socket sets it. */
  ask: () => void = noop;

  private state: 'idle' | 'open' | 'lost' | 'silent' = 'idle';
  private timer: ReturnType<typeof setTimeout> | undefined;
  private readonly listeners = new Set<SocketLineListener>();

  constructor() {
    SocketLine.all.push(this);
  }

  get isOpen(): boolean {
    return this.state === 'open';
  }

  /** Lost for longer than a reconnection takes, or never there: what it fed is old. */
  get isSilent(): boolean {
    return this.state === 'silent';
  }

  /** Returns the way to stop. */
  readonly listen = (listener: SocketLineListener): (() => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  /** Something has come over it. */
  heard(): void {
    if (this.state !== 'open') this.become('open');
  }

  /** Its connection is gone or still to come. */
  lost(): void {
    if (this.state === 'silent' || this.state === 'lost') return;
    this.become('lost');
    this.count();
  }

  /** Nobody waits for anything. */
  rest(): void {
    this.become('idle');
  }

  /** Something may have happened of which it hasn't told: until something comes, it counts as lost. */
  doubt(): void {
    if (this.state === 'idle') return;
    this.lost();
    this.ask();
    this.tell(false);
  }

  /** The app was out of sight: connections may have ended meanwhile, and come back now. */
  resume(): void {
    if (this.state === 'lost') this.count();
  }

  private become(state: typeof this.state): void {
    const wasSilent = this.isSilent;
    clearTimeout(this.timer);
    this.state = state;
    if (this.isSilent !== wasSilent) this.tell(wasSilent);
  }

  private tell(isHeard: boolean): void {
    for (const listener of [...this.listeners]) listener(isHeard);
  }

  private count(): void {
    clearTimeout(this.timer);
    const due = performance.now() + RETURN_TIME;
    this.timer = setTimeout(() => {
      const hasSlept = performance.now() > due + SLEEP_MIN;
      if (hasSlept || appStateGet() !== 'active') this.count();
      else this.become('silent');
    }, RETURN_TIME);
  }
}

/** Prices and whatever else everybody may see. */
export const tradeLine = new SocketLine();
/** The user's own orders, positions, loans and balances: the same socket, once it knows who they are. */
export const tradeOwnLine = new SocketLine();
/** The account's events. Their socket can't tell a blocked line from an uneventful one; the other can. */
export const eventLine = new SocketLine();
