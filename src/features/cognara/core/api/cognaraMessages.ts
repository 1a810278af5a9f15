/*
 * Keeps a chat's thread in the query cache in step with what is sent and rated. A sent message
 * brings back the turn's messages, which are merged into the first cached page; when the answer
 * holds none or the sending fails, the thread is read again instead. Ratings are written straight
 * into the cached rows. Stores and rereads after a sending first cancel a load of the thread under
 * way, since its answer would predate the turn.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiScopeWithTimeout } from '#/shared/api/core/http/apiScope';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { DURATION_SECOND } from '#/shared/time/duration';
import type { CognaraCard } from './cognaraCards';
import type { CognaraMessageRole, CognaraRating } from './cognaraEnums';
import { type CognaraCursorPage, cognaraCursorPaging, cognaraSend } from './cognaraRequest';
import { cognaraSessionPath, cognaraSessionQuery, cognaraSessionsQuery } from './cognaraSessions';

type CognaraReview = { rating: CognaraRating | null; comment: string | null };

export type CognaraMessage = CognaraReview & {
  /** A later message has a greater one. */
  id: string;
  role: CognaraMessageRole;
  content: string;
  cards?: CognaraCard[];
  rateable?: boolean;
};

type CognaraSendResult = { messages: CognaraMessage[] };

type MessagesPage = CognaraCursorPage<CognaraMessage>;

const SEND_TIMEOUT = 80 * DURATION_SECOND;

/** The newest first. */
export function cognaraMessagesQuery({ sessionId }: { sessionId: string }) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(cognaraMessagesQuery, { sessionId }),
    ...cognaraCursorPaging<CognaraMessage>(cognaraSessionPath(sessionId, '/messages'), 'beforeId', [
      'id',
      'content',
      'role',
    ]),
    refetchInterval: false,
  });
}

/** The page itself when it has all of them. */
function cognaraMessagesPageMerge(page: MessagesPage, messages: CognaraMessage[]): MessagesPage {
  // Messages the page already has keep their cached copy; only unknown ids are added.
  const known = new Set(page.data.map(({ id }) => id));
  const added = messages.filter(({ id }) => !known.has(id));
  if (added.length === 0) return page;
  // Ids are strings but are ordered as numbers: as text, '9' would come before '10' in a
  // descending list. A page with 9 and 8 that receives 9 and 10 becomes 10, 9, 8.
  return { ...page, data: [...added, ...page.data].sort((a, b) => Number(b.id) - Number(a.id)) };
}

export async function cognaraThreadTurnStore(sessionId: string, messages: CognaraMessage[]) {
  const thread = cognaraMessagesQuery({ sessionId });
  // A load that began before the turn would overwrite it.
  await queryClient.cancelQueries({ queryKey: thread.queryKey, exact: true });
  // Without a cached page there is nothing to merge into, and storing the turn alone would pass it
  // off as the whole thread, so the thread is loaded instead.
  if (!queryGet(thread)?.pages.length) return queryInvalidate(thread);
  queryUpdate(thread, (data) => {
    const [first, ...rest] = data.pages;
    const merged = cognaraMessagesPageMerge(first!, messages);
    // The merge returns the same page when it adds nothing, and then the old data is handed back
    // unchanged.
    return merged === first ? data : { ...data, pages: [merged, ...rest] };
  });
}

function cognaraMessageReviewStore(
  sessionId: string,
  review: CognaraReview & { id: string },
): void {
  // The message may be on any loaded page, so all are searched; an id that isn't loaded changes no
  // row.
  queryUpdate(cognaraMessagesQuery({ sessionId }), (data) => ({
    ...data,
    pages: data.pages.map((page) => ({
      ...page,
      data: page.data.map((row) => (row.id === review.id ? { ...row, ...review } : row)),
    })),
  }));
}

async function cognaraThreadRefresh(sessionId: string): Promise<void> {
  const thread = cognaraMessagesQuery({ sessionId });
  // An invalidation would join a first load that is under way, and get its outdated answer.
  await queryClient.cancelQueries({ queryKey: thread.queryKey, exact: true });
  // The session is read again along with its messages, since a sending may have changed it as
  // well.
  await Promise.all([
    queryInvalidate(thread),
    queryInvalidate(cognaraSessionQuery({ id: sessionId })),
  ]);
}

/** The newest messages as the exchange has them now. Rejects when they can't be read. */
export async function cognaraThreadRead(sessionId: string): Promise<CognaraMessage[]> {
  const thread = cognaraMessagesQuery({ sessionId });
  // `refetchQueries` swallows failures unless `throwOnError` is set, and the caller would then
  // take the old messages for current ones. It refetches only what is in the cache: a thread that
  // was never loaded gives an empty list.
  await queryClient.refetchQueries(
    { queryKey: thread.queryKey, exact: true },
    { throwOnError: true },
  );
  return queryGet(thread)?.pages[0]?.data ?? [];
}

export function cognaraMessageSendMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cognaraMessageSendMutation),
    mutationFn: async ({ content, sessionId }: { sessionId: string; content: string }) => {
      // The request gets a time limit of its own, 80 seconds.
      const [scope, { done }] = apiScopeWithTimeout(SEND_TIMEOUT);
      const path = cognaraSessionPath(sessionId, '/messages');
      try {
        // It only asks, and the thread tells whether it came: nobody waits for the answer to change the account.
        const acting = { acts: false, scope } as const;
        return await cognaraSend<CognaraSendResult>('POST', path, { content }, acting);
      } catch (error) {
        // A failed sending may still have reached the assistant. The thread is read again before
        // the error is passed on, so whoever handles the error sees whether the message is there.
        await cognaraThreadRefresh(sessionId);
        throw error;
      } finally {
        // Runs on success and failure alike, so the timed scope doesn't outlive the sending.
        done();
      }
    },
    changes: [cognaraSessionsQuery],
    changesAwaited: true,
    // The answer isn't certain to hold messages, whatever its type says, hence the second branch.
    onSuccess: ({ messages }, { sessionId }) =>
      messages ? cognaraThreadTurnStore(sessionId, messages) : cognaraThreadRefresh(sessionId),
  });
}

type Rate = CognaraReview & { sessionId: string; messageId: string };

export function cognaraMessageRateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cognaraMessageRateMutation),
    // Comment and rating always go out together, so a caller who changes one has to pass the
    // present value of the other.
    mutationFn: ({ comment, messageId, rating, sessionId }: Rate) =>
      cognaraSend(
        'PUT',
        cognaraSessionPath(sessionId, fillPath('/messages/:messageId/rating', { messageId })),
        { comment, rating },
        { acts: false },
      ),
    changes: [],
    // Writes the review that was sent, not the answer, so no reread of the thread is needed.
    onSuccess: (_, { comment, messageId: id, rating, sessionId }) =>
      cognaraMessageReviewStore(sessionId, { comment, id, rating }),
  });
}
