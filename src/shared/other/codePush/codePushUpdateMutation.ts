/*
 * Wraps the update check as a mutation that gives the package on offer or null, and turns failures
 * into typed errors.
 */
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { CodePushUpdateError } from './CodePushUpdateError';
import { codePushCheck } from './codePushClient';

/** Looks for a package now; null when there is no newer one. */
export function codePushUpdateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(codePushUpdateMutation),
    mutationFn: async () => {
      let isMismatch = false;
      const remote = await codePushCheck(() => {
        isMismatch = true;
      }).catch((error) => {
        throw CodePushUpdateError.Unknown(error);
      });
      // The check gives null for a mismatch too, so only the flag tells the two apart. Thrown
      // after the catch above, which would have wrapped it as unknown.
      if (isMismatch) throw CodePushUpdateError.VersionMismatch();
      return remote;
    },
    changes: [],
  });
}
