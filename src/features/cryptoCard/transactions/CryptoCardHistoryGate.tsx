import type { ReactNode } from 'react';
import { CryptoCardAccountNotFound } from '../components/accountAvailability';
import { CryptoCardServiceGate } from '../dashboard/CryptoCardGate';

type GateProps = {
  currency?: string;
  /** Of the gate's own states. */
  header?: ReactNode;
  children: (accountId: string) => ReactNode;
};

/** For a screen about an account's past, which can be read after the account is closed, too. */
export function CryptoCardHistoryGate({ children, currency, header }: GateProps) {
  return (
    <CryptoCardServiceGate currency={currency} header={header}>
      {(account) =>
        account.accountId ? (
          children(account.accountId)
        ) : (
          <>
            {header}
            <CryptoCardAccountNotFound currency={account.currency} />
          </>
        )
      }
    </CryptoCardServiceGate>
  );
}
