// Picking the currency in which a fixed plan pays its interest.
import { useState } from 'react';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ConvertCurrencyPopularCell } from '#/shared/currency/components/ConvertCurrencyPopularCell';
import { currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { isCurrencyType } from '#/shared/currency/core/currencyType';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  BadgeDefault,
  BadgeSimple,
  ButtonSimple,
  CurrencyIcon,
  Loader,
  LoadFailed,
  type ModalProps,
  ModalScreen,
  ResultSimple,
  Row,
  SPACE,
  Styles,
  TabsSimple,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { earnRewardCurrencyAvailableQuery } from '../../core/api/earnRewardCurrency';

/**
 * Each value serves twice: as the last part of the tab's translation key and as the type that
 * `isCurrencyType` checks. Renaming one touches both.
 */
const EarnRewardCurrencyTab = { All: 'all', Crypto: 'crypto', Stable: 'stable' } as const;
type EarnRewardCurrencyTab = EnumValue<typeof EarnRewardCurrencyTab>;

/**
 * The payload of the modal. `defaultTicker` stays as it is while the modal is open;
 * `selectedTicker` is only where the choice starts.
 */
type Selection = { defaultTicker: string; selectedTicker: string };

type Selecting = { onSelect: (ticker: string) => void };

type Offer = Selecting & { contentContainerStyle?: StyleProp<ViewStyle>; tickers: string[] };

type ItemProps = Selecting & { isDefault: boolean; isSelected: boolean; ticker: string };

function EarnRewardCurrencyItem({ isDefault, isSelected, onSelect, ticker }: ItemProps) {
  // Each row looks up its own name and image. Until they are there, the row shows the ticker alone
  // and can still be pressed.
  const { data: currency } = useCurrencyMeta(ticker);
  return (
    <Row isSelected={isSelected} onPress={() => onSelect(ticker)} testID={`Currency/${ticker}`}>
      <CurrencyIcon recyclingKey={ticker} size={36} url={currency?.image} />
      <Row.TextBlock subTitle={currency?.name} title={ticker} />
      {isDefault && <BadgeSimple Badge={BadgeDefault} text={t('earn.rewardCurrency.default')} />}
    </Row>
  );
}

function EarnRewardCurrencyPopular({
  contentContainerStyle,
  onSelect,
  selectedTicker,
  style,
  tickers,
}: Offer & { selectedTicker: string; style?: StyleProp<ViewStyle> }) {
  // Filtering the region's list, not `tickers`, keeps the region's order. With BTC, ETH, USDT
  // popular and USDT, BTC on offer, the chips are BTC, USDT. The chosen tab has no effect here.
  const popular = envRegion().convertPopularCurrencies.filter((each) => tickers.includes(each));
  return (
    <ScrollView
      contentContainerStyle={[styles.chips, contentContainerStyle]}
      directionalLockEnabled
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[styles.popular, style]}
    >
      {popular.map((ticker) => (
        <ConvertCurrencyPopularCell
          isSelected={ticker === selectedTicker}
          key={ticker}
          onPress={onSelect}
          ticker={ticker}
        />
      ))}
    </ScrollView>
  );
}

function EarnRewardCurrencyList({
  contentContainerStyle,
  defaultTicker,
  onSelect,
  selectedTicker,
  tickers,
  type,
}: Offer & Selection & { type: string }) {
  const currencies = useQuery(currencyListQuery()).data;
  // A ticker whose meta isn't found is left out under every tab, "all" included, so the list can
  // be shorter than `tickers`. When nothing is kept, the list shows its empty state.
  const kept = tickers.filter((ticker) => {
    const meta = currencyCacheGetMeta(currencies, ticker);
    return meta && isCurrencyType(meta, type);
  });
  return (
    <ModalScreen.List
      contentContainerStyle={contentContainerStyle}
      data={kept}
      ListEmptyComponent={
        <ResultSimple
          style={styles.state}
          text={t('convert.currencySelect.empty.description')}
          title={t('convert.currencySelect.empty.title')}
        />
      }
      renderItem={({ item }) => (
        <EarnRewardCurrencyItem
          isDefault={item === defaultTicker}
          isSelected={item === selectedTicker}
          onSelect={onSelect}
          ticker={item}
        />
      )}
    />
  );
}

/**
 * Holds the tab and loads the offer, while the choice itself lives in the modal above. `selection`
 * carries `selectedTicker` and `onSelect` on to both the chips and the list, so a press in one
 * shows in the other.
 */
function EarnRewardCurrencyPicker({ defaultTicker, ...selection }: Selection & Selecting) {
  const [type, setType] = useState<EarnRewardCurrencyTab>(EarnRewardCurrencyTab.All);
  const { data, isError, refetch } = useQuery(earnRewardCurrencyAvailableQuery());
  // A failure counts only while there is no data. When a later read fails, the currencies already
  // loaded stay on screen.
  if (!data && isError) {
    return <LoadFailed onRetry={refetch} style={styles.state} title={t('currencySelect.failed')} />;
  }
  if (!data) return <Loader size={32} style={[styles.state, styles.loader]} />;
  // The default comes first and is on offer even if the answer lacks it. A Set keeps the first of
  // equal entries, so default USDT with BTC, USDT, ETH gives USDT, BTC, ETH. The chips use tickers
  // as keys, which must not repeat.
  const tickers = [...new Set([defaultTicker, ...data.tickers])];
  return (
    <View style={styles.picker}>
      <EarnRewardCurrencyPopular {...selection} tickers={tickers} />
      <TabsSimple
        onValueChange={setType}
        selectedValue={type}
        titleOf={(each) => t(`convert.currencySelect.type.${each}`)}
        values={Object.values(EarnRewardCurrencyTab)}
      />
      <EarnRewardCurrencyList
        {...selection}
        defaultTicker={defaultTicker}
        tickers={tickers}
        type={type}
      />
    </View>
  );
}

/**
 * Pressing a currency changes only the local choice. The caller gets the ticker when the button
 * below resolves with it, and closing rejects without one.
 */
export function EarnRewardCurrencySelectModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<Selection, string>) {
  // The payload is read on the first render only. The button doesn't wait for the currencies:
  // pressed while they load or after they fail, it resolves with this starting ticker.
  const [selectedTicker, setSelectedTicker] = useState(payload.selectedTicker);
  return (
    <ModalScreen onClose={onReject} testID="EarnRewardCurrencySelectModal">
      <ModalScreen.ContentView style={styles.picker}>
        <ModalScreen.Title>{t('earn.rewardCurrency.title')}</ModalScreen.Title>
        <EarnRewardCurrencyPicker
          defaultTicker={payload.defaultTicker}
          onSelect={setSelectedTicker}
          selectedTicker={selectedTicker}
        />
      </ModalScreen.ContentView>
      <ModalScreen.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve(selectedTicker)}
          testID="Earn/RewardCurrency/Apply"
          text={t('earn.rewardCurrency.select.apply')}
        />
      </ModalScreen.ButtonContainer>
    </ModalScreen>
  );
}

/**
 * `picker` fills the height on both the content view and the view inside it, which leaves the list
 * the space under the tabs. `popular` must neither grow nor shrink, or the horizontal scroll would
 * take a share of that height.
 */
const styles = Styles.create({
  picker: { flex: 1, gap: SPACE.m },
  popular: { flexGrow: 0, flexShrink: 0 },
  chips: { gap: SPACE.s },
  state: { marginTop: SPACE.l },
  loader: { alignSelf: 'center' },
});
