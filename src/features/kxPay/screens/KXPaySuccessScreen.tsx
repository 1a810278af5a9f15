/*
 * Tells that a payment went through, with its amount and payee. It fetches nothing: the payment
 * has to be handed over whole in the route's parameters.
 */
import { ButtonSimple, ResultSuccess, ScreenStateResult } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { kxPayAmountFormat } from '../kxPayments';

export function KXPaySuccessScreen() {
  const navigation = useNavigation();
  // The route's name doubles as the test id, so renaming the route also changes what tests look
  // for.
  const { name, params } = useRoute<'KXPaySuccess'>();
  const { payment } = params;
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      testID={name}
      text={t('kxPay.success.text', { payee: payment.payee })}
      title={t('kxPay.success.title', { amount: kxPayAmountFormat(payment) })}
    >
      <ButtonSimple
        onPress={() => navigation.goBack()}
        testID="Done"
        text={t('kxPay.success.done')}
      />
    </ScreenStateResult>
  );
}
