/*
 * Writes a note or a new title to a conversation through the API and feeds the answer into the
 * client's state through `writer`, so the caller gets back no data. Ids pass through
 * `drafts.resolve` first, since a caller may still hold the id of a draft. Both writes refuse an
 * id that is still a draft, while listing answers it with an empty page. Listed notes go straight
 * to the caller and aren't handed to `writer`.
 */
import { type ChatApiContext, call, decodeAs, withQuery } from '../api/call';
import { conversationPath, type PageParams, pageEndOf, setTitle } from '../api/conversations';
import { required } from '../api/decoding';
import { barePayload } from '../api/payloads';
import { ChatError } from '../base/ChatError';
import { isDraftId } from '../base/ids';
import { MAX_TITLE_LENGTH, normalizeTitle } from '../base/text';
import type { ChatContext } from '../ChatContext';
import type { Drafts } from '../sending/Drafts';
import type { EventWriter } from '../sync/EventWriter';
import { type ChatNote, toChatNote } from '../view/message';
import { NoteListSchema, SendResponseSchema } from '../wire/chat_pb';
import { PendingWriteIds } from './PendingWriteIds';

export type NotesPage = { notes: ChatNote[]; total: number; nextCursor: string; hasMore: boolean };

type Collaborators = { api: ChatApiContext; drafts: Drafts; writer: EventWriter };

/** What the staff write into a conversation besides messages: internal notes and its title. */
export function createNotes(context: ChatContext, { api, drafts, writer }: Collaborators) {
  const writeIds = new PendingWriteIds(context);

  // Gives the id to write to, or throws before any request is made. `what` only fills the message:
  // 'a title' gives "a title needs a created conversation".
  function createdId(id: string, what: string): string {
    const conversationId = drafts.resolve(id);
    if (!isDraftId(conversationId)) return conversationId;
    const message = `${what} needs a created conversation`;
    throw new ChatError('VALIDATION_FAILED', message, { conversationId });
  }

  return {
    async createNote(id: string, text: string): Promise<void> {
      const conversationId = createdId(id, 'a note');
      const clientMsgId = writeIds.idFor(conversationId, text);
      const path = `${conversationPath(conversationId)}/notes`;
      const answer = await call(
        api,
        { method: 'POST', path, body: { clientMsgId, text } },
        decodeAs(api, SendResponseSchema, 'note response'),
      );
      const event = required(answer.event, 'note response had no event', { conversationId });
      // Comes after the call and the reading of its event, so a failed call never reports the id
      // as saved.
      writeIds.saved(conversationId, clientMsgId);
      writer.applyServerEvent(event, 'silent');
    },

    async listNotes(id: string, { limit, cursor }: PageParams = {}): Promise<NotesPage> {
      const conversationId = drafts.resolve(id);
      // No request goes out for a draft; the caller sees an ordinary last page.
      if (isDraftId(conversationId)) return { notes: [], total: 0, nextCursor: '', hasMore: false };
      const path = withQuery(`${conversationPath(conversationId)}/notes`, { limit, cursor });
      const decode = decodeAs(api, NoteListSchema, 'note list');
      const { notes, total, page } = await call(api, { method: 'GET', path }, decode);
      return { notes: notes.map(toChatNote), total, ...pageEndOf(page) };
    },

    async setTitle(id: string, raw: string): Promise<void> {
      const conversationId = createdId(id, 'a title');
      const title = normalizeTitle(raw);
      // Spreading counts code points, so a single-code-point emoji counts as 1 where `length`
      // gives 2. The normalized title is measured, as that is what gets sent.
      if ([...title].length > MAX_TITLE_LENGTH) {
        const message = `a title is at most ${MAX_TITLE_LENGTH} code points`;
        throw new ChatError('VALIDATION_FAILED', message, { conversationId });
      }
      const { conversation, event } = await setTitle(api, conversationId, title);
      writer.applyPayload(conversationId, barePayload(conversation));
      if (event) writer.applyServerEvent(event, 'silent');
    },
  };
}
