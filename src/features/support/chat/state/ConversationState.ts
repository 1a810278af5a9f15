import { recordGet } from '#/shared/other/core/recordGet';
import type { ChatError } from '../base/ChatError';
import type { OutgoingFile } from '../base/files';
import { isDraftId } from '../base/ids';
import type { Store } from '../base/observable';
import type { ChatConversation, ChatEvent } from '../wire/chat_pb';
import type { ChatClientState, SendPermission } from './clientState';

export type Marks = { deliveredSeq: bigint; lastReadSeq: bigint };

export type LastMessage = {
  seq: bigint;
  type: 'message.text' | 'message.file';
  fromSelf: boolean;
  /** The text, or the name of the file. */
  text: string;
  createdAtMs: number | null;
};

export type OutboxBody =
  | { kind: 'text'; text: string }
  /** `attachmentId` is null until the file is uploaded. */
  | { kind: 'file'; file: OutgoingFile; caption: string; attachmentId: string | null }
  | { kind: 'attachment'; attachmentId: string; caption: string };

/** A server row has an `event`; a local row has a `draft` until the server's echo replaces it. */
export type MessageRow = {
  key: string;
  clientMsgId: string;
  event: ChatEvent | null;
  draft: OutboxBody | null;
  localState: 'sending' | 'failed' | 'delivered';
  error: ChatError | null;
  uploadProgress: number | null;
  queuedAtMs: number;
};

export type ConversationState = {
  id: string;
  conversation: ChatConversation | null;
  counterpartActorId: string;
  /** The loaded window of events in ascending order, then the local rows as they were queued. */
  messages: MessageRow[];
  /** How far the conversation has been synced. */
  cursor: bigint;
  headSeq: bigint;
  hasMoreOlder: boolean;
  oldestLoadedSeq: bigint | null;
  /** The window is away from the newest events: live ones count, but make no row. */
  hasMoreNewer: boolean;
  newestLoadedSeq: bigint | null;
  loadingOlder: boolean;
  loadingNewer: boolean;
  unread: number;
  peerOnline: boolean;
  peerTyping: boolean;
  myCursor: Marks;
  peerCursor: Marks;
  title: string;
  titleSeq: bigint;
  notesCount: number;
  lastMessage: LastMessage | null;
  /** Caught up with the server in the present realtime session. */
  synced: boolean;
  isDraft: boolean;
  send: SendPermission | null;
};

const NO_MARKS: Marks = { deliveredSeq: 0n, lastReadSeq: 0n };
const NO_ROWS: MessageRow[] = [];

export function emptyConversation(id: string): ConversationState {
  const isDraft = isDraftId(id);
  return {
    id,
    conversation: null,
    counterpartActorId: '',
    messages: NO_ROWS,
    cursor: 0n,
    headSeq: 0n,
    hasMoreOlder: !isDraft,
    oldestLoadedSeq: null,
    hasMoreNewer: false,
    newestLoadedSeq: null,
    loadingOlder: false,
    loadingNewer: false,
    unread: 0,
    peerOnline: false,
    peerTyping: false,
    myCursor: NO_MARKS,
    peerCursor: NO_MARKS,
    title: '',
    titleSeq: 0n,
    notesCount: 0,
    lastMessage: null,
    synced: isDraft,
    isDraft,
    send: null,
  };
}

/** Ids come from links too, and "constructor" is no conversation. */
export function conversationOf(state: ChatClientState, id: string): ConversationState | undefined {
  return recordGet(state.conversations, id);
}

export function conversationOrEmpty(state: ChatClientState, id: string): ConversationState {
  return conversationOf(state, id) ?? emptyConversation(id);
}

/** The conversation that a draft became; any other id as it is. */
export function resolvedIdOf({ promotedDrafts }: ChatClientState, id: string): string {
  return (isDraftId(id) && promotedDrafts[id]) || id;
}

type Change = (conversation: ConversationState) => ConversationState;

/** The client's store, seen conversation by conversation. */
export class Conversations {
  constructor(private readonly store: Store<ChatClientState>) {}

  get(id: string): ConversationState | undefined {
    return conversationOf(this.store.get(), id);
  }

  /** A change of a conversation that isn't known yet adds it. */
  mutate(id: string, change: Change): void {
    this.store.update((state) => {
      const held = conversationOf(state, id);
      const before = held ?? emptyConversation(id);
      const after = change(before);
      if (after === before) return state;
      const order = held ? state.order : [...state.order, id];
      return { ...state, conversations: { ...state.conversations, [id]: after }, order };
    });
  }

  mutateHeld(id: string, change: Change): void {
    if (this.get(id)) this.mutate(id, change);
  }

  remove(id: string): void {
    if (!this.get(id)) return;
    this.store.update((state) => {
      const { [id]: _, ...conversations } = state.conversations;
      return { ...state, conversations, order: state.order.filter((each) => each !== id) };
    });
  }
}
