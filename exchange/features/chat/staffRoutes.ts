/*
 * Registers the chat endpoints that the staff use: titles, notes and assignments of conversations,
 * a directory of customers with notes on them, and the settings that decide who may chat. Each
 * exported function binds its handlers to the 'staff' side through endpointsOf, which hands them
 * what they need of the party, the conversation, the query and a body reader. Handlers leave
 * changes of a conversation to Chat and cut their lists into pages with pageOf. State is shared
 * through the products of the exchange, so a change of access made in ChatAccess also disconnects
 * customers through Channels.
 */
import { randomUUID } from 'node:crypto';
import { create } from '@bufbuild/protobuf';
import { timestampFromMs } from '@bufbuild/protobuf/wkt';
import { MAX_SEARCH_LENGTH, MAX_TEXT_LENGTH } from '#/features/support/chat/base/text';
import { CloseCode } from '#/features/support/chat/realtime/protocol';
import {
  AssignmentListSchema,
  AssignmentResponseSchema,
  AssignmentSchema,
  ClientListSchema,
  ClientNoteListSchema,
  type ClientNoteRecord,
  ClientNoteRecordSchema,
  EmptySchema,
  MessageBodySchema,
  NoteListSchema,
  PilotClientListSchema,
  SendResponseSchema,
  SettingsSchema,
  TitlePayloadSchema,
  TitleResponseSchema,
} from '#/features/support/chat/wire/chat_pb';
import type { Exchange } from '../../engine/Exchange';
import type { Routes } from '../../server/routes';
import { Channels } from './Channels';
import { Chat } from './Chat';
import { ChatAccess } from './ChatAccess';
import { endpointsOf, pageOf } from './endpoints';
import { chatFail, textRead } from './refusal';

/** The staff's notes on customers, newest first. */
class ClientNotes {
  /**
   * Keyed by the customer's externalId. The notes live in memory, as long as this object does.
   */
  private readonly byUser = new Map<string, ClientNoteRecord[]>();

  /**
   * A customer without notes gets a fresh array that isn't in the map, so anything pushed onto it
   * would be lost; write through add.
   */
  of(userId: string): ClientNoteRecord[] {
    return this.byUser.get(userId) ?? [];
  }

  /** One that is sent again gets its first record. */
  add(userId: string, note: ClientNoteRecord): ClientNoteRecord {
    // Only this customer's list is searched, so one clientMsgId may stand under two customers. A
    // repeat with another text still returns the first record, and the new text is dropped.
    const first = this.of(userId).find(({ clientMsgId }) => clientMsgId === note.clientMsgId);
    // Builds a new array instead of changing the old one, so a list that was handed out before
    // stays as it was.
    if (!first) this.byUser.set(userId, [note, ...this.of(userId)]);
    return first ?? note;
  }
}

/** Titles, internal notes and assignments. */
export function chatStaffRoutes(routes: Routes, exchange: Exchange) {
  const { get, post, put, delete: remove } = endpointsOf(routes, exchange, 'staff');
  const chat = exchange.product(Chat);

  put('/conversations/:id/title', TitleResponseSchema, ({ body, conversation, party }) => {
    // The title is set before the record is built, so the answer shows the conversation after the
    // change.
    const event = chat.entitle(party, conversation, body(TitlePayloadSchema).title);
    return { conversation: conversation.record('staff'), event };
  });

  post('/conversations/:id/notes', SendResponseSchema, ({ body, conversation, party }) =>
    chat.note(party, conversation, body(MessageBodySchema)),
  );

  get('/conversations/:id/notes', NoteListSchema, ({ conversation: { notes }, query }) => {
    // toReversed copies. A plain reverse would turn the conversation's own array round on every
    // request.
    const { page, rows } = pageOf(query, notes.toReversed());
    return { notes: rows, total: notes.length, page };
  });

  get('/assignments', AssignmentListSchema, ({ party, query }) => {
    // Without manager_id each managerId is compared with itself, so all assigned conversations
    // pass. With managers 'a', '' and 'b', no query gives the first and the last, and manager_id=a
    // gives only the first.
    const pinned = chat
      .of(party)
      .filter(({ managerId }) => managerId && (query.manager_id ?? managerId) === managerId);
    const { page, rows } = pageOf(query, pinned);
    return {
      assignments: rows.map(({ id, managerId }) => ({ conversationId: id, managerId })),
      page,
    };
  });

  put('/assignments/:id', AssignmentResponseSchema, ({ body, conversation, party }) => {
    // The minimum of 1 matters: an empty id is what the delete route below passes to take an
    // assignment away.
    const managerId = textRead('A manager id', body(AssignmentSchema).managerId, 1, 64);
    chat.assign(party, conversation, managerId);
    return { assignment: { conversationId: conversation.id, managerId } };
  });

  remove('/assignments/:id', EmptySchema, ({ conversation, party }) =>
    chat.assign(party, conversation, ''),
  );
}

