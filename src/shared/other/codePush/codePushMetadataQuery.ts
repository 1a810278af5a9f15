/*
 * Offers the running and the pending package as queries, which all read the platform's package
 * record through one helper. The first query gives a package even when its install failed, and its
 * stale time is endless. The other two give null for a failed install and count as stale at once.
 */
import { type ScriptPackage, scriptPackages } from '#/platform/scriptPackages';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_INFINITY, DURATION_ZERO } from '#/shared/time/duration';

/** What runs now, or what runs from the next start on. */
type CodePushPackageState = 'running' | 'pending';

async function metadataGet(state: CodePushPackageState): Promise<ScriptPackage | null> {
  // Null both when there is no record at all and when the record has no package in this state.
  return (await scriptPackages())?.[state] ?? null;
}

async function metadataGetUnlessFailed(state: CodePushPackageState): Promise<ScriptPackage | null> {
  const metadata = await metadataGet(state);
  return metadata?.isFailedInstall ? null : metadata;
}

/**
 * The state is part of the key, so the running and the pending package are cached apart.
 */
export function codePushMetadataQuery(state: CodePushPackageState = 'running') {
  return queryConfigMake({
    queryKey: queryKeyMake(codePushMetadataQuery, { state }),
    queryFn: () => metadataGet(state),
    enabled: true,
    staleTime: DURATION_INFINITY,
  });
}

export function codePushRunningUpdateQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(codePushRunningUpdateQuery),
    queryFn: () => metadataGetUnlessFailed('running'),
    enabled: true,
    staleTime: DURATION_ZERO,
  });
}

export function codePushPendingUpdateQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(codePushPendingUpdateQuery),
    queryFn: () => metadataGetUnlessFailed('pending'),
    enabled: true,
    staleTime: DURATION_ZERO,
  });
}
