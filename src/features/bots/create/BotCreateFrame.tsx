// What the forms of both kinds show around their own inputs.
import Eraser from 'lucide-react-native/icons/eraser';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { type ReactNode, useRef } from 'react';
import { type ScrollView, View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useLastDeal } from '#/features/trade/core/deals/useLastDeal';
import { BotCreationType } from '#/shared/api/core/enums/botEnums';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  BadgeInfo,
  BadgeSimple,
  ButtonPlain,
  ButtonSimple,
  CurrencyIcon,
  FieldDropList,
  FieldLabel,
  Loader,
  LoadFailed,
  modalLazy,
  modalPresent,
  RADIUS,
  Screen,
  SPACE,
  Styles,
  TabFilter,
  TabSimple,
  Text,
  toastErrorShow,
} from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { BotPreviewChart } from '../chart/BotPreviewChart';
import { BotDemoBanner } from '../components/BotDemoBanner';
import { botMarketIsDemo } from '../core/botMarket';
import { BotFormSubmit } from '../form/botFormInputs';
import type { ScrollViewRef } from '../form/botSettingCards';
import type { BotCreation } from './useBotCreate';

/**
 * The import sits inside a callback, so the market list's module isn't loaded along with this
 * frame but once modalLazy runs the callback.
 */
const BotMarketSelectModal = modalLazy(() =>
  import('./BotMarketSelectModal').then((m) => m.BotMarketSelectModal),
);

type Props = { creation: BotCreation };

/**
 * Holds no selection of its own: isAi from the creation decides which tab is in front, and a press
 * only hands the tab's value to tabSelect. The values therefore have to be members of
 * BotCreationType.
 */
function BotCreateTabs({ creation: { isAi, tabSelect } }: Props) {
  return (
    <TabFilter.Container
      onValueChange={tabSelect}
      selectedValue={isAi ? BotCreationType.Ai : BotCreationType.Manual}
      size="m"
    >
      <TabFilter testID="BotCreateTab/ai" value={BotCreationType.Ai}>
        <TabFilter.Title>{t('bots.create.tab.ai.title')}</TabFilter.Title>
        <BadgeSimple
          Badge={BadgeInfo}
          size="s"
          style={styles.beta}
          text={t('bots.create.tab.ai.beta')}
        />
      </TabFilter>
      <TabSimple
        Tab={TabFilter}
        testID="BotCreateTab/manual"
        title={t('bots.create.tab.manual.title')}
        value={BotCreationType.Manual}
      />
    </TabFilter.Container>
  );
}

/**
 * Being a component of its own, it can follow the deals without the market field around it
 * rendering for each new price.
 */
function LastPrice({ market }: { market: MarketMeta }) {
  // Until a deal is known the price is undefined, and formatNumber gets it like that.
  const price = useLastDeal(market.tradeMarketName)?.price;
  return (
    <Text variant="body-s">
      {t('bots.create.field.lastPrice')}{' '}
      <Text color="textHead" style={styles.price} variant="body-s">
        {formatNumber(price, { exact: true, prec: market.moneyPrecision })}
      </Text>
    </Text>
  );
}

/**
 * The market's name is there from the start, while its details have to load. The field can thus
 * show the name and stay pressable before that, and only the last price and the icon wait for
 * market.
 */
function MarketField({ creation: { handleMarket, market, marketName } }: Props) {
  // The modal resolves with the trade mode and a screen name as well, of which only the market is
  // used here. Closing the list resolves nothing, so handleMarket doesn't run and the form keeps
  // its market.
  const pick = () =>
    modalPresent(BotMarketSelectModal).then((picked) => handleMarket(picked.market));
  return (
    <FieldDropList
      label={
        <View style={styles.line}>
          <FieldLabel>{t('bots.details.modal.confirm.assets')}</FieldLabel>
          {market && <LastPrice market={market} />}
        </View>
      }
      onPress={pick}
      testID="BotMarketField"
      value={formatMarket(marketName)}
      willNeverError
    >
      {market && <CurrencyIcon size={24} url={market.stockImage} />}
    </FieldDropList>
  );
}

