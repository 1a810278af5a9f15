import {
  ButtonPrimary,
  ButtonSimple,
  ResultSuccess,
  Screen,
  ScreenStateResult,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { kxPayAmountFormat } from '../kxPayments';

export function KXPaySuccessScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { name, params } = useRoute<'KXPaySuccess'>();
  const { payment } = params;
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      Screen={Screen}
      testID={name}
      text={t('kxPay.success.text', { payee: payment.payee })}
      title={t('kxPay.success.title', { amount: kxPayAmountFormat(payment) })}
    >
      <ButtonSimple
        Button={ButtonPrimary}
        onPress={() => navigation.goBack()}
        testID="Done"
        text={t('kxPay.success.done')}
      />
    </ScreenStateResult>
  );
}
