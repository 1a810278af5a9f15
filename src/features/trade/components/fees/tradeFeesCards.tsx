/*
 * Lays out fees as cards with a description and a table of two columns. The market card pairs the
 * user's taker and maker fees with base fees; the margin card works out a daily fee from the
 * region's rate and the user's discount, and a yearly one from that. Both turn their numbers into
 * a TradeFee first, so a single component can show the fee and, where there is one, the former fee
 * beside it.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useUser } from '#/shared/api/core/session/useUser';
import { HTable, RADIUS, SPACE, Styles, Text, TextFormer, useStyles } from '#/shared/designSystem';
import { envRegionBorrow } from '#/shared/env/utils/envRegion';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import {
  type TradeFee,
  tradeFeeAnnual,
  tradeFeeMake,
  tradeFeeMarginDaily,
} from '../../core/tradeFees';

function TradeFeesCard({ children, description }: { children: ReactNode; description: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.card}>
      <Text variant="body-s">{description}</Text>
      <HTable columns={2}>{children}</HTable>
    </View>
  );
}

/**
 * The values are already in percent here and are only formatted. Without a base, the fee stands
 * alone.
 */
function TradeFeeValue({ fee, label, testID }: { fee: TradeFee; label?: string; testID: string }) {
  const styles = useStyles(sheet);
  return (
    <HTable.Cell>
      <View style={styles.values}>
        <Text testID={testID} variant="h5">
          {formatPercent(fee.value, { prec: 8 })}
        </Text>
        {fee.base && (
          <TextFormer color="accentRed" variant="body-s">
            {formatPercent(fee.base, { prec: 8 })}
          </TextFormer>
        )}
      </View>
      {label && <Text variant="body-s">{label}</Text>}
    </HTable.Cell>
  );
}

type Fees = { makerFee?: string; takerFee?: string };

/**
 * The two kinds of fees come in different units, and tradeFeeMake is given the user's ratio first
 * and the percentage second. Swapping them would compare numbers that differ by a factor of 100.
 */
type TradeFeesMarketCardProps = {
  /** In percent, like the defaults. */
  base?: Fees;
  baseDefault: { maker: string; taker: string };
  description: string;
  /** The user's, as ratios. */
  fee: Fees | undefined;
  testID: string;
};

/**
 * Each base fee falls back to the default on its own: a base with only a maker fee still takes the
 * taker fee from the defaults. A fee of '0' is kept, as only null and undefined fall back.
 */
export function TradeFeesMarketCard(props: TradeFeesMarketCardProps) {
  const { base, baseDefault, description, fee, testID } = props;
  return (
    <TradeFeesCard description={description}>
      <TradeFeeValue
        fee={tradeFeeMake(fee?.takerFee, base?.takerFee ?? baseDefault.taker)}
        label={t('trade.tradingFees.taker')}
        testID={`${testID}Taker`}
      />
      <TradeFeeValue
        fee={tradeFeeMake(fee?.makerFee, base?.makerFee ?? baseDefault.maker)}
        label={t('trade.tradingFees.maker')}
        testID={`${testID}Maker`}
      />
    </TradeFeesCard>
  );
}

/** What borrowing on margin costs the user. */
export function TradeFeesMarginCard() {
  // Undefined while the user is loading or has no such benefit; the daily fee is then worked out
  // without a discount given.
  const discount = useUser().data?.benefits?.holding?.fundingDiscount;
  const { dailyFeeRate, isAnnualFeeVisible } = envRegionBorrow();
  // The yearly fee is derived from this result and not from the rate again, so both cells rest on
  // the same discount. The daily value is labelled only when the yearly one stands beside it,
  // since a single value needs no telling apart.
  const daily = tradeFeeMarginDaily(dailyFeeRate, discount);
  return (
    <TradeFeesCard description={t('trade.tradingFees.margin.description')}>
      <TradeFeeValue
        fee={daily}
        label={isAnnualFeeVisible ? t('trade.tradingFees.margin.daily') : undefined}
        testID="TradeFeesMarginDaily"
      />
      {isAnnualFeeVisible && (
        <TradeFeeValue
          fee={tradeFeeAnnual(daily)}
          label={t('trade.tradingFees.margin.annual')}
          testID="TradeFeesMarginAnnual"
        />
      )}
    </TradeFeesCard>
  );
}

/**
 * A function of the theme, so the card's background follows it; the components read it through
 * useStyles.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.m,
    padding: SPACE.l,
  },
  values: { alignItems: 'baseline', columnGap: SPACE.s, flexDirection: 'row', flexWrap: 'wrap' },
}));
