/*
 * Finds the people around the user and keeps them in slots while the screen is focused and the pin
 * lock is open. A stay begins with reading the position and posting it, and the users in the reply
 * go into the slots first. After that a polled query and a pushed one supply newer lists. Leaving
 * the screen or locking the app drops the position, so coming back starts over with a new one.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { pinLockStore } from '#/features/security/core/pin/pinLock';
import { locationGet, type Position } from '#/platform/location';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useStore } from '#/shared/designSystem';
import { noop } from '#/shared/other/core/noop';
import {
  quickTransferCaptureSendLocationCancel,
  quickTransferCaptureSendLocationSet,
} from '../utils/quickTransferCapture';
import { type ShakeSlots, shakeSlotsSelect, shakeSlotsUpdate } from '../utils/shakeSlots';
import {
  quickTransferNearbyListen,
  quickTransferShakeCentrifugeUserQuery,
  quickTransferShakePostLocationMutation,
  quickTransferShakeUserQuery,
} from './api/quickTransferNearby';

type NearbyFailure = 'failed' | 'refused' | 'unavailable';

/** Tells the exchange where the phone is, unless the user has left by the time that is known. */
async function locate(hasLeft: () => boolean) {
  const position = await locationGet();
  if (position === 'refused') quickTransferCaptureSendLocationCancel();
  if (typeof position === 'string') return position;
  // Reading the position takes time, and the user may leave meanwhile. Nothing is posted then, and
  // the effect discards this result, so no failure shows up.
  if (hasLeft()) return 'failed';
  const users = await mutationExecute(quickTransferShakePostLocationMutation(), position).catch(
    noop,
  );
  // A rejected request has become undefined through `noop`. An empty list is truthy and passes:
  // nobody nearby is a result, not a failure.
  if (!users) return 'failed';
  quickTransferCaptureSendLocationSet({ usersFound: users.length });
  return { position, users };
}

/** The people around the user, in `slotCount` places or more, while the screen is in front. */
export function useQuickTransferNearby(slotCount: number) {
  const isLocked = useStore(pinLockStore, (state) => state.isLocked);
  const isSeen = useIsFocused() && !isLocked;
  const [located, setLocated] = useState<Position | NearbyFailure>();
  const [slots, setSlots] = useState<ShakeSlots>(() =>
    Array.from({ length: slotCount }, () => undefined),
  );
  const position = typeof located === 'object' && isSeen ? located : undefined;
  // Undefined means not tried yet. A failure is a string, so it ends the search for a position
  // until `retry` clears it.
  const isLocating = isSeen && located === undefined;

  // The phone may be elsewhere when the user comes back.
  if (!isSeen && located !== undefined) setLocated(undefined);

  useEffect(() => {
    if (!isLocating) return;
    let hasLeft = false;
    void locate(() => hasLeft).then((found) => {
      if (hasLeft) return;
      setLocated(typeof found === 'string' ? found : found.position);
      if (typeof found !== 'string') setSlots((now) => shakeSlotsUpdate(now, found.users));
    });
    return () => {
      hasLeft = true;
    };
  }, [isLocating]);

  const polled = useQuery(position ? quickTransferShakeUserQuery(position) : queryConfigSkip());
  const pushed = useQuery(position ? quickTransferShakeCentrifugeUserQuery() : queryConfigSkip());
  useEffect(() => position && quickTransferNearbyListen(), [position]);

  // The newer of the two answers wins; with equal times it is the polled one.
  const latest =
    pushed.data && pushed.dataUpdatedAt > polled.dataUpdatedAt ? pushed.data : polled.data;
  useEffect(() => {
    if (latest) setSlots((now) => shakeSlotsUpdate(now, latest));
  }, [latest]);

  const failure: NearbyFailure | undefined =
    typeof located === 'string' ? located : polled.isError ? 'failed' : undefined;
  return {
    failure,
    isSearching: position !== undefined && !failure,
    // Clearing the result makes `isLocating` true again, which runs the effect anew from reading
    // the position.
    retry: () => setLocated(undefined),
    select: (userId: string) => setSlots((now) => shakeSlotsSelect(now, userId)),
    slots,
  };
}
