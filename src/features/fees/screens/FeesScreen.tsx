/*
 * Lists the assets that have fees, narrowed by tab and search, and opens a modal with the details
 * of the one pressed. The fees query gives the list, already grouped into assets; the currency
 * query adds names, icons and delisting marks once it has loaded. The chosen tab lives in the
 * route's params, so links and presses select it in the same way, while the search text is local
 * state. The visible rows are worked out from both on each render.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { useState } from 'react';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { LiteAppMode } from '#/shared/appMode/liteStore';
import { useLiteAppMode } from '#/shared/appMode/useLiteAppMode';
import { currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { type CurrencyMeta, currencyDelistMetaMake } from '#/shared/currency/core/currencyMeta';
import { CurrencyDelistInfoButton } from '#/shared/currency/delist/CurrencyDelistInfoButton';
import {
  BaseFlashList,
  CurrencyIcon,
  FieldInputSearch,
  Icon,
  modalPresent,
  Pressable,
  ResultSimple,
  Row,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  SPACE,
  Styles,
  TabFilter,
  TabSimple,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { FeesAssetModal, FeesLink, FeesPromotionsLink } from '../components/feesModals';
import { FeesTab } from '../core/FeesTab';
import {
  type FeesAsset,
  feesAssetMatchesSearch,
  feesAssetsMake,
  feesAssetsTabs,
} from '../core/fees';
import { feesListQuery } from '../core/feesList';

/**
 * Titles are looked up by tab, so a new tab needs a translation key here.
 */
const TAB_TITLES = {
  [FeesTab.Crypto]: 'fees.main.tab.crypto',
  [FeesTab.Stable]: 'fees.main.tab.stable',
  [FeesTab.Fiat]: 'fees.main.tab.fiat',
};

/**
 * `selected` is undefined when there are no assets and thus no tabs.
 */
type FeesTabsProps = { onChange: (tab: FeesTab) => void; selected?: FeesTab; tabs: FeesTab[] };

function FeesTabs({ onChange, selected, tabs }: FeesTabsProps) {
  return (
    <TabFilter.Container onValueChange={onChange} selectedValue={selected}>
      {tabs.map((tab) => (
        <TabSimple
          key={tab}
          Tab={TabFilter}
          testID={`FeesTab_${tab}`}
          title={t(TAB_TITLES[tab])}
          value={tab}
        />
      ))}
    </TabFilter.Container>
  );
}

type FeesAssetRowProps = {
  asset: FeesAsset;
  /**
   * Undefined until the currencies load; the row then shows the ticker in place of the name and
   * passes no icon address.
   */
  currency: CurrencyMeta | undefined;
  onPress: (asset: FeesAsset) => void;
};

function FeesAssetRow({ asset, currency, onPress }: FeesAssetRowProps) {
  const { ticker } = asset;
  const delisting = currencyDelistMetaMake(ticker, currency);
  // Shared by the row and its chevron, so a touch on either opens the same asset.
  const open = () => onPress(asset);
  return (
    // The delisting mark is a button of its own, so the chevron is the one for keys and screen readers.
    <Row accessible={false} onPress={open} testID={`FeesAssetRow_${ticker}`}>
      <CurrencyIcon recyclingKey={ticker} size={32} url={currency?.image} />
      <View style={styles.names}>
        <View style={styles.ticker}>
          <Text color="textHead" font="InterMedium" numberOfLines={1} variant="body-l">
            {ticker}
          </Text>
          {delisting && <CurrencyDelistInfoButton value={delisting} />}
        </View>
        <Text numberOfLines={1} variant="body-s">
          {currency?.name ?? ticker}
        </Text>
      </View>
      <Pressable accessibilityLabel={t('fees.asset.title', { ticker })} isControl onPress={open}>
        <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
      </Pressable>
    </Row>
  );
}

/** What deposits and withdrawals cost, and how much can be moved at once. */
export function FeesScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'Fees'>();
  const isLite = useLiteAppMode() === LiteAppMode.Lite;
  const [search, setSearch] = useState('');
  // `feesAssetsMake` is passed by name and so stays the same function between renders, which an
  // inline one would not.
  const { data: assets, isError, refetch } = useQuery(feesListQuery(), { select: feesAssetsMake });
  // This query isn't waited for: the list appears without it, and the search goes by ticker until
  // it arrives.
  const currencies = useQuery(currencyListQuery()).data;

  // Loading shows only while there is neither data nor an error. Since the failure below also
  // requires that data is absent, an error that comes with assets at hand leaves the list on
  // screen.
  if (!assets && !isError) return <ScreenStateLoading />;
  if (!assets) return <ScreenStateFailed onRetry={refetch} title={t('fees.main.failed')} />;

  const tabs = feesAssetsTabs(assets);
  // A tab from the route counts only if some asset is on it. With `stable` asked for and only
  // crypto and fiat assets, the crypto tab is selected; with no assets at all the result is
  // undefined and the list is empty.
  const selected = tabs.find((tab) => tab === params?.tab) ?? tabs[0];
  // Used for both the search and the rows, so the two go by the same currency data.
  const metaOf = ({ ticker }: FeesAsset) => currencies && currencyCacheGetMeta(currencies, ticker);
  // The search stays within the selected tab, so a match on another tab isn't shown.
  const found = assets.filter(
    (asset) => asset.tab === selected && feesAssetMatchesSearch(asset, metaOf(asset), search),
  );
  // The list below is keyed by the selected tab, so a change of tab mounts a new list instead of
  // keeping the scroll position of the old one. The link to trading fees is left out in lite mode.
  return (
    <Screen testID={name}>
      <Screen.ContentView style={{ gap: SPACE.m }}>
        <FieldInputSearch
          onChangeText={setSearch}
          placeholder={t('fees.main.search')}
          testID="FeesSearch"
          value={search}
        />
        <FeesTabs
          onChange={(tab) => navigation.setParams({ tab })}
          selected={selected}
          tabs={tabs}
        />
        <View style={styles.links}>
          <FeesPromotionsLink>{t('fees.main.promotions')}</FeesPromotionsLink>
          {!isLite && (
            <FeesLink onPress={() => navigation.navigate('TradeFees')} testID="FeesTradingLink">
              {t('trade.tradingFees.title')}
            </FeesLink>
          )}
        </View>
        <BaseFlashList
          key={selected}
          data={found}
          keyExtractor={({ ticker }) => ticker}
          ListEmptyComponent={<ResultSimple title={t('fees.main.empty')} />}
          renderItem={({ item }) => (
            <FeesAssetRow
              asset={item}
              currency={metaOf(item)}
              onPress={(asset) => modalPresent(FeesAssetModal, asset)}
            />
          )}
          toBottom
          withRefresh
        />
      </Screen.ContentView>
    </Screen>
  );
}

/**
 * `flex: 1` lets the names take the width left between the icon and the chevron, so long ones are
 * cut to one line rather than pushing the chevron out.
 */
const styles = Styles.create({
  links: { columnGap: SPACE.xl, flexDirection: 'row', flexWrap: 'wrap', rowGap: SPACE.m },
  names: { flex: 1 },
  ticker: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
});
