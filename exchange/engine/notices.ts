import type { Account } from './accounts';
import type { Exchange } from './Exchange';

type Notice = {
  /** The kind that the user can switch off, such as "price_alert". */
  kind: string;
  title: string;
  text: string;
  /** The link that a tap opens. */
  route: string;
};

/** Tells users what happened, in their inbox and on their phones, as far as they want to know. */
export class Notices {
  private readonly off = new Map<Account, Set<string>>();

  constructor(private readonly exchange: Exchange) {}

  isOn(account: Account, kind: string): boolean {
    return !this.off.get(account)?.has(kind);
  }

  switch(account: Account, kind: string, isOn: boolean): void {
    const kinds = this.off.get(account) ?? new Set();
    kinds[isOn ? 'delete' : 'add'](kind);
    this.off.set(account, kinds);
  }

  send(account: Account, { kind, route, text, title }: Notice): void {
    if (!this.isOn(account, kind)) return;
    const { inbox, pushes } = this.exchange;
    inbox.add(account, 'trade', title, text);
    const message = { data: { route }, notification: { title, body: text } };
    pushes.send({ kind: 'message', message }, { account });
  }
}
