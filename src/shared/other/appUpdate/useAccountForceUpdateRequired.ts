import { useQuery } from '#/shared/api/core/query/useQuery';
import { envVersionLessThan } from '#/shared/env/core/envVersion';
import { useAppVersion } from '#/shared/other/codePush/useAppVersion';
import { useFirebaseAppConfig } from '#/shared/other/remoteConfig/useFirebaseAppConfig';
import { accountUpdateInfoQuery } from './accountUpdateInfoQuery';

/** This version is too old to go on with, and there is a newer one to be had. */
export function useAccountForceUpdateRequired(): boolean {
  const { data: updateInfo } = useQuery(accountUpdateInfoQuery());
  const { data: appConfig } = useFirebaseAppConfig();
  const { native } = useAppVersion();
  const minimum = appConfig?.minAppVersion;
  if (!minimum || !native) return false;
  return envVersionLessThan(native, minimum) && updateInfo?.hasUpdate === true;
}
