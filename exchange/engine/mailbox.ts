import type { Accounts } from './accounts';
import type { AntiPhishingCodes } from './antiPhishingCodes';
import type { Clock } from './clock';
import { type Language, type Words, wordsIn } from './languages';

/** An e-mail that the exchange would send. */
export type Mail = {
  to: string;
  subject: string;
  text: string;
  /** What the user types into the app. */
  code?: string;
  /** A path of the exchange's web site. */
  link?: string;
  /** Proves to the user that the e-mail is genuine. */
  antiPhishingCode?: string;
  sentAt: number;
};

/** What the exchange has to say, before it is written to somebody. */
export type Letter = Pick<Mail, 'to' | 'code' | 'link'> & {
  subject: Words;
  text: Words;
  /** For an address without an account: others get the account's. */
  language?: Language;
};

const SIZE = 200;

/** Keeps the exchange's e-mails for developers to read; none leaves the machine. */
export class Mailbox {
  private list: Mail[] = [];

  constructor(
    private readonly accounts: Accounts,
    private readonly clock: Clock,
    private readonly antiPhishingCodes: AntiPhishingCodes,
  ) {}

  send({ language = 'en', subject, text, ...letter }: Letter): void {
    const spoken = this.accounts.byEmail(letter.to)?.language ?? language;
    const mail = {
      ...letter,
      subject: wordsIn(spoken, subject),
      text: wordsIn(spoken, text),
      antiPhishingCode: this.antiPhishingCodes.ofEmail(letter.to),
      sentAt: this.clock.now(),
    };
    this.list = [mail, ...this.list].slice(0, SIZE);
  }

  /** The newest first; of one address or of all. */
  mails(to?: string): Mail[] {
    const wanted = to?.trim().toLowerCase();
    return this.list.filter((mail) => wanted === undefined || mail.to.toLowerCase() === wanted);
  }
}
