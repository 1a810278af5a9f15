import { View } from 'react-native';
import { SPACE } from '../../core/theme/tokens';
import { ButtonRetry } from '../button/ButtonRetry';
import { Loader } from '../loader/Loader';

type PagedList = {
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
  isFetchNextPageError: boolean;
  fetchNextPage: () => Promise<unknown>;
};

/** For the approach to a list's end. A page that has failed waits for the user's press. */
export function pageNextAsk(list: PagedList): void {
  if (list.hasNextPage && !list.isFetchingNextPage && !list.isFetchNextPageError) {
    void list.fetchNextPage();
  }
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
