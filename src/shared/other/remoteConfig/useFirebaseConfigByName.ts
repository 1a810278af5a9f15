import type { UseQueryResult } from '@tanstack/react-query';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { type FirebaseConfig, firebaseConfigQuery } from './firebaseConfigQuery';
import { useEnvFirebaseProject } from './useEnvFirebaseProject';

function valueRead<Value, Selected>(
  text: string | undefined,
  select: ((value: Value) => Selected) | undefined,
): Selected | null {
  if (!text) return null;
  try {
    const value = JSON.parse(text) as Value;
    return select ? select(value) : (value as unknown as Selected);
  } catch {
    return null;
  }
}

/** One value of the remote configuration; null when it isn't set or can't be read. */
export function useFirebaseConfigByName<Value, Selected = Value>(
  name: string,
  { select }: { select?: (value: Value) => Selected } = {},
): UseQueryResult<Selected | null, Error> {
  const project = useEnvFirebaseProject();
  return useQuery(firebaseConfigQuery({ project }), {
    select: (config: FirebaseConfig) => valueRead(config[name], select),
  });
}
