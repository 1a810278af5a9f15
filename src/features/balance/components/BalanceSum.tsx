/*
 * Shows a heading with the button that hides amounts and, below it, the sum of one view in the
 * chosen currency. The sum comes from useCurrencyBalance, is formatted and then masked if the user
 * hides amounts. A bone takes its place while it loads.
 */
import { View } from 'react-native';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_BTC, CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { useCurrencyRatesLive } from '#/shared/currency/core/useCurrencyRatesLive';
import { BoneHeading, Skeleton, SPACE, Styles, Text, TextNumber } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { BalanceViewType } from '../core/balanceView';
import { useCurrencyBalance } from '../core/useCurrencyBalance';
import { BalanceHideButton } from './BalanceHideButton';

/** What one view of the user's funds is worth, at live prices. */
export function BalanceSum({
  currency = CURRENCY_STABLE,
  type = BalanceViewType.Total,
}: {
  currency?: string;
  type?: BalanceViewType;
}) {
  const { isBalanceHidden, maybeHide } = useBalanceHidden();
  // Its result isn't used: the call is here for its effect while the sum is on screen, so it
  // shouldn't be removed as idle.
  useCurrencyRatesLive();
  const { balance, isLoading } = useCurrencyBalance(type, currency);
  // Bitcoin is shown to eight decimals, its smallest unit; every other currency, coins included,
  // gets two.
  const prec = currency === CURRENCY_BTC ? 8 : 2;
  const money = { currency, currencyIsShown: true, exact: true, prec };
  // Masking is the last step, so the text element below is given only what may be seen.
  const text = maybeHide(formatAmount(balance, money));
  return (
    <View>
      <View style={styles.title}>
        <Text.Heading variant="body">{t(`balance.sum.${type}`)}</Text.Heading>
        <BalanceHideButton testID="BalanceHide" />
      </View>
      {isLoading ? (
        <Skeleton>
          <BoneHeading style={styles.bone} type="h2" />
        </Skeleton>
      ) : (
        // A new element for the mask: digits that roll away could still be read.
        <TextNumber
          key={String(isBalanceHidden)}
          adjustsFontSizeToFit
          color="textHead"
          numberOfLines={1}
          testID="BalanceSum"
          variant="h1"
        >
          {text}
        </TextNumber>
      )}
    </View>
  );
}

const styles = Styles.create({
  title: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  bone: { marginVertical: 2, width: 220 },
});
