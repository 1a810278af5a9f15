/*
 * Turns a package on offer into an installed one, as a mutation. The download comes first, and its
 * failure is captured and thrown again as a signature or a download error. Only a package that has
 * arrived is reported and installed, and a failed install becomes an unknown error that wraps its
 * cause. The metadata query is named as what the mutation changes.
 */
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { noop } from '#/shared/other/core/noop';
import { CodePushInstallError } from './CodePushInstallError';
import type { CodePushLocalPackage, CodePushRemotePackage } from './codePushClient';
import { codePushDownloadReport } from './codePushDownloadReport';
import { codePushMetadataQuery } from './codePushMetadataQuery';

/**
 * Keep these in lower case: the message is lowered before it is searched for them.
 */
const MESSAGES = [
  'code signing',
  'could not be verified',
  'no jwt signature',
  'cannot find signature',
  'signature verification failed',
];

/** Whether a downloaded package was refused for its signature. */
function codePushIsSignatureError(error: unknown): boolean {
  if (!(error instanceof Error)) return false;
  if ('domain' in error && error.domain === 'io.jwt') return true;
  const message = error.message.toLowerCase();
  return MESSAGES.some((part) => message.includes(part));
}

async function download(pkg: CodePushRemotePackage): Promise<CodePushLocalPackage> {
  try {
    return await pkg.download();
  } catch (error) {
    // The cause is captured here, because the error thrown below doesn't carry it.
    captureException(error, { codePushLabel: pkg.label });
    throw codePushIsSignatureError(error)
      ? CodePushInstallError.SignatureInvalid()
      : CodePushInstallError.FailedToDownload();
  }
}

/** Downloads and installs a package now. It runs from the next start on. */
export function codePushInstallMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(codePushInstallMutation),
    mutationFn: async ({ pkg }: { pkg: CodePushRemotePackage }) => {
      const local = await download(pkg);
      // Not awaited, and its failure is dropped, so a lost report neither delays nor fails the
      // install.
      codePushDownloadReport(local.label).catch(noop);
      await local.install().catch((error) => {
        throw CodePushInstallError.Unknown(error);
      });
    },
    changes: [codePushMetadataQuery],
    changesAwaited: true,
  });
}
