/*
 * Stands between the billing address query and the screens that need its answer, so that they are
 * handed either an address or a definite null.
 */
import type { ReactNode } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ScreenStateAbsent, ScreenStateNotAuthorized } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { type BillingAddress, billingAddressQuery } from '../core/api/billingAddress';

/** Draws its screen once it is known whether there is an address. */
export function BillingAddressGate({
  children,
}: {
  children: (address: BillingAddress | null) => ReactNode;
}) {
  const isLoggedIn = useIsLoggedIn();
  const { data: address, isError, refetch } = useQuery(billingAddressQuery());
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Null is an answer too, "no address", and goes to the children; undefined alone means not
  // loaded or failed.
  if (address !== undefined) return children(address);
  return <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('billingAddress.failed')} />;
}
