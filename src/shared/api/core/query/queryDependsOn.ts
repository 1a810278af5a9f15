import { CancelledError } from '@tanstack/react-query';
import type { ApiScope } from '../http/apiScope';
import { queryRetriesSpent } from './queryClient';
import { queryEnsure } from './queryEnsure';
import type { QueryFetchable } from './queryFetchable';

/** For fetch functions that combine another query's data; an abort of their scope ends the wait. */
export function queryDependsOn<Data>(
  config: QueryFetchable<Data>,
  { scope }: { scope: ApiScope },
): Promise<Data> {
  const { signal } = scope;
  return new Promise((resolve, reject) => {
    const abandon = () => reject(new CancelledError());
    if (signal.aborted) {
      abandon();
      return;
    }
    signal.addEventListener('abort', abandon);
    // Old data serves at once, but not for ever: nobody else may be watching this entry.
    queryEnsure(config, { revalidateIfStale: true })
      .then(resolve, (error) => {
        queryRetriesSpent(error);
        reject(error);
      })
      .finally(() => signal.removeEventListener('abort', abandon));
  });
}
