/*
 * Draws the search screen, where one field decides which of three bodies is shown. Text without a
 * letter or digit gives the history, other typed text gives suggestions, and a picked ticker gives
 * its actions, earn offer, markets and competitions. Picks from the history and from the
 * suggestions go through one callback, which stores the ticker and puts it in the field. Editing,
 * clearing or focusing the field ends the pick. Both result bodies take their markets from the
 * same hook and differ in the test they pass to it.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import PiggyBank from 'lucide-react-native/icons/piggy-bank';
import { useDeferredValue, useState } from 'react';
import { Keyboard, View } from 'react-native';
import { useMaxPercent } from '#/features/earn/core/earnBonus';
import { useMarketData } from '#/features/markets/core/list/useMarketData';
import { DEMO_TOKENS } from '#/features/markets/core/market/DEMO_TOKENS';
import { marketCacheGetValues } from '#/features/markets/core/market/marketCache';
import { marketIsEnabledForConvert } from '#/features/markets/core/market/marketCurrencies';
import { marketPairNameText } from '#/features/markets/core/market/marketNames';
import { marketIntoFeature } from '#/features/markets/core/market/marketTradeMode';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { CURRENCY_BONUS } from '#/shared/currency/core/currencyConstants';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import {
  ButtonIcon,
  ButtonPlainLink,
  ButtonPlainPrimary,
  ButtonSecondary,
  ButtonSimple,
  FieldInputSearch,
  LoadFailed,
  ResultNotFound,
  ResultSimple,
  Screen,
  SPACE,
  Styles,
  useStore,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsEnabled, featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { GlobalSearchCompetitionSection } from '../components/GlobalSearchCompetitionSection';
import {
  GlobalSearchActionButton,
  GlobalSearchMarketsSection,
  GlobalSearchMarketsSkeleton,
  GlobalSearchPagesSection,
  GlobalSearchQuickActionSection,
  GlobalSearchSuggestionsSection,
  SearchSection,
  SuggestionsSkeleton,
} from '../components/searchSections';
import {
  globalSearchCaptureEarnClick,
  globalSearchCaptureHistoryClear,
  globalSearchCaptureHistoryClick,
} from '../core/globalSearchCapture';
import {
  globalSearchHistoryStore,
  globalSearchHistoryStoreActions,
} from '../core/globalSearchHistoryStore';
import {
  globalSearchFilterPages,
  globalSearchMarketVolumeComparator,
  globalSearchMatchesMarket,
  globalSearchTickers,
  marketExactMatchesSearch,
} from '../core/globalSearchMatch';
import { globalSearchNormalizeString } from '../core/globalSearchNormalizeString';
import { useGlobalSearchPages, useGlobalSearchProducts } from '../utils/useGlobalSearchPages';
import { quickActionConvert, useQuickActions } from '../utils/useQuickActions';

/** The visible markets that `isWanted`, the largest volume first. */
function useMarketsFound(isWanted: (market: string) => boolean) {
  const features = useAppFeatures();
  const { cache, figures, isFailed, retry } = useMarketData();
  // The rates may still be undefined here; the comparator is built anyway and made anew on each
  // render.
  const compare = globalSearchMarketVolumeComparator(figures, useQuery(currencyRatesQuery()).data);
  // Stays undefined while there is no cache, which callers must tell from an empty array: the
  // first means loading or failed, the second that nothing matched. Sorting in place is harmless
  // to the source, because `filter` has already made a new array.
  const markets =
    cache &&
    marketCacheGetValues(cache)
      .filter(
        (each) => isWanted(each.market) && featureIsVisible(marketIntoFeature(each, features)),
      )
      .sort(compare);
  return { isFailed, markets, retry };
}

/**
 * The order of the checks matters: markets that are there are shown even if `isFailed` is set too,
 * and the failure with its retry appears only when there is nothing to show. An empty array counts
 * as found and goes to the section.
 */
