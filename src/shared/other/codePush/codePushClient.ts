import { deviceUniqueId } from '#/platform/deviceId';
import {
  type ScriptPackageFailure,
  type ScriptPackageInfo,
  scriptPackageDownload,
  scriptPackageInstall,
  scriptPackagePendingDrop,
  scriptPackages,
} from '#/platform/scriptPackages';
import { envVersionGet } from '#/shared/env/core/envVersion';
import { codePushResolveServerUrl } from './codePushResolveServerUrl';
import { type CodePushUpdateAnswer, codePushUpdateFetch } from './codePushUpdateFetch';

export type CodePushLocalPackage = {
  label: string;
  /** The package runs from the next start on. */
  install: () => Promise<void>;
};

/** A package on offer. */
export type CodePushRemotePackage = {
  label: string;
  description: string;
  /** Present when it was tried here and rolled back. */
  failure?: ScriptPackageFailure;
  download: () => Promise<CodePushLocalPackage>;
};

function remotePackageMake(
  { label = '', description = '', ...info }: CodePushUpdateAnswer['update_info'],
  failures: Record<string, ScriptPackageFailure>,
): CodePushRemotePackage | null {
  const { package_hash: hash, download_url: url, target_binary_range } = info;
  if (!hash || !url) return null;
  const local: ScriptPackageInfo = {
    hash,
    label,
    description,
    appVersion: target_binary_range ?? envVersionGet(),
  };
  return {
    label,
    description,
    failure: failures[hash],
    download: async () => {
      // Plain files name it by its path on their server.
      await scriptPackageDownload(local, new URL(url, codePushResolveServerUrl('')).href);
      return { label, install: () => scriptPackageInstall(local) };
    },
  };
}

/** The newest package, unless the app has it already. */
export async function codePushCheck(
  onVersionMismatch?: () => void,
): Promise<CodePushRemotePackage | null> {
  const packages = await scriptPackages();
  const { update_info } = await codePushUpdateFetch({
    app_version: envVersionGet(),
    label: packages?.running?.label,
    package_hash: packages?.running?.hash,
    client_unique_id: await deviceUniqueId(),
  });
  if (update_info.update_app_version) {
    onVersionMismatch?.();
    return null;
  }
  const { is_available, is_disabled, package_hash } = update_info;
  const pending = packages?.pending?.hash;
  if (is_disabled) {
    // Withdrawn after it came, and before it ever ran.
    if (pending && pending === package_hash) await scriptPackagePendingDrop();
    return null;
  }
  if (!is_available || [packages?.running?.hash, pending].includes(package_hash)) return null;
  return remotePackageMake(update_info, packages?.failures ?? {});
}
