/*
 * Shows the risk of the account as a gauge, followed by the costs of a loan in the given currency.
 * The gauge and the margin figure below it are asked for with the same market constant, so they
 * describe the same account state. The chart's container is exported by itself and takes the
 * market as a prop, so it can also be used for another one.
 */
import { View } from 'react-native';
import {
  ButtonInfo,
  ButtonPlainSecondary,
  modalPresent,
  Row,
  RowSimple,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import { type GaugeMarket, useMarginFraction, useRiskScore } from '../core/borrowHooks';
import { BorrowFees, BorrowPeriod } from './feeRows';
import { RiskScoreChart } from './RiskScoreChart';

/** Bonus money backs futures, but no loan. */
export const LOAN_MARKET: GaugeMarket = { isFutures: false };

export function BorrowAdditionalDataChartContainer({ meta }: { meta: GaugeMarket }) {
  // Opens the explanation in a modal, so the gauge stays mounted behind it.
  const explain = () =>
    modalPresent(InfoModal, {
      title: t('borrow.riskScoreInfo.title'),
      description: t('borrow.riskScoreInfo.description'),
    });
  return (
    <Row.Container style={styles.chart} testID="BorrowNewRiskScore">
      <RiskScoreChart
        marginFraction={useRiskScore(meta)}
        title={t('trade.openPositions.titles.score')}
      />
      <View style={styles.info}>
        <ButtonInfo Button={ButtonPlainSecondary} onPress={explain} testID="Info" />
      </View>
    </Row.Container>
  );
}

/** How the account stands, and what a loan of this currency costs. */
export function BorrowAdditionalData({ ticker }: { ticker: string }) {
  // May be undefined; the row then shows the placeholder for a missing number and keeps its place.
  const fraction = useMarginFraction(LOAN_MARKET);
  return (
    <>
      <BorrowAdditionalDataChartContainer meta={LOAN_MARKET} />
      <Row.Container>
        <BorrowFees ticker={ticker} />
        <BorrowPeriod />
        <RowSimple text={fraction?.percent ?? FORMAT_MISSING} title={t('borrow.marginFraction')} />
      </Row.Container>
    </>
  );
}

/**
 * The info button is positioned absolutely in the corner, so it takes no width from the gauge and
 * leaves it centred.
 */
const styles = Styles.create({
  chart: { paddingBottom: SPACE.s, paddingTop: SPACE.l },
  info: { position: 'absolute', right: SPACE.s, top: SPACE.s },
});
