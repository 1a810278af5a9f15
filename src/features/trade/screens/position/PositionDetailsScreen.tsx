/*
 * Shows one open position: its result, its figures, its actions and the open orders of its market
 * and position side. `PositionScreen` finds the position and the market and hands both over, so
 * the code here deals with neither loading nor closing. `Details` passes the last price down to
 * `Figures`, so that the rows and the share modal work from the same one. Sharing has a single
 * path, taken by the header button and by a screenshot.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Share from 'lucide-react-native/icons/share-2';
import { View } from 'react-native';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  Icon,
  modalIsAnyPresented,
  modalPresent,
  Row,
  Screen,
  SPACE,
  Styles,
  Text,
  TextNumber,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useScreenshotShare } from '#/shared/navigation/core/useScreenshotShare';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import { Decimal } from '#/shared/other/decimal';
import { TradeListOld } from '../../components/openOrder/TradeListOld';
import { TradeOpenOrders } from '../../components/openOrder/TradeOpenOrders';
import {
  PositionMarketRow,
  TradePositionDetailsRow,
  TradePositionDetailsRowSimple,
  TradePositionDetailsRowTitle,
  TradePositionDetailsRowValue,
  useChangeColor,
  usePositionLastPrice,
} from '../../components/position/positionRows';
import { SharePositionModal } from '../../components/position/SharePositionModal';
import { TradeAdlIndicatorConnected } from '../../components/position/TradeAdlIndicatorConnected';
import { TradePositionActions } from '../../components/position/TradePositionActions';
import { useTradePositionLeverage } from '../../components/position/TradePositionCellBadges';
import { useTradePositionFigures } from '../../components/position/useTradePositionFigures';
import { getRoe } from '../../core/position/getRoe';
import { tradePositionSideGet } from '../../core/position/TradePosition';
import {
  tradePositionMoneyFormat,
  tradePositionPriceFormat,
} from '../../core/position/tradePositionFigures';
import {
  type PositionProps,
  useTradePositionGuards,
} from '../../core/position/tradePositionOrders';
import { useTradePosition } from '../../core/position/useTradePosition';
import { PositionScreen } from './PositionScreen';

/** One open position in full, with its orders. */
export function PositionDetailsScreen() {
  // The function is called just when both the position and the market are there, so `Details` can
  // hand them to its hooks without checks.
  return <PositionScreen>{(held) => <Details {...held} />}</PositionScreen>;
}

function Details({ market, position }: PositionProps) {
  const leverage = useTradePositionLeverage(market);
  const lastPrice = usePositionLastPrice(market);
  const { pnl, roe } = useTradePositionFigures(position, market);
  // Goes by the position's own `pnl` and colours the result and the line below it alike.
  const color = useChangeColor(position.pnl);

  // Asks again for the position that is already held, to learn whether its query has failed. An
  // error does not take the figures away; a notice is put above them.
  const { isError: isOld } = useTradePosition(position.id);

  const share = () => {
    // A screenshot can come at any time, also while the share modal or another one is open.
    // Without this check a further modal would be put on top.
    if (modalIsAnyPresented()) return;
    // The modal gets the position's raw values and not the texts formatted for this screen. The
    // side is derived from the amount.
    void modalPresent(SharePositionModal, {
      entryPrice: position.base_price,
      leverage,
      market,
      pnl: position.pnl,
      price: lastPrice,
      roe: getRoe(position),
      side: tradePositionSideGet(position.amount),
    });
  };
  // The same function as the button's, so a screenshot passes the check for an open modal too.
  useScreenshotShare(share);

  return (
    <>
      <NavigationHeader
        right={<ShareButton onPress={share} />}
        title={t('position.details.title')}
      />
      <Screen.Content contentContainerStyle={styles.content}>
        {isOld && <TradeListOld />}
        <View style={styles.result}>
          <PositionMarketRow market={market} position={position} />
          <TextNumber color={color} testID="PositionDetailsPnl" variant="h1">
            {pnl}
          </TextNumber>
          <TextNumber color={color}>{roe}</TextNumber>
        </View>
        <Figures lastPrice={lastPrice} market={market} position={position} />
        <TradePositionActions id={position.id} />
        <Text.Heading style={styles.orders} variant="h4">
          {t('position.details.orders')}
        </Text.Heading>
        <TradeOpenOrders
          allowsMarketChange={false}
          history={{ filterMarket: market.market, tab: 'collateral', subTab: 'collateralOrders' }}
          market={market}
          positionSide={position.position_side}
        />
      </Screen.Content>
    </>
  );
}

