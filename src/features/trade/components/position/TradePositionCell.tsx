/*
 * Lays out one open position as a card: market and badges on top, then the profit, a table of
 * figures and the action buttons. The position comes in as a prop; its market is looked up first,
 * because the figures, the badges and the link to the trade screen are all built from it. The card
 * keeps no state of its own. Presses lead to three places: the market's name to the trade tab, the
 * profit row to the details screen, and the buttons to whatever TradePositionActions opens.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { View } from 'react-native';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import {
  colorFromChange,
  HTable,
  Icon,
  Pressable,
  SPACE,
  Styles,
  Text,
  TextNumber,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { TradePosition } from '../../core/position/TradePosition';
import { useTradePositionTpslCount } from '../../core/position/useTradePositionTpslCount';
import { TradeOrderCellFrame } from '../openOrder/TradeOrderCellFrame';
import { TradeOrderTableCell } from '../openOrder/TradeOrderTableCell';
import { TradeAdlIndicatorConnected } from './TradeAdlIndicatorConnected';
import { TradePositionActions } from './TradePositionActions';
import { TradePositionCellBadges } from './TradePositionCellBadges';
import { useTradePositionFigures } from './useTradePositionFigures';
import { useTradePositionMarket } from './useTradePositionMarket';

/**
 * Where `allowsMarketChange` is false, the market's name is still shown but can't be pressed.
 * Leaving it out, or passing undefined as a parent may do with its own optional prop, counts as
 * true.
 */
type TradePositionCellProps = { position: TradePosition; allowsMarketChange?: boolean };

/** An open position: what it earns first, then what it is made of. */
export function TradePositionCell({ position, allowsMarketChange = true }: TradePositionCellProps) {
  const navigation = useNavigation();
  const market = useTradePositionMarket(position);
  // These are texts ready to show. Whatever needs a number, such as the colour of the profit
  // below, has to start from the raw fields of `position`.
  const { entryPrice, liquidationPrice, margin, pnl, roe, size } = useTradePositionFigures(
    position,
    market,
  );
  const { sl, tp } = useTradePositionTpslCount(position);
  // popTo returns to the Tabs screen if it is already in the stack instead of pushing a second one
  // on top. The tab is given `market.market`, while the ADL bars below take `position.market`, the
  // name used on the trade socket.
  const open = () =>
    navigation.popTo('Tabs', { screen: 'Trade', params: { market: market.market } });
  return (
    <TradeOrderCellFrame testID={`TradePosition-${position.id}`}>
      <View style={styles.head}>
        <Pressable
          disabled={!allowsMarketChange}
          isControl
          onPress={allowsMarketChange ? open : null}
        >
          <MarketPairName color="textHead" market={market} variant="body-l" />
        </Pressable>
        <TradePositionCellBadges market={market} position={position} size="s" />
        <View style={styles.adl}>
          <TradeAdlIndicatorConnected
            market={position.market}
            positionAmount={position.amount}
            positionSide={position.position_side}
          />
        </View>
      </View>
      <Pressable
        isControl
        onPress={() => navigation.navigate('TradePositionDetails', { id: position.id })}
        pressIndication={null}
        style={styles.result}
        testID="PositionDetails"
      >
        <TextNumber color={colorFromChange(Number(position.pnl))} testID="PositionPnl" variant="h3">
          {pnl}
        </TextNumber>
        <Text style={styles.details} variant="body-s">
          {t('trade.openPositions.details')}
        </Text>
        <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
      </Pressable>
      <HTable columns={3}>
        <TradeOrderTableCell label={t('trade.openPositions.field.size')} value={size} />
        <TradeOrderTableCell label={t('trade.openPositions.field.entryPrice')} value={entryPrice} />
        <TradeOrderTableCell
          label={t('trade.openPositions.field.liquidationPrice')}
          value={liquidationPrice}
        />
        <TradeOrderTableCell label={t('trade.openPositions.field.margin')} value={margin} />
        <TradeOrderTableCell label={t('trade.openPositions.field.roe')} value={roe} />
        <TradeOrderTableCell label={t('trade.openPositions.field.tpsl')} value={`${tp} / ${sl}`} />
      </HTable>
      <TradePositionActions id={position.id} />
    </TradeOrderCellFrame>
  );
}

/**
 * The automatic left margins push the ADL bars, and the details text with its chevron, to the
 * right edge of their rows.
 */
const styles = Styles.create({
  head: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
  result: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xxs },
  details: { marginLeft: 'auto' },
  adl: { marginLeft: 'auto' },
});
