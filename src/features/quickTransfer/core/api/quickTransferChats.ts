/*
 * Reads and changes the chats, which are cached as two lists: a paged one of those that aren't
 * pinned and a short-lived one of those that are. The list that a chat came in decides its
 * `isPinned`, so whatever moves a chat between them must set the flag as well. Pinning moves it
 * after the server has agreed, unpinning before the server is asked. Search and details are cached
 * apart from the lists, and blocking, unblocking and renaming name all four queries in `changes`,
 * while pinning and unpinning name just the two lists.
 */
import { pageWhole, recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead, httpReadList, httpReadPage } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { PAGED, type Page } from '#/shared/api/core/query/page';
import {
  pagesEntryAdd,
  pagesEntryFind,
  pagesEntryRemove,
} from '#/shared/api/core/query/pagesEntry';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { QUERY_MINUTE } from '#/shared/api/core/query/queryDefaults';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import type {
  QuickTransferChatRecord as Chat,
  QuickTransferSearchResult,
  QuickTransferTransactionRecord,
} from '../quickTransferRecords';

const PATH = '/v2/quick-send/chats';
const PAGE_SIZE = 20;
/**
 * In milliseconds, as `gcTime` and `staleTime` are.
 */
const BRIEFLY = 5000;

type ChatId = { id: string };

/**
 * `end` belongs to the template and only the id is filled in: "7" with "/pin" gives
 * "/v2/quick-send/chats/7/pin".
 */
const chatPath = (id: string, end = '') => fillPath(`${PATH}/:id${end}`, { id });
/**
 * Pinning and unpinning send no body; the new name does.
 */
const chatPatch = (id: string, end: string, body?: object) =>
  httpExecute({ method: 'PATCH', url: { path: chatPath(id, end) }, body });

/** Somebody without a name is told from the others by the id. */
const chatNamed = ({ id }: Chat) => ({ nickname: id });

/** The chats that aren't pinned. */
export function quickTransferChatsQuery() {
  return queryConfigInfiniteMake<Page<Chat>>({
    queryKey: queryKeyMake(quickTransferChatsQuery),
    queryFn: async (context) => {
      // The page parameter is used as the offset, so it has to count chats and not pages: with 20
      // to a page, the second one starts at 20.
      const searchParams = { limit: PAGE_SIZE, offset: context.pageParam };
      const answer = await httpReadPage<Chat>(context, PATH, searchParams);
      const page = pageWhole(answer, ['id'], chatNamed);
      // Overwrites whatever the answer says, so that the flag agrees with the list that holds the
      // chat.
      return { ...page, data: page.data.map((chat) => ({ ...chat, isPinned: false })) };
    },
    ...PAGED,
    meta: { persist: true },
  });
}

export function quickTransferChatsPinnedQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(quickTransferChatsPinnedQuery),
    queryFn: async (context): Promise<Chat[]> => {
      const chats = await httpReadList<Chat>(context, `${PATH}/pinned`);
      // The counterpart of the flag in the paged list: each chat in this answer is pinned.
      return recordsWhole(chats, ['id'], chatNamed).map((chat) => ({ ...chat, isPinned: true }));
    },
    gcTime: BRIEFLY,
    staleTime: BRIEFLY,
  });
}

export function quickTransferChatDetailsQuery({ id }: ChatId) {
  return queryConfigMake({
    queryKey: queryKeyMake(quickTransferChatDetailsQuery, { id }),
    // The record stays as the server gives it: unlike in the lists, `isPinned` isn't set here.
    queryFn: (context) => httpRead<Chat>(context, chatPath(id)),
    gcTime: BRIEFLY,
  });
}

/** The chat's transfers, the newest first. */
export function quickTransferChatHistoryQuery({ id }: ChatId) {
  return queryConfigInfiniteMake<Page<QuickTransferTransactionRecord>>({
    queryKey: queryKeyMake(quickTransferChatHistoryQuery, { id }),
    queryFn: (context) => {
      const searchParams = { limit: PAGE_SIZE, offset: context.pageParam };
      return httpReadPage(context, chatPath(id, '/history'), searchParams);
    },
    ...PAGED,
    gcTime: BRIEFLY,
    staleTime: BRIEFLY,
  });
}

