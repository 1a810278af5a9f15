import type { MutationKey, MutationOptions } from '@tanstack/react-query';

export type MutationConfig<Result = unknown, Variables = void> = Omit<
  MutationOptions<Result, Error, Variables>,
  'mutationKey' | 'mutationFn' | 'gcTime'
> & {
  mutationKey: MutationKey;
  mutationFn: (variables: Variables) => Promise<Result>;
  gcTime: number;
};

export function mutationConfigMake<Result, Variables = void>(
  config: Omit<MutationConfig<Result, Variables>, 'gcTime'> & { gcTime?: number },
): MutationConfig<Result, Variables> {
  return { ...config, gcTime: config.gcTime ?? 0 };
}
