import type { NotificationCenterMessage } from '#/features/notificationCenter/core/NotificationCenterMessage';
import type { Account } from './accounts';
import type { Clock } from './clock';

export type Message = {
  id: string;
  tab: `${NotificationCenterMessage['tab']}`;
  title: string;
  text: string;
  /** The link to what it tells of. */
  route?: string;
  /** Seconds since 1970. */
  date: number;
  isReaded: boolean;
};

/** What the exchange has written to its users inside the app. */
export class Inbox {
  private readonly lists = new Map<Account, Message[]>();
  private count = 0;

  constructor(private readonly clock: Clock) {}

  /** `age`: how many seconds ago it was written. */
  add(account: Account, written: Pick<Message, 'tab' | 'title' | 'text' | 'route'>, age = 0): void {
    this.count += 1;
    const date = Math.floor(this.clock.seconds()) - age;
    const message = { id: String(this.count), ...written, date, isReaded: false };
    this.lists.set(account, [message, ...this.of(account)]);
  }

  /** The newest first. */
  of(account: Account): Message[] {
    return [...(this.lists.get(account) ?? [])].sort((a, b) => b.date - a.date);
  }
}
