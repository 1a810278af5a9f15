// What became of the transfers that were confirmed on this phone: the exchange needn't tell.
import { pageIsGone, pageLifeShow } from '#/platform/pageLife';
import { apiSession } from '#/shared/api/core/session/apiSession';
import { useStore } from '#/shared/designSystem';
import { storeCreate } from '#/shared/other/core/store/storeCreate';
import { QuickTransferStatus, quickTransferStatusRead } from './quickTransferRecords';

type Sent = {
  id: string;
  account: string | undefined;
  /** The window that has confirmed it. */
  page: string;
  status: QuickTransferStatus;
};

const KEPT = 20;

const store = storeCreate<{ sent: Sent[] }>(() => ({ sent: [] }), {
  name: 'quickTransferSentStore',
});

let ownPage: string | undefined;

/** Without a state, nobody knows how it has ended. */
export function quickTransferSentNote(id: string, status?: QuickTransferStatus): void {
  ownPage ??= pageLifeShow();
  const noted = status && { id, account: apiSession()?.externalId, page: ownPage, status };
  // Other windows note theirs.
  void store.persist.rehydrate();
  store.setState(({ sent }) => {
    const others = sent.filter((each) => each.id !== id);
    return { sent: noted ? [noted, ...others].slice(0, KEPT) : others };
  });
}

/** The state that the exchange has `told`, or else the one that this phone has brought about. */
export function useQuickTransferStatus(
  id: string,
  told: string | undefined,
): QuickTransferStatus | undefined {
  const own = useStore(store, ({ sent }) => sent.find((each) => each.id === id)?.status);
  return quickTransferStatusRead(told) ?? own;
}

/** The user's transfers that an app that is gone has neither sent nor cancelled. */
export async function quickTransferLeftFind(): Promise<string[]> {
  const account = apiSession()?.externalId;
  const open = store
    .getState()
    .sent.filter((each) => each.account === account && each.status === QuickTransferStatus.Pending);
  const left = await Promise.all(
    open.map(async ({ id, page }) => (page === ownPage || (await pageIsGone(page)) ? id : [])),
  );
  return left.flat();
}
