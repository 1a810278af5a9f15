/*
 * Checks for eight payment mutations that the notice about a failed request outlives a later
 * success of the same mutation. Each case runs its mutation twice through mutationExecute with the
 * HTTP layer mocked: the first run fails as a fetch error and is reported, the second succeeds.
 * The toast from the first must still be there, since the success of the second says nothing about
 * whether the first payment went through.
 */
import { botWithdrawMutation } from '#/features/bots/core/api/botActions';
import {
  botSpotDcaIncreaseMutation,
  botSpotDcaManualBuyMutation,
} from '#/features/bots/core/api/botSpotDca';
import { botSpotGridIncreaseMutation } from '#/features/bots/core/api/botSpotGrid';
import {
  cognaraStrategyClaimMutation,
  cognaraStrategyIncreaseMutation,
  cognaraStrategyWithdrawMutation,
} from '#/features/cognara/core/api/cognaraCapital';
import { earnOpenLendingPlanMutation } from '#/features/earn/core/api/earnFixedInvestments';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { MutationConfig } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { toastNoticesGet } from '#/shared/designSystem/components/toast/toastStore';

jest.mock('#/shared/capture/core/captureRuntime');
jest.mock('#/shared/api/core/http/httpExecute');

test.each([
  botSpotDcaIncreaseMutation,
  botSpotDcaManualBuyMutation,
  botSpotGridIncreaseMutation,
  botWithdrawMutation,
  cognaraStrategyClaimMutation,
  cognaraStrategyIncreaseMutation,
  cognaraStrategyWithdrawMutation,
  earnOpenLendingPlanMutation,
])('a second payment doesn’t tell what became of the first: %p', async (paymentMake) => {
  // The function's name differs from case to case, so a toast left by an earlier case can't
  // satisfy the search at the end.
  const whereToLook = paymentMake.name;
  const payment = paymentMake() as MutationConfig<unknown, object>;
  const pay = () => mutationExecute(payment, { amount: '1', id: '1' });
  jest.mocked(httpExecute).mockRejectedValueOnce(new HttpError({ tag: 'fetch', error: undefined }));
  await pay().catch((error: unknown) => actionErrorReport(error, { whereToLook }));
  jest.mocked(httpExecute).mockResolvedValueOnce({});
  await pay();
  expect(toastNoticesGet().some(({ text }) => text.endsWith(whereToLook))).toBe(true);
});
