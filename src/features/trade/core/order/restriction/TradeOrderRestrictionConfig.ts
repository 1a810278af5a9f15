import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The order kinds as the exchange's rules name them. */
export const TradeOrderRestrictionApiType = {
  AdvancedLimit: 'limit_advanced',
  Limit: 'limit',
  Market: 'market',
  MultiLimit: 'multi_limit',
  Oco: 'oco',
  StopLimit: 'stop_limit',
  StopMarket: 'stop_market',
} as const;
export type TradeOrderRestrictionApiType = EnumValue<typeof TradeOrderRestrictionApiType>;

/** Which best price an order takes, as the API names it. */
export const TradeOrderRestrictionBboRole = {
  Queue: 'queue',
  CounterParty: 'counterparty',
} as const;
export type TradeOrderRestrictionBboRole = EnumValue<typeof TradeOrderRestrictionBboRole>;

export const TradeOrderRestrictionFlagName = {
  Ioc: 'ioc',
  PostOnly: 'postOnly',
  ReduceOnly: 'reduceOnly',
} as const;
export type TradeOrderRestrictionFlagName = EnumValue<typeof TradeOrderRestrictionFlagName>;

/** A flag that is missing isn't offered. */
export type TradeOrderRestrictionFlags = {
  [Flag in TradeOrderRestrictionFlagName]?: { required: boolean };
};

export type TradeOrderRestrictionEntry = {
  name: TradeOrderRestrictionApiType;
  /** Present when orders of the kind can follow the best price. */
  bboRole?: {
    options: TradeOrderRestrictionBboRole[];
    required: boolean;
    /** The role that the exchange chooses beforehand. */
    value?: TradeOrderRestrictionBboRole | null;
    /** The flags that hold while a role is chosen. */
    effects?: { [Role in TradeOrderRestrictionBboRole]?: { flags?: TradeOrderRestrictionFlags } };
    /** How the exchange itself spells the roles, which is how orders name them. */
    names?: { [Role in TradeOrderRestrictionBboRole]?: string };
  } | null;
  /** The flags that hold without a role. */
  flags?: TradeOrderRestrictionFlags | null;
};

/** Which orders a market takes in a mode, and on which terms. What is absent sets no rule. */
export type TradeOrderRestrictionConfig = { orderTypes?: TradeOrderRestrictionEntry[] | null };
