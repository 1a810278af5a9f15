/*
 * Holds the requests for listing, registering, renaming and deleting passkeys. Registration takes
 * two calls: the start mutation fetches the options, the phone makes a credential from them, and
 * the finish mutation sends it back. Each mutation names in `changes` the queries that its success
 * affects, so a new mutation has to list them too.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadRecords } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import type { TwoFaPayload } from '../TwoFaPayload';
import type { PasskeyCredential, PasskeyEntry, PasskeyRegistrationOptions } from './twoFaContract';

/** The user's passkeys. */
export function passkeyListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(passkeyListQuery),
    // The callback derives a name from the end of the id, so that a row has something to show:
    // `AbCdEfGhIjKl` gives `…EfGhIjKl`. An id of eight characters or fewer appears whole after the
    // ellipsis.
    queryFn: (context) =>
      httpReadRecords<PasskeyEntry>(context, '/v2/settings/passkeys', ['id'], ({ id }) => ({
        name: `…${id.slice(-8)}`,
        transports: [],
      })),
  });
}

/** Gives what the phone needs to make a passkey. */
export function passkeyRegistrationStartMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(passkeyRegistrationStartMutation),
    // Starting alters no list or setting, hence the empty `changes`; the finish mutation names the
    // queries.
    mutationFn: () =>
      httpAsk<PasskeyRegistrationOptions>(
        { method: 'POST', url: { path: '/v2/settings/passkeys/register/start' }, body: {} },
        ['challenge', 'rp', 'user'],
      ),
    changes: [],
  });
}

type PasskeyRegistration = PasskeyCredential & { twoFa: TwoFaPayload | null };

/** Tells the exchange of a passkey that the phone has made. */
export function passkeyRegistrationFinishMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(passkeyRegistrationFinishMutation),
    // `twoFa` is kept out of the spread and sent as `passkey` and `totp`, both undefined when it
    // is null. The settings are listed beside the passkeys because a first passkey also changes
    // whether the user has a second factor.
    mutationFn: ({ twoFa, ...credential }: PasskeyRegistration) =>
      httpPost<PasskeyEntry>('/v2/settings/passkeys/register/finish', {
        ...credential,
        passkey: twoFa?.passkey,
        totp: twoFa?.totp,
      }),
    adds: false,
    changes: [passkeyListQuery, apiSettingsQuery],
  });
}

/**
 * A new name leaves the user's factors as they were, so the list is the one query named here.
 */
export function passkeyRenameMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(passkeyRenameMutation),
    mutationFn: async ({ id, name }: { id: string; name: string }) => {
      const path = fillPath('/v2/settings/passkeys/:id/rename', { id });
      await httpPost(path, { name });
    },
    adds: false,
    changes: [passkeyListQuery],
  });
}

export function passkeyDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(passkeyDeleteMutation),
    // Unlike at registration, `twoFa` can't be null here: whoever deletes a passkey must bring a
    // proof. Deleting the last one can leave the user without passkeys, which is why the settings
    // are named again.
    mutationFn: ({ id, twoFa }: { id: string; twoFa: TwoFaPayload }) =>
      httpExecute({
        method: 'DELETE',
        url: { path: fillPath('/v2/settings/passkeys/:id', { id }) },
        body: { passkey: twoFa.passkey, totp: twoFa.totp },
      }),
    adds: false,
    changes: [passkeyListQuery, apiSettingsQuery],
  });
}
