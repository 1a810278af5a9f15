import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpReadOrNull } from '#/shared/api/core/http/httpRead';
import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

const PATH = '/v2/settings/billing-address';

/** The one address that card payments are billed to. */
export type BillingAddress = {
  firstName: string;
  lastName: string;
  /** The country's two-letter `code`. */
  country: string;
  city: string;
  line1: string;
  line2?: string;
  zip: string;
};

/** For "none" the exchange leaves the address out or sends an empty value. */
type AddressAnswer = { address?: BillingAddress | [] | null };

const PARTS = ['firstName', 'lastName', 'country', 'city', 'line1', 'line2', 'zip'] as const;

/** What the forms take: a part that isn't stored may come as `null`, and a postal code as a number. */
export function billingAddressRead(answer: AddressAnswer | null): BillingAddress | null {
  const address = { ...answer?.address } as Partial<BillingAddress>;
  const parts = PARTS.flatMap((name) => (address[name] ? [[name, String(address[name])]] : []));
  return parts.length > 0 ? Object.fromEntries(parts) : null;
}

/** The stored address; null when there is none. */
export function billingAddressQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(billingAddressQuery),
    queryFn: async (context) =>
      billingAddressRead(await httpReadOrNull<AddressAnswer>(context, PATH)),
  });
}

export function billingAddressUpdate(body: BillingAddress): HttpRequest {
  return { method: 'POST', acts: false, url: { path: `${PATH}/edit` }, body };
}

export function billingAddressDelete(): HttpRequest {
  return { method: 'DELETE', url: { path: PATH } };
}

async function addressChange(request: HttpRequest): Promise<void> {
  await httpExecute(request);
}

export function billingAddressCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(billingAddressCreateMutation),
    mutationFn: (body: BillingAddress) =>
      addressChange({ method: 'POST', acts: false, url: { path: PATH }, body }),
    changes: [billingAddressQuery],
  });
}

export function billingAddressUpdateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(billingAddressUpdateMutation),
    mutationFn: (body: BillingAddress) => addressChange(billingAddressUpdate(body)),
    changes: [billingAddressQuery],
  });
}

export function billingAddressDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(billingAddressDeleteMutation),
    mutationFn: () => addressChange(billingAddressDelete()),
    changes: [billingAddressQuery],
  });
}
