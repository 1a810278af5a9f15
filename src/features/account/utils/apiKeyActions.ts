// Making and removing keys, under the second factor.
import { twoFaErrorIsCancelled } from '#/features/twoFa/utils/perform/twoFaErrorIsCancelled';
import type { Action } from '#/shared/action/actionRun';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { toastErrorShow, toastSuccessShow, toastWarningShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  type ApiKey,
  type ApiKeyNew,
  type ApiKeyType,
  apiKeyCreateMutation,
  apiKeyDeleteMutation,
} from '../core/api/apiKeys/apiKeys';
import {
  accountCaptureApiKeyDeleteClick,
  accountCaptureApiKeyDeleteConfirm,
} from './analytics/apiKeyCapture';
import { useTwoFaProtected } from './useTwoFaProtected';

/**
 * What the caller does after a key is made: `onDone` gets the full key, `onUnknown` takes over
 * when there is none to show.
 */
type ApiKeyCreateNext = Pick<Action, 'leadsTo'> & {
  onDone: (apiKey: ApiKeyNew) => void;
  /** Where the new key stands when it can't be shown. */
  onUnknown?: () => void;
};

export function useApiKeyCreate(
  type: ApiKeyType,
  { leadsTo, onDone, onUnknown }: ApiKeyCreateNext,
) {
  // No `onMissing` is given, so a user without a second factor is sent to the screen that sets one
  // up.
  const { perform } = useTwoFaProtected();
  return useAction(
    () => perform((twoFa) => mutationExecute(apiKeyCreateMutation(), { twoFa, type })),
    {
      whereToLook: t('apiKey.whereToLookCreated'),
      leadsTo,
      onDone: ({ apiKey, apiSecret, id }) => {
        // An answer with any of the three absent or empty can't be shown, so it ends in a warning
        // and `onUnknown`, never in `onDone`.
        if (apiKey && apiSecret && id) return onDone({ apiKey, apiSecret, id });
        toastWarningShow(t('apiKey.secretMissing'));
        onUnknown?.();
      },
      onUnknown,
    },
  );
}

export function useApiKeyRemove(apiKey: ApiKey, source: string) {
  // Replaces the default navigation with a toast, so the user stays on the screen.
  const { demand, perform } = useTwoFaProtected(() => toastErrorShow(t('apiKey.enable2FA')));
  return useAction(
    async () => {
      const record = { apiKey, error: null, partnerName: apiKey.partnerName, source };
      accountCaptureApiKeyDeleteClick(record);
      // Runs ahead of `perform` and outside `failureReport`: a user without a second factor leaves
      // only the click event. `perform` calls it again to get its user.
      demand();

      // Every refused code is reported, and the flow's failure unless it is one of these.
      const reported = new Set<unknown>();
      // Sits both on the request and on the whole flow. A refusal that passes through both is the
      // same object, so the set lets it be reported once.
      const failureReport = (error: unknown): never => {
        if (!twoFaErrorIsCancelled(error) && !reported.has(error)) {
          reported.add(error);
          accountCaptureApiKeyDeleteConfirm({ ...record, error: captureErrorMake(error) });
        }
        // Rethrown so that the flow sees the refusal, and so that the success steps below are
        // skipped.
        throw error;
      };
      await perform((twoFa) =>
        mutationExecute(apiKeyDeleteMutation(), { id: apiKey.id, twoFa }).catch(failureReport),
      ).catch(failureReport);

      accountCaptureApiKeyDeleteConfirm(record);
      toastSuccessShow(t('apiKey.toast.successDelete'));
    },
    { whereToLook: t('apiKey.whereToLook') },
  );
}
