/*
 * Rewrites the names in a market's order rules, those of kinds, flags and best price roles, into
 * the app's own. The work goes from the entry down to its role and that role's effects, and builds
 * new objects instead of changing the answer. A list without a single known kind is dropped as a
 * whole.
 */
import { nameTake } from '#/shared/api/core/answers/names';
import {
  TradeOrderRestrictionApiType as ApiType,
  TradeOrderRestrictionBboRole as BboRole,
  TradeOrderRestrictionFlagName as FlagName,
  type TradeOrderRestrictionConfig,
  type TradeOrderRestrictionEntry,
  type TradeOrderRestrictionFlags,
} from './TradeOrderRestrictionConfig';

type Entry = TradeOrderRestrictionEntry;

/**
 * Renames the keys of a record and, if asked, converts its values. When two keys come to the same
 * name, the later one wins.
 */
function keysTake<Value>(
  names: Record<string, string>,
  record: Record<string, Value> | null | undefined,
  valueTake = (value: Value) => value,
): Record<string, Value> | undefined {
  if (!record) return undefined;
  const entries = Object.entries(record);
  return Object.fromEntries(
    entries.map(([name, value]) => [nameTake(names, name), valueTake(value)]),
  );
}

function flagsTake(flags: TradeOrderRestrictionFlags | null | undefined) {
  return keysTake(FlagName, flags);
}

function roleTake(role: NonNullable<Entry['bboRole']>): Entry['bboRole'] {
  // The list may be missing from an answer although the type demands it.
  const options = role.options ?? [];
  const roleName = (name: BboRole) => nameTake(BboRole, name);
  // Keeps the original spellings, since the names map below needs them as values: 'QUEUE' is kept
  // because it reads as 'queue'.
  const known = options.filter((name) => Object.values(BboRole).includes(roleName(name)));
  // Nobody could tell which price such an order would get.
  if (known.length === 0 && !role.required) return null;
  return {
    ...role,
    effects: keysTake(BboRole, role.effects, (effect) => ({ flags: flagsTake(effect?.flags) })),
    names: Object.fromEntries(known.map((name) => [roleName(name), name])),
    options: options.map(roleName),
    value: role.value && roleName(role.value),
  };
}

/**
 * Exchanges spell the names of their rules in their own ways. Rules that name nothing that the app knows
 * forbid nothing.
 */
export function tradeOrderRestrictionConfigTake(
  config: TradeOrderRestrictionConfig,
): TradeOrderRestrictionConfig {
  const entries = config.orderTypes?.map(
    (entry): Entry => ({
      ...entry,
      bboRole: entry.bboRole && roleTake(entry.bboRole),
      flags: flagsTake(entry.flags),
      name: nameTake(ApiType, entry.name),
    }),
  );
  const isKnown = ({ name }: Entry) => Object.values(ApiType).includes(name);
  // An empty list stays empty, which means that no kind is taken, not that there are no rules. One
  // known kind is enough to keep all entries, unknown ones included.
  return { orderTypes: entries?.length && !entries.some(isKnown) ? undefined : entries };
}