function Markets({ found }: { found: ReturnType<typeof useMarketsFound> }) {
  if (found.markets) return <GlobalSearchMarketsSection markets={found.markets} />;
  if (!found.isFailed) return <GlobalSearchMarketsSkeleton />;
  return <LoadFailed onRetry={found.retry} size="s" title={t('markets.failed.title')} />;
}

function SearchHistory({ onPick }: { onPick: (ticker: string) => void }) {
  // Each value is also a React key below, so the store has to hold a ticker no more than once.
  const { actions, historyValues } = useStore(globalSearchHistoryStore, (state) => state);
  if (historyValues.length === 0) {
    return (
      <ResultSimple text={t('globalSearch.start.text')} title={t('globalSearch.start.title')} />
    );
  }
  const clear = () => {
    globalSearchCaptureHistoryClear();
    actions.clearHistory();
  };
  return (
    <SearchSection title={t('globalSearch.history')}>
      <View style={styles.history}>
        {historyValues.map((value) => (
          <ButtonSimple
            Button={ButtonSecondary}
            key={value}
            onPress={() => {
              // The event goes out before the pick, which replaces this list with the ticker's
              // results.
              globalSearchCaptureHistoryClick(value);
              onPick(value);
            }}
            size="s"
            testID={`SearchHistory/${value}`}
            text={value}
          />
        ))}
        <ButtonSimple
          Button={ButtonPlainLink}
          onPress={clear}
          size="s"
          testID="SearchHistoryClear"
          text={t('globalSearch.clear')}
        />
      </View>
    </SearchSection>
  );
}

function Suggestions({ onPick, text }: { onPick: (ticker: string) => void; text: string }) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  // Currencies and markets are matched against this normalized form, while the pages get the raw
  // `text`.
  const search = globalSearchNormalizeString(text);
  const { data: cache, isError, refetch } = useQuery(currencyListQuery());
  // Undefined until the currency list has arrived. The bonus currency and the demo tokens are
  // taken out before the matching, so they can't be suggested even when typed in full.
  const currencies =
    cache &&
    globalSearchTickers(
      currencyCacheGetValues(cache).filter(
        ({ ticker }) => ticker !== CURRENCY_BONUS && !DEMO_TOKENS.has(ticker),
      ),
      search,
    );
  const found = useMarketsFound((market) => globalSearchMatchesMarket(search, market));
  const products = useGlobalSearchProducts();
  // The products page is filtered on its own and appended, so it comes after the other pages
  // found. It is kept in a variable because the empty result offers it as well, whether or not it
  // matches.
  const pages = [
    ...globalSearchFilterPages(useGlobalSearchPages(), text),
    ...globalSearchFilterPages([products], text),
  ];
  // Typing "btc/usdt" gives BTCUSDT, and BTC_USDT without its underscore is the same, so that
  // market is exact. Typing "btc" alone equals no such pair. Only markets that passed the filter
  // above are looked through.
  const exact = found.markets?.find(({ market }) => market.replace('_', '') === search);

  // All three sources must be known to be empty. While a list is loading or has failed, its length
  // is undefined and not 0, so "nothing found" doesn't flash up before the answers are in.
  if (currencies?.length === 0 && found.markets?.length === 0 && pages.length === 0) {
    return (
      <ResultSimple
        Result={ResultNotFound}
        text={t('globalSearch.empty.text')}
        title={t('globalSearch.empty.title')}
      >
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={products.navigate}
          testID="AllProducts"
          text={products.label}
        />
      </ResultSimple>
    );
  }
  // An exact market puts a convert action for its pair on top, active only for a logged-in user
  // and a market that allows converting. Currencies that are there win over `isError`, so a
  // failure replaces the suggestions only when there are none to show; the markets below report
  // their own failure separately.
  return (
    <>
      {exact && (
        <GlobalSearchQuickActionSection
          quickActions={[
            quickActionConvert(
              navigation,
              { from: exact.stockTicker, to: exact.moneyTicker },
              isLoggedIn && marketIsEnabledForConvert(exact, cache),
            ),
          ]}
          ticker={marketPairNameText(exact)}
        />
      )}
      {currencies ? (
        <GlobalSearchSuggestionsSection currencies={currencies} onPick={onPick} />
      ) : isError ? (
        <LoadFailed onRetry={refetch} size="s" title={t('globalSearch.failed')} />
      ) : (
        <SuggestionsSkeleton />
      )}
      <GlobalSearchPagesSection pages={pages} />
      <Markets found={found} />
    </>
  );
}

