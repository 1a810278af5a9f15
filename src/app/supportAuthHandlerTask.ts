import { sleep } from '#/shared/other/core/sleep';

const KEPT_ALIVE = 10_000;

/** Keeps the scripts running while the phone's own code signs the support chat in. */
export function supportAuthHandlerTask(): Promise<void> {
  return sleep(KEPT_ALIVE);
}
