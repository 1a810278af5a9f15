/*
 * Shows the fee and limits of a bank payment as a small block under a payment method. Both
 * exported components ask for deposit settings with a query, turn the answer into one item per
 * schedule or provider, and hand the items to a shared frame that shows a loader until the query
 * has loaded. The wording of fees and limits comes from the deposit feature.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  depositFeeText,
  depositLimitsText,
} from '#/features/deposit/components/fiat/depositFeeBoxes';
import { depositSettingsQuery } from '#/features/deposit/core/api/fiatDeposits';
import {
  type DepositProvider,
  depositProviderSchedules,
} from '#/features/deposit/core/depositSettings';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { AnimationSection, Loader, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type BuyCryptoBankFeeItemProps = { name?: string; provider: DepositProvider; ticker: string };

/**
 * Without a name the fee gets the general label; BuyCryptoCardFee relies on this, as it passes
 * none.
 */
function BuyCryptoBankFeeItem({ name, provider, ticker }: BuyCryptoBankFeeItemProps) {
  return (
    <View style={styles.item} testID="BuyCryptoBankFeeItem">
      <Text color="textHead" variant="body-s">
        {name ?? t('deposit.fiat.fee.label')}: {depositFeeText(provider, ticker)}
      </Text>
      <Text variant="body-s">
        {t('deposit.fiat.limits')}: {depositLimitsText(provider, ticker)}
      </Text>
    </View>
  );
}

type FeeBlockProps = { children: ReactNode; isLoading: boolean; style?: StyleProp<ViewStyle> };

function FeeBlock({ children, isLoading, style }: FeeBlockProps) {
  return (
    <AnimationSection leaves="up" style={[styles.block, style]}>
      {isLoading ? <Loader size={32} /> : children}
    </AnimationSection>
  );
}

type BuyCryptoPlatformBankFeeProps = {
  /**
   * Drawn after the provider's items, and like them hidden behind the loader while the settings
   * load.
   */
  children?: ReactNode;
  /** A provider's id. */
  method: string;
  ticker: string;
};

export function BuyCryptoPlatformBankFee({
  children,
  method,
  ticker,
}: BuyCryptoPlatformBankFeeProps) {
  const { data, isLoading } = useQuery(depositSettingsQuery({ ticker }));
  // The items are built even while FeeBlock shows its loader, so depositProviderSchedules is given
  // undefined before there is data, and also when the answer has no entry for this method. A
  // schedule without a name takes the method as its key, so the keys stay distinct with at most
  // one such schedule.
  return (
    <FeeBlock isLoading={isLoading}>
      {depositProviderSchedules(data?.[method]).map(({ name, provider }) => (
        <BuyCryptoBankFeeItem
          key={name ?? method}
          name={name}
          provider={provider}
          ticker={ticker}
        />
      ))}
      {children}
    </FeeBlock>
  );
}

type BuyCryptoCardFeeProps = {
  provider: string;
  style?: StyleProp<ViewStyle>;
  ticker: string;
  token: string;
};

/** What paying with one particular card costs. */
export function BuyCryptoCardFee({ provider, style, ticker, token }: BuyCryptoCardFeeProps) {
  const { data, isLoading } = useQuery(
    depositSettingsQuery({ beneficiary: { cardToken: token }, ticker: provider }),
  );
  return (
    <FeeBlock isLoading={isLoading} style={style}>
      {Object.entries(data ?? {}).map(([id, each]) => (
        <BuyCryptoBankFeeItem key={id} provider={each} ticker={ticker} />
      ))}
    </FeeBlock>
  );
}

/**
 * With flex 1 the items share the width evenly: two of them take half each, less the gap.
 */
const styles = Styles.create({
  block: {
    flexDirection: 'row',
    gap: SPACE.s,
    justifyContent: 'center',
    paddingBottom: SPACE.m,
    // In line with the title of the row above.
    paddingLeft: 63,
    paddingRight: SPACE.l,
  },
  item: { flex: 1 },
});
