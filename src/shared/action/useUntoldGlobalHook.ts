import { useEffect } from 'react';
import { appLeaveSubscribe } from '#/platform/appState';
import { pageIsGone, pageLifeShow } from '#/platform/pageLife';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import {
  toastNoticesEnd,
  toastNoticesGet,
} from '#/shared/designSystem/components/toast/toastStore';
import { t } from '#/shared/localization/t';
import { storage } from '#/shared/other/utils/storage/storage';
import { actionsSent } from './actionStep';
import { codeIsAwaited } from './codeAwaited';

const KEY = 'action.untold';
const GUEST_CODE = 'action.guestCode';

/** With whose account it belongs to: it waits for them. */
type Untold = {
  text: string;
  title?: string;
  account?: string | null;
  /** What signing in settles, as a sign-up's link does in place of its code. */
  isForGuests?: boolean;
};

/** What the user would never hear of if the app were gone now: outcomes, and that a code went unused. */
function untoldFind(): Untold[] {
  const told = toastNoticesGet().map(({ account, config, subjects, text }) => ({
    text,
    title: config.title,
    account,
    isForGuests: subjects?.includes(GUEST_CODE),
  }));
  const sent = actionsSent();
  if (sent.length > 0) {
    const words = sent.flatMap(({ account, unknownTitle, whereToLook }) =>
      whereToLook ? { text: whereToLook, title: unknownTitle ?? t('action.unknown'), account } : [],
    );
    return [...told, ...words];
  }
  if (!codeIsAwaited()) return told;
  const codeMissed = { text: t('action.codeMissed.text'), title: t('action.codeMissed.title') };
  return [...told, { ...codeMissed, isForGuests: !isLoggedIn() }];
}

/** With the page that has kept it: several windows of the app may have something to tell. */
type Kept = Untold & { page: string };

const keptGet = (): Kept[] => JSON.parse(storage.getString(KEY) ?? '[]');

function keptSet(kept: Kept[]): void {
  if (kept.length > 0) storage.set(KEY, JSON.stringify(kept));
  else storage.remove(KEY);
}

function keptReplace(page: string, untold: Untold[]): void {
  const others = keptGet().filter((each) => each.page !== page);
  keptSet([...others, ...untold.map((each) => ({ ...each, page }))]);
}

/** A window that is only hidden goes on, and tells by itself. */
async function untoldTell(page: string): Promise<void> {
  if (!(await pageIsGone(page))) return;
  const left = keptGet().filter((each) => each.page === page);
  keptReplace(page, []);
  for (const { account, isForGuests, text, title } of left) {
    if (isForGuests && isLoggedIn()) continue;
    toastErrorShow(text, { account, subject: isForGuests ? GUEST_CODE : KEY, title });
  }
}

/** For a sign-up's link, which tells itself how it ends. */
export function untoldGuestCodeForget(): void {
  keptSet(keptGet().filter(({ isForGuests }) => !isForGuests));
  toastNoticesEnd(GUEST_CODE);
}

function untoldKeep(): () => void {
  for (const page of new Set(keptGet().map((each) => each.page))) void untoldTell(page);
  const own = pageLifeShow();
  // Phones end hidden apps without a word. A reload hides its page, too.
  return appLeaveSubscribe((isAway) => keptReplace(own, isAway ? untoldFind() : []));
}

/** Tells at the next start what an app that was closed or reloaded has left open. */
export function useUntoldGlobalHook(): void {
  useEffect(untoldKeep, []);
}