function EarnOffer({ ticker }: { ticker: string }) {
  const navigation = useNavigation();
  const isOffered = featureIsEnabled(useAppFeatures().earn);
  // Called before the early return, since hooks must run in the same order on each render;
  // `isOffered` is passed along so that the hook knows when the offer is off.
  const percent = useMaxPercent(ticker, isOffered);
  // A percent that is still missing hides the whole section, title included, instead of showing a
  // gap in the label.
  if (!isOffered || !percent) return null;
  const open = () => {
    globalSearchCaptureEarnClick({ ticker });
    navigation.navigate('EarnOpen', { ticker });
  };
  return (
    <SearchSection title={t('home.product.lending')}>
      <GlobalSearchActionButton
        Icon={PiggyBank}
        label={t('globalSearch.earn', {
          percent: formatPercent(percent),
          ticker,
        })}
        onPress={open}
        testID="SearchEarn"
      />
    </SearchSection>
  );
}

function TickerResult({ ticker }: { ticker: string }) {
  // The ticker is passed as it stands, without normalizing, because it comes from a picked value
  // and not from typing.
  const found = useMarketsFound((market) => marketExactMatchesSearch(ticker, market));
  return (
    <>
      <GlobalSearchQuickActionSection quickActions={useQuickActions(ticker)} ticker={ticker} />
      <EarnOffer ticker={ticker} />
      <Markets found={found} />
      <GlobalSearchCompetitionSection ticker={ticker} />
    </>
  );
}

/** Finds currencies, markets and pages from one field. */
export function GlobalSearchScreen() {
  const navigation = useNavigation();
  /** A picked ticker stands in the field until the user touches that again. */
  const [{ isPicked, text }, setField] = useState({ isPicked: false, text: '' });
  // Lags behind `text` while React is busy, so the field stays quick as the suggestions render.
  // Only the typed branches use it: a picked ticker is read from `text`, as this copy may still
  // hold the half-typed word for a moment.
  const typed = useDeferredValue(text);

  const pick = (ticker: string) => {
    Keyboard.dismiss();
    globalSearchHistoryStoreActions().setNewHistoryValue(ticker);
    // Both values change in one update. Set apart, they could let the ticker results render with
    // the unfinished search text.
    setField({ isPicked: true, text: ticker });
  };
  // Also called on focus with the text unchanged: touching a field that holds a picked BTC turns
  // the ticker's results back into suggestions for BTC.
  const type = (next: string) => setField({ isPicked: false, text: next });
  // The pick is tested before the text. The second test uses the normalized text, so a field with
  // just spaces or "/" still shows the history, not an empty search.
  return (
    <Screen testID="GlobalSearch">
      <View style={styles.input}>
        <ButtonIcon
          accessibilityLabel={t('globalSearch.back')}
          Button={ButtonPlainPrimary}
          Icon={ArrowLeft}
          onPress={navigation.goBack}
          testID="BackButton"
        />
        <FieldInputSearch
          autoFocus
          onChangeText={type}
          onClear={() => type('')}
          onFocus={() => type(text)}
          placeholder={t('globalSearch.input.placeholder')}
          style={{ flex: 1 }}
          value={text}
        />
      </View>
      <Screen.Content contentContainerStyle={styles.content}>
        {isPicked ? (
          <TickerResult ticker={text} />
        ) : globalSearchNormalizeString(typed) ? (
          <Suggestions onPick={pick} text={typed} />
        ) : (
          <SearchHistory onPick={pick} />
        )}
      </Screen.Content>
    </Screen>
  );
}

const styles = Styles.create({
  input: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    minHeight: 40,
    paddingBottom: SPACE.s,
  },
  content: { gap: SPACE.xl, paddingTop: SPACE.s },
  history: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
});
