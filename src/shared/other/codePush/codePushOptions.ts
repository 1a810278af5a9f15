import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { accountUpdateInfoQuery } from '#/shared/other/appUpdate/accountUpdateInfoQuery';
import { noop } from '#/shared/other/core/noop';
import { DURATION_HOUR, DURATION_SECOND } from '#/shared/time/duration';
import { codePushPendingUpdateQuery, codePushRunningUpdateQuery } from './codePushMetadataQuery';
import {
  setCodePushBackgroundDownloading,
  setCodePushRemoteUpdate,
  setCodePushRemoteUpdateAvailable,
} from './codePushState';

async function invalidateCodePushMetadataQueries(): Promise<void> {
  await Promise.all([
    queryInvalidate(codePushPendingUpdateQuery()),
    queryInvalidate(codePushRunningUpdateQuery()),
    queryInvalidate(accountUpdateInfoQuery()),
  ]);
}

export type CodePushOptions = {
  /** "onAppResume" is also at the start. */
  checkFrequency: 'manual' | 'onAppResume';
  /** Whether a package that was rolled back may be tried again. */
  rollbackRetry?: { delay: number; attemptsMax: number };
  onDownloadStart?: () => void;
  onDownloadSuccess?: (label: string) => void;
  onDownloadError?: () => void;
};

const CLEAN_UP_DELAY = DURATION_SECOND;

function cleanUp(): void {
  invalidateCodePushMetadataQueries().catch(noop);
  setCodePushRemoteUpdate(null);
  setCodePushRemoteUpdateAvailable(false);
  setCodePushBackgroundDownloading(false);
}

/** Updates come by themselves and run from the next start on. */
export const CodePushOptionsNextRestart: CodePushOptions = {
  checkFrequency: 'onAppResume',
  rollbackRetry: { delay: DURATION_HOUR, attemptsMax: 2 },
  onDownloadStart: () => setCodePushBackgroundDownloading(true),
  onDownloadSuccess: (label) => {
    import('./codePushDownloadReport')
      .then(({ codePushDownloadReport }) => codePushDownloadReport(label))
      .catch(noop);
    setTimeout(cleanUp, CLEAN_UP_DELAY);
  },
  onDownloadError: () => setCodePushBackgroundDownloading(false),
};

// Not used yet: for builds that update only when asked.
export const CodePushOptionsManual: CodePushOptions = { checkFrequency: 'manual' };
