/*
 * Builds the query for the servers that can be chosen in development, as a record keyed by name.
 * The list is fetched from the discovery origin, and each entry is given its Firebase project
 * before it reaches the cache. With no stale time the data is stale at once, so a newly mounted
 * reader asks again.
 */
import { type ApiScope, apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { EnvFirebaseProject, type EnvServer } from '#/shared/env/core/EnvServer';
import { envConfig } from '#/shared/env/core/envConfigRaw';
import { objectEntries } from '#/shared/other/core/objectEntries';
import { DURATION_ZERO } from '#/shared/time/duration';

type EnvServerList = Record<string, EnvServer>;

function envServerList(scope: ApiScope): Promise<EnvServerList> {
  return httpExecute<EnvServerList>(
    { method: 'GET', url: { origin: '__experimentalDiscovery', path: '/__envs__' } },
    { scope },
  );
}

/** The servers that a development build can talk to, by their names. */
export function envServerListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(envServerListQuery),
    queryFn: async (context): Promise<EnvServerList> => {
      // Checked before the request, so with another kind of config the query fails without using
      // the network.
      if (envConfig().kind !== 'multiple') {
        throw new Error('Expected to be in a development environment');
      }
      const servers = await envServerList(apiScopeFromQuery(context));
      // The names stay as they are. Since firebase stands after the spread, Staging replaces
      // whatever project an entry came with.
      return Object.fromEntries(
        objectEntries(servers).map(([name, server]) => [
          name,
          { ...server, firebase: EnvFirebaseProject.Staging },
        ]),
      );
    },
    enabled: true,
    staleTime: DURATION_ZERO,
  });
}
