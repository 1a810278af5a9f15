import type { TwoFaFields } from '#/features/twoFa/core/api/twoFaContract';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { flagFind } from '#/shared/api/core/answers/fields';
import { listFind } from '#/shared/api/core/answers/payload';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadOrNull } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

export type WhitelistAddress = {
  address: string;
  ticker: string;
  description: string;
  createdAt: number;
};

export type WhitelistSettings = {
  isEnabled: boolean;
  /** Support has locked it: nothing can be changed. */
  isLocked?: boolean;
  addresses: WhitelistAddress[];
};

/** What isn't found stays unknown. */
export function whitelistSettingsRead(sent: object): WhitelistSettings {
  const addresses = listFind<WhitelistAddress>(sent);
  return {
    isEnabled: flagFind(sent, 'isEnabled', /enabled|active|status/i),
    isLocked: flagFind(sent, 'isLocked', /locked/i),
    // One of digits alone may come as a number, at which the form of a withdrawal would fail.
    addresses:
      addresses &&
      recordsWhole(addresses, ['address', 'ticker']).map((each) => ({
        ...each,
        address: String(each.address),
      })),
  } as WhitelistSettings;
}

/** The addresses to which the user lets money leave. */
export function whitelistSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(whitelistSettingsQuery),
    queryFn: async (context) => {
      const sent = await httpReadOrNull<object>(context, '/v2/settings/whitelist').catch(
        apiNullIfNotFound,
      );
      // An exchange without whitelists lets money leave to any address.
      return sent ? whitelistSettingsRead(sent) : { isEnabled: false, addresses: [] };
    },
  });
}

/** Turns the whitelist on, or off when it is on. */
export function whitelistEnableMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(whitelistEnableMutation),
    mutationFn: async ({ passkey, totp }: TwoFaFields) => {
      const body: TwoFaFields = { passkey, totp };
      await httpPost('/v2/settings/whitelist', body);
    },
    changes: [whitelistSettingsQuery],
  });
}

/** `type` and `typeId` say what the code in the e-mail confirms. */
type AddressAdd = Omit<WhitelistAddress, 'createdAt'> & {
  type: string;
  typeId: string;
  twoFa: TwoFaPayload;
};

export function whitelistAddressAddMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(whitelistAddressAddMutation),
    mutationFn: async ({ twoFa: { code, passkey, totp }, ...address }: AddressAdd) => {
      const body = { ...address, code, passkey, totp };
      await httpPost('/v2/settings/whitelist/address', body);
    },
    changes: [whitelistSettingsQuery],
  });
}

export function whitelistAddressDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(whitelistAddressDeleteMutation),
    mutationFn: ({ address, ticker }: Pick<WhitelistAddress, 'address' | 'ticker'>) =>
      httpExecute({
        method: 'DELETE',
        url: { path: '/v2/settings/whitelist/address', searchParams: { address, ticker } },
      }),
    changes: [whitelistSettingsQuery],
  });
}
