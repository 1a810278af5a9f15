/*
 * Draws a query's items as one scrolling list, with separate titles for an empty and a failed
 * load.
 */
import { View } from 'react-native';
import {
  BaseFlashList,
  type BaseFlashListProps,
  ResultSimple,
  Screen,
  ScreenStateAbsent,
  SPACE,
} from '#/shared/designSystem';
import { useRoute } from '#/shared/navigation/core/useRoute';

/**
 * `data` is omitted because the list takes its items from the query, never from a prop of the
 * caller.
 */
type KxtListScreenProps<Item> = Omit<BaseFlashListProps<Item>, 'data'> & {
  emptyTitle: string;
  failedTitle: string;
  query: { data: Item[] | undefined; isError: boolean; refetch: () => unknown };
};

function Gap() {
  return <View style={{ height: SPACE.m }} />;
}

/** A screen that is one list of cards, in each state of its load. */
export function KxtListScreen<Item>({
  emptyTitle,
  failedTitle,
  query: { data, isError, refetch },
  ...list
}: KxtListScreenProps<Item>) {
  const { name } = useRoute();
  // An empty array is truthy, so it goes on to the list and shows emptyTitle; only missing data
  // stops here.
  if (!data) {
    return <ScreenStateAbsent queries={[{ isError, refetch }]} title={failedTitle} />;
  }
  return (
    <Screen testID={name}>
      <Screen.ContentView>
        <BaseFlashList
          contentContainerStyle={{ paddingTop: SPACE.s }}
          data={data}
          ItemSeparatorComponent={Gap}
          ListEmptyComponent={<ResultSimple title={emptyTitle} />}
          tabIndex={0}
          toBottom
          withRefresh
          {...list}
        />
      </Screen.ContentView>
    </Screen>
  );
}
