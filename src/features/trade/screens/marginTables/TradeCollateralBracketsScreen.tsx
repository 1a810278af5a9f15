/*
 * Shows the margin brackets of one futures market at one leverage, as a chart and as a card per
 * tier. Both inputs start from a default and are replaced by what the user picks in a modal: the
 * pick is kept in state, the market and the leverage are worked out from it on each render, and
 * the bracket query follows them. The whole body waits for the leverage; the cards wait further
 * for the brackets and for the market's meta, which supplies their money ticker.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import {
  Icon,
  modalPresent,
  Screen,
  ScreenStateLoading,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { TradeMarketSelectModalLazy } from '../../components/header/TradeMarketSelectModalLazy';
import {
  TradeCollateralBracketsCard,
  TradeCollateralBracketsChart,
  TradeCollateralBracketsInfoButton,
  TradeCollateralBracketsLeverageModal,
} from '../../components/marginTables/TradeCollateralBrackets';
import { TradeButton } from '../../components/orderBook/TradeButton';
import { tradeCollateralBracketsTiersMake } from '../../core/collateral/tradeMarginTiers';
import {
  useTradeBrackets,
  useTradeBracketsLeverage,
} from '../../core/collateral/useTradeMarginChartTiers';
import { tradeRouteLastFuturesMarket } from '../../core/route/tradeRouteInitial';

/**
 * Opens the market picker limited to futures and resolves to the name of the chosen market alone.
 */
async function futuresMarketChoose(mode: TradeMode): Promise<string> {
  return (await modalPresent(TradeMarketSelectModalLazy, { isFuturesOnly: true, mode })).market;
}

/** A futures market's margin brackets; at first for the account's leverage. */
export function TradeCollateralBracketsScreen() {
  const { params } = useRoute<'TradeCollateralBrackets'>();
  const [chosenMarket, setMarket] = useState<string>();
  const [chosenLeverage, setLeverage] = useState<number>();
  // A pick made here beats the route, and the route beats the last futures market. With A in the
  // route and B picked, B is shown, and stays so even if the params change.
  const market = chosenMarket ?? params?.market ?? tradeRouteLastFuturesMarket();
  // The argument is undefined before a pick, which leaves the leverage to the hook. The result may
  // still be empty, and the body is then a loading state.
  const leverage = useTradeBracketsLeverage(chosenLeverage);
  const { data: meta } = useMarketMeta(market);
  const { data: brackets } = useTradeBrackets(market, leverage);

  const marketSelect = async () => {
    // While the meta is not there yet, the modal gets the plain futures mode.
    const mode = meta?.isTradFiFutures ? TradeMode.TradFi : TradeMode.Futures;
    // State is set after the modal resolves, so the present market stays on the screen while the
    // user chooses.
    setMarket(await futuresMarketChoose(mode));
  };
  // `selected` is the leverage in effect and not `chosenLeverage`, so the modal gets a number even
  // before the first pick.
  const leverageSelect = (selected: number) => {
    void modalPresent(TradeCollateralBracketsLeverageModal, { selected }).then(setLeverage);
  };
  return (
    <Screen testID="TradeCollateralBrackets">
      <NavigationHeader
        right={<TradeCollateralBracketsInfoButton />}
        title={t('trade.collateralBrackets.title')}
      />
      {leverage == null ? (
        <ScreenStateLoading />
      ) : (
        <Screen.Content contentContainerStyle={styles.content} withRefresh>
          <View style={styles.choices}>
            <Choice
              label={t('trade.collateralBrackets.market')}
              onPress={marketSelect}
              style={styles.market}
              testID="TradeCollateralBrackets/market"
              text={formatMarket(market)}
            />
            <Choice
              label={t('trade.collateralBrackets.card.leverage')}
              onPress={() => leverageSelect(leverage)}
              style={styles.leverage}
              testID="TradeCollateralBrackets/leverage"
              text={formatLeverage(leverage)}
            />
          </View>
          <TradeCollateralBracketsChart leverage={leverage} market={market} />
          {brackets &&
            meta &&
            tradeCollateralBracketsTiersMake(brackets, leverage).map((tier) => (
              <TradeCollateralBracketsCard
                key={tier.leverage}
                moneyTicker={meta.moneyTicker}
                tier={tier}
              />
            ))}
        </Screen.Content>
      )}
    </Screen>
  );
}

type ChoiceProps = {
  label: string;
  onPress: () => unknown;
  style: StyleProp<ViewStyle>;
  testID: string;
  text: string;
};

/**
 * The visible text is the value alone, so a screen reader gets it joined with the label that says
 * what is being chosen.
 */
function Choice({ label, style, text, ...props }: ChoiceProps) {
  return (
    <TradeButton {...props} accessibilityLabel={`${label}: ${text}`} style={[styles.choice, style]}>
      <TradeButton.Text>{text}</TradeButton.Text>
      <Icon Icon={ChevronDown} color="iconSecondary" size={16} />
    </TradeButton>
  );
}

/**
 * `flex` 2 and 1 split the row two to one: of 300 points left beside the gap, the market gets 200
 * and the leverage 100.
 */
const styles = Styles.create({
  content: { gap: SPACE.m },
  choices: { flexDirection: 'row', gap: SPACE.s },
  choice: { borderRadius: 10, height: 44, justifyContent: 'space-between' },
  market: { flex: 2 },
  leverage: { flex: 1 },
});
