/*
 * Lets the user pick a currency and resolves with its ticker. The currency list is narrowed to
 * what can be converted, isn't excluded and matches the search, and that result feeds both the
 * main list and the chips above it. Chips for recent and popular currencies show only while the
 * search is empty. On the giving side, balances also decide the order and what each row shows.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { BuyCryptoCurrencyList } from '#/features/buyCrypto/components/BuyCryptoCurrencyList';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ConvertCurrencyPopularCell } from '#/shared/currency/components/ConvertCurrencyPopularCell';
import { currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import {
  currencyIsEnabledForConvert,
  currencyMatchesSearch,
} from '#/shared/currency/core/currencyMeta';
import { CURRENCY_TYPES, type CurrencyType } from '#/shared/currency/core/currencyType';
import {
  BaseScrollView,
  FieldInputSearch,
  LoadFailed,
  type ModalProps,
  ModalScreen,
  SPACE,
  Styles,
  TabsSimple,
  Text,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { useConvertHistory } from '../../core/api/conversions';
import type { ConvertBalance } from '../../core/convertBalance';
import { useConvertBalances } from '../../core/useConvertBalances';

/**
 * Applied after duplicates and unavailable currencies are gone, so these don't use up places.
 */
const RECENT_COUNT = 5;

type ChipsProps = { onPress: (ticker: string) => void; tickers: string[]; title: string };

function Chips({ onPress, tickers, title }: ChipsProps) {
  // With nothing to offer, the title goes too, so no empty heading is left behind.
  if (tickers.length === 0) return null;
  return (
    <View style={styles.chips}>
      <Text color="textHint" variant="body-s">
        {title}
      </Text>
      <BaseScrollView contentContainerStyle={styles.chips} horizontal>
        {tickers.map((ticker) => (
          <ConvertCurrencyPopularCell key={ticker} onPress={onPress} ticker={ticker} />
        ))}
      </BaseScrollView>
    </View>
  );
}

type ConvertCurrencyPayload = {
  /** The one that pays, when not both main and spot do. */
  balance?: ConvertBalance;
  /**
   * Tickers that can't be picked here. They disappear from the chips as well, since those are
   * checked against the same list.
   */
  excluded?: readonly string[];
  /** Leaves out the currencies of the user's last conversions. */
  hideHistory?: boolean;
  /** On the giving side the list shows balances, and what the user has comes first. */
  side?: ConvertDirection;
};

export function ConvertCurrencyModal({
  onReject,
  onResolve,
  payload: { balance, excluded = [], hideHistory, side },
}: ModalProps<ConvertCurrencyPayload, { value: string }>) {
  const [search, setSearch] = useState('');
  // Passed on to the list and not applied to `tickers`, so the chips stay the same whichever type
  // is chosen.
  const [type, setType] = useState<CurrencyType>('all');
  const currencies = useQuery(currencyListQuery());
  // Only the first page is read, so a long run of the same pair can leave fewer recent chips than
  // the limit allows. With `hideHistory` the request isn't enabled.
  const history = useConvertHistory({}, { enabled: !hideHistory }).data?.pages[0]?.data;
  const balanceOf = useConvertBalances(balance);
  const isGiving = side === ConvertDirection.From;

  // A number rather than a boolean, so the sort can subtract. It is 0 for everything on the
  // receiving side, and also while balances haven't loaded.
  const isOwned = (ticker: string) => Number(isGiving && !!balanceOf?.(ticker).gt(0));
  // Empty until the currencies arrive. The sort is stable: owned currencies move to the front and
  // each group keeps its order. With A and C unowned and B owned, A, B, C becomes B, A, C. Sorting
  // in place is fine here, as `map` has already made a new array.
  const tickers = (currencies.data ? currencyCacheGetValues(currencies.data) : [])
    .filter((meta) => currencyIsEnabledForConvert(meta) && !excluded.includes(meta.ticker))
    .filter((meta) => currencyMatchesSearch(meta, search.trim()))
    .map(({ ticker }) => ticker)
    .sort((a, b) => isOwned(b) - isOwned(a));
  // The set keeps the first of each ticker in its original order, and the filter drops what the
  // list doesn't hold. Recent BTC, ETH, BTC with ETH excluded leaves BTC alone.
  const offered = (some: readonly string[]) =>
    [...new Set(some)].filter((ticker) => tickers.includes(ticker));
  // `hideHistory` is checked again because a query that isn't enabled can still return cached
  // pages. Each conversion contributes the currency of the side being chosen: what was given when
  // giving, otherwise what was received.
  const recent = (hideHistory ? [] : (history ?? [])).map((each) =>
    isGiving ? each.giveTicker : each.receiveTicker,
  );
  // Chips and list rows both end here, so a single press resolves the sheet without a separate
  // confirmation.
  const select = (value: string) => onResolve({ value });

  return (
    <ModalScreen onClose={onReject} testID="ConvertCurrencyModal">
      <ModalScreen.ContentView style={styles.content}>
        <ModalScreen.Title>{t('currencySelect.title')}</ModalScreen.Title>
        <FieldInputSearch
          onChangeText={setSearch}
          placeholder={t('currencySelect.search')}
          testID="CurrencySearch"
          value={search}
        />
        {!search && (
          <>
            <Chips
              onPress={select}
              tickers={offered(recent).slice(0, RECENT_COUNT)}
              title={t('convert.currencySelect.recent')}
            />
            <Chips
              onPress={select}
              tickers={offered(envRegion().convertPopularCurrencies)}
              title={t('convert.currencySelect.popular')}
            />
          </>
        )}
        <TabsSimple
          onValueChange={setType}
          selectedValue={type}
          titleOf={(each) => t(`convert.currencySelect.type.${each}`)}
          values={CURRENCY_TYPES}
        />
        {!currencies.data && currencies.isError ? (
          <LoadFailed onRetry={currencies.refetch} title={t('currencySelect.failed')} />
        ) : (
          <BuyCryptoCurrencyList
            balance={balance}
            isAllowed={currencyIsEnabledForConvert}
            onSelect={select}
            showBalance={isGiving}
            tickers={tickers}
            type={type}
          />
        )}
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.m },
  chips: { gap: SPACE.s },
});
