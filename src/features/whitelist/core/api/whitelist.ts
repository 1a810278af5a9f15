import type { TwoFaFields } from '#/features/twoFa/core/api/twoFaContract';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadOrNull } from '#/shared/api/core/http/httpRead';
import { recordsWhole } from '#/shared/api/core/http/recordsWhole';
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

/** The addresses to which the user lets money leave. */
export function whitelistSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(whitelistSettingsQuery),
    queryFn: async (context) => {
      const settings = await httpReadOrNull<WhitelistSettings>(
        context,
        '/v2/settings/whitelist',
      ).catch(apiNullIfNotFound);
      // An exchange without whitelists lets money leave to any address.
      if (!settings) return { isEnabled: false, addresses: [] };
      // One of digits alone may come as a number, at which the form of a withdrawal would fail.
      const addresses =
        settings.addresses &&
        recordsWhole(settings.addresses, ['address', 'ticker']).map((each) => ({
          ...each,
          address: String(each.address),
        }));
      return { ...settings, addresses };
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
