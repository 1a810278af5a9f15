import IdCard from 'lucide-react-native/icons/id-card';
import {
  AlertError,
  AlertSimple,
  AlertWarning,
  ButtonSecondary,
  ButtonSimple,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { FiatDepositSetback } from '../../utils/useFiatDeposit';

/** Stays until the next attempt: a toast would be gone before the user decides to pay again. */
export function DepositSetbackNotice({ setback }: { setback: FiatDepositSetback | undefined }) {
  if (!setback) return null;
  return (
    <AlertSimple
      Alert={setback === 'declined' ? AlertError : AlertWarning}
      accessibilityRole="alert"
      testID={`DepositSetback/${setback}`}
      text={t(`deposit.fiat.setback.${setback}.text`)}
      title={t(`deposit.fiat.setback.${setback}.title`)}
    />
  );
}

/** For a provider that wants to know more about the user. */
export function DepositVerificationNotice() {
  const navigation = useNavigation();
  return (
    <AlertSimple
      Icon={IdCard}
      testID="DepositVerificationNotice"
      text={t('deposit.fiat.verification.text')}
      title={t('deposit.fiat.verification.title')}
    >
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => navigation.navigate('Kyc')}
        size="s"
        text={t('deposit.fiat.verification.button')}
      />
    </AlertSimple>
  );
}
