import { Decimal } from '#/shared/other/decimal';
import { KXT_DECIMALS } from './holdRules';

type KxtPosition = {
  /** On the main balance. */
  main?: string;
  /** All that is held, also what waits to be released. */
  hold?: string;
  /** The part of `hold` that waits in unhold requests. */
  unhold?: string;
  /** The part of `hold` that is assigned to the launchpad. */
  launchpad?: string;
  /** In the region's stable coin. */
  rate?: Decimal.Value;
};

export type KxtFullInfo = ReturnType<typeof kxtFullInfoMake>;

/** Everything that follows from the user's tokens; what isn't known counts as 0. */
export function kxtFullInfoMake(position: KxtPosition) {
  const rate = position.rate ?? 0;
  const main = new Decimal(position.main ?? 0);
  const hold = new Decimal(position.hold ?? 0);
  const unhold = new Decimal(position.unhold ?? 0);
  const launchpad = new Decimal(position.launchpad ?? 0);
  const realHold = hold.minus(unhold);
  const owning = main.plus(hold);
  return {
    main,
    hold,
    unhold,
    launchpad,
    /** What counts towards the holding level. */
    realHold,
    /** The most that can be released. */
    realHoldWithoutLaunchpad: realHold.minus(launchpad),
    owning,
    mainEquivalent: main.times(rate),
    holdEquivalent: hold.times(rate),
    unholdEquivalent: unhold.times(rate),
    realHoldEquivalent: realHold.times(rate),
    owningEquivalent: owning.times(rate),
    /** The decimals with which amounts of KXT are shown. */
    precission: KXT_DECIMALS,
  };
}
