/*
 * Keeps the chats between people who send each other money, and decides who can be found and paid.
 * A chat belongs to one account and points at the other, so names, colours, pins and blocks on one
 * side leave the other side's chat alone. Chats come into being through open, which other code can
 * call whenever it needs one, since it returns the existing chat if there is one. Pinned and
 * unpinned chats are listed separately, each in an order of its own.
 */
import { randomUUID } from 'node:crypto';
import type { QuickTransferChatRecord } from '#/features/quickTransfer/core/quickTransferRecords';
import type { Account } from '../../engine/accounts';
import { secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { Records } from '../../engine/records';
import { NicknameChanges, PlatformLinks } from '../account/profile';

const PIN_LIMIT = 5;
const NAME_LENGTH_MAX = 32;
const COLORS = ['3B82F6', '8B5CF6', 'DB2777', 'EA580C', '059669', '0891B2', '6366F1', 'B45309'];

/** One side's view of somebody: each of two people has a chat of their own. */
export type Chat = {
  id: string;
  account: Account;
  other: Account;
  color: string;
  chatName: string | null;
  isBlocked: boolean;
  /** The higher, the later it was pinned. */
  pinRank: number | null;
  createdAt: number;
  /** Of its last transfer. */
  activeAt: number;
};

/**
 * The colour follows from the id alone, so somebody without a chat looks the same to everyone: id
 * 10 gives 10 % 8 = 2, "#DB2777".
 */
export const colorOf = ({ id }: Account) => `#${COLORS[id % COLORS.length]}`;

/** The people with whom users exchange quick transfers. */
export class Contacts {
  readonly chats = new Records<Chat>();
  private pinCount = 0;

  constructor(private readonly exchange: Exchange) {}

  /** Only other people's main accounts can be found and paid. */
  isReachable(account: Account, other: Account): boolean {
    // The account must still be found by its id as well as be open, since an Account object can be
    // held here after its removal.
    const isOpen = other.state === 'open' && this.exchange.accounts.byId(other.id) !== undefined;
    return isOpen && other !== account && !other.mainAccountExternalId;
  }

  userGet(account: Account, userId: unknown): Account {
    // The sender is checked first, so a sub-account gets this 403 whoever it asks for.
    if (account.mainAccountExternalId) fail(403, 'Switch to your main account to send');
    const other = this.exchange.accounts.byExternalId(String(userId));
    return other && this.isReachable(account, other) ? other : fail(404, 'This user doesn’t exist');
  }

  userFind(account: Account, nickname: string): Account | undefined {
    return this.exchange.accounts
      .all()
      .find((each) => each.nickname.toLowerCase() === nickname && this.isReachable(account, each));
  }

  /**
   * The direction matters: swapping the arguments asks for the other person's chat.
   */
  between(account: Account, other: Account): Chat | undefined {
    return this.chats.list((chat) => chat.account === account && chat.other === other)[0];
  }

  isBlockedEitherWay(one: Account, other: Account): boolean {
    return Boolean(this.between(one, other)?.isBlocked || this.between(other, one)?.isBlocked);
  }

  /** Gives the chat that exists. `color` comes without its "#". */
  open(account: Account, other: Account, color?: unknown): Chat {
    // The colour counts only when the chat is new. One that isn't six hex digits, or is missing,
    // falls back to colorOf.
    const now = this.exchange.clock.now();
    return (
      this.between(account, other) ??
      this.chats.add({
        id: randomUUID(),
        account,
        other,
        color: /^[0-9a-f]{6}$/i.test(String(color)) ? `#${color}` : colorOf(other),
        chatName: null,
        isBlocked: false,
        pinRank: null,
        createdAt: now,
        activeAt: now,
      })
    );
  }

  unpinned(account: Account): Chat[] {
    const chats = this.chats.of(account).filter(({ pinRank }) => pinRank === null);
    return chats.sort((a, b) => b.activeAt - a.activeAt);
  }

  pinned(account: Account): Chat[] {
    const chats = this.chats.of(account).filter(({ pinRank }) => pinRank !== null);
    return chats.sort((a, b) => b.pinRank! - a.pinRank!);
  }

  pin(chat: Chat): void {
    // Pinning again keeps the old rank, and doesn't fail when the limit is already reached.
    if (chat.pinRank !== null) return;
    if (this.pinned(chat.account).length >= PIN_LIMIT) {
      fail(422, `You can pin up to ${PIN_LIMIT} chats`);
    }
    // One counter serves all accounts and never goes back, so ranks may have gaps but don't
    // repeat; only their order matters.
    chat.pinRank = ++this.pinCount;
  }

  rename(chat: Chat, value: unknown): void {
    // Spaces at the ends don't count towards the limit, and an empty result removes the name, as
    // null does.
    const name = String(value ?? '').trim();
    if (name.length > NAME_LENGTH_MAX) {
      failField('chatName', `Use at most ${NAME_LENGTH_MAX} characters`);
    }
    chat.chatName = name || null;
  }

  record({ account, chatName, color, id, isBlocked, other }: Chat): QuickTransferChatRecord {
    const { product } = this.exchange;
    // The change is the other person's, while the link below is looked up for the chat's owner.
    const changedAt = product(NicknameChanges).lastAt.get(other);
    return {
      id,
      userId: other.externalId,
      nickname: other.nickname,
      chatName,
      color,
      isBlocked,
      isLinked: product(PlatformLinks).byAccount.get(account) === other,
      nicknameChangedAt: changedAt === undefined ? null : secondsOf(changedAt),
    };
  }
}
