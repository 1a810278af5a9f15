import { useEffect } from 'react';
import { authStore } from '#/features/auth/core/store/authStore';
import { useUser } from '#/shared/api/core/session/useUser';
import { modalLazy, modalPresent, useStore } from '#/shared/designSystem';
import { noop } from '#/shared/other/core/noop';

const AuthRegistrationOpenedModal = modalLazy(() =>
  import('../components/AuthRegistrationOpenedModal').then((m) => m.AuthRegistrationOpenedModal),
);

/** Says whose account a registration's link has opened: at once, and at each start until it was read. */
export function useRegistrationLinkNotice(): void {
  const email = useUser().data?.email;
  const isOwed = useStore(authStore, (state) => state.isOpenedByLink);

  useEffect(() => {
    if (!isOwed || !email) return;
    const { setIsOpenedByLink } = authStore.getState().actions;
    // It may come before what lies beneath it.
    modalPresent(AuthRegistrationOpenedModal, { email }, { disableFreeze: true, disableLazy: true })
      .then(() => setIsOpenedByLink(false))
      .catch(noop);
  }, [email, isOwed]);
}
