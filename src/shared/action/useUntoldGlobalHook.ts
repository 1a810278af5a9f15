import { useEffect } from 'react';
import { appStateSubscribe } from '#/platform/appState';
import { pageIsGone, pageLifeShow } from '#/platform/pageLife';
import { httpActsPending } from '#/shared/api/core/http/httpExecute';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { toastNoticesGet } from '#/shared/designSystem/components/toast/toastStore';
import { t } from '#/shared/localization/t';
import { storage } from '#/shared/other/utils/storage/storage';
import { actionsRunning } from './actionStep';
import { codeIsAwaited } from './codeAwaited';

const KEY = 'action.untold';

type Untold = { text: string; title?: string };

/** What the user would never hear of if the app were gone now: outcomes, and that a code went unused. */
function untoldFind(): Untold[] {
  const isSending = httpActsPending() > 0;
  if (!isSending && codeIsAwaited()) {
    return [{ text: t('action.codeMissed.text'), title: t('action.codeMissed.title') }];
  }
  const sent = isSending ? actionsRunning() : [];
  return [
    ...toastNoticesGet().map(({ config, text }) => ({ text, title: config.title })),
    ...sent.flatMap(({ unknownTitle, whereToLook }) =>
      whereToLook ? { text: whereToLook, title: unknownTitle ?? t('action.unknown') } : [],
    ),
  ];
}

/** With the page that has kept it. */
type Kept = Untold & { page: string };

const keptGet = (): Kept[] => JSON.parse(storage.getString(KEY) ?? '[]');

async function untoldTell(): Promise<void> {
  const kept = keptGet();
  // What another window has kept is its own: it is only hidden, and goes on.
  if (!kept[0] || !(await pageIsGone(kept[0].page))) return;
  storage.remove(KEY);
  for (const { text, title } of kept) toastErrorShow(text, { subject: KEY, title });
}

function untoldKeep(): () => void {
  const page = pageLifeShow();
  void untoldTell();
  // Phones end hidden apps without a word. A reload hides its page, too.
  return appStateSubscribe((status) => {
    const untold = status === 'background' ? untoldFind() : [];
    if (untold.length > 0) {
      storage.set(KEY, JSON.stringify(untold.map((each): Kept => ({ ...each, page }))));
    } else if (keptGet()[0]?.page === page) {
      storage.remove(KEY);
    }
  });
}

/** Tells at the next start what an app that was closed or reloaded has left open. */
export function useUntoldGlobalHook(): void {
  useEffect(untoldKeep, []);
}
