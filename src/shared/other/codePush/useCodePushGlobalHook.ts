import { useEffect } from 'react';
import { scriptPackagesClear } from '#/platform/scriptPackages';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { codePushMetadataQuery } from './codePushMetadataQuery';
import { codePushRestart } from './codePushRestart';

/** Discards a package that can't run. */
export function useCodePushGlobalHook(): void {
  const { data, isPending } = useQuery(codePushMetadataQuery());
  const isFailed = !isPending && data?.isFailedInstall === true;

  useEffect(() => {
    if (!isFailed) return;
    // With the package still there, the app would restart for ever.
    scriptPackagesClear().then(codePushRestart, captureException);
  }, [isFailed]);
}
