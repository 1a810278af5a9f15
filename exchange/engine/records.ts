import type { Account } from './accounts';
import { fail } from './fail';

type Owned = {
  id: string | number;
  account: Account;
  /** Milliseconds since 1970. */
  createdAt: number;
};

/** Records of one kind, each of which only its owner gets to see. */
export class Records<Item extends Owned> {
  protected readonly items = new Map<string, Item>();

  add(item: Item): Item {
    this.items.set(String(item.id), item);
    return item;
  }

  drop(id: Item['id']): void {
    this.items.delete(String(id));
  }

  /** The newest first. */
  of(account: Account): Item[] {
    return this.list((item) => item.account === account);
  }

  /** Everybody's, the newest first. */
  list(isWanted: (item: Item) => boolean = () => true): Item[] {
    return [...this.items.values()]
      .filter(isWanted)
      .reverse()
      .sort((a, b) => b.createdAt - a.createdAt);
  }

  find(account: Account, id: unknown): Item | undefined {
    const item = this.items.get(String(id));
    return item?.account === account ? item : undefined;
  }

  /** The same, but refuses the request when there is none. */
  get(account: Account, id: unknown): Item {
    return this.find(account, id) ?? fail(404, 'Not found');
  }
}
