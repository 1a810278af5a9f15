import type { SocketSubscription } from './SocketSubscription';
import { socketCallGuard } from './socketCallGuard';

/**
 * Long enough to gather a burst into one change of the cache, too short to be seen. A timer and not
 * a display frame, which hidden pages don't get.
 */
const COMMIT_DELAY = 100;

/** Routes pushed messages to their subscriptions and has them applied in batches. */
export class SocketSubscriptionStore<Subscription extends SocketSubscription = SocketSubscription> {
  private readonly subscriptions = new Map<string, Subscription>();
  private readonly pending = new Set<Subscription>();
  private commitTimeout: ReturnType<typeof setTimeout> | undefined;
  private isCommitAllowed = true;

  get canCommit(): boolean {
    return this.isCommitAllowed;
  }

  delegateAdd(subscription: Subscription): void {
    this.subscriptions.set(subscription.eventName, subscription);
  }

  delegateHas(subscription: Subscription): boolean {
    return this.subscriptions.get(subscription.eventName) === subscription;
  }

  delegateList(): Subscription[] {
    return [...this.subscriptions.values()];
  }

  delegateClearAll(): void {
    this.subscriptions.clear();
  }

  delegateMessage(name: string, value: unknown): void {
    const subscription = this.subscriptions.get(name);
    if (subscription) {
      socketCallGuard(() => subscription.onMessage(value));
      this.pending.add(subscription);
      this.commitLater();
    }
  }

  commitForbid(): void {
    this.isCommitAllowed = false;
    this.commitTimeoutClear();
  }

  commitAllow(): void {
    this.isCommitAllowed = true;
    this.commitAll();
  }

  /** What is pending while commits are forbidden waits until they are allowed. */
  commitAll(): void {
    if (!this.isCommitAllowed) return;
    this.commitTimeoutClear();
    const subscriptions = [...this.pending];
    this.pending.clear();
    for (const subscription of subscriptions) socketCallGuard(() => subscription.onCommit());
  }

  private commitLater(): void {
    if (this.isCommitAllowed) {
      this.commitTimeout ??= setTimeout(() => this.commitAll(), COMMIT_DELAY);
    }
  }

  private commitTimeoutClear(): void {
    clearTimeout(this.commitTimeout);
    this.commitTimeout = undefined;
  }
}