/** Offers the proposal while the form is empty, and a way to empty it afterwards. */
function BotCreateButtonSmartConfig({ creation }: Props) {
  const { handleClearAll, hasAnyValue, strategyApply, strategyQuery } = creation;
  const smartConfig = () => {
    // Data that has already arrived is applied at once, without another request.
    if (strategyQuery.data) return strategyApply();
    toastErrorShow(t('bots.create.strategyFailed'));
    // The button is disabled while the query is pending, so getting here without data means that
    // the request has failed. The retry only fetches: its result isn't applied to the manual form
    // until the button is pressed again.
    void strategyQuery.refetch();
  };
  return hasAnyValue ? (
    <ButtonSimple
      Button={ButtonPlain}
      IconLeft={Eraser}
      onPress={handleClearAll}
      size="s"
      testID="BotCreateClearAll"
      text={t('bots.create.spotGrid.manual.clearAll')}
    />
  ) : (
    <ButtonSimple
      Button={ButtonPlain}
      disabled={strategyQuery.isPending}
      IconLeft={Sparkles}
      onPress={smartConfig}
      size="s"
      testID="BotCreateSmartConfig"
      text={t('bots.create.spotGrid.manual.smartConfig')}
    />
  );
}

/**
 * The children are a function rather than elements, so that a form is built only with a market in
 * hand and needs no check for a missing one.
 */
type FrameProps = Props & {
  /** The tab in front, once the market is known. */
  children: (given: { market: MarketMeta; scrollViewRef: ScrollViewRef }) => ReactNode;
};

/**
 * Draws everything from the one creation object that the screen made with useBotCreate. The tabs,
 * the market field, the chart, the children and the submit button thus act on the same form and
 * market.
 */
export function BotCreateFrame({ children, creation }: FrameProps) {
  const { form, isAi, market, marketName, marketQuery, orders, submit } = creation;
  const isLoggedIn = useIsLoggedIn();
  // Created here because the scrolling content belongs to the frame, and passed to the children
  // because their collapsible sections need it.
  const scrollViewRef = useRef<ScrollView>(null);
  // The demo banner depends on the name alone and can show before the market has loaded. Without a
  // market, a loader or a retry takes the place of chart and inputs, and submitting is disabled.
  // The submit button stands outside the scrolling content, so it stays in view. A guest gets the
  // same submit handler under another label.
  return (
    <Screen testID="BotCreate">
      <Screen.Content contentContainerStyle={styles.content} ref={scrollViewRef}>
        {botMarketIsDemo(marketName) && <BotDemoBanner style={styles.banner} />}
        <View style={styles.line}>
          <BotCreateTabs creation={creation} />
          {market && !isAi && <BotCreateButtonSmartConfig creation={creation} />}
        </View>
        <MarketField creation={creation} />
        {market ? (
          <>
            <BotPreviewChart market={market} orders={orders} />
            {children({ market, scrollViewRef })}
          </>
        ) : (
          <View style={styles.state}>
            {marketQuery.isPending ? (
              <Loader size={32} />
            ) : (
              <LoadFailed onRetry={marketQuery.refetch} title={t('bots.create.marketFailed')} />
            )}
          </View>
        )}
      </Screen.Content>
      <BotFormSubmit
        disabled={!market}
        form={form}
        onPress={submit}
        text={isLoggedIn ? t('bots.create.button') : t('bots.create.buttonGuest')}
      />
    </Screen>
  );
}

/**
 * The beta badge lets touches through, so that a press on it still selects the tab below. Tabular
 * digits all have one width, which keeps the price from shifting as it changes.
 */
const styles = Styles.create({
  banner: { borderRadius: RADIUS.s },
  beta: { marginLeft: SPACE.xs, pointerEvents: 'none' },
  content: { gap: SPACE.m },
  line: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    justifyContent: 'space-between',
  },
  price: { fontVariant: ['tabular-nums'] },
  state: { alignItems: 'center', flex: 1, justifyContent: 'center' },
});
