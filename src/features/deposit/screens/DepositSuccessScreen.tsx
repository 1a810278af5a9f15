/*
 * Confirms a finished deposit and leads to the card dashboard or to the main balance, depending on
 * `fromCryptoCard`. The sum in the text is `credited`, what is left after the fee, and not
 * `amount`.
 */
import { balancePopTo } from '#/features/balance/utils/balanceNavigation';
import { RateUsFlow } from '#/features/rateUs/core/rateUsFlow';
import { useRateUsSuccess } from '#/features/rateUs/utils/rateUsPrompt';
import { cryptoCardPopToDashboard } from '#/shared/appMode/cryptoCardNavigation';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { ButtonSimple, ResultSuccess, ScreenStateResult } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';

export function DepositSuccessScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'DepositSuccess'>();
  useRateUsSuccess(RateUsFlow.Deposit);
  const { credited, fromCryptoCard, ticker } = params;
  const currency = useCurrencyMeta(ticker).data;
  // Fiat is written exactly, with the decimals of its currency. For crypto, and while the currency
  // is not loaded, the empty object leaves the format to the defaults of `formatMoney`.
  const cents = currency?.isFiat ? { exact: true, prec: currency.decimal } : {};
  // Without a credited sum the text names just the ticker, such as `EUR`; DepositWebView leaves it
  // out when the page sends no usable amount.
  const amount = credited ? formatMoney(credited, ticker, { ...cents }) : ticker;
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      testID={name}
      text={t('deposit.success.text', { amount })}
      title={t('deposit.success.title')}
    >
      <ButtonSimple
        onPress={() =>
          fromCryptoCard
            ? cryptoCardPopToDashboard(navigation)
            : balancePopTo(navigation, { type: 'main' })
        }
        testID="Done"
        text={t(fromCryptoCard ? 'deposit.success.toCard' : 'funds.toBalance')}
      />
    </ScreenStateResult>
  );
}
