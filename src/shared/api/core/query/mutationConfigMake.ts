import type { MutationKey, MutationOptions } from '@tanstack/react-query';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { queryChangeRun } from './queryWritten';

export type MutationConfig<Result = unknown, Variables = void> = Omit<
  MutationOptions<Result, Error, Variables>,
  'mutationKey' | 'mutationFn' | 'gcTime'
> & {
  mutationKey: MutationKey;
  mutationFn: (variables: Variables) => Promise<Result>;
  gcTime: number;
};

/** The exchange has done the work: a refresh that fails afterwards must not say otherwise. */
function harmless<Args extends unknown[]>(callback: (...args: Args) => unknown) {
  return async (...args: Args): Promise<void> => {
    try {
      await callback(...args);
    } catch (error) {
      captureException(error);
    }
  };
}

export function mutationConfigMake<Result, Variables = void>(
  config: Omit<MutationConfig<Result, Variables>, 'gcTime'> & { gcTime?: number },
): MutationConfig<Result, Variables> {
  const { gcTime = 0, mutationFn, onSettled, onSuccess } = config;
  return {
    ...config,
    gcTime,
    mutationFn: (variables) => queryChangeRun(() => mutationFn(variables)),
    ...(onSuccess && { onSuccess: harmless(onSuccess) }),
    ...(onSettled && { onSettled: harmless(onSettled) }),
  };
}
