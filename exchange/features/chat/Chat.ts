/*
 * Keeps the support conversations in memory and turns what customers and staff do into events and
 * live signals. A message is first looked up by its clientMsgId, then checked and drafted, then
 * appended to its conversation and published to the sides that may see it. After that the inboxes
 * get an upsert with the new state and unread total. One counter numbers both the upserts and the
 * activity by which conversations are sorted. Titles, assignments, notes and closing follow
 * shorter versions of the same path.
 */
import { CONVERSATION_ID_PATTERN } from '#/features/support/chat/base/ids';
import { MAX_TEXT_LENGTH, MAX_TITLE_LENGTH } from '#/features/support/chat/base/text';
import { conversationChannel } from '#/features/support/chat/realtime/protocol';
import type { ChatEvent } from '#/features/support/chat/wire/chat_pb';
import {
  AssignedReason,
  Availability,
  type ChatSide,
  EventType,
} from '#/features/support/chat/wire/vocabulary';
import type { Exchange } from '../../engine/Exchange';
import { Signal } from '../../engine/signal';
import { type Attachment, Attachments } from './Attachments';
import { Channels, inboxChannel } from './Channels';
import { ChatAccess, MANAGER } from './ChatAccess';
import {
  Conversation,
  type EventDraft,
  isVisibleTo,
  otherSide,
  type Party,
  SIDES,
} from './Conversation';
import { previewsOf, segmentsOf } from './links';
import { chatFail, textRead } from './refusal';

const MAX_CLIENT_MSG_ID_LENGTH = 64;

/**
 * With an attachmentId the caption is read and text is ignored; without one it's the other way
 * round.
 */
export type Message = {
  clientMsgId: string;
  text?: string;
  attachmentId?: string;
  caption?: string;
};

/**
 * The flag is true for an answer given again, false for the first.
 */
type Written = { conversation: Conversation; event: ChatEvent; idempotentReplay: boolean };

/**
 * An empty reason means allowed; any other text is the code of the refusal.
 */
function permissionOf(reason: string) {
  return { allowed: reason === '', reason };
}

/** Other pictures go without a size. */
function pngSizeOf({ content, mime }: Attachment) {
  // Width and height are big-endian numbers at bytes 16 and 20, right after the signature and the
  // start of the first chunk, so 24 bytes are needed. The type comes from the file's name, so the
  // content may be shorter.
  if (mime !== 'image/png' || content.length < 24) return {};
  return { width: content.readUInt32BE(16), height: content.readUInt32BE(20) };
}

/** The conversations between customers and their managers, and all that happens in them. */
export class Chat {
  /** A customer has written. */
  readonly asked = new Signal<Conversation>();
  private readonly conversations = new Map<string, Conversation>();
  /** By `clientMsgId`: whatever is sent again gets its first answer. */
  private readonly writes = new Map<string, { by: Party; written: Written }>();
  /** Orders the upserts, and the conversations by their last message. */
  private changes = 0;
  private readonly access: ChatAccess;
  private readonly channels: Channels;

  constructor(private readonly exchange: Exchange) {
    this.access = exchange.product(ChatAccess);
    this.channels = exchange.product(Channels);
  }

  /** What a party may see, the most recently active first. */
  of({ side, id }: Party): Conversation[] {
    // filter() gives a new array, so sorting leaves the map's own order alone.
    return [...this.conversations.values()]
      .filter(({ userId }) => side === 'staff' || userId === id)
      .sort((a, b) => b.activity - a.activity);
  }

  find({ side, id }: Party, conversationId: string): Conversation | undefined {
    const conversation = this.conversations.get(conversationId);
    return side === 'staff' || conversation?.userId === id ? conversation : undefined;
  }

  /** Somebody else's conversation is as absent as one that doesn't exist. */
  get(party: Party, id: string): Conversation {
    // A malformed id fails here as invalid, before any lookup; a well-formed one that leads
    // nowhere is NOT_FOUND.
    if (!CONVERSATION_ID_PATTERN.test(id)) chatFail('VALIDATION_FAILED', 'Not a conversation id');
    return this.find(party, id) ?? chatFail('NOT_FOUND', 'No such conversation');
  }

  totalUnread(party: Party): number {
    return this.of(party).reduce((total, each) => total + each.unread(party.side), 0);
  }

  /** Whoever has lost access may still read what they have. */
  accessOf(user: Party) {
    // Active when access is open. When it's refused, a customer with at least one conversation is
    // Limited and one with none is Hidden.
    const open = permissionOf(this.access.refusalFor(user.id));
    const refused = this.of(user).length > 0 ? Availability.Limited : Availability.Hidden;
    return { availability: open.allowed ? Availability.Active : refused, open };
  }

  /** A conversation as one side's lists, answers and upserts show it. */
  itemOf(side: ChatSide, conversation: Conversation) {
    const item = {
      conversation: conversation.record(side),
      lastMessage: conversation.lastMessage(),
    };
    // Only the customer's item says whether they may write, and why not. The staff's item has the
    // customer's id, presence and the count of notes instead.
    if (side === 'user') return { ...item, send: permissionOf(this.refusal(side, conversation)) };
    return {
      ...item,
      counterpartActorId: conversation.userId,
      userOnline: this.channels.isOnline(conversation.userId),
      notesCount: conversation.notes.length,
    };
  }

