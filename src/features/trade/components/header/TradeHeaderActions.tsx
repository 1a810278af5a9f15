import ChartCandlestick from 'lucide-react-native/icons/chart-candlestick';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { type StyleProp, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { MarketIconCompact } from '#/features/markets/components/market/MarketIconCompact';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode, tradeModeIntoTab } from '#/features/markets/core/market/TradeMode';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  colorFromChange,
  Icon,
  modalPresent,
  Pressable,
  StyleBreakpoint,
  Styles,
  Text,
  TextNumber,
  useStyleBreakpoint,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { deriveLeverage, leverageMarginValues } from '../../core/collateral/leverage';
import { tradeLeverageGetQuery } from '../../core/collateral/tradeLeverage';
import { TradeOnboardingStep } from '../../core/onboarding/TradeOnboardingStep';
import type { TradeRouteChange } from '../../core/route/TradeRoute';
import { TradeOnboardingView } from '../onboarding/TradeOnboardingView';
import { LeverageSelect } from './LeverageSelect';
import { TradeHeaderTablet } from './TradeHeaderTablet';
import { TradeMarketSelectModalLazy } from './TradeMarketSelectModalLazy';
import { useMarketFigures } from './useMarketFigures';
import { useTabNavigation } from './useTabNavigation';

type TradeHeaderActionsProps = {
  market: MarketMeta;
  mode: TradeMode;
  onMorePress: () => void;
  onRouteChange: (change: TradeRouteChange) => void;
  style?: StyleProp<ViewStyle>;
};

/** A market with buttons beside it, or below where its whole name has no room there. */
export const TRADE_HEADER = {
  row: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: 4, minHeight: 48 },
  market: { flexGrow: 1, maxWidth: '100%' },
  buttons: { alignItems: 'center', flexDirection: 'row', gap: 4, marginLeft: 'auto' },
} as const satisfies Record<string, ViewStyle>;

const LEVERAGE_SOURCE = 'trade_screen';
/** On a smaller tablet the day's figures would leave the market's name no room. */
const FIGURES_INLINE_WIDTH = 800;

function marketSelect(mode: TradeMode, onRouteChange: (change: TradeRouteChange) => void): void {
  void modalPresent(TradeMarketSelectModalLazy, { mode }).then((choice) =>
    onRouteChange({ market: choice.market, mode: tradeModeIntoTab(choice.mode) }),
  );
}

/** In place of a market that is unknown or didn't load: the way to another. */
export function TradeHeaderMarketMissing({
  mode,
  onRouteChange,
  style,
}: Pick<TradeHeaderActionsProps, 'mode' | 'onRouteChange' | 'style'>) {
  return (
    <View style={[styles.row, style]}>
      <Pressable
        isControl
        onPress={() => marketSelect(mode, onRouteChange)}
        style={styles.title}
        testID="Trade/market"
      >
        <Text variant="h4">{t('chart.screen.market')}</Text>
        <Icon Icon={ChevronDown} color="iconSecondary" size={16} />
      </Pressable>
    </View>
  );
}

/** The market that is traded, and what can be done with it. */
export function TradeHeaderActions({
  market,
  mode,
  onMorePress,
  onRouteChange,
  style,
}: TradeHeaderActionsProps) {
  const isLoggedIn = useIsLoggedIn();
  const isTablet = useStyleBreakpoint() === StyleBreakpoint.Tablet;
  const isWide = useWindowDimensions().width >= FIGURES_INLINE_WIDTH;
  return (
    <View style={[styles.row, style]}>
      <TradeOnboardingView
        accessibilityRole="header"
        mode={mode}
        step={TradeOnboardingStep.Market}
        style={styles.market}
      >
        <TradeHeaderMarket market={market} mode={mode} onRouteChange={onRouteChange} />
      </TradeOnboardingView>
      {isWide && <TradeHeaderTablet market={market} style={styles.figuresInline} />}
      <View style={styles.buttons}>
        {mode !== TradeMode.Spot && isLoggedIn && (
          <TradeOnboardingView
            mode={mode}
            step={TradeOnboardingStep.Leverage}
            style={styles.leverage}
          >
            <TradeHeaderLeverage market={market} mode={mode} />
          </TradeOnboardingView>
        )}
        {/* On tablets the tour points at the chart itself. */}
        <TradeOnboardingView
          mode={isTablet ? undefined : mode}
          step={TradeOnboardingStep.ViewChart}
        >
          <TradeHeaderChart market={market} mode={mode} />
        </TradeOnboardingView>
        <ButtonIcon
          Button={ButtonPlainPrimary}
          Icon={Ellipsis}
          accessibilityLabel={t('trade.header.more')}
          onPress={onMorePress}
          size="s"
          style={styles.more}
          testID="Trade/more"
        />
      </View>
      {isTablet && !isWide && <TradeHeaderTablet market={market} style={styles.figuresBelow} />}
    </View>
  );
}

type MarketInMode = Pick<TradeHeaderActionsProps, 'market' | 'mode'>;

export function TradeHeaderMarket({
  market,
  mode,
  onRouteChange,
}: MarketInMode & Pick<TradeHeaderActionsProps, 'onRouteChange'>) {
  return (
    <Pressable
      accessibilityHint={t('trade.header.market')}
      isControl
      onPress={() => marketSelect(mode, onRouteChange)}
      style={styles.select}
      testID="Trade/market"
    >
      <MarketIconCompact market={market} size={32} />
      <View style={styles.name}>
        <View style={styles.title}>
          <MarketPairName
            color="textHead"
            containerStyle={styles.shrink}
            market={market}
            numberOfLines={1}
            variant="h4"
          />
          <Icon Icon={ChevronDown} color="iconSecondary" size={16} />
        </View>
        <MarketChange market={market} />
      </View>
    </Pressable>
  );
}

export function TradeHeaderChart({ market, mode }: MarketInMode) {
  const navigation = useTabNavigation();
  return (
    <ButtonIcon
      Button={ButtonPlainPrimary}
      Icon={ChartCandlestick}
      accessibilityLabel={t('trade.header.chart')}
      onPress={() => navigation.navigate('Chart', { market: market.market, mode })}
      size="s"
      testID="Trade/chart"
    />
  );
}

function MarketChange({ market }: { market: MarketMeta }) {
  const change = useMarketFigures(market, ({ dynamic }) => dynamic);
  return (
    <TextNumber color={colorFromChange(Number(change ?? 0))} variant="body-s">
      {formatPercent(change, { exact: true, sign: true })}
    </TextNumber>
  );
}

/** What counts on this market: on margin it may be less than the account's. */
export function TradeHeaderLeverage({ market, mode }: MarketInMode) {
  const { data } = useQuery(tradeLeverageGetQuery());
  const leverage =
    mode === TradeMode.Margin
      ? deriveLeverage(
          data == null ? undefined : String(data),
          mode,
          leverageMarginValues(market.maxLeverage),
        )
      : data;
  return <LeverageSelect leverage={leverage} source={LEVERAGE_SOURCE} tradeMode={mode} />;
}

const styles = Styles.create({
  ...TRADE_HEADER,
  figuresInline: { marginRight: 16 },
  figuresBelow: { marginTop: 4, width: '100%' },
  select: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    flexDirection: 'row',
    gap: 8,
    maxWidth: '100%',
  },
  name: { flexShrink: 1, minWidth: 0 },
  title: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  shrink: { flexShrink: 1 },
  leverage: { marginRight: 12 },
  // With the gap, 44 points lie between the middles of the icons.
  more: { marginLeft: 16 },
});
