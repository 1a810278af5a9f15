import { useEffect } from 'react';
import { authStore } from '#/features/auth/core/store/authStore';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { apiUser } from '#/shared/api/core/session/apiUser';
import { useUser } from '#/shared/api/core/session/useUser';
import { modalLazy, modalPresent, useStore } from '#/shared/designSystem';

const AuthRegistrationOpenedModal = modalLazy(() =>
  import('../components/AuthRegistrationOpenedModal').then((m) => m.AuthRegistrationOpenedModal),
);

async function linkAccountTell(email: string): Promise<void> {
  const { setLinkAccount } = authStore.getState().actions;
  // It may come before what lies beneath it.
  const options = { disableFreeze: true, disableLazy: true };
  try {
    await modalPresent(AuthRegistrationOpenedModal, { email }, options);
    setLinkAccount(null);
  } catch {
    // Another link has closed it unread. Who has left the account needs no notice.
    if (apiUser()?.email === email) await linkAccountTell(email);
    else if (!isLoggedIn()) setLinkAccount(null);
  }
}

/** Says whose account a registration's link has opened: at once, and at each start until it was read. */
export function useRegistrationLinkNotice(): void {
  const { email, externalId } = useUser().data ?? {};
  const linkAccount = useStore(authStore, (state) => state.linkAccount);
  const isOwed = linkAccount === '' || linkAccount === externalId;

  useEffect(() => {
    if (isOwed && email) void linkAccountTell(email);
  }, [email, isOwed]);
}
