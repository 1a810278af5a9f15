import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { ModalClosedError, modalLazy, modalPresent } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CustomInfoModal } from '#/shared/other/components/modal/CustomInfoModal';
import type { Web3ChallengeType } from '../core/Web3ChallengeType';

const WalletSignModal = modalLazy(() => import('./WalletSignModal').then((m) => m.WalletSignModal));

/** Lets the user pick a wallet and sign with it. A refusal ends as a dismissed modal does. */
export function walletProofAsk(type: Web3ChallengeType) {
  return modalPresent(WalletSignModal, { type });
}

/** The first step of an action: it gives the user, or ends there for one who couldn't confirm it afterwards. */
export function useTwoFaRequire(user: ApiUser) {
  const navigation = useNavigation();
  return async () => {
    if (twoFaIsEnrolled(user)) return user;
    await modalPresent(CustomInfoModal, {
      title: t('web3.twoFa.title'),
      description: t('web3.twoFa.text'),
      descriptionStyle: { textAlign: 'center' },
      Icon: ShieldCheck,
      resolveButtonText: t('web3.twoFa.button'),
      showRejectButton: true,
      testID: 'Web3TwoFaRequiredModal',
    });
    navigation.navigate('Account2FA');
    throw new ModalClosedError();
  };
}
