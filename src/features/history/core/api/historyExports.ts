// Lists of the history as spreadsheets, which the exchange makes and the user takes from "Reports".
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpRead } from '#/shared/api/core/http/httpRead';
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { historyPageOptions } from '#/shared/api/core/query/historyPaging';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { getPreviousPageParam } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { envServer } from '#/shared/env/utils/envServer';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { fileDownload } from '#/shared/other/utils/files/fileDownload';
import { fileMake } from '#/shared/other/utils/files/fileMake';
import { fileNameDays } from '#/shared/other/utils/files/fileNameDays';
import { fileSave } from '#/shared/other/utils/files/fileSave';
import { dateFromSeconds } from '#/shared/time/date';
import { DURATION_ZERO } from '#/shared/time/duration';
import { timeZoneHeaders } from '#/shared/time/timeZoneHeaders';
import { HistoryReportTimePeriod } from '../historyPeriod';

/**
 * FAIL is 0 and so falsy, as is the undefined of a download that hasn't ended: compare with the
 * constants to tell these two apart.
 */
export const ExportDownloadStatus = { FAIL: 0, DONE: 1 } as const;
export type ExportDownloadStatus = EnumValue<typeof ExportDownloadStatus>;

/** Which list is wanted, and what it is narrowed to. */
export type HistoryExportRequest = {
  /** The list's own name, or the key of its sub-tab. */
  exportType: string;
  /** Seconds, both included. */
  from?: number;
  to?: number;
  /**
   * The named fields have to keep to the types that the index signature below allows, or the type
   * doesn't compile.
   */
  status?: string | number;
  ticker?: string;
  /** Of trades only. */
  timePeriod?: HistoryReportTimePeriod;
  /** Filters of the list's own. */
  [filter: string]: string | number | boolean | undefined;
};

/**
 * One report in the list: its `id` fills the download address, and the other fields except
 * `status` make the file's name.
 */
export type HistoryExportItem = {
  id: string;
  /** The list. */
  subType: string;
  /**
   * `downloadExportMutation` doesn't look at this, so which reports can be downloaded is for the
   * caller to decide.
   */
  status: 'pending' | 'done';
  /** When it was asked for, in seconds. */
  date: number;
  /**
   * Either end may be missing, or all of it; `historyExportFileName` copes with each case.
   */
  params?: { from?: number; to?: number; [filter: string]: string | number | boolean | undefined };
};

export type HistoryExportSettings = {
  /** How many days one report may span. */
  periodDaysMax?: number;
};

/**
 * The answer counts as stale as soon as it arrives, yet no timer asks for it again.
 */
export function exportSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(exportSettingsQuery),
    queryFn: (context) => httpRead<HistoryExportSettings>(context, '/v2/export/settings'),
    refetchInterval: false,
    staleTime: DURATION_ZERO,
  });
}

function historyExportList(searchParams: HttpSearchParams): HttpRequest {
  return { method: 'GET', url: { path: '/v2/export', searchParams } };
}

export function historyExportQuery() {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyExportQuery),
    ...historyPageOptions<HistoryExportItem>(historyExportList),
    getPreviousPageParam,
  });
}

/**
 * Asks for a report but brings no file: the answer is dropped, and `changes` names the list in
 * which the report is to be found. The file itself comes through `downloadExportMutation`.
 */
export function generateExportMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(generateExportMutation),
    // The period is split off because it only picks the path; the bounds and the other filters are
    // sent as they came.
    mutationFn: async ({ timePeriod, ...body }: HistoryExportRequest) => {
      // A request without a period counts as recent, so lists other than trades needn't name one.
      const isOld = timePeriod === HistoryReportTimePeriod.Old;
      const path = isOld ? '/v2/export/archive/history' : '/v2/export/history';
      await httpExecute({ method: 'POST', url: { path }, body, headers: timeZoneHeaders() });
    },
    changes: [historyExportQuery],
  });
}

export function historyExportFileName({ date, params, subType }: HistoryExportItem): string {
  // The comparison is with undefined, so an end at second 0 is kept. With one end given, the name
  // is made of that end alone.
  const ends = [params?.from, params?.to].filter((end) => end !== undefined);
  // A period of 5 March to 6 April gives "5 Mar 2026-6 Apr 2026"; without both ends the day of
  // `date` stands in for it.
  const days = fileNameDays((ends.length > 0 ? ends : [date]).map(dateFromSeconds));
  return `Export(${subType})${days}.xlsx`;
}

export function downloadExportMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(downloadExportMutation),
    // It takes the whole item and not just its id, since the file's name needs the list, the
    // period and the date.
    mutationFn: async (item: HistoryExportItem): Promise<ExportDownloadStatus> => {
      const file = fileMake(historyExportFileName(item), { encoding: 'base64' });
      const address = `${envServer().backend}${fillPath('/v2/export/:id', { id: item.id })}`;
      // The order matters: saving starts only after the download has given something other than
      // undefined, so a failed one is never offered for saving.
      const isSaved = (await fileDownload(file, address)) !== undefined && (await fileSave(file));
      // A file that wasn't saved is a result and not an error, so callers have to check the
      // status. What either step throws still rejects the mutation.
      return isSaved ? ExportDownloadStatus.DONE : ExportDownloadStatus.FAIL;
    },
    adds: false,
    changes: [],
  });
}
