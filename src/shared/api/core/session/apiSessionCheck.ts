import { noop } from '#/shared/other/core/noop';
import { isLoggedIn } from './apiSession';
import { apiSessionInvalidate } from './apiSessionChange';

/** For so long whatever the session's end interrupts may go on asking. */
const SEQUEL = 10_000;

let checking: Promise<unknown> | undefined;
let endedAt = Number.NEGATIVE_INFINITY;

/**
 * For whoever hears that nobody is signed in: asks the exchange once, however many hear it. When the
 * session is over, that leads the user to the login. Resolves with whether they were just told so.
 */
export async function apiSessionCheck(): Promise<boolean> {
  if (isLoggedIn()) {
    checking ??= apiSessionInvalidate()
      .catch(noop)
      .finally(() => {
        checking = undefined;
      });
    await checking;
    if (!isLoggedIn()) endedAt = performance.now();
  }
  return !isLoggedIn() && performance.now() - endedAt < SEQUEL;
}
