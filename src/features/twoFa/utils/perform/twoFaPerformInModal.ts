/**
 * Runs an operation with what the user enters into a modal. The modal gets its errors back while
 * `isRetried` says that another answer may help, and stays open then.
 */
export function twoFaPerformInModal<Result, Answer>(
  operation: (answer: Answer) => Promise<Result>,
  isRetried: (error: unknown) => boolean,
  present: (onSubmit: (answer: Answer) => Promise<void>) => Promise<void>,
): Promise<Result> {
  return new Promise((resolve, reject) => {
    const onSubmit = async (answer: Answer) => {
      try {
        resolve(await operation(answer));
      } catch (error) {
        if (isRetried(error)) throw error;
        reject(error);
      }
    };
    present(onSubmit).catch(reject);
  });
}
