import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { quickTransferChatsPinnedQuery, quickTransferChatsQuery } from './api/quickTransferChats';

/** The user's chats as far as they are loaded, the pinned ones first. */
export function useQuickTransferChats() {
  const pinned = useQuery(quickTransferChatsPinnedQuery());
  const pages = useQueryInfinite(quickTransferChatsQuery());
  // The lists arrive apart, and pages shift: for a moment a chat may be there twice.
  const chats =
    pages.data &&
    [...(pinned.data ?? []), ...pagesFlat(pages.data)].filter(
      (chat, index, all) => all.findIndex(({ id }) => id === chat.id) === index,
    );
  return {
    chats,
    error: pinned.error ?? pages.error,
    /** The rest is there without them. */
    isPinnedMissing: !pinned.data && pinned.isError,
    isPending: pinned.isPending || pages.isPending,
    fetchNextPage: () => {
      if (pages.hasNextPage && !pages.isFetchingNextPage) void pages.fetchNextPage();
    },
    refetch: () => Promise.all([pinned.refetch(), pages.refetch()]),
  };
}
