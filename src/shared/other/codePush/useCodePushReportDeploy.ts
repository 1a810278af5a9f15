import { useEffect } from 'react';
import { deviceUniqueId } from '#/platform/deviceId';
import {
  type ScriptPackage,
  scriptPackageConfirm,
  scriptPackages,
} from '#/platform/scriptPackages';
import { firstScreen } from '#/shared/navigation/core/firstScreen';
import { noop } from '#/shared/other/core/noop';
import { codePushResolveDeploymentKey } from './codePushResolveDeploymentKey';

async function deployReport({ appVersion, label }: ScriptPackage): Promise<void> {
  const { codePushReportStatusDeploy } = await import('./codePushReportStatus');
  await codePushReportStatusDeploy({
    appVersion,
    clientUniqueId: await deviceUniqueId(),
    deploymentKey: codePushResolveDeploymentKey(),
    label,
    status: 'DeploymentSucceeded',
  });
}

async function startConfirm(): Promise<void> {
  const running = (await scriptPackages())?.running;
  if (!running) return;
  await firstScreen;
  // Whoever closes the app while the report is on its way keeps a working package.
  if (running.isFirstRun) void deployReport(running).catch(noop);
  await scriptPackageConfirm();
}

/**
 * Reports a newly installed package, and confirms at every start that it works: the user has a screen
 * before them, and the code of all others is there. Without that it is rolled back.
 */
export function useCodePushReportDeploy(): void {
  useEffect(() => {
    startConfirm().catch(noop);
  }, []);
}