/** The directory of customers. */
export function chatClientRoutes(routes: Routes, exchange: Exchange) {
  const { get, post } = endpointsOf(routes, exchange, 'staff');
  const { accounts, clock, product } = exchange;
  const chat = product(Chat);
  const notes = product(ClientNotes);

  // Takes the customer's own conversations but counts what the staff haven't read: three of them
  // with 2, 0 and 3 unread give a count of 3 and 5 unread. Someone without conversations gets
  // zeros and no manager or message. The manager and the last message depend on the order in which
  // chat.of returns them.
  const summaryOf = (userActorId: string) => {
    const own = chat.of({ side: 'user', id: userActorId });
    return {
      userActorId,
      conversationCount: own.length,
      unread: own.reduce((total, conversation) => total + conversation.unread('staff'), 0),
      pinnedManagerId: own.find(({ managerId }) => managerId)?.managerId,
      lastMessage: own[0]?.lastMessage(),
    };
  };

  get('/clients', ClientListSchema, ({ party, query }) => {
    // Duplicates go before the paging, or a customer with two conversations could show up on two
    // pages. A Set keeps the order of first appearance.
    const { page, rows } = pageOf(query, [...new Set(chat.of(party).map(({ userId }) => userId))]);
    return { clients: rows.map(summaryOf), page };
  });

  /** Finds any account by its id, or by the start of its e-mail or nickname. */
  get('/clients/lookup', ClientListSchema, ({ query }) => {
    // A missing q becomes an empty string and falls below the minimum of 1; an empty start would
    // match every e-mail and nickname.
    const start = textRead('A lookup', query.q ?? '', 1, MAX_SEARCH_LENGTH).toLowerCase();
    const found = accounts
      .all()
      .filter(
        ({ email, externalId, nickname }) =>
          externalId === start ||
          [email, nickname].some((name) => name?.toLowerCase().startsWith(start)),
      );
    const { page, rows } = pageOf(query, found);
    return { clients: rows.map(({ externalId }) => summaryOf(externalId)), page };
  });

  get('/clients/:id/notes', ClientNoteListSchema, ({ id, query }) => {
    // Reading and adding both resolve the id to an account first and use its externalId as the
    // key.
    const all = notes.of(product(ChatAccess).customer(id).externalId);
    const { page, rows } = pageOf(query, all);
    return { notes: rows, total: all.length, page };
  });

  post('/clients/:id/notes', ClientNoteRecordSchema, ({ body, id, party }) => {
    const { clientMsgId, text } = body(MessageBodySchema);
    const note = create(ClientNoteRecordSchema, {
      id: randomUUID(),
      authorActorId: party.id,
      clientMsgId: textRead('A clientMsgId', clientMsgId, 1, 64),
      text: textRead('A note', text, 1, MAX_TEXT_LENGTH),
      createdAt: timestampFromMs(clock.now()),
    });
    // The customer is looked up after the note has been read, so a malformed note is refused
    // first.
    return notes.add(product(ChatAccess).customer(id).externalId, note);
  });
}

/** Who may chat. */
export function chatSettingsRoutes(routes: Routes, exchange: Exchange) {
  const { get, patch, put, delete: remove } = endpointsOf(routes, exchange, 'staff');
  const access = exchange.product(ChatAccess);

  /** A client reads its access again whenever it has reconnected. */
  const accessChanged = (userId: string | null) =>
    exchange.product(Channels).disconnectCustomers(userId, CloseCode.Reconnect, 'access changed');

  const settingsRecord = () => ({
    ...access.settings,
    updatedAt: access.settingsUpdatedAt ? timestampFromMs(access.settingsUpdatedAt) : undefined,
  });

  get('/settings', SettingsSchema, settingsRecord);

  patch('/settings', SettingsSchema, ({ body }) => {
    // The settings are replaced below, not changed in place, so this still holds the old values
    // when they are compared.
    const now = access.settings;
    const {
      alertDelayMinutes = now.alertDelayMinutes,
      accessMode = now.accessMode,
      accessLevelThreshold = now.accessLevelThreshold,
      defaultManagerId = now.defaultManagerId,
    } = body(SettingsSchema);
    // The rules apply to the merged result. Sending only accessMode 'level' while the stored
    // threshold is 0 is refused, since 0 is below 1; in 'list' mode a threshold of 0 passes.
    const lowestLevel = accessMode === 'level' ? 1 : 0;
    const isMode = accessMode === 'level' || accessMode === 'list';
    if (!isMode || alertDelayMinutes < 1 || accessLevelThreshold < lowestLevel) {
      chatFail('VALIDATION_FAILED', 'These settings don’t fit together');
    }
    access.settings = { alertDelayMinutes, accessMode, accessLevelThreshold, defaultManagerId };
    access.settingsUpdatedAt = exchange.clock.now();
    // A new alert delay or default manager doesn't touch who may chat, so it disconnects nobody.
    if (accessMode !== now.accessMode || accessLevelThreshold !== now.accessLevelThreshold) {
      accessChanged(null);
    }
    return settingsRecord();
  });

  get('/pilot-clients', PilotClientListSchema, ({ query }) => {
    const { page, rows } = pageOf(query, [...access.pilots]);
    return { userActorIds: rows, page };
  });

  put('/pilot-clients/:id', EmptySchema, ({ id }) => {
    access.pilots.add(access.customer(id).externalId);
    accessChanged(id);
  });

  remove('/pilot-clients/:id', EmptySchema, ({ id }) => {
    // Set.delete tells whether the id was there, so removing someone who was no pilot disconnects
    // nobody.
    if (access.pilots.delete(id)) accessChanged(id);
  });
}
