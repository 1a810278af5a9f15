import { useEffect } from 'react';
import { appStateSubscribe } from '#/platform/appState';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { toastNoticesGet } from '#/shared/designSystem/components/toast/toastStore';
import { t } from '#/shared/localization/t';
import { storage } from '#/shared/other/utils/storage/storage';
import { actionsRunning } from './actionRun';
import { codeIsAwaited } from './codeAwaited';

const KEY = 'action.untold';

type Untold = { subject: string; text: string; title?: string };

/** What the user would never hear of if the app were gone now: outcomes, and that a code went unused. */
function untoldFind(): Untold[] {
  // What the app reports by itself goes out at this very moment.
  const isSending = queryClient.isMutating({ predicate: ({ meta }) => !meta?.isUnasked }) > 0;
  if (!isSending && codeIsAwaited()) {
    const text = t('action.codeMissed.text');
    return [{ subject: text, text, title: t('action.codeMissed.title') }];
  }
  const sent = isSending ? actionsRunning() : [];
  return [
    ...toastNoticesGet().flatMap(({ config, isOver, subject, text }) =>
      subject && !isOver ? { subject, text, title: config.title } : [],
    ),
    ...sent.flatMap(({ unknownTitle, whereToLook }) =>
      whereToLook
        ? {
            subject: whereToLook,
            text: whereToLook,
            title: unknownTitle ?? t('action.unknown'),
          }
        : [],
    ),
  ];
}

function untoldKeep(): () => void {
  const kept: Untold[] = JSON.parse(storage.getString(KEY) ?? '[]');
  storage.remove(KEY);
  for (const { text, ...options } of kept) toastErrorShow(text, options);
  // Phones end hidden apps without a word. A reload hides its page, too.
  return appStateSubscribe((status) => {
    const untold = status === 'background' ? untoldFind() : [];
    if (untold.length > 0) storage.set(KEY, JSON.stringify(untold));
    else storage.remove(KEY);
  });
}

/** Tells at the next start what an app that was closed or reloaded has left open. */
export function useUntoldGlobalHook(): void {
  useEffect(untoldKeep, []);
}
