/*
 * Shows the invested and the earned total of the user's plans side by side. The data comes from
 * useLiteEarnSummary and leads to one of three views: a message with a retry button after a
 * failure, the labels with placeholders while there are no figures, or the formatted amounts.
 */
import { View } from 'react-native';
import { useCryptoCardBalanceHidden } from '#/features/cryptoCard/core/useCryptoCardAmounts';
import {
  BaseBone,
  ButtonRetry,
  HTable,
  Skeleton,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import type { Decimal } from '#/shared/other/decimal';
import { useLiteEarnSummary } from './useLiteEarnSummary';

/** What the user has in plans, and what these have paid. */
export function LiteEarnFigures() {
  const { maybeHide } = useCryptoCardBalanceHidden();
  const { formatAsEquivalent } = useFormatEquivalent();
  const { figures, isFailed, refetch } = useLiteEarnSummary();
  // Failure is checked before the figures, so the message replaces the table even if figures are
  // present.
  if (isFailed) {
    return (
      <View style={styles.failed}>
        <Text style={{ flex: 1 }}>{t('earn.total.failed')}</Text>
        <ButtonRetry onPress={refetch} />
      </View>
    );
  }
  // The amount is formatted first and then goes through maybeHide, so both totals follow the same
  // setting for hidden balances. The optional chaining is needed because this function is created
  // before the figures are known to exist; it is called in the branches that have them.
  const text = (amount: Decimal) =>
    maybeHide(formatAsEquivalent(amount, { currency: figures?.currency, currencyIsShown: true }));
  return (
    <HTable testID="LiteEarnFigures">
      <HTable.Cell>
        <HTable.Label>{t('liteEarn.overview.invested')}</HTable.Label>
        {figures ? (
          <HTable.Value variant="h5">{text(figures.invested)}</HTable.Value>
        ) : (
          <Skeleton>
            <BaseBone style={{ height: 20, width: 80 }} />
          </Skeleton>
        )}
      </HTable.Cell>
      <HTable.Cell>
        <HTable.Label>{t('liteEarn.overview.earned')}</HTable.Label>
        {figures ? (
          <HTable.Value color="accentGreen" variant="h5">
            {text(figures.earned)}
          </HTable.Value>
        ) : (
          <Skeleton>
            <BaseBone style={{ height: 20, width: 120 }} />
          </Skeleton>
        )}
      </HTable.Cell>
    </HTable>
  );
}

const styles = Styles.create({
  failed: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
});
