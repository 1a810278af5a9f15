// What a fixed plan will earn, and when.

import { Fragment } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { apiErrorGetMessage, apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import {
  Accordion,
  AlertSimple,
  AlertWarning,
  ButtonRetry,
  Card,
  Divider,
  pressIndicationNone,
  RoadmapProduct,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import type { EarnRateBand } from '../../core/api/earnFixedPlans';
import { earnBandProfitBreakdown } from '../../core/earnOpenRules';
import type { EarnScheduleStep } from '../../utils/earnFixedSchedule';
import { earnGainFormat } from '../../utils/earnFormat';
import { EarnWorthRow } from '../EarnPlanHead';

/**
 * The precision that the breakdown works with when it splits the total profit over the bands.
 */
const DECIMALS_SHOWN = 8;

type Placed = { style?: StyleProp<ViewStyle>; ticker: string };

/**
 * The figure keeps its place before a forecast exists. A missing value goes to earnGainFormat as
 * it is, while the equivalent falls back to 0, which also covers an empty string.
 */
function EarnBonus({ style, ticker, value }: Placed & { value?: string }) {
  // The second line depends on the ticker alone, not on the value, so the card does not change its
  // height when the forecast arrives.
  const { equivalentShouldShow, formatAsEquivalent } = useFormatEquivalent();
  return (
    <View style={[styles.bonus, style]}>
      <Text>{t('openLending.info.interest')}</Text>
      <Text color="accentGreen" testID="Lending/open/interest" variant="h2">
        {earnGainFormat(value, ticker)}
      </Text>
      {equivalentShouldShow(ticker) && (
        <Text testID="Lending/open/earnValue" variant="body-s">
          {`≈${formatAsEquivalent(value || 0, { currency: ticker, currencyIsShown: true })}`}
        </Text>
      )}
    </View>
  );
}

/**
 * Gets band and profit by spreading one share of the breakdown, so these two prop names must match
 * the fields of a share.
 */
function EarnBandProfitRow({
  band,
  profit,
  ticker,
}: {
  band: EarnRateBand;
  profit: string;
  ticker: string;
}) {
  const value = formatPercent(band.percent);
  return (
    <View style={styles.band}>
      <Text color="textHint">{t('earn.v2.bands.bandLabel', { number: band.number, value })}</Text>
      <Text color="textHead">{earnGainFormat(profit, ticker)}</Text>
    </View>
  );
}

type BandListProps = Placed & { bands: EarnRateBand[]; separated?: boolean; totalProfit?: string };

function EarnBandProfitList({
  bands,
  separated = false,
  style,
  ticker,
  totalProfit,
}: BandListProps) {
  // The split comes from the rules, not from this component, so rounding belongs there. No shares
  // means nothing is drawn, which avoids an empty block with its gap. Rows are keyed by band
  // number, so a number may occur only once in the list.
  const shares = earnBandProfitBreakdown(bands, totalProfit, DECIMALS_SHOWN);
  if (shares.length === 0) return null;
  return (
    <View style={[styles.bands, style]}>
      {shares.map((share, index) => (
        <Fragment key={share.band.number}>
          {separated && index > 0 && <Divider />}
          <EarnBandProfitRow {...share} ticker={ticker} />
        </Fragment>
      ))}
    </View>
  );
}

/**
 * The total is drawn at once, but the split waits for a profit and at least one band. The test is
 * against undefined, so a profit of "0" still gets its split. The length is compared with 0
 * because a bare length of 0 would itself be rendered, and React Native does not accept a number
 * outside a Text.
 */
export function PlanInterest({
  bands,
  profit,
  style,
  ticker,
}: Placed & { bands?: EarnRateBand[]; profit?: string }) {
  return (
    <Card style={style}>
      <EarnBonus ticker={ticker} value={profit} />
      {profit !== undefined && bands && bands.length > 0 && (
        <>
          <Divider />
          <EarnBandProfitList bands={bands} ticker={ticker} totalProfit={profit} />
        </>
      )}
    </Card>
  );
}

export function EarnForecastFailed({ error, onRetry }: { error: unknown; onRetry: () => unknown }) {
  // Only a refusal brings its own message to the user. For other errors the reason stays undefined
  // and the title stands alone. The retry button is there in both cases.
  const reason = apiErrorIsRefusal(error) ? apiErrorGetMessage(error) : undefined;
  return (
    <AlertSimple text={reason} title={t('earn.open.forecastFailed')}>
      <ButtonRetry Button={AlertWarning.Button} onPress={onRetry} />
    </AlertSimple>
  );
}

/**
 * Passes a missing amount on, so the row keeps its place while the earnings are unknown. The
 * confirmation and the booked plan both reach it through EarnFixedOpenedRows.
 */
export function EarnFixedWillEarnRow({
  earn,
  ticker,
}: {
  earn: string | undefined;
  ticker: string;
}) {
  return (
    <EarnWorthRow
      amount={earn}
      color="accentGreen"
      testID="Lending/open/willEarn"
      ticker={ticker}
      title={t('earn.v2.activePlan.willEarn')}
    />
  );
}

/**
 * Steps are drawn as they come, so their order and wording have to be settled before they get
 * here. The accordion only folds them away under the title, together with the description.
 */
export function EarnFixedSchedule({
  steps,
  style,
}: {
  steps: EarnScheduleStep[];
  style?: StyleProp<ViewStyle>;
}) {
  return (
    <Accordion
      pressIndication={pressIndicationNone}
      size="l"
      style={[styles.schedule, style]}
      testID="Lending/open/schedule"
    >
      <Accordion.Header>
        <Accordion.Title color="textHead" variant="body-l">
          {t('earn.v2.createPlan.fixedSchedule.title')}
        </Accordion.Title>
      </Accordion.Header>
      <Accordion.Content>
        <Text>{t('earn.v2.createPlan.fixedSchedule.description')}</Text>
        <RoadmapProduct steps={steps} style={styles.steps} />
      </Accordion.Content>
    </Accordion>
  );
}

/**
 * The schedule drops the accordion's background and side padding so that it lines up with the
 * content around it. The caller's style comes later in the array and wins where both set the same
 * property.
 */
const styles = Styles.create({
  bonus: { alignItems: 'center', gap: SPACE.xxs },
  bands: { gap: SPACE.s },
  band: { flexDirection: 'row', gap: SPACE.m, justifyContent: 'space-between' },
  schedule: { backgroundColor: 'transparent', paddingHorizontal: 0 },
  steps: { marginTop: SPACE.l },
});
