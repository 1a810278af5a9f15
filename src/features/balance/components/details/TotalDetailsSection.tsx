/*
 * Heads the details of one currency in one balance view: logo, name, amount and worth, with a row
 * of action buttons below. TotalDetailsSection keeps the amount to itself and hands the other
 * props to Actions, which picks the buttons from the view, the currency's flags and whether there
 * is a market. An amount of null means unknown, not zero, and brings a notice in place of the
 * figure.
 */
import { View } from 'react-native';
import { DEMO_TOKENS } from '#/features/markets/core/market/DEMO_TOKENS';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  CURRENCY_BONUS,
  CURRENCY_BTC,
  CURRENCY_KXT,
  CURRENCY_STABLE,
} from '#/shared/currency/core/currencyConstants';
import {
  type CurrencyMeta,
  currencyIsEnabledForConvert,
} from '#/shared/currency/core/currencyMeta';
import { CurrencyIcon, modalPresent, SPACE, Styles, Text } from '#/shared/designSystem';
import { ActionRow } from '#/shared/designSystem/components/button/ActionButton';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import { BalanceViewType } from '../../core/balanceView';
import {
  BalanceBorrowAction,
  BalanceConvertAction,
  BalanceDepositAction,
  BalanceP2pAction,
  BalanceTransferAction,
  BalanceWithdrawAction,
} from '../actions/currencyActions';
import { BalanceTradeAction } from '../actions/viewActions';
import { BalanceBotsUnavailable } from '../BalanceBotsUnavailable';
import {
  BorrowRestrictedModal,
  useOperationAvailability,
} from '../restricted/unavailableOperations';

type TotalDetailsSectionProps = {
  /** Null when the exchange can't tell it. */
  amount: string | null;
  currency: CurrencyMeta;
  /** Where the currency is traded, if anywhere. */
  market: string | undefined;
  /**
   * Names the view in the line above the amount and also decides which actions are offered.
   */
  type: BalanceViewType;
};

function Actions({ currency, market, type }: Omit<TotalDetailsSectionProps, 'amount'>) {
  const { ticker } = currency;
  // Both checks run even in views without these buttons, because hooks can't be called
  // conditionally. Their results are spread into the buttons as props.
  const deposit = useOperationAvailability('deposit', ticker);
  const withdraw = useOperationAvailability('withdraw', ticker);
  const isCollateral = type === BalanceViewType.Margin;
  // Funds come and go by the main balance only.
  const isOutward = !isCollateral && type !== BalanceViewType.Spot;
  // A sixth button doesn't fit a small phone; the markets have their tiles further down.
  const hasP2p = isOutward && currency.isFiat;
  // A convertible fiat currency outside Margin and Spot gets deposit, withdraw, transfer, P2P and
  // convert: five buttons, so trade is dropped even if there is a market. Transfer is disabled by
  // null and borrowing by false, compared strictly, so an undefined flag disables neither. A press
  // on the disabled borrow button explains itself in a modal. Conversion pays with the stable
  // currency, except when that is the one being bought; then BTC pays, as the two sides must
  // differ.
  return (
    <ActionRow>
      {isOutward && <BalanceDepositAction {...deposit} ticker={ticker} />}
      {isOutward && <BalanceWithdrawAction {...withdraw} currency={currency} ticker={ticker} />}
      <BalanceTransferAction disabled={currency.transfers === null} ticker={ticker} type={type} />
      {isCollateral && (
        <BalanceBorrowAction
          disabled={ticker === CURRENCY_KXT || currency.isBorrowEnabled === false}
          onDisabledPress={() => modalPresent(BorrowRestrictedModal, { ticker })}
          ticker={ticker}
        />
      )}
      {hasP2p && <BalanceP2pAction ticker={ticker} />}
      {currencyIsEnabledForConvert(currency) && (
        <BalanceConvertAction
          buyTicker={ticker}
          payTicker={ticker === CURRENCY_STABLE ? CURRENCY_BTC : CURRENCY_STABLE}
        />
      )}
      {market && !hasP2p && <BalanceTradeAction market={market} type={type} />}
    </ActionRow>
  );
}

/** How much of a currency one view has, and what can be done with it. */
export function TotalDetailsSection({ amount, ...props }: TotalDetailsSectionProps) {
  // `props` stays whole because it is spread into Actions below.
  const { image, name, ticker } = props.currency;
  const { maybeHide } = useBalanceHidden();
  // Computed for a null amount too, since the hook must run anyway; the result is then not shown.
  const worth = useFormatEquivalent().equivalentText(amount, ticker);
  // The comparison with null is strict, so "0" is shown as a normal amount. The amount and its
  // worth both go through maybeHide, and demo tokens show no worth.
  return (
    <View style={styles.section}>
      <View style={styles.amount}>
        <CurrencyIcon size={48} style={styles.logo} url={image} />
        <Text>{`${name} · ${t(`balance.sum.${props.type}`)}`}</Text>
        {amount === null ? (
          <BalanceBotsUnavailable testID="BalanceDetailsAmountUnavailable" variant="h1" />
        ) : (
          <Text adjustsFontSizeToFit numberOfLines={1} testID="BalanceDetailsAmount" variant="h1">
            {maybeHide(formatMoney(amount, ticker))}
          </Text>
        )}
        {amount !== null && worth && !DEMO_TOKENS.has(ticker) && (
          <Text adjustsFontSizeToFit color="textHint" numberOfLines={1}>
            {maybeHide(worth)}
          </Text>
        )}
      </View>
      {/* A bonus is neither paid in nor out, and nothing is waiting to reopen. */}
      {ticker !== CURRENCY_BONUS && <Actions {...props} />}
    </View>
  );
}

/**
 * Uses no theme colours, so it is made once for the module and needs no useStyles.
 */
const styles = Styles.create({
  section: { gap: SPACE.xl, marginBottom: SPACE.l, marginTop: SPACE.m },
  amount: { alignItems: 'center', gap: SPACE.xs },
  logo: { marginBottom: SPACE.s },
});
