/*
 * Runs a message search as a GET and turns each match into a flat hit, with the page's end merged
 * into the result. The user and admin searches come from one factory and differ only in how they
 * map a match. The query goes out as given, so its length has to be checked before the call.
 */
import { ChatError } from '../base/ChatError';
import { type SearchMatch, SearchResponseSchema } from '../wire/chat_pb';
import { millisecondsOf } from '../wire/vocabulary';
import { type ChatApiContext, call, decodeAs, withQuery } from './call';
import { type PageParams, pageEndOf } from './conversations';

export type SearchOptions = PageParams & {
  conversationId?: string;
  sort?: 'asc' | 'desc';
  from?: Date;
  to?: Date;
};

export type SearchHit = {
  conversationId: string;
  conversationTitle: string;
  eventId: string;
  seq: bigint;
  type: string;
  createdAtMs: number;
  /** Has markers around the matches: draw it with `snippetRuns`. */
  snippet: string;
};

export type SearchPage<Hit> = { hits: Hit[]; total: number; nextCursor: string; hasMore: boolean };

export type Search<Hit> = (
  api: ChatApiContext,
  query: string,
  options: SearchOptions,
) => Promise<SearchPage<Hit>>;

function timeText(name: string, time: Date | undefined): string | undefined {
  // `toISOString` would throw a bare RangeError for an invalid date, so it is turned into a
  // validation error that names the parameter. A missing date stays undefined.
  if (time && Number.isNaN(time.getTime())) {
    throw new ChatError('VALIDATION_FAILED', `${name} is not a valid date`);
  }
  return time?.toISOString();
}

function searchPath(query: string, options: SearchOptions): string {
  return withQuery('/search', {
    q: query,
    conversation_id: options.conversationId,
    sort: options.sort,
    from: timeText('from', options.from),
    to: timeText('to', options.to),
    limit: options.limit,
    cursor: options.cursor,
  });
}

function userHitOf(match: SearchMatch): SearchHit {
  const { conversationId, conversationTitle, eventId, seq, type, snippet } = match;
  // `createdAtMs` is a plain number in a hit, so a match without a time gets 0, the epoch.
  const createdAtMs = millisecondsOf(match.createdAt) ?? 0;
  return { conversationId, conversationTitle, eventId, seq, type, createdAtMs, snippet };
}

function adminHitOf(match: SearchMatch) {
  return { ...userHitOf(match), counterpartActorId: match.counterpartActorId };
}

/**
 * `Hit` is inferred from the mapper, which is how admin hits keep `counterpartActorId` in their
 * type.
 */
function searchWith<Hit>(hitOf: (match: SearchMatch) => Hit): Search<Hit> {
  return async (api, query, options) => {
    const { hits, total, page } = await call(
      api,
      { method: 'GET', path: searchPath(query, options) },
      decodeAs(api, SearchResponseSchema, 'search response'),
    );
    return { hits: hits.map(hitOf), total, ...pageEndOf(page) };
  };
}

export const userSearch = searchWith(userHitOf);

export const adminSearch = searchWith(adminHitOf);

// Not used yet: for results that stand under their conversations.
export function groupSearchHits<Hit extends SearchHit>(hits: Hit[]) {
  // A Map keeps insertion order, so groups stand in the order of their first hit. Hits from
  // conversations A, B, A give A with two hits, then B with one; the title is that of the first
  // hit.
  const groups = new Map<string, { conversationId: string; title: string; hits: Hit[] }>();
  for (const hit of hits) {
    const { conversationId, conversationTitle: title } = hit;
    if (!groups.has(conversationId))
      groups.set(conversationId, { conversationId, title, hits: [] });
    groups.get(conversationId)!.hits.push(hit);
  }
  return [...groups.values()];
}