export function quickTransferSearchQuery(params: { search: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(quickTransferSearchQuery, params),
    // The search text is part of the key, so each text has a result of its own, which is fresh for
    // a minute and is asked for again every minute while in use.
    queryFn: () =>
      httpExecute<QuickTransferSearchResult>({
        method: 'GET',
        url: { path: '/v2/quick-send/search', searchParams: params },
      }),
    gcTime: QUERY_MINUTE,
    refetchInterval: QUERY_MINUTE,
    staleTime: QUERY_MINUTE,
  });
}

/**
 * The two lists between which pinning and unpinning move a chat.
 */
const LISTS = [quickTransferChatsQuery, quickTransferChatsPinnedQuery];

/** Whatever shows chats. */
export const QUICK_TRANSFER_CHATS = [
  ...LISTS,
  quickTransferSearchQuery,
  quickTransferChatDetailsQuery,
];

/** Gives the chat that exists, if there is one. `color` goes without its "#". */
export function quickTransferChatCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(quickTransferChatCreateMutation),
    mutationFn: (body: { color?: string; userId: string }) =>
      httpPost<Chat>(PATH, body, { acts: false }),
    changes: [],
  });
}

export function quickTransferChatBlockMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(quickTransferChatBlockMutation),
    // Takes the id of the chat, not the `userId` of the person in it.
    mutationFn: ({ id }: ChatId) => httpPost(chatPath(id, '/block')),
    adds: false,
    changes: QUICK_TRANSFER_CHATS,
  });
}

export function quickTransferChatUnblockMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(quickTransferChatUnblockMutation),
    mutationFn: ({ id }: ChatId) => httpPost(chatPath(id, '/unblock')),
    adds: false,
    changes: QUICK_TRANSFER_CHATS,
  });
}

/** An empty name brings the nickname back. */
export function quickTransferChatUpdateChatNameMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(quickTransferChatUpdateChatNameMutation),
    mutationFn: ({ chatName, id }: ChatId & { chatName: string }) =>
      chatPatch(id, '/chat-name', { chatName }),
    adds: false,
    changes: QUICK_TRANSFER_CHATS,
  });
}

export function quickTransferChatPinMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(quickTransferChatPinMutation),
    mutationFn: ({ id }: ChatId) => chatPatch(id, '/pin'),
    adds: false,
    changes: LISTS,
    // Moves the chat by hand in the cache, without waiting for the lists to be read again. If the
    // paged list isn't cached, or the chat isn't in the pages loaded so far, nothing is moved
    // here.
    onSuccess: (_, { id }) => {
      const isIt = (chat: Chat) => chat.id === id;
      const pages = queryGet(quickTransferChatsQuery());
      const chat = pages && pagesEntryFind(pages, isIt);
      if (chat) {
        // The fallback keeps the spread below from failing when the pinned list isn't cached.
        const pinned = queryGet(quickTransferChatsPinnedQuery()) ?? [];
        queryUpdate(quickTransferChatsQuery(), pagesEntryRemove(pages, isIt));
        // The newly pinned chat goes to the top. It is copied with the new flag, so the cached
        // record itself isn't changed.
        queryUpdate(quickTransferChatsPinnedQuery(), [{ ...chat, isPinned: true }, ...pinned]);
      }
    },
  });
}

/** The chat moves at once; after a failure the lists bring it back. */
export function quickTransferChatUnpinMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(quickTransferChatUnpinMutation),
    mutationFn: async ({ id }: ChatId) => {
      // Has to be read before the update below takes the chat out of the pinned list. If it isn't
      // found there, the request is sent all the same.
      const chat = queryGet(quickTransferChatsPinnedQuery())?.find((each) => each.id === id);
      if (chat) {
        const unpinned = { ...chat, isPinned: false };
        // Comparing by reference works because `chat` was taken from this very list.
        queryUpdate(quickTransferChatsPinnedQuery(), (all) => all.filter((each) => each !== chat));
        queryUpdate(quickTransferChatsQuery(), (pages) => pagesEntryAdd(pages, unpinned));
      }
      // Comes last, so the lists have changed before the answer is there. A failure isn't caught,
      // and nothing here undoes the move.
      await chatPatch(id, '/unpin');
    },
    adds: false,
    changes: LISTS,
  });
}
