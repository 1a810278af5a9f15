/*
 * Finds the users nearby in three ways: by asking again and again with a position, by posting a
 * position, and by listening to a socket. Pushed users go to a cache slot of their own, which the
 * listener fills and which makes no request, while polled ones are cached under the position they
 * were asked for. Both requests write their coordinates in the same way.
 */
import type { Position } from '#/platform/location';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { SocketBackSimpleSubscription } from '#/shared/api/core/socketEvent/SocketBackSimpleSubscription';
import { socketBackSubscribe } from '#/shared/api/core/socketEvent/socketBack';
import { noop } from '#/shared/other/core/noop';
import { Decimal } from '#/shared/other/decimal';
import type { QuickTransferShakeUser } from '../quickTransferRecords';

const PATH = '/v2/quick-send/location';
const POLL_INTERVAL = 5000;

type Users = QuickTransferShakeUser[];

function coordinatesWrite({ lat, long }: Position) {
  // At most six decimals, with no zeros added: 12.34567812 becomes "12.345678", and 12.5 stays
  // "12.5".
  const write = (degrees: number) => new Decimal(degrees).toDecimalPlaces(6).toFixed();
  return { lat: write(lat), long: write(long) };
}

/** Asking also keeps the user visible to them. */
export function quickTransferShakeUserQuery(position: Position) {
  // The position is in the key as it was given, before it is shortened, so even a tiny move starts
  // a new entry. With a `gcTime` of 0 the old one goes as soon as nobody uses it.
  return queryConfigMake({
    queryKey: queryKeyMake(quickTransferShakeUserQuery, position),
    queryFn: async () => {
      const url = { path: PATH, searchParams: coordinatesWrite(position) };
      return httpExecute<Users>({ method: 'GET', url });
    },
    gcTime: 0,
    refetchInterval: POLL_INTERVAL,
    staleTime: 0,
  });
}

/** Holds the nearby users that were pushed to the app, and never asks for them. */
export function quickTransferShakeCentrifugeUserQuery() {
  const queryKey = queryKeyMake(quickTransferShakeCentrifugeUserQuery);
  return queryConfigMake<Users | null>({
    queryKey,
    // Gives back what the slot already holds, so that a refetch doesn't wipe the pushed users. An
    // empty slot gives null, since a query function mustn't return undefined.
    queryFn: async () => queryGet<Users | null>({ queryKey }) ?? null,
    gcTime: 0,
    refetchInterval: false,
    staleTime: 0,
  });
}

const nearbySub = new SocketBackSimpleSubscription<{ users: Users }>('quickSendNearby');

/** Fills that slot until the function that it returns is called. */
export function quickTransferNearbyListen(): () => void {
  // Holds the latest message until the commit: of several that come before it, only the last is
  // written to the cache.
  let pushed: Users | undefined;
  return socketBackSubscribe(nearbySub, {
    onConnect: noop,
    onMessage: ({ users }) => {
      pushed = users;
    },
    onCommit: () => {
      // An empty array is truthy, so a push with nobody in it does empty the slot.
      if (pushed) queryUpdate(quickTransferShakeCentrifugeUserQuery(), pushed);
      // Without this, a commit that had no message before it would write the old users again.
      pushed = undefined;
    },
  });
}

export function quickTransferShakePostLocationMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(quickTransferShakePostLocationMutation),
    mutationFn: async (position: Position): Promise<Users> => {
      const data = await httpPost<Users>(PATH, coordinatesWrite(position), { acts: false });
      // Whoever isn't told now is asked for a little later.
      const users: Users = Array.isArray(data) ? data : [];
      // Nobody is selected at first, whatever the answer says.
      return users.map((user) => ({ ...user, isSelect: false }));
    },
    changes: [quickTransferShakeCentrifugeUserQuery],
  });
}
