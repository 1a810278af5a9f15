import { captureException } from '#/shared/capture/core/captureRuntime';

/** One receiver that fails must not keep the others, or the socket itself, from going on. */
export function socketCallGuard(call: () => void): void {
  try {
    call();
  } catch (error) {
    captureException(error);
  }
}
