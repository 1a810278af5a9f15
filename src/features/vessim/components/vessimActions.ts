/*
 * Runs the changes a user can make to a Vessim: adding, promoting or deleting an address, and
 * hiding the hold. Each goes through one shared runner that first checks availability, then
 * performs the change, then shows the success toast; a throw at any step skips what follows.
 * Address changes also collect a second factor, while hiding the hold sends its request directly.
 * The availability check and the waiting modal are exported for use outside the hook as well.
 */
import Hourglass from 'lucide-react-native/icons/hourglass';
import { useState } from 'react';
import type { EnrolledUser } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerform } from '#/features/twoFa/utils/perform/twoFaPerform';
import type { TwoFaOperation } from '#/features/twoFa/utils/perform/twoFaPerformTypes';
import { twoFaSubmit } from '#/features/twoFa/utils/twoFaSubmit';
import { useTwoFaRequire, walletProofAsk } from '#/features/web3/components/walletSteps';
import { Web3ChallengeType } from '#/features/web3/core/Web3ChallengeType';
import { actionStep } from '#/shared/action/actionStep';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { ModalClosedError, modalPresent, toastSuccessShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { CustomInfoModal } from '#/shared/other/components/modal/CustomInfoModal';
import { sleep } from '#/shared/other/core/sleep';
import {
  vessimAddAddressMutation,
  vessimDeleteAddressMutation,
  vessimHideHoldMutation,
  vessimPrimaryAddressMutation,
  vessimSettingsQuery,
} from '../core/vessimApi';
import { VessimAddressModal } from './vessimModals';

/** Lets the wallet's window make way before the second factor is asked for. */
const WALLET_LEAVE_TIME = 500;

/**
 * The caller supplies the texts and the test id, while the icon, colours and alignment stay the
 * same for every waiting message. The promise is returned so that callers can wait for the modal
 * to be done.
 */
export function vessimWaitModalPresent(texts: Record<'description' | 'testID' | 'title', string>) {
  return modalPresent(CustomInfoModal, {
    ...texts,
    descriptionStyle: { textAlign: 'center' },
    Icon: Hourglass,
    iconBackgroundColor: 'accentOrange',
    iconColor: 'accentWhite',
  });
}

/** The first step of every change: it ends there while the exchange says that it takes none. */
export async function vessimAvailabilityRequire(): Promise<void> {
  const { isVessimActionsAvailable } = await queryFetch(vessimSettingsQuery());
  // Only an explicit false blocks. An answer that leaves the field out lets the change go ahead.
  if (isVessimActionsAvailable !== false) return;
  await vessimWaitModalPresent({
    title: t('vessim.unavailable.modal.wait.title'),
    description: t('vessim.unavailable.modal.wait.description'),
    testID: 'VessimUnavailableModal',
  });
  // Returning normally would let the caller carry on with its change, so the explanation has to
  // end in a throw.
  throw new ModalClosedError();
}

/** The dashboard's changes. They share one action, since the exchange takes one at a time. */
export function useVessimChanges(user: ApiUser) {
  const twoFaRequire = useTwoFaRequire(user);
  // The operation is a callback because the second factor exists only once twoFaPerform has
  // obtained it; the request is built with it at that moment.
  const confirmed = (enrolled: EnrolledUser, operation: TwoFaOperation<unknown>) =>
    twoFaSubmit(() => twoFaPerform(operation, { user: enrolled }));

  const { isPending, run } = useAction(
    async (change: () => Promise<unknown>) => {
      // The order matters: the check comes before anything is asked of the user, and the toast is
      // reached only if the change didn't throw.
      await vessimAvailabilityRequire();
      await change();
      toastSuccessShow(t('vessim.dashboard.hide.hold.success.toast'));
    },
    { whereToLook: t('vessim.whereToLook') },
  );

  const addressAdd = async () => {
    // The enrolled user is required first, so that no wallet signature is requested when this step
    // fails. The proof's challenge and signature then travel together in one request.
    const enrolled = await twoFaRequire();
    const { challenge, signature } = await walletProofAsk(Web3ChallengeType.Vessim);
    await actionStep(sleep(WALLET_LEAVE_TIME));
    await confirmed(enrolled, (twoFa) =>
      mutationExecute(vessimAddAddressMutation(), { challenge, signature, twoFa }),
    );
  };

  const addressManage = async (address: string) => {
    const choice = await modalPresent(VessimAddressModal, { address });
    const enrolled = await twoFaRequire();
    // Everything other than 'primary' leads to deletion, so a new choice in the modal needs its
    // own branch here.
    const mutation =
      choice === 'primary' ? vessimPrimaryAddressMutation() : vessimDeleteAddressMutation();
    await confirmed(enrolled, (twoFa) => mutationExecute(mutation, { address, twoFa }));
  };

  const [hideHold, setHideHold] = useState<boolean>();

  return {
    isPending,
    /** As the user has set it here, for an exchange that doesn't tell. */
    hideHold,
    addressAdd: () => run(addressAdd),
    addressManage: (address: string) => run(() => addressManage(address)),
    hideHoldSet: (next: boolean) =>
      run(async () => {
        // The local value is set after the request has succeeded, so a failed request leaves the
        // switch where it was.
        await mutationExecute(vessimHideHoldMutation(), { hideHold: next });
        setHideHold(next);
      }),
  };
}
