import { captureException } from '#/shared/capture/core/captureRuntime';

/** Runs every step in order. One that throws must not keep the others from running. */
export function fanOut<Notice>(steps: ((notice: Notice) => unknown)[], notice: Notice): void {
  for (const step of steps) {
    try {
      step(notice);
    } catch (error) {
      captureException(error);
    }
  }
}
