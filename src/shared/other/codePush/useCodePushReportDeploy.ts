import { useEffect } from 'react';
import { deviceUniqueId } from '#/platform/deviceId';
import {
  type ScriptPackage,
  scriptPackageConfirm,
  scriptPackages,
} from '#/platform/scriptPackages';
import { firstScreen } from '#/shared/navigation/core/firstScreen';
import { noop } from '#/shared/other/core/noop';
import { sleep } from '#/shared/other/core/sleep';
import { codePushReportStatusDeploy } from './codePushReportStatus';
import { codePushResolveDeploymentKey } from './codePushResolveDeploymentKey';

/** A report that hangs must not cost a working package its place. */
const REPORT_TIME_MAX = 10_000;

async function deployReport({ appVersion, label }: ScriptPackage): Promise<void> {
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
  if (running.isFirstRun) {
    await Promise.race([deployReport(running).catch(noop), sleep(REPORT_TIME_MAX)]);
  }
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
