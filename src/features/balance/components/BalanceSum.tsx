import { View } from 'react-native';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { BoneHeading, Skeleton, Text, TextNumber } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { useTranslation } from '#/shared/localization/useTranslation';
import { type BalanceWorthEntry, balanceWorthSum } from '../core/balanceWorth';

/** What everything together is worth. */
export function BalanceSum({ entries }: { entries?: readonly BalanceWorthEntry[] }) {
  const { t } = useTranslation();
  return (
    <View>
      <Text accessibilityRole="header">{t('balance.sum')}</Text>
      {entries ? (
        <TextNumber color="textHead" testID="BalanceSum" variant="h1">
          {formatAmount(balanceWorthSum(entries), {
            currency: CURRENCY_STABLE,
            currencyIsShown: true,
            exact: true,
            prec: 2,
          })}
        </TextNumber>
      ) : (
        <Skeleton>
          <BoneHeading style={{ marginVertical: 2, width: 220 }} type="h2" />
        </Skeleton>
      )}
    </View>
  );
}
