/*
 * Shows the two steps, a password and a second factor, with each marked as done or open from the
 * user's own data. Pressing an open step closes the modal and goes to the screen where it can be
 * completed. Nothing is disconnected here.
 */
import KeyRound from 'lucide-react-native/icons/key-round';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { useUser } from '#/shared/api/core/session/useUser';
import { ModalInfo, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { BareRouteName } from '#/shared/navigation/core/routes';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { DisconnectItem } from './DisconnectItem';

/** What the user needs before they can do without a provider: another way in, and a second factor. */
export function AuthProviderRemoveModal({ onReject }: ModalProps) {
  const navigation = useNavigation();
  const user = useUser().data;
  // The steps can't be judged without the user, so nothing is drawn until the data is there. The
  // hooks stand above this return because React needs them called in the same order on each
  // render.
  if (!user) return null;

  // Returns a handler for the route rather than navigating at once. The modal is rejected first,
  // so it is already told to close when the new screen opens.
  const open = (route: BareRouteName) => () => {
    onReject();
    navigation.navigate(route);
  };
  return (
    <ModalInfo
      onClose={onReject}
      testID="AuthProviderRemoveModal"
      text={t('disconnectProviderModal.description')}
      title={t('disconnectProviderModal.title')}
    >
      <DisconnectItem
        Icon={KeyRound}
        isDone={!user.isPasswordCreateEnabled}
        onPress={open('ChangePassword')}
        testID="DisconnectPassword"
        title={t('disconnectProviderModal.password')}
      />
      <DisconnectItem
        Icon={ShieldCheck}
        isDone={twoFaIsEnrolled(user)}
        onPress={open('Account2FA')}
        testID="DisconnectTwoFa"
        title={t('disconnectProviderModal.twoFa')}
      />
    </ModalInfo>
  );
}
