/*
 * Keeps support's conversations and tickets in memory and decides who may see which conversation.
 * A caller becomes an owner string, made from the account or else from the device, and
 * conversations are found by that string. Writing appends to the conversation's own list, and its
 * first message schedules a greeting on the exchange's scheduler. Tickets belong to accounts and
 * share nothing with the chats but this class and its clock.
 */
import { randomUUID } from 'node:crypto';
import type { Account } from '../../engine/accounts';
import { SECOND } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Language, Phrase } from '../../engine/languages';
import { Records } from '../../engine/records';
import type { Session } from '../../engine/sessions';
import { SignedTokens } from '../../engine/signedTokens';

const JWT_LIFETIME = 3600;
const GREETING_TIME = SECOND;
const TEXT_LENGTH_MAX = 2000;
const GREETING: Phrase = {
  en: 'Thanks for writing. An agent will be with you shortly.',
  uk: 'Дякуємо за повідомлення. Незабаром вам відповість оператор.',
  zh: '感谢您的来信。客服人员将尽快与您联系。',
};

/** A phone, and the user whom its JWT names, if any. */
export type Caller = { channelKey: string; deviceId: string; account: Account | null };

type Metadata = { fields?: Record<string, string>; tags?: string[] };

/**
 * Both metadata fields are required here, though optional when sent, so that readers can use
 * `tags.length` without a check. `open` fills in the empty ones.
 */
type Conversation = Required<Metadata> & {
  id: string;
  channelKey: string;
  /** "user/<id>" or "visitor/<device>". */
  owner: string;
  /**
   * The chat page uses `author` as the CSS class of the line, so a new kind of author needs a
   * style there too.
   */
  messages: { author: 'agent' | 'customer'; text: string; sentAt: number }[];
};

export type HelpTicket = {
  id: number;
  account: Account;
  subject: string;
  description: string;
  formId: string | null;
  status: 'Open' | 'Solved';
  createdAt: number;
};

/**
 * The account wins over the device. Account 7 on phone d1 is "user/7" and keeps its conversations
 * on another phone; without a JWT the same phone is "visitor/d1" and sees different ones.
 */
const ownerOf = ({ account, deviceId }: Caller) =>
  account ? `user/${account.id}` : `visitor/${deviceId}`;

/**
 * Null and undefined count as empty, and the length is measured after trimming: 2000 characters
 * pass, 2001 don't. It relies on `failField` throwing, since otherwise the text would be returned
 * anyway.
 */
function textRead(field: string, value: unknown): string {
  const text = String(value ?? '').trim();
  if (!text) failField(field, `Enter the ${field}`);
  if (text.length > TEXT_LENGTH_MAX) failField(field, `Use at most ${TEXT_LENGTH_MAX} characters`);
  return text;
}

/** Stands in for the outside service that holds support's chats and tickets. */
export class Desk {
  /** The oldest first. */
  readonly conversations: Conversation[] = [];
  readonly tickets = new Records<HelpTicket>();
  private readonly jwts: SignedTokens;
  /**
   * Raised before use, so the first ticket is 48201.
   */
  private lastTicketId = 48_200;

  constructor(private readonly exchange: Exchange) {
    this.jwts = new SignedTokens(exchange.clock);
  }

  jwtMake({ externalId }: Account): string {
    return this.jwts.make({ sub: externalId }, JWT_LIFETIME);
  }

  jwtRead(jwt: string): Account {
    // A JWT that reads as nothing leads to a lookup of the text "undefined", so it ends in the
    // same 401 as a JWT whose account is unknown.
    const account = this.exchange.accounts.byExternalId(String(this.jwts.read(jwt)?.sub));
    return account ?? fail(401, 'The sign-in has expired');
  }

  /** From whichever channel. */
  get(caller: Caller, id: unknown): Conversation {
    const owner = ownerOf(caller);
    // Somebody else's conversation gets the same 404 as an unknown id, so the answer doesn't tell
    // that it exists.
    const found = this.conversations.find((each) => each.id === id && each.owner === owner);
    return found ?? fail(404, 'This conversation doesn’t exist');
  }

  /** Metadata begins a conversation; without, the channel's last one goes on. */
  open(caller: Caller, metadata?: Metadata): Conversation {
    const { channelKey } = caller;
    const owner = ownerOf(caller);
    const last = this.conversations.findLast(
      (each) => each.owner === owner && each.channelKey === channelKey,
    );
    // Even an empty metadata object begins a new conversation; it has to be undefined for the last
    // one to go on.
    if (last && !metadata) return last;
    const { fields = {}, tags = [] } = metadata ?? {};
    const conversation = { id: randomUUID(), channelKey, owner, fields, tags, messages: [] };
    this.conversations.push(conversation);
    return conversation;
  }

  write(conversation: Conversation, text: unknown, language: Language): void {
    const { clock, scheduler } = this.exchange;
    const { messages } = conversation;
    // The text is checked before the push, so a refused message leaves the list as it was and
    // starts no greeting.
    messages.push({ author: 'customer', text: textRead('message', text), sentAt: clock.now() });
    // Counts both authors' messages. If an agent has already answered an empty conversation, the
    // customer's first message is the second here and no greeting follows.
    if (messages.length === 1) {
      scheduler.after(GREETING_TIME, () => this.answer(conversation, GREETING[language]));
    }
  }

  answer({ messages }: Conversation, text: string): void {
    messages.push({ author: 'agent', text, sentAt: this.exchange.clock.now() });
  }

  /** Where its user is signed in. Of visitors the exchange knows no phone. */
  sessionsOf({ owner }: Conversation): Session[] {
    const { accounts, sessions } = this.exchange;
    // Works back from the owner string to the account, so its format must match `ownerOf`. A
    // "visitor/…" owner matches no account and gives an empty list.
    const account = accounts.all().find(({ id }) => owner === `user/${id}`);
    return account ? sessions.of(account) : [];
  }

  ticketCreate(account: Account, draft: Record<string, unknown>): HelpTicket {
    // Subject and description are read before the number is raised, so a refused draft uses up no
    // ticket number.
    return this.tickets.add({
      subject: textRead('subject', draft.subject),
      description: textRead('description', draft.description),
      id: ++this.lastTicketId,
      account,
      formId: draft.formId ? String(draft.formId) : null,
      status: 'Open',
      createdAt: this.exchange.clock.now(),
    });
  }
}
