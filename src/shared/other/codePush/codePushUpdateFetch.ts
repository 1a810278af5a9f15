import { networkFetch } from '#/platform/networkFetch';
import { scriptPackagesClear } from '#/platform/scriptPackages';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { codePushResolveDeploymentKey } from './codePushResolveDeploymentKey';
import { codePushResolveServerUrl } from './codePushResolveServerUrl';
import { codePushRestart } from './codePushRestart';
import { setCodePushRemoteUpdateAvailable } from './codePushState';

type CodePushUpdateRequest = {
  app_version: string;
  label?: string;
  /** Of the running package. */
  package_hash?: string;
  client_unique_id?: string;
};

export type CodePushUpdateAnswer = {
  update_info: {
    is_available: boolean;
    is_disabled?: boolean;
    package_hash?: string;
    label?: string;
    description?: string;
    download_url?: string;
    /** The native version that the package is for. */
    target_binary_range?: string;
    /** The newest package was released for another native version. */
    update_app_version?: boolean;
  };
};

function addressMake({ app_version, ...optional }: CodePushUpdateRequest): string {
  const url = codePushResolveServerUrl('/update_check');
  url.searchParams.set('deployment_key', codePushResolveDeploymentKey());
  url.searchParams.set('app_version', app_version);
  for (const name of ['label', 'package_hash', 'client_unique_id'] as const) {
    const value = optional[name];
    if (value) url.searchParams.set(name, value);
  }
  return url.href;
}

async function answerRead(response: Response): Promise<CodePushUpdateAnswer> {
  if (response.ok) return response.json();
  const { status, statusText } = response;
  const error = new Error(`[CodePush] update_check failed: ${status} ${statusText}`);
  if (status < 500) captureException(error);
  throw error;
}

/** Asks the update server for the newest package. One that was disabled there stops running here. */
export async function codePushUpdateFetch(
  request: CodePushUpdateRequest,
): Promise<CodePushUpdateAnswer> {
  // An answer that the browser has kept would hide a withdrawal.
  const response = await networkFetch(addressMake(request), { cache: 'no-store' });
  const answer = await answerRead(response);
  const { is_available, is_disabled, package_hash } = answer.update_info;

  const isRunning = Boolean(request.package_hash) && request.package_hash === package_hash;
  if (is_disabled === true && isRunning) {
    await scriptPackagesClear();
    codePushRestart();
  }
  // Where plain files answer, they say the same to those who have the package.
  setCodePushRemoteUpdateAvailable(is_available === true && is_disabled !== true && !isRunning);
  return answer;
}
