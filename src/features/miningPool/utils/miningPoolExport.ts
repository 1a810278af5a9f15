/*
 * Makes the file names and URLs of the pool's CSV reports, and carries out an export. Three
 * functions each build a Download for rewards, accounts or one worker; miningPoolExport calls such
 * a function, downloads to a file, passes it to fileSave and shows a toast.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { ModalClosedError, toastErrorShow, toastSuccessShow } from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { t } from '#/shared/localization/t';
import { fileDownload } from '#/shared/other/utils/files/fileDownload';
import { fileMake } from '#/shared/other/utils/files/fileMake';
import { fileNameDays } from '#/shared/other/utils/files/fileNameDays';
import { fileSave } from '#/shared/other/utils/files/fileSave';
import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import type { DateRange } from '#/shared/time/dateRange';
import { DURATION_DAY } from '#/shared/time/duration';
import {
  accountPath,
  linkPath,
  type MiningPoolBy,
  miningPoolPath,
} from '../core/api/miningPoolRequest';

type Download = { fileName: string; url: string };

const ACCOUNT_REPORT_DAYS = 30;
/**
 * Shapes only the file name, as the worker report's URL carries no period. The 30 days above do go
 * into the URL.
 */
const WORKER_REPORT_DAYS = 14;

const periodQuery = ({ from, to }: DateRange) =>
  `from=${dateToSeconds(from)}&to=${dateToSeconds(to)}`;

/** Names come from users and links: they must not lead out of the one file. */
function nameClean(name: string): string {
  // Anything but ASCII letters, digits, '_', '.' and '-' becomes '-', and so does a run of dots as
  // a whole. '../rig №1' turns into '--rig--1', while the dot in 'rig.1' stays.
  return name.replace(/[^\w.-]|\.{2,}/g, '-');
}

/** A link's file holds all of its accounts. */
export function miningPoolRewardsDownload(
  { accountName, linkId }: MiningPoolBy,
  range: DateRange,
): Download {
  // The link wins if both are given.
  const path = linkId
    ? linkPath(linkId, '/rewards/export')
    : accountPath(accountName, '/rewards/export');
  return {
    fileName: `mining_pool_rewards_${fileNameDays([range.from, range.to])}.csv`,
    url: `${envServer().backend}${path}?${periodQuery(range)}`,
  };
}

/** The daily hashrate of one account, or without a name of all. */
export function miningPoolAccountDownload(accountName: string | undefined): Download {
  const to = dateNow();
  const range = { from: new Date(to.getTime() - ACCOUNT_REPORT_DAYS * DURATION_DAY), to };
  // Without a name the parameter is left out, and the file is called 'allAccounts'.
  const account = accountName === undefined ? '' : `&account=${encodeURIComponent(accountName)}`;
  return {
    fileName: `${nameClean(accountName ?? 'allAccounts')}_${fileNameDays([range.from, to])}_daily.csv`,
    url: `${envServer().backend}${miningPoolPath('/accounts/daily-hashrate/report')}?${periodQuery(range)}${account}`,
  };
}

export function miningPoolWorkerDownload(
  accountName: string,
  workerName: string,
  to: Date,
): Download {
  // Rounds down to midnight UTC, then goes back 14 days: 27 March 15:00 gives 13 March 00:00.
  const from = new Date(
    (Math.floor(to.getTime() / DURATION_DAY) - WORKER_REPORT_DAYS) * DURATION_DAY,
  );
  const path = fillPath('/internal/mining-pool/:accountName/workers/:workerName/report', {
    accountName,
    workerName,
  });
  // Served from the frontend's address, unlike the other two reports.
  return {
    fileName: `${nameClean(accountName)}_${nameClean(workerName)}_${fileNameDays([from, to])}_daily.csv`,
    url: `${envServer().frontend}${path}?timeFrame=24h`,
  };
}

/** Tells how it ended, unless the user dismissed a question on the way. */
export async function miningPoolExport(
  downloadMake: () => Download | Promise<Download>,
): Promise<void> {
  try {
    // Called inside the `try`, so a failure to build the URL is reported like a failed download.
    const { fileName, url } = await downloadMake();
    const file = fileMake(fileName);
    // A falsy result from either step throws nothing: it falls through to the error toast without
    // being captured.
    if ((await fileDownload(file, url)) && (await fileSave(file)))
      return toastSuccessShow(t('export.load.done'));
  } catch (error) {
    if (error instanceof ModalClosedError) return;
    captureException(error);
  }
  toastErrorShow(t('export.load.error'));
}
