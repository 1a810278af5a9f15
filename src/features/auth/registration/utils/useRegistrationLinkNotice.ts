import { useEffect } from 'react';
import { authStore } from '#/features/auth/core/store/authStore';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { useUser } from '#/shared/api/core/session/useUser';
import { modalLazy, modalPresent, useStore } from '#/shared/designSystem';

const AuthRegistrationOpenedModal = modalLazy(() =>
  import('../components/AuthRegistrationOpenedModal').then((m) => m.AuthRegistrationOpenedModal),
);

/** Says whose account a registration's link has opened: at once, and at each start until it was read. */
export function useRegistrationLinkNotice(): void {
  const { email, externalId } = useUser().data ?? {};
  const linkAccount = useStore(authStore, (state) => state.linkAccount);
  const isOwed = linkAccount === '' || linkAccount === externalId;

  useEffect(() => {
    if (!isOwed || !email) return;
    const { setLinkAccount } = authStore.getState().actions;
    // It may come before what lies beneath it.
    modalPresent(AuthRegistrationOpenedModal, { email }, { disableFreeze: true, disableLazy: true })
      .then(() => setLinkAccount(null))
      // Who has logged out needs no notice. Another link may have closed it, too.
      .catch(() => isLoggedIn() || setLinkAccount(null));
  }, [email, isOwed]);
}
