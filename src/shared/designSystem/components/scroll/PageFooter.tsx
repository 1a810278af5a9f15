import { useEffect } from 'react';
import { View } from 'react-native';
import { SPACE } from '../../core/theme/tokens';
import { ButtonRetry } from '../button/ButtonRetry';
import { Loader } from '../loader/Loader';

type PagedList = {
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
  isFetchNextPageError: boolean;
  fetchNextPage: (options?: { cancelRefetch?: boolean }) => Promise<unknown>;
};

/** For the approach to a list's end. A page that has failed waits for the user's press. */
export function pageNextAsk(list: PagedList): void {
  if (list.hasNextPage && !list.isFetchingNextPage && !list.isFetchNextPageError) {
    void list.fetchNextPage();
  }
}

/**
 * Reads on by itself while more rows are wanted than have come, and tells whether it does. What is narrowed
 * here may have none on its first pages: it is empty only once there is no next one.
 */
export function usePagesSeek(
  list: PagedList & { isFetching: boolean },
  isWanted: boolean,
): boolean {
  const isSeeking = isWanted && list.hasNextPage && !list.isFetchNextPageError;
  useEffect(() => {
    if (isSeeking && !list.isFetching) void list.fetchNextPage({ cancelRefetch: false });
  });
  return isSeeking;
}

/** Ends a list while its next page loads, or offers that page again after a failure. */
export function PageFooter({ list }: { list: PagedList }) {
  if (!list.isFetchingNextPage && !list.isFetchNextPageError) return null;
  return (
    <View style={{ alignItems: 'center', paddingVertical: SPACE.l }}>
      {list.isFetchingNextPage ? (
        <Loader size={24} />
      ) : (
        <ButtonRetry onPress={() => list.fetchNextPage()} />
      )}
    </View>
  );
}
