/*
 * Has a new card's PIN validated before the address is asked for, then carries the PIN and the
 * referral id to the form as route params. A rejected validation is left to the PIN content, which
 * tells it.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { cryptoCardPinValidateMutation } from '../core/api/cryptoCardSecrets';
import { CryptoCardGate } from '../dashboard/CryptoCardGate';
import { CryptoCardPinScreenContent } from './CryptoCardPinScreenContent';

export function CryptoCardOrderPinScreen() {
  const navigation = useNavigation();
  const referralId = useRoute<'CryptoCardOrderPin'>().params?.referralId;
  const onSubmit = async (pin: string) => {
    await mutationExecute(cryptoCardPinValidateMutation(), { pin });
    // The user may have left during the validation; without this check a late answer would pull
    // them into the form.
    if (navigation.isFocused()) navigation.navigate('CryptoCardOrderForm', { pin, referralId });
  };
  return (
    <CryptoCardGate>{() => <CryptoCardPinScreenContent onSubmit={onSubmit} />}</CryptoCardGate>
  );
}
