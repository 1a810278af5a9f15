/*
 * Adds a search endpoint for each side. A request's text becomes a literal, case-insensitive
 * pattern, which is tried on the events of one conversation or of all the party's. Matches are
 * sorted by time and paged, and snippets are cut for the rows of that page alone. Matching and
 * cutting use the same normalised text, which is why `snippetOf` can count on finding a match.
 */
import {
  MAX_SEARCH_LENGTH,
  MIN_SEARCH_LENGTH,
  SNIPPET_MATCH_END,
  SNIPPET_MATCH_START,
} from '#/features/support/chat/base/text';
import { type ChatEvent, SearchResponseSchema } from '#/features/support/chat/wire/chat_pb';
import { millisecondsOf, textOf } from '#/features/support/chat/wire/vocabulary';
import type { Exchange } from '../../engine/Exchange';
import type { Routes } from '../../server/routes';
import { Chat } from './Chat';
import { SIDES } from './Conversation';
import { endpointsOf, pageOf } from './endpoints';
import { chatFail, textRead } from './refusal';

const HITS_PAGE_SIZE = 50;

/** In characters around the first match: little before it, so that it shows in one line. */
const SNIPPET_LEAD = 20;
const SNIPPET_TAIL = 120;

/**
 * Markers already in a text are removed before searching, so those in a snippet come from
 * `snippetOf` alone.
 */
const MARKERS = new RegExp(`[${SNIPPET_MATCH_START}${SNIPPET_MATCH_END}]`, 'g');

function searchedText(event: ChatEvent): string {
  const name = event.payload.case === 'file' ? event.payload.value.filename : '';
  return `${name} ${textOf(event)}`.replace(MARKERS, '').replace(/\s+/g, ' ').trim();
}

/**
 * The text must contain the term, or `match` is undefined and this throws. Spreading into arrays
 * counts code points, so a cut does not split an emoji. A lead cut to 20 also loses its broken
 * first word: "llo big world " becomes "…big world ". The final replace marks further matches
 * within the snippet too.
 */
function snippetOf(text: string, term: RegExp): string {
  const [match] = text.matchAll(term);
  const before = [...text.slice(0, match!.index)];
  const after = [...text.slice(match!.index + match![0].length)];
  const lead = before.slice(-SNIPPET_LEAD).join('');
  const shown = [
    before.length > SNIPPET_LEAD ? `…${lead.replace(/^\S* /, '')}` : lead,
    match![0],
    after.slice(0, SNIPPET_TAIL).join(''),
    after.length > SNIPPET_TAIL ? '…' : '',
  ];
  return shown.join('').replace(term, `${SNIPPET_MATCH_START}$&${SNIPPET_MATCH_END}`);
}

/**
 * Infinity is not NaN, so an open end passes the check.
 */
function timeRead(text: string | undefined, otherwise: number): number {
  const time = text === undefined ? otherwise : Date.parse(text);
  return Number.isNaN(time) ? chatFail('VALIDATION_FAILED', `"${text}" is not a time`) : time;
}

/** Finds a text, whatever its case, in what the caller may see. */
export function chatSearchRoutes(routes: Routes, exchange: Exchange) {
  const chat = exchange.product(Chat);
  for (const side of SIDES) {
    endpointsOf(routes, exchange, side).get('/search', SearchResponseSchema, ({ party, query }) => {
      const asked = textRead('A search', query.q ?? '', MIN_SEARCH_LENGTH, MAX_SEARCH_LENGTH);
      // Escaping makes "a.b" match a real dot only. White space shrinks to one space, as in the
      // searched text, so a phrase is found across a line break.
      const literal = asked.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&').replace(/\s+/g, ' ');
      const term = new RegExp(literal, 'giu');
      const from = timeRead(query.from, 0);
      const to = timeRead(query.to, Number.POSITIVE_INFINITY);
      const within = query.conversation_id
        ? [chat.get(party, query.conversation_id)]
        : chat.of(party);

      const found = within
        .flatMap((conversation) =>
          conversation.events[side].map((event) => ({
            conversation,
            event,
            text: searchedText(event),
            at: millisecondsOf(event.createdAt)!,
          })),
        )
        .filter(({ at, text }) => at >= from && at <= to && text.search(term) >= 0)
        .sort((a, b) => a.at - b.at);
      if (query.sort !== 'asc') found.reverse();

      // The cursor is an offset into the sorted matches: 120 matches at the default size give the
      // cursors "50", "100" and then an empty one.
      const { page, rows } = pageOf(query, found, HITS_PAGE_SIZE);
      const hits = rows.map(({ conversation, event, text }) => ({
        conversationId: conversation.id,
        conversationTitle: conversation.title,
        counterpartActorId: side === 'staff' ? conversation.userId : '',
        eventId: event.id,
        seq: event.seq,
        type: event.type,
        createdAt: event.createdAt,
        snippet: snippetOf(text, term),
      }));
      return { hits, total: found.length, page };
    });
  }
}
