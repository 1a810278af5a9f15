import { deviceUniqueId } from '#/platform/deviceId';
import { codePushReportStatusDownload } from './codePushReportStatus';
import { codePushResolveDeploymentKey } from './codePushResolveDeploymentKey';

/** Tells the update service that this phone has downloaded a package. */
export async function codePushDownloadReport(label: string): Promise<void> {
  await codePushReportStatusDownload({
    clientUniqueId: await deviceUniqueId(),
    deploymentKey: codePushResolveDeploymentKey(),
    label,
  });
}