/**
 * Shows an icon alone, so the accessibility label is what names the button to a screen reader.
 */
function ShareButton({ onPress }: { onPress: () => void }) {
  return (
    <ButtonIcon
      Button={ButtonPlainPrimary}
      Icon={Share}
      accessibilityLabel={t('position.details.share')}
      onPress={onPress}
      testID="Share"
    />
  );
}

/**
 * `lastPrice` is optional because it may come later than the position; the rows are drawn without
 * waiting for it.
 */
function Figures({ lastPrice, market, position }: PositionProps & { lastPrice?: string }) {
  const navigation = useNavigation();
  // Applied to the two money amounts that are formatted here, the value and the margin. The prices
  // are passed on as they are.
  const { maybeHide } = useBalanceHidden();
  const { entryPrice, liquidationPrice, size } = useTradePositionFigures(position, market);
  const { data: guards } = useTradePositionGuards(position);
  // The amount carries a sign, so its absolute value is taken: -2 at a last price of 50 is worth
  // 100. Without a last price nothing is multiplied, and the formatter is given the missing value.
  const value = lastPrice && new Decimal(position.amount).abs().times(lastPrice);
  // Has three outcomes, and their order matters: hidden, none, or a price.
  const guardText = (kind: 'sl' | 'tp') => {
    // Comes first, so a guard that is listed as hidden is reported as such whatever its price
    // field holds.
    if (guards?.hidden.includes(kind)) return t('modal.tpsl.hidden.price');
    const price = guards?.[kind];
    // The strict comparison keeps `undefined` out of the "none" case. Before the guards have
    // loaded the price is undefined and goes to the formatter, so the row does not claim that
    // there is no guard.
    return price === '' ? t('modal.tpsl.none') : tradePositionPriceFormat(price, market);
  };
  // Completes a key under `trade.openPositions.field`, so a new name needs a text there.
  const label = (name: string) => t(`trade.openPositions.field.${name}`);
  return (
    <Row.Container style={styles.card}>
      <TradePositionDetailsRow>
        <Row.Title>{label('size')}</Row.Title>
        <TradePositionDetailsRowValue
          subText={maybeHide(tradePositionMoneyFormat(value, market))}
          text={size}
        />
      </TradePositionDetailsRow>
      <TradePositionDetailsRowSimple text={entryPrice} title={label('entryPrice')} />
      <TradePositionDetailsRowSimple
        text={tradePositionPriceFormat(lastPrice, market)}
        title={label('lastPrice')}
      />
      <ExplainedRow name="liquidationPrice" text={liquidationPrice} />
      <ExplainedRow
        name="margin"
        text={maybeHide(tradePositionMoneyFormat(position.margin, market))}
      />
      <TradePositionDetailsRowSimple text={guardText('tp')} title={t('trade.form.field.tp')} />
      <TradePositionDetailsRowSimple text={guardText('sl')} title={t('trade.form.field.sl')} />
      <TradePositionDetailsRow>
        <Row.Title>{t('trade.adl.title')}</Row.Title>
        <TradeAdlIndicatorConnected
          market={position.market}
          positionAmount={position.amount}
          positionSide={position.position_side}
        />
      </TradePositionDetailsRow>
      {market.isFutures && (
        <TradePositionDetailsRow
          onPress={() => navigation.navigate('TradeCollateralBrackets', { market: market.market })}
          testID="PositionBrackets"
        >
          <Row.Title>{t('trade.collateralBrackets.title')}</Row.Title>
          <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
        </TradePositionDetailsRow>
      )}
    </Row.Container>
  );
}

/**
 * `name` picks both the title and the explanation, so a further name in the union needs a `.title`
 * and a `.text` entry under `position.details`. The explanation stays out of the row and opens in
 * a modal.
 */
function ExplainedRow({ name, text }: { name: 'liquidationPrice' | 'margin'; text: string }) {
  const title = t(`position.details.${name}.title`);
  const description = t(`position.details.${name}.text`);
  return (
    <TradePositionDetailsRow>
      <TradePositionDetailsRowTitle
        onInfoPress={() => modalPresent(InfoModal, { description, title })}
        testID={`PositionInfo/${name}`}
        title={title}
      />
      <TradePositionDetailsRowValue text={text} />
    </TradePositionDetailsRow>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.l },
  result: { alignItems: 'center', gap: SPACE.xs },
  card: { paddingVertical: SPACE.s },
  orders: { marginTop: SPACE.s },
});
