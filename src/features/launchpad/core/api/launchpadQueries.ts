// The event socket finds the entries of a project by these functions' names and the plain slug.
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { type HttpReadContext, httpRead, httpReadPages } from '#/shared/api/core/http/httpRead';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type {
  LaunchpadInfo,
  LaunchpadProject,
  LaunchpadTicker,
  LaunchpadUserProject,
} from '../launchpadRecords';

const PATH = '/v2/launchpad';
const PAGE_SIZE = 15;

/**
 * Takes paths without the prefix. launchpadProjectsQuery doesn't come through here and adds PATH
 * itself.
 */
function read<Data>(context: HttpReadContext, path: string) {
  return httpRead<Data>(context, PATH + path);
}

export function launchpadInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(launchpadInfoQuery),
    queryFn: (context) => read<LaunchpadInfo>(context, '/info'),
    enabled: true,
  });
}

export function launchpadTickersQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(launchpadTickersQuery),
    // The answer is awaited first because recordsWhole needs the list itself, not its promise.
    queryFn: async (context) =>
      recordsWhole(await read<LaunchpadTicker[]>(context, '/tickers'), ['name', 'ticker']),
    enabled: true,
  });
}

/**
 * The list uses the token as the project's name, the same value that launchpadProjectQuery falls
 * back on, so that `name` is filled in both.
 */
export function launchpadProjectsQuery() {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(launchpadProjectsQuery),
    ...httpReadPages<LaunchpadProject>(
      `${PATH}/projects`,
      { limit: PAGE_SIZE },
      ['slug', 'status', 'token'],
      ({ token }) => ({ name: token }),
    ),
    enabled: true,
  });
}

export function launchpadProjectQuery(slug: string) {
  // The slug is part of the key, so each project has its own entry. Changing the key's shape would
  // break the lookup by the event socket.
  return queryConfigMake({
    queryKey: queryKeyMake(launchpadProjectQuery, slug),
    queryFn: async (context) => {
      const path = fillPath('/projects/:slug', { slug });
      const project = await read<LaunchpadProject>(context, path);
      // Missing lists become empty ones, because readers index and slice them unchecked:
      // launchpadNextDate would throw on `vesting.slice(1)` without this. The name falls back to
      // the token only when it is null or undefined, so an answer with token "ABC" and no name is
      // shown as "ABC".
      return {
        ...project,
        name: project.name ?? project.token,
        investors: recordsWhole(project.investors ?? [], ['name', 'type']),
        socials: recordsWhole(project.socials ?? [], ['link', 'name']),
        vesting: recordsWhole(project.vesting ?? [], ['date', 'value']),
      };
    },
    enabled: true,
  });
}

/**
 * Unlike the project, ticker and info queries, the two user queries don't set `enabled` and leave
 * it to the default of queryConfigMake.
 */
export function launchpadUserProjectsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(launchpadUserProjectsQuery),
    queryFn: async (context) =>
      recordsWhole(await read<LaunchpadUserProject[]>(context, '/user-projects'), ['slug']),
  });
}

export function launchpadUserProjectQuery(slug: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(launchpadUserProjectQuery, slug),
    // With no refetch interval the entry isn't polled. It is renewed when a mutation lists it
    // among its changes, or by launchpadReload.
    queryFn: (context) =>
      read<LaunchpadUserProject>(context, fillPath('/user-projects/:slug', { slug })),
    refetchInterval: false,
  });
}
