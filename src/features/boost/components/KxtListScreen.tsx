import { View } from 'react-native';
import {
  BaseFlashList,
  type BaseFlashListProps,
  LoadFailed,
  ResultEmpty,
  ResultSimple,
  Screen,
  ScreenStateLoading,
  SPACE,
} from '#/shared/designSystem';
import { useRoute } from '#/shared/navigation/core/useRoute';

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
  if (!data && !isError) return <ScreenStateLoading />;
  return (
    <Screen testID={name}>
      <Screen.ContentView>
        <BaseFlashList
          contentContainerStyle={{ paddingTop: SPACE.s }}
          data={data}
          ItemSeparatorComponent={Gap}
          ListEmptyComponent={
            data ? (
              <ResultSimple Result={ResultEmpty} title={emptyTitle} />
            ) : (
              <LoadFailed onRetry={refetch} title={failedTitle} />
            )
          }
          toBottom
          withRefresh
          {...list}
        />
      </Screen.ContentView>
    </Screen>
  );
}
