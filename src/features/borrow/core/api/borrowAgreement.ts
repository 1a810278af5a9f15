/*
 * Downloads loan agreements as PDF files and offers them for saving. Both mutations only build a
 * path and a file name; the shared helper fetches from the backend and reports whether the file
 * was saved.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { envServer } from '#/shared/env/utils/envServer';
import { fileDownload } from '#/shared/other/utils/files/fileDownload';
import { fileMake } from '#/shared/other/utils/files/fileMake';
import { fileSave } from '#/shared/other/utils/files/fileSave';

/** True once the user has the file. */
async function borrowAgreementDownload(path: string, fileName: string): Promise<boolean> {
  const file = fileMake(fileName, { encoding: 'base64' });
  // A failed download gives false without trying to save; otherwise the result of saving decides.
  return (await fileDownload(file, `${envServer().backend}${path}`)) ? fileSave(file) : false;
}

/** The agreement of a loan that hasn't been taken. */
export function borrowAgreementPreviewDownloadMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(borrowAgreementPreviewDownloadMutation),
    // Amount and ticker travel in the query string, as there is no transfer id before the loan is
    // taken.
    mutationFn: (loan: { amount: string; ticker: string }) =>
      borrowAgreementDownload(
        `/v2/borrow/terms?${httpSearchParamsIntoString(loan)}`,
        'crypto-borrow-terms.pdf',
      ),
    changes: [],
  });
}

/** Takes the id of the transfer that took the loan. */
export function borrowAgreementDownloadMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(borrowAgreementDownloadMutation),
    // The id is escaped in the file name too: a slash in it would otherwise read as a folder.
    mutationFn: (id: string) =>
      borrowAgreementDownload(
        fillPath('/v2/borrow/terms/:id', { id }),
        `crypto-borrow-terms-${encodeURIComponent(id)}.pdf`,
      ),
    changes: [],
  });
}
