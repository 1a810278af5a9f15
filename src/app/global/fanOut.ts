import { captureException } from '#/shared/capture/core/captureRuntime';

/**
 * Runs every step in order, all of them at once. One that fails must not keep the others from running.
 * Resolves when they are through with what they do in the background: whether none has failed.
 */
export async function fanOut<Notice>(
  steps: ((notice: Notice) => unknown)[],
  notice: Notice,
): Promise<boolean> {
  const results = steps.map(async (step) => {
    try {
      await step(notice);
      return true;
    } catch (error) {
      captureException(error);
      return false;
    }
  });
  return (await Promise.all(results)).every(Boolean);
}
