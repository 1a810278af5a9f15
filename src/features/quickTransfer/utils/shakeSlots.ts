// The places around the ripple. Whoever stays near keeps their place.
import type { QuickTransferShakeUser as User } from '../core/quickTransferRecords';

export type ShakeSlots = readonly (User | undefined)[];

const isAmong = (user: User, others: ShakeSlots) =>
  others.some((other) => other?.userId === user.userId);

/** Newcomers take the places of those who left; nobody is placed once all have left. */
function filterAndUpdateItems(slots: ShakeSlots, users: readonly User[]): ShakeSlots {
  const kept = slots.map((slot) => (slot && isAmong(slot, users) ? slot : undefined));
  if (!kept.some(Boolean)) return kept;
  const newcomers = users.filter((user) => !isAmong(user, kept));
  const filled = kept.map((slot) => slot ?? newcomers.shift());
  return [...filled, ...newcomers];
}

/** The nearest get the free places, at random; the others follow at the end. */
function populateEmptySlots(slots: ShakeSlots, users: readonly User[]): ShakeSlots {
  if (users.length === 0) return slots;
  const next = [...slots];
  for (const user of users.toSorted((a, b) => a.distance - b.distance)) {
    if (isAmong(user, next)) continue;
    const free = next.flatMap((slot, index) => (slot ? [] : [index]));
    next[free[Math.floor(Math.random() * free.length)] ?? next.length] = user;
  }
  return next;
}

export function shakeSlotsUpdate(slots: ShakeSlots, users: readonly User[]): ShakeSlots {
  return populateEmptySlots(filterAndUpdateItems(slots, users), users);
}

/** Selects that user alone, or nobody when they were selected. */
export function shakeSlotsSelect(slots: ShakeSlots, userId: string): ShakeSlots {
  return slots.map(
    (slot) => slot && { ...slot, isSelect: slot.userId === userId && !slot.isSelect },
  );
}

export function getWidth(size: number, factor: number, max: number): number {
  return Math.min(size * factor, max);
}