  create(by: Party, userId: string, message: Message, id?: string): Written {
    // No conversation is passed, so a repeated create returns the one that the first call made
    // rather than opening a second.
    const replay = this.replayOf(by, message.clientMsgId);
    if (replay) return replay;
    const conversation = new Conversation(this.access.customer(userId).externalId, id);
    // Drafted before the conversation is stored: a refused or invalid message throws here and
    // leaves no empty conversation behind.
    const draft = this.messageDraft(by, conversation, message);
    this.conversations.set(conversation.id, conversation);
    conversation.managerId = by.side === 'staff' ? by.id : this.access.settings.defaultManagerId;
    // Joining here makes post() skip its assignment and joined notice, so a conversation opened by
    // staff starts with the message itself.
    if (by.side === 'staff') conversation.participants.add(by.id);
    return this.post(by, conversation, draft);
  }

  send(by: Party, conversation: Conversation, message: Message): Written {
    // The draft is only made when there is no replay, so sending again doesn't claim the
    // attachment a second time.
    return (
      this.replayOf(by, message.clientMsgId, conversation) ??
      this.post(by, conversation, this.messageDraft(by, conversation, message))
    );
  }

  /**
   * Goes round messageDraft() and post(): closure isn't checked, the author doesn't become a
   * participant, and the activity stays, so a note doesn't move the conversation up the list. Only
   * staff inboxes get the upsert.
   */
  note(by: Party, conversation: Conversation, { clientMsgId, text: raw = '' }: Message): Written {
    const replay = this.replayOf(by, clientMsgId, conversation);
    if (replay) return replay;
    const text = textRead('A note', raw, 1, MAX_TEXT_LENGTH);
    const value = { text, segments: segmentsOf(text, true) };
    const payload = { case: 'internalNote', value } as const;
    const written = this.write(by, conversation, { type: EventType.Note, clientMsgId, payload });
    this.announce(conversation, ['staff']);
    return written;
  }

  /** Makes no event when the title is that already. */
  entitle(by: Party, conversation: Conversation, raw: string): ChatEvent | undefined {
    // The least length is 0, so an empty title is accepted and clears the present one.
    const title = textRead('A title', raw, 0, MAX_TITLE_LENGTH);
    if (title === conversation.title) return undefined;
    const payload = { case: 'conversationTitled', value: { title } } as const;
    const event = this.append(by, conversation, { type: EventType.Titled, payload });
    // Keeps the sequence number of the event that set the title along with it.
    Object.assign(conversation, { title, titleSeq: event.seq });
    this.announce(conversation);
    return event;
  }

  /** An empty id unpins. */
  assign(by: Party, conversation: Conversation, managerId: string): void {
    if (managerId === conversation.managerId) return;
    conversation.managerId = managerId;
    this.appendAssignment(by, conversation, AssignedReason.Pinned, managerId);
    this.announce(conversation, ['staff']);
  }

  close(conversation: Conversation): void {
    // Closing again adds no second notice and sends no upsert.
    if (conversation.isClosed) return;
    conversation.isClosed = true;
    this.appendNotice(MANAGER, conversation, EventType.Closed);
    this.announce(conversation);
  }

  mark(side: ChatSide, conversation: Conversation, marks: Parameters<Conversation['mark']>[1]) {
    // Upserts go out only when the conversation reports a change, so repeating a mark stays quiet.
    if (conversation.mark(side, marks)) this.announce(conversation);
  }

  typing(side: ChatSide, { id: conversationId }: Conversation, typing: boolean): void {
    // Published to the other side's channel and stored nowhere: whoever isn't listening at that
    // moment misses it.
    this.channels.publish(conversationChannel(conversationId, otherSide(side)), () => ({
      case: 'typing',
      value: { conversationId, typing },
    }));
  }

  private refusal(side: ChatSide, { isClosed, userId }: Conversation): string {
    // Closure stops both sides and comes before the customer's own access; staff have no other
    // refusal.
    if (isClosed) return 'CLOSED';
    return side === 'user' ? this.access.refusalFor(userId) : '';
  }

  /** Asked before any permission: what was stored once stays a success. */
  private replayOf(by: Party, clientMsgId: string, into?: Conversation): Written | undefined {
    textRead('A clientMsgId', clientMsgId, 1, MAX_CLIENT_MSG_ID_LENGTH);
    const first = this.writes.get(clientMsgId);
    if (!first) return undefined;
    const { conversation } = first.written;
    // Ids share one map across all parties and conversations, so one used by somebody else, or by
    // the same party in another conversation, is a conflict. Without `into` the first conversation
    // is compared with itself and passes.
    if (
      first.by.side !== by.side ||
      first.by.id !== by.id ||
      (into ?? conversation) !== conversation
    ) {
      chatFail('CONFLICT', 'This clientMsgId is taken');
    }
    return { ...first.written, idempotentReplay: true };
  }

