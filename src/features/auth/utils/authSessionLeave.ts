import { modalLazy } from '#/shared/designSystem/store/modal/modalLazy';
import { modalPresent } from '#/shared/designSystem/store/modal/modalPresent';

const AuthSessionEndedModal = modalLazy(() =>
  import('../components/AuthSessionEndedModal').then((module) => module.AuthSessionEndedModal),
);

let leaving = 0;

/** Runs what ends the session at the user's own wish: they aren't told of it. */
export async function authSessionLeave<Result>(leave: () => Promise<Result>): Promise<Result> {
  leaving += 1;
  try {
    return await leave();
  } finally {
    leaving -= 1;
  }
}

/** Says why whatever the user was doing has given way to a guest's first tab. */
export function authSessionEndTell(): void {
  if (leaving === 0) void modalPresent(AuthSessionEndedModal);
}
