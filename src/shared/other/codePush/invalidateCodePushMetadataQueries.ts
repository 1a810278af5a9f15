/*
 * Invalidates the queries of the pending and the running package and of the account's update info
 * side by side, and rejects if one of them fails.
 */
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { accountUpdateInfoQuery } from '#/shared/other/appUpdate/accountUpdateInfoQuery';
import { codePushPendingUpdateQuery, codePushRunningUpdateQuery } from './codePushMetadataQuery';

export async function invalidateCodePushMetadataQueries(): Promise<void> {
  await Promise.all([
    queryInvalidate(codePushPendingUpdateQuery()),
    queryInvalidate(codePushRunningUpdateQuery()),
    queryInvalidate(accountUpdateInfoQuery()),
  ]);
}
