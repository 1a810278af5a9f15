/*
 * Provides the parts of a view on margin tiers: a chart of one market, a card for each tier, a
 * modal to choose a leverage and a button that explains the terms. They share a style sheet but no
 * state. The owner passes the leverage and the tier in, and gets a newly chosen leverage back as
 * the result of the modal.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import {
  ButtonInfo,
  ButtonPlainPrimary,
  Loader,
  Modal,
  ModalInfo,
  type ModalProps,
  modalPresent,
  RADIUS,
  Row,
  RowSimple,
  SPACE,
  Styles,
  useStyles,
} from '#/shared/designSystem';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { t } from '#/shared/localization/t';
import { ModalSelectOption } from '#/shared/other/components/modal/ModalSelectOption';
import {
  TRADE_COLLATERAL_BRACKETS_LEVERAGES,
  type TradeCollateralBracketsTier,
  tradeCollateralBracketsMmrFormat,
  tradeCollateralBracketsRangeFormat,
} from '../../core/collateral/tradeMarginTiers';
import { TradePanelFailed } from '../TradePanelFailed';
import { TradeMarginChart, TradeMarginChartEmpty } from './TradeMarginChart';

/**
 * The market is given by its identifier; the chart looks up the rest itself.
 */
type ChartProps = { leverage: number; market: string; style?: StyleProp<ViewStyle> };

/** The margin chart of a market on a card. */
export function TradeCollateralBracketsChart({ leverage, market, style }: ChartProps) {
  const styles = useStyles(sheet);
  // Data goes before status: once `meta` is there the chart is drawn, even if a later refetch
  // fails.
  const { data: meta, isError, isPending, refetch } = useMarketMeta(market);
  // Called only without `meta`, so the order of the checks matters. Past the loader, no error
  // means that the query succeeded but found no such market, which gives the empty chart; what is
  // left is a failure, with a retry.
  const state = () => {
    if (isPending) return <Loader size={32} />;
    if (!isError) return <TradeMarginChartEmpty />;
    return <TradePanelFailed onRetry={refetch} title={t('trade.collateralBrackets.failed')} />;
  };
  return (
    <View style={[styles.raised, styles.chartCard, style]}>
      {meta ? (
        <TradeMarginChart leverage={leverage} market={meta} style={styles.chart} />
      ) : (
        <View style={[styles.chart, styles.centre]}>{state()}</View>
      )}
    </View>
  );
}

/**
 * The ticker goes into the row titles, while the amounts come from the tier.
 */
type CardProps = {
  moneyTicker: string;
  style?: StyleProp<ViewStyle>;
  tier: TradeCollateralBracketsTier;
};

/**
 * Shows one tier as three rows: its range, its leverage and its margin rate. The test ID is made
 * from the leverage, so tiers in one list need different leverages to be told apart.
 */
export function TradeCollateralBracketsCard({ moneyTicker, style, tier }: CardProps) {
  const styles = useStyles(sheet);
  // Each key is also the end of a translation key, and the rows appear in the order written here.
  // A new row needs a title under the same name.
  const rows = {
    bracket: tradeCollateralBracketsRangeFormat(tier.min, tier.max),
    leverage: formatLeverage(tier.leverage),
    mmr: tradeCollateralBracketsMmrFormat(tier),
  };
  return (
    <Row.Container
      style={[styles.raised, styles.card, style]}
      testID={`TradeCollateralBrackets/card/${tier.leverage}`}
    >
      {Object.entries(rows).map(([name, text]) => (
        <RowSimple
          key={name}
          style={styles.row}
          text={text}
          title={t(`trade.collateralBrackets.card.${name}`, { ticker: moneyTicker })}
        />
      ))}
    </Row.Container>
  );
}

/**
 * Resolves with the leverage as a number as soon as an option is pressed; there is no separate
 * confirmation. Closing it rejects, so the caller has to handle that and keep its old value.
 */
export function TradeCollateralBracketsLeverageModal({
  onReject,
  onResolve,
  payload: { selected },
}: ModalProps<{ selected: number }, number>) {
  // The options come from a fixed list. If `selected` isn't in it, none is marked.
  return (
    <ModalInfo
      onClose={onReject}
      testID="TradeCollateralBracketsLeverageModal"
      title={t('trade.collateralBrackets.leverageModal.title')}
    >
      <View role="radiogroup">
        {TRADE_COLLATERAL_BRACKETS_LEVERAGES.map((leverage) => (
          <ModalSelectOption
            isSelected={leverage === selected}
            key={leverage}
            label={formatLeverage(leverage)}
            onSelect={() => onResolve(leverage)}
            testID={`TradeCollateralBrackets/leverage/${leverage}`}
          />
        ))}
      </View>
    </ModalInfo>
  );
}

export function TradeCollateralBracketsInfoButton() {
  return (
    <ButtonInfo
      Button={ButtonPlainPrimary}
      onPress={() => {
        // Nothing depends on the outcome, so the promise is dropped.
        void modalPresent(TradeCollateralBracketsInfoModal);
      }}
      testID="TradeCollateralBrackets/info"
    />
  );
}

/**
 * Closing resolves rather than rejects. As the button above doesn't handle the promise, a
 * rejection on closing would go unhandled.
 */
function TradeCollateralBracketsInfoModal({ onResolve }: ModalProps) {
  return (
    <ModalInfo
      onClose={onResolve}
      testID="TradeCollateralBracketsInfoModal"
      text={t('trade.collateralBrackets.info.leverage.text')}
      title={t('trade.collateralBrackets.info.leverage.title')}
    >
      <Modal.Text color="textHead" font="InterSemiBold" style={{ marginTop: SPACE.m }}>
        {t('trade.collateralBrackets.info.mmr.title')}
      </Modal.Text>
      <Modal.Text>{t('trade.collateralBrackets.info.mmr.text')}</Modal.Text>
    </ModalInfo>
  );
}

/**
 * The chart and its placeholder have the same height of 360, so the card keeps its size when
 * loading ends.
 */
const sheet = Styles.create(({ theme }) => ({
  raised: { backgroundColor: theme.color.bgLayer1, borderRadius: RADIUS.l, ...theme.shadow.s },
  chartCard: { padding: SPACE.s },
  chart: { height: 360 },
  centre: { alignItems: 'center', justifyContent: 'center' },
  card: { paddingVertical: SPACE.m },
  row: { minHeight: 0, paddingVertical: SPACE.xs },
}));
