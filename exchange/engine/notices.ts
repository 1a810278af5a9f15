import type { Account } from './accounts';
import type { Exchange } from './Exchange';
import type { Message } from './inbox';
import { type Words, wordsIn } from './languages';
import type { Session } from './sessions';

type Kind = {
  tab: Message['tab'];
  /** The sound that phones have for it. */
  channelId?: string;
  /** Also goes by e-mail, whatever the user has switched off: a thief may hold the phone. */
  isMailed?: true;
};

/** What users are told of. They can switch most of it off, each kind for itself. */
const KINDS = {
  competition: { tab: 'trade' },
  deposit: { tab: 'transactions', channelId: 'dep0' },
  earn: { tab: 'activity' },
  launchpad: { tab: 'trade' },
  login: { tab: 'security', isMailed: true },
  margin_call: { tab: 'trade', channelId: 'mc0' },
  order_cancelled: { tab: 'trade' },
  order_filled: { tab: 'trade' },
  price_alert: { tab: 'trade' },
  reopening: { tab: 'system' },
  security: { tab: 'security', isMailed: true },
  verification: { tab: 'system' },
  withdrawal: { tab: 'transactions' },
  worker_alert: { tab: 'miningPool' },
} satisfies Record<string, Kind>;

export type Notice = {
  kind: keyof typeof KINDS;
  title: Words;
  text: Words;
  /** The link that a tap opens. */
  route: string;
  /** In place of the kind's own. */
  channelId?: string;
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

  /** In its reader's language. `by`: the session that has done it, whose phone needs no push. */
  send(account: Account, notice: Notice, by?: Session): void {
    const { inbox, ledger, mailbox, pushes } = this.exchange;
    if (ledger.isPastOpen) return;
    const { kind, route } = notice;
    const { isMailed, tab, channelId: sound }: Kind = KINDS[kind];
    const { channelId = sound } = notice;
    const { language } = this.readerOf(account);
    const title = wordsIn(language, notice.title);
    const text = wordsIn(language, notice.text);
    if (isMailed) mailbox.send({ to: account.email, subject: title, text });
    if (!this.isOn(account, kind)) return;
    inbox.add(account, { tab, title, text, route });
    const own = { body: text, ...(channelId && { android: { channelId } }) };
    for (const session of this.phonesOf(account)) {
      if (session === by) continue;
      // Its screens are those of another account as long as the phone acts for that one.
      const isThere = session.account === account;
      const isFromSub = !isThere && account.alias;
      const notification = { ...own, title: isFromSub ? `${account.alias}: ${title}` : title };
      const message = { notification, ...(isThere && { data: { route } }) };
      pushes.send(message, { session });
    }
  }

  /** A sub-account that nobody signs in to belongs to the user of its main account. */
  private readerOf(account: Account): Account {
    return account.passwordHash ? account : this.exchange.accounts.mainOf(account);
  }

  private phonesOf(account: Account): Session[] {
    const { sessions } = this.exchange;
    return [...new Set([...sessions.of(account), ...sessions.list(this.readerOf(account))])];
  }
}
