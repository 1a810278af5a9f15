/*
 * Renders one currency as a pressable row with its icon, ticker and name, and on request the
 * user's balance. The name and image come from the currency's metadata and may be missing at
 * first, while the ticker is there from the start. The balance shows only for a signed-in user.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { CurrencyIcon, Row } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import type { ConvertBalance } from '../../core/convertBalance';
import { useConvertBalances } from '../../core/useConvertBalances';

/**
 * A component of its own, so that the balance hooks run only in rows that show an amount.
 */
function ItemBalance({ balance, ticker }: { balance?: ConvertBalance; ticker: string }) {
  const { maybeHide } = useBalanceHidden();
  // The lookup is undefined until balances are available. The amount is then undefined as well and
  // takes the hint colour, just as a zero does.
  const amount = useConvertBalances(balance)?.(ticker);
  return (
    <Row.Item position="end">
      <Row.Text color={amount?.gt(0) ? 'textHead' : 'textHint'}>
        {maybeHide(formatAmount(amount, { currency: ticker }))}
      </Row.Text>
    </Row.Item>
  );
}

type ConvertCurrencyItemProps = {
  /** The one balance whose amounts show; main and spot together by default. */
  balance?: ConvertBalance;
  onSelect: (ticker: string) => void;
  /** Shows what the user could convert of it. */
  showBalance?: boolean;
  style?: StyleProp<ViewStyle>;
  ticker: string;
};

export function ConvertCurrencyItem({
  balance,
  onSelect,
  showBalance = false,
  style,
  ticker,
}: ConvertCurrencyItemProps) {
  const { data: currency } = useCurrencyMeta(ticker);
  const isLoggedIn = useIsLoggedIn();
  return (
    <Row onPress={() => onSelect(ticker)} style={style} testID={`Currency/${ticker}`}>
      <CurrencyIcon recyclingKey={ticker} size={36} url={currency?.image} />
      <Row.TextBlock subTitle={currency?.name} title={ticker} />
      {showBalance && isLoggedIn && <ItemBalance balance={balance} ticker={ticker} />}
    </Row>
  );
}
