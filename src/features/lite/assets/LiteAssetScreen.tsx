/*
 * Shows every tradable asset with a search field and tabs that narrow the list. The tab and the
 * search text are local state, and the rows are worked out from them and the loaded assets on each
 * render, so new figures and new filters show up without further syncing. Pressing a row is handed
 * to the shared press hook.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  FieldInputSearch,
  LoadFailed,
  Screen,
  SPACE,
  Styles,
  Text,
  useInsets,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { LiteAssetCellSkeleton, LiteAssetList, LiteAssetTabs } from './LiteAssetList';
import { useLiteAssetList } from './liteAssetQueries';
import { LiteAssetTab, liteAssetMatchesSearch, liteAssetMatchesTab } from './liteAssets';
import { useLiteAssetPress } from './useLiteAssetPress';

/**
 * Built once, as the placeholders never change order and their indexes can serve as keys.
 */
const SKELETONS = Array.from({ length: 10 }, (_, index) => index);

/** All that can be bought or paid in, with its price. */
export function LiteAssetScreen() {
  const { name } = useRoute();
  // The side insets go on the container, but the bottom one goes into the list's content, so the
  // last row can be scrolled clear of the screen's edge.
  const { bottom, left, right } = useInsets();
  const { assets, isError, refetch } = useLiteAssetList();
  const press = useLiteAssetPress();
  const [tab, setTab] = useState<LiteAssetTab>(LiteAssetTab.All);
  const [search, setSearch] = useState('');
  // An asset must pass both the tab and the search. Filtering keeps the order the hook gave.
  // Undefined means still loading and shows skeletons, while an empty array reaches the list and
  // shows its empty state.
  const rows = assets?.filter(
    (asset) => liteAssetMatchesTab(asset, tab) && liteAssetMatchesSearch(asset, search),
  );
  // The error is tested first, which can't hide loaded rows: the hook reports an error only when
  // it has no assets.
  return (
    <Screen testID={name}>
      <Screen.ContentView
        // The list runs to the screen's end, and keeps clear of it by itself.
        replaceWithPadding={false}
        style={{ paddingLeft: left, paddingRight: right }}
      >
        <View style={styles.header}>
          <Text.Heading>{t('liteMain.allAssets')}</Text.Heading>
          <FieldInputSearch
            onChangeText={setSearch}
            placeholder={t('liteAssets.search')}
            testID="LiteAssetSearch"
            value={search}
          />
          <LiteAssetTabs onValueChange={setTab} selectedValue={tab} />
        </View>
        {isError ? (
          <LoadFailed onRetry={refetch} title={t('liteAssets.failed')} />
        ) : rows ? (
          <LiteAssetList
            contentContainerStyle={{ paddingBottom: bottom }}
            data={rows}
            onPress={press}
            withRefresh
          />
        ) : (
          SKELETONS.map((index) => <LiteAssetCellSkeleton key={index} />)
        )}
      </Screen.ContentView>
    </Screen>
  );
}

const styles = Styles.create({ header: { gap: SPACE.m, paddingBottom: SPACE.s } });
