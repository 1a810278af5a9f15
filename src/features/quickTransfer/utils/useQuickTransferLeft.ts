import { useEffect } from 'react';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { useApiSession } from '#/shared/api/core/session/SessionProvider';
import { modalLazy, modalPresent } from '#/shared/designSystem';
import { noop } from '#/shared/other/core/noop';
import { quickTransferTransactionDetailsQuery } from '../core/api/quickTransferTransactions';
import { quickTransferIsOpen } from '../core/quickTransferRecords';
import { quickTransferLeftFind } from '../core/quickTransferSent';

const QuickTransferLeftModal = modalLazy(() =>
  import('../components/QuickTransferLeftModal').then((m) => m.QuickTransferLeftModal),
);

/** One at a time: the next one waits for the next start. */
async function transferLeftTell(): Promise<void> {
  for (const id of await quickTransferLeftFind()) {
    const transfer = await queryFetch(quickTransferTransactionDetailsQuery({ id })).catch(noop);
    // The exchange needn't tell the state.
    if (transfer && (!transfer.status || quickTransferIsOpen(transfer))) {
      return modalPresent(QuickTransferLeftModal, transfer);
    }
  }
}

/** Asks whoever is back about their transfers that are neither sent nor cancelled. */
export function useQuickTransferLeft(): void {
  const account = useApiSession()?.externalId;
  useEffect(() => {
    if (account) transferLeftTell().catch(noop);
  }, [account]);
}
