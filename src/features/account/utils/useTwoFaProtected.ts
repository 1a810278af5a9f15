import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerform } from '#/features/twoFa/utils/perform/twoFaPerform';
import type { TwoFaOperation } from '#/features/twoFa/utils/perform/twoFaPerformTypes';
import { twoFaSubmit } from '#/features/twoFa/utils/twoFaSubmit';
import { useUser } from '#/shared/api/core/session/useUser';
import { ModalClosedError } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/**
 * For actions that need a second factor. A user without one gets `onMissing`, by default the way to
 * set one up, and the action ends as if it was cancelled.
 */
export function useTwoFaProtected(onMissing?: () => void) {
  const navigation = useNavigation();
  const user = useUser().data;

  /** The user, who has a second factor. */
  const demand = () => {
    if (!user) throw new ModalClosedError();
    if (twoFaIsEnrolled(user)) return user;
    if (onMissing) onMissing();
    else navigation.navigate('Account2FA');
    throw new ModalClosedError();
  };
  const perform = <Result>(operation: TwoFaOperation<Result>) =>
    twoFaSubmit(() => twoFaPerform(operation, { user: demand() }));
  return { demand, perform };
}
