/*
 * Posts reports about a package to the update server as JSON, one for its download and one for its
 * deploy. Both rename their fields to the snake case that is sent, and share one sender.
 */
import { networkFetch } from '#/platform/networkFetch';
import { codePushResolveServerUrl } from './codePushResolveServerUrl';

async function reportSend(path: string, body: Record<string, string>): Promise<void> {
  // The response that networkFetch gives is dropped with its status unread, so callers learn only
  // of a rejection.
  await networkFetch(codePushResolveServerUrl(path).href, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  });
}

type DownloadReport = { clientUniqueId: string; deploymentKey: string; label: string };

export function codePushReportStatusDownload(report: DownloadReport): Promise<void> {
  return reportSend('/report_status/download', {
    client_unique_id: report.clientUniqueId,
    deployment_key: report.deploymentKey,
    label: report.label,
  });
}

type DeployReport = DownloadReport & { appVersion: string; status: 'DeploymentSucceeded' };

export function codePushReportStatusDeploy(report: DeployReport): Promise<void> {
  return reportSend('/report_status/deploy', {
    app_version: report.appVersion,
    client_unique_id: report.clientUniqueId,
    deployment_key: report.deploymentKey,
    label: report.label,
    status: report.status,
  });
}
