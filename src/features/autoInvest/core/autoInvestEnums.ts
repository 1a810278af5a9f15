/*
 * The fixed values that plans, their schedules and their history are described with. The objects
 * give the values names at run time, and the types of the same names allow just those values, so a
 * value added to an object widens its type as well.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * A plan can carry an interval that isn't listed, such as "2h", and the form's schema lets it
 * through. Code that looks one up has to allow for a miss.
 */
export const AutoInvestInterval = {
  Minute: '1m',
  Hour: '1h',
  HourFour: '4h',
  HourTwelve: '12h',
  Day: '1d',
  Week: '1w',
  Month: '1mo',
} as const;
export type AutoInvestInterval = EnumValue<typeof AutoInvestInterval>;

/** Numbered as `Date` numbers them. */
export const DayOfWeek = {
  Sunday: 0,
  Monday: 1,
  Tuesday: 2,
  Wednesday: 3,
  Thursday: 4,
  Friday: 5,
  Saturday: 6,
} as const;
export type DayOfWeek = EnumValue<typeof DayOfWeek>;

/** The balance that a plan pays from, or buys into. */
export const AutoInvestBalance = { Main: 'main', Spot: 'spot' } as const;
export type AutoInvestBalance = EnumValue<typeof AutoInvestBalance>;

/** Ongoing plans are the active and the paused ones. */
export const PlansFilter = { Deactivated: 'inactive', Ongoing: 'active' } as const;
export type PlansFilter = EnumValue<typeof PlansFilter>;

/**
 * Paused is spelled "pause". The "active" of PlansFilter is wider than the one here:
 * autoInvestPlansQuery turns it into "active,pause".
 */
export const AutoInvestPlanStatus = {
  Active: 'active',
  Inactive: 'inactive',
  Paused: 'pause',
} as const;
export type AutoInvestPlanStatus = EnumValue<typeof AutoInvestPlanStatus>;

/**
 * The outcome of a single purchase in a plan's history, not the state of the plan.
 */
export const AutoInvestPlanHistoryStatus = { Completed: 'completed', Failed: 'failed' } as const;
export type AutoInvestPlanHistoryStatus = EnumValue<typeof AutoInvestPlanHistoryStatus>;

export const AutoInvestPlanCreateErrorCode = { Balance: 37 } as const;
