/*
 * Turns one entry of the order rules into what a form needs: whether each flag is offered or
 * demanded, and which best prices can be chosen. The form and the API name the best prices
 * differently, so the two converters here stand between them. The flag state is worked out first
 * and then settles the value that is submitted.
 */
import { TradeFormBboType } from '../tradeOrderEnums';
import {
  TradeOrderRestrictionBboRole as BboRole,
  type TradeOrderRestrictionEntry,
  type TradeOrderRestrictionFlagName,
} from './TradeOrderRestrictionConfig';

type Entry = TradeOrderRestrictionEntry | null | undefined;

export type TradeOrderRestrictionFlagState = { available: boolean; required: boolean };

export type TradeOrderRestrictionBboState = {
  options: TradeFormBboType[];
  required: boolean;
  value?: TradeFormBboType;
};

/**
 * A flag is offered when a rule for it exists, even one with required false; a missing rule means
 * neither offered nor demanded.
 */
export function tradeOrderRestrictionFlagState(
  entry: Entry,
  bboType: TradeFormBboType | null | undefined,
  flag: TradeOrderRestrictionFlagName,
): TradeOrderRestrictionFlagState {
  // Without an entry there are no rules, so the flag is free to use.
  if (!entry) return { available: true, required: false };
  // The flags of a chosen role replace those of the kind and aren't merged with them. A role
  // without effects therefore offers none.
  const flags = bboType
    ? entry.bboRole?.effects?.[tradeFormBboTypeIntoApi(bboType)]?.flags
    : entry.flags;
  const rule = flags?.[flag];
  return { available: rule !== undefined, required: rule?.required ?? false };
}

/** What the form's flag must be: off where it isn't offered, on where it is demanded. */
export function tradeOrderRestrictionFlagResolveSubmit(
  { available, required }: TradeOrderRestrictionFlagState,
  value: boolean,
): boolean {
  // A demanded flag goes out as true even if the user left it off; one that isn't offered goes out
  // as false even if it was on.
  return available && (required || value);
}

export function tradeFormBboTypeIntoApi(type: TradeFormBboType): BboRole {
  return type === TradeFormBboType.Queue ? BboRole.Queue : BboRole.CounterParty;
}

function roleIntoType(role: BboRole): TradeFormBboType {
  return role === BboRole.Queue ? TradeFormBboType.Queue : TradeFormBboType.CounterParty;
}

/** Nothing where orders of the kind can't follow the best price. */
export function tradeOrderRestrictionBboState(
  entry: Entry,
): TradeOrderRestrictionBboState | undefined {
  if (!entry?.bboRole) return undefined;
  const { options, required, value } = entry.bboRole;
  return {
    options: options.map(roleIntoType),
    required,
    value: value ? roleIntoType(value) : undefined,
  };
}
