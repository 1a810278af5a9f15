/*
 * Gives a component the native version, alone and joined with that of the running package, which
 * comes from a query.
 */
import { useQuery } from '#/shared/api/core/query/useQuery';
import { envVersionGet } from '#/shared/env/core/envVersion';
import { codePushRunningUpdateQuery } from './codePushMetadataQuery';
import { codePushVersionFromPackage } from './codePushVersionFromPackage';

function getFormattedVersion(native: string, scripts?: string | null): string {
  return scripts ? `${native} (${scripts})` : native;
}

/** The installed version, and the same with the running package's: "3.90.0 (v12)". */
export function useAppVersion(): { native: string; formatted: string } {
  // Until there is data, or when no package runs, the formatted version is the native one alone.
  const { data } = useQuery(codePushRunningUpdateQuery(), { refetchOnMount: 'always' });
  const native = envVersionGet();
  return { native, formatted: getFormattedVersion(native, codePushVersionFromPackage(data)) };
}
