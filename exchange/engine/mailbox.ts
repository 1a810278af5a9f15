import type { AntiPhishingCodes } from './antiPhishingCodes';
import type { Clock } from './clock';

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

const SIZE = 200;

/** Keeps the exchange's e-mails for developers to read; none leaves the machine. */
export class Mailbox {
  private list: Mail[] = [];

  constructor(
    private readonly clock: Clock,
    private readonly antiPhishingCodes: AntiPhishingCodes,
  ) {}

  send(mail: Omit<Mail, 'antiPhishingCode' | 'sentAt'>): void {
    const antiPhishingCode = this.antiPhishingCodes.ofEmail(mail.to);
    const sent = { ...mail, antiPhishingCode, sentAt: this.clock.now() };
    this.list = [sent, ...this.list].slice(0, SIZE);
  }

  /** The newest first; of one address or of all. */
  mails(to?: string): Mail[] {
    const wanted = to?.trim().toLowerCase();
    return this.list.filter((mail) => wanted === undefined || mail.to.toLowerCase() === wanted);
  }
}