  private messageDraft(by: Party, conversation: Conversation, message: Message): EventDraft {
    // Checked before the file is claimed, as is the caption's length below, because claiming marks
    // the file as sent.
    const reason = this.refusal(by.side, conversation);
    if (reason) chatFail('FORBIDDEN', 'You can’t write here', { reason });
    const { attachmentId, clientMsgId } = message;
    const text = attachmentId
      ? textRead('A caption', message.caption ?? '', 0, MAX_TEXT_LENGTH)
      : textRead('A message', message.text ?? '', 1, MAX_TEXT_LENGTH);
    const segments = segmentsOf(text, by.side === 'staff');
    if (!attachmentId) {
      const payload = { case: 'text', value: { text, segments } } as const;
      return { type: EventType.Text, clientMsgId, payload };
    }
    const file = this.exchange.product(Attachments).claim(by, conversation, attachmentId);
    const value = {
      attachmentId,
      filename: file.filename,
      mime: file.mime,
      sizeBytes: BigInt(file.content.length),
      ...pngSizeOf(file),
      caption: text,
      captionSegments: segments,
    };
    return { type: EventType.File, clientMsgId, payload: { case: 'file', value } };
  }

  private post(by: Party, conversation: Conversation, draft: EventDraft): Written {
    // The first message of a staff member in a conversation is preceded by two events, the
    // assignment and the joined notice. Later messages find them among the participants and add
    // neither.
    if (by.side === 'staff' && !conversation.participants.has(by.id)) {
      conversation.participants.add(by.id);
      this.appendAssignment(by, conversation, AssignedReason.Participant, by.id);
      this.appendNotice(by, conversation, EventType.Joined);
    }
    const written = this.write(by, conversation, draft);
    // Takes a number from the counter that announce() also uses: from 7, the activity becomes 8
    // and the upsert 9. Set before announcing, so the upsert shows the new state.
    conversation.activity = ++this.changes;
    this.announce(conversation);
    // Link previews are made for staff messages only. A customer's message is signalled last, when
    // it's already stored and announced, so a listener that replies finds it in place.
    if (by.side === 'staff') this.preview(written.event);
    else this.asked.emit(conversation);
    return written;
  }

  private write(by: Party, conversation: Conversation, draft: EventDraft): Written {
    const event = this.append(by, conversation, draft);
    const written = { conversation, event, idempotentReplay: false };
    // What replayOf() looks up. Events appended without write(), such as notices and titles, can't
    // be replayed.
    this.writes.set(event.clientMsgId, { by, written });
    return written;
  }

  /** Previews follow their message, each in a frame of its own. */
  private preview(event: ChatEvent): void {
    const { conversationId, id: eventId, payload } = event;
    if (payload.case !== 'text') return;
    // Set on the stored event itself, so a replay of the message carries its previews too.
    event.linkPreviews = previewsOf(payload.value.segments.map(({ url }) => url));
    for (const preview of event.linkPreviews) {
      for (const side of SIDES) {
        this.channels.publish(conversationChannel(conversationId, side), () => ({
          case: 'linkPreview',
          value: { conversationId, eventId, preview },
        }));
      }
    }
  }

  private appendNotice(by: Party, conversation: Conversation, type: string): void {
    this.append(by, conversation, { type, payload: { case: 'systemNotice', value: {} } });
  }

  private appendAssignment(by: Party, into: Conversation, reason: number, adminActorId: string) {
    const payload = { case: 'systemAssigned', value: { reason, adminActorId } } as const;
    this.append(by, into, { type: EventType.Assigned, payload });
  }

  private append(by: Party, conversation: Conversation, draft: EventDraft): ChatEvent {
    const event = conversation.append(by, draft, this.exchange.clock.now());
    // An event goes out once for each side that may see it, so a side that may not gets no signal.
    for (const side of SIDES.filter((each) => isVisibleTo(each, event))) {
      const channel = conversationChannel(conversation.id, side);
      this.channels.publish(channel, () => ({ case: 'event', value: event }));
    }
    return event;
  }

  /** Tells the inboxes how the conversation and the unread total stand now. */
  private announce(conversation: Conversation, sides: readonly ChatSide[] = SIDES): void {
    // Taken once, outside the callbacks, so both sides get the same order. The number is used up
    // even when nobody listens. Total and item share it, and a higher one is newer.
    const order = BigInt(++this.changes);
    for (const side of sides) {
      // Staff share one inbox channel, so the manager party stands for them all; a customer's
      // upsert goes to their own channel with their own unread total.
      const party = side === 'user' ? { side, id: conversation.userId } : MANAGER;
      this.channels.publish(inboxChannel(party), () => ({
        case: side === 'user' ? 'userUpsert' : 'adminUpsert',
        value: {
          totalOrder: order,
          totalUnread: this.totalUnread(party),
          itemOrder: order,
          item: this.itemOf(side, conversation),
        },
      }));
    }
  }
}
