/*
 * Draws a strategy card with its market, proposed terms and three estimated figures. The card
 * takes the market's meta as a prop: a parent calls `useCognaraCardMeta` once and looks up each
 * card with the function it returns. The launched state, the press handler and the tour step each
 * change parts of the same body, which is built once and wrapped at the end if the tour needs it.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketCacheGetMeta } from '#/features/markets/core/market/marketCache';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BadgeInfo,
  BadgeSimple,
  BadgeSuccess,
  CurrencyIcon,
  Icon,
  Pressable,
  SPACE,
  Styles,
  Text,
  TooltipView,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { formatMarket } from '#/shared/localization/formatMarket';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import type { CognaraCard } from '../core/api/cognaraCards';
import { cognaraCardName } from '../core/cognaraLaunch';
import { CognaraOnboardingStep, cognaraOnboardingAnchor } from '../core/cognaraOnboarding';
import { cognaraPnlColor } from '../utils/cognaraFormat';
import { CognaraFigure, CognaraFigures, useCognaraPanelStyle } from './CognaraPanel';

type CognaraChatCardProps = {
  card: CognaraCard;
  /**
   * Undefined until the markets have loaded or when the market isn't found; the card then renders
   * without an image address.
   */
  meta: MarketMeta | undefined;
  /**
   * Hides the proposed leverage and budget, and puts the launched badge in place of the best
   * option one.
   */
  isLaunched?: boolean;
  /** The templates' tour begins on this card. */
  isOnboardingStep?: boolean;
  /**
   * Without a handler the card is disabled and loses its chevron, so it doesn't look pressable.
   */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** Looks up the market of any card, once the list of markets has come. */
export function useCognaraCardMeta() {
  // The hook subscribes once and hands back a plain function, which can be called inside a loop or
  // a list's render callback where a hook couldn't be. Only a card's first ticker is looked up.
  const { data: markets } = useQuery(marketListQuery());
  return (card: CognaraCard) => marketCacheGetMeta(markets, card.tickers[0]);
}

/** A strategy on offer. */
export function CognaraChatCard({
  card,
  isLaunched,
  isOnboardingStep,
  meta,
  onPress,
  style,
}: CognaraChatCardProps) {
  const panel = useCognaraPanelStyle();
  // Undefined for a card with no tickers; the line under the name then leaves the market out, as
  // it does with any other empty part.
  const [market] = card.tickers;
  // The recommended capital wins, and the minimum is used only when it is null or undefined. With
  // no recommendation and a minimum of 50, the card proposes 50; with neither, the budget is left
  // out.
  const budget = card.recommendedCapital ?? card.minCapital;
  // A launched strategy runs with what the user chose, which the card doesn't know.
  const proposal = isLaunched
    ? []
    : [formatLeverage(card.leverage), budget && formatMoney(budget, CURRENCY_STABLE)];
  // The drawdown below goes through `abs` and then `neg`, so it reads as a loss whichever sign the
  // data uses: 12 and -12 both become -12. The return on investment keeps its own sign, which also
  // picks its colour.
  const body = (
    <Pressable
      accessibilityRole="button"
      disabled={!onPress}
      onPress={onPress}
      style={[panel, style]}
      testID={`CognaraCard/${card.id}`}
    >
      <View style={styles.head}>
        <CurrencyIcon recyclingKey={market} size={36} url={meta?.stockImage} />
        <View style={styles.names}>
          <Text numberOfLines={1} variant="h4">
            {cognaraCardName(card)}
          </Text>
          <Text color="textHint" variant="body-s">
            {[market && formatMarket(market), ...proposal].filter(Boolean).join(' · ')}
          </Text>
        </View>
        {isLaunched && <BadgeSimple Badge={BadgeSuccess} text={t('cognara.card.launched')} />}
        {!isLaunched && card.bestOption && (
          <BadgeSimple Badge={BadgeInfo} text={t('cognara.card.bestOption')} />
        )}
        {onPress && <Icon color="iconSecondary" Icon={ChevronRight} size={20} />}
      </View>
      <CognaraFigures>
        <CognaraFigure
          color={cognaraPnlColor(card.estimatedRoiPct)}
          title={t('cognara.card.roi')}
          value={formatPercent(card.estimatedRoiPct, { sign: true })}
        />
        <CognaraFigure
          title={t('cognara.card.drawdown')}
          value={formatPercent(convertDecimal(card.estimatedMaxDrawdownPct)?.abs().neg())}
        />
        <CognaraFigure
          title={t('cognara.preview.winRate')}
          value={formatPercent(card.winRatePct)}
        />
      </CognaraFigures>
    </Pressable>
  );
  // The tooltip anchor is added just for the flagged card, so that the tour has one target and the
  // other cards render without a wrapper.
  return isOnboardingStep ? (
    <TooltipView {...cognaraOnboardingAnchor(CognaraOnboardingStep.Strategies)}>{body}</TooltipView>
  ) : (
    body
  );
}

/**
 * `flex: 1` gives the names the width that the icon and badges leave, so a long name is cut to its
 * one line instead of pushing them out.
 */
const styles = Styles.create({
  head: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  names: { flex: 1, marginLeft: SPACE.xs },
});
