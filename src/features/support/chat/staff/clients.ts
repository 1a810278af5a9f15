/*
 * Gives staff their requests for customers, notes, manager assignments and pilot customers. Each
 * factory closes over the API context and returns methods that build a path, pass it to call with
 * a decoder, and return the decoded result or a part of it. List results have the fields of
 * pageEndOf spread in beside the items. Only note creation keeps state between calls, in the form
 * of write ids.
 */
import { type ChatApiContext, call, decodeAs, ignoreAnswer, withQuery } from '../api/call';
import { type PageParams, pageEndOf } from '../api/conversations';
import { required } from '../api/decoding';
import { lastMessageOf } from '../api/payloads';
import { ChatError } from '../base/ChatError';
import { idPathSegment } from '../base/ids';
import type { ChatContext } from '../ChatContext';
import type { ChatNote } from '../view/message';
import {
  type Assignment,
  AssignmentListSchema,
  AssignmentResponseSchema,
  ClientListSchema,
  ClientNoteListSchema,
  type ClientNoteRecord,
  ClientNoteRecordSchema,
  type ClientRecord,
  PilotClientListSchema,
} from '../wire/chat_pb';
import { ActorType, millisecondsOf } from '../wire/vocabulary';
import type { NotesPage } from './notes';
import { PendingWriteIds } from './PendingWriteIds';

/**
 * Copies chosen members, so the rest of the wire record does not reach callers.
 */
function clientSummaryOf(client: ClientRecord) {
  const { userActorId, conversationCount, unread, pinnedManagerId } = client;
  const lastMessage = lastMessageOf(client.lastMessage, ActorType.Staff);
  return { userActorId, conversationCount, unread, pinnedManagerId, lastMessage };
}

function clientNoteOf({ id, authorActorId, text, createdAt }: ClientNoteRecord): ChatNote {
  // A note without a creation time gets 0, which places it at the start of 1970.
  return { key: id, authorActorId, text, createdAtMs: millisecondsOf(createdAt) ?? 0 };
}

/** The customers who have a chat, and the staff's notes on them. */
export function createClientDirectory(context: ChatContext, api: ChatApiContext) {
  // Shared by all calls on this directory; a second directory would not recognise a repeated note
  // from this one.
  const writeIds = new PendingWriteIds(context);
  const notesPath = (userActorId: string) => `/clients/${idPathSegment(userActorId)}/notes`;

  async function readClients(path: string) {
    const decode = decodeAs(api, ClientListSchema, 'client list');
    const { clients, page } = await call(api, { method: 'GET', path }, decode);
    return { clients: clients.map(clientSummaryOf), ...pageEndOf(page) };
  }

  return {
    listClients: ({ limit, cursor }: PageParams = {}) =>
      readClients(withQuery('/clients', { limit, cursor })),

    // Drops the page information, so a caller gets the clients of this one answer and no way to
    // ask for more.
    lookupClients: async (query: string) =>
      (await readClients(withQuery('/clients/lookup', { q: query }))).clients,

    async listClientNotes(userActorId: string, params: PageParams = {}): Promise<NotesPage> {
      const path = withQuery(notesPath(userActorId), params);
      const decode = decodeAs(api, ClientNoteListSchema, 'client notes');
      const { notes, total, page } = await call(api, { method: 'GET', path }, decode);
      return { notes: notes.map(clientNoteOf), total, ...pageEndOf(page) };
    },

    async createClientNote(userActorId: string, text: string): Promise<ChatNote> {
      // Saving the same text for the same customer within five minutes of the last try reuses the
      // id. Tries at 0, 4 and 8 minutes share one, since each use restarts the window. A different
      // text in between replaces the held id.
      const clientMsgId = writeIds.idFor(userActorId, text);
      const note = await call(
        api,
        { method: 'POST', path: notesPath(userActorId), body: { clientMsgId, text } },
        decodeAs(api, ClientNoteRecordSchema, 'client note'),
      );
      // Reached only when the call succeeded. After a failure the id stays held for the next try;
      // after a success the same text gets a new id and so counts as a new note.
      writeIds.saved(userActorId, clientMsgId);
      return clientNoteOf(note);
    },
  };
}

/** Which manager a conversation is pinned to. */
export function createAssignments(api: ChatApiContext) {
  const pathOf = (conversationId: string) => `/assignments/${idPathSegment(conversationId)}`;
  return {
    async listAssignments({ limit, cursor, managerId }: PageParams & { managerId?: string } = {}) {
      // The query uses manager_id, unlike the camel case managerId in the body of setAssignment.
      const path = withQuery('/assignments', { limit, cursor, manager_id: managerId });
      const decode = decodeAs(api, AssignmentListSchema, 'assignment list');
      const { assignments, page } = await call(api, { method: 'GET', path }, decode);
      return { assignments, ...pageEndOf(page) };
    },

    async setAssignment(conversationId: string, managerId: string): Promise<Assignment> {
      // An empty id is refused before any request; clearAssignment is the way to remove a manager.
      if (!managerId) throw new ChatError('VALIDATION_FAILED', 'setAssignment needs a manager id');
      const { assignment } = await call(
        api,
        { method: 'PUT', path: pathOf(conversationId), body: { managerId } },
        decodeAs(api, AssignmentResponseSchema, 'assignment response'),
      );
      // The assignment can be absent from a decoded response, so it is checked here and callers
      // get a definite value.
      return required(assignment, 'assignment response had no assignment');
    },

    clearAssignment: async (conversationId: string) =>
      call(api, { method: 'DELETE', path: pathOf(conversationId) }, ignoreAnswer),
  };
}

/** The customers who may chat while the access mode is "list". */
export function createPilotClients(api: ChatApiContext) {
  // The customer is named in the path alone, with no body. HTTP defines both methods as
  // idempotent, so adding or removing the same customer twice should end in the same list.
  const change = async (method: 'PUT' | 'DELETE', userActorId: string) =>
    call(api, { method, path: `/pilot-clients/${idPathSegment(userActorId)}` }, ignoreAnswer);
  return {
    async listPilotClients({ limit, cursor }: PageParams = {}) {
      const path = withQuery('/pilot-clients', { limit, cursor });
      const decode = decodeAs(api, PilotClientListSchema, 'pilot clients');
      const { userActorIds, page } = await call(api, { method: 'GET', path }, decode);
      // Holds bare actor ids, with no names or other customer data.
      return { userActorIds, ...pageEndOf(page) };
    },
    addPilotClient: (userActorId: string) => change('PUT', userActorId),
    removePilotClient: (userActorId: string) => change('DELETE', userActorId),
  };
}
