// Which scripts the app runs: those of the installed build, or a package that was downloaded later.
// A package runs from the start after its installation, and stays as long as it shows a screen: an app
// that opens blank can't fetch a newer one.

export type PackageInfo = {
  hash: string;
  label: string;
  description: string;
  /** The native version that it was released for. */
  appVersion: string;
};

type PackageRunning = PackageInfo & {
  startedAt: number;
  isFirstRun: boolean;
  /** This start has led to a screen. */
  isConfirmed: boolean;
  /** This start has had its time, in sight, and led to none. */
  isOverdue: boolean;
  /** Such starts before this one, since the last that led to a screen. */
  startsLost: number;
  /** Its files can't be read: the build's own scripts run in its place. */
  isFailed: boolean;
};

/** How often a package was rolled back, and when for the last time. */
export type PackageFailure = { count: number; time: number };

export type UpdateState = {
  running: PackageRunning | null;
  /** What ran before the running package and comes back if that fails. */
  previous: PackageInfo | null;
  /** Runs from the next start on. */
  pending: PackageInfo | null;
  failures: Record<string, PackageFailure>;
};

/**
 * How long a start has for its confirmation. Others in this time belong to it: the browser may open
 * several pages at once.
 */
export const START_TIME = 15_000;

/** A proven package may lose some: a phone can be very slow for once. */
const STARTS_LOST_MAX = 3;

export const UPDATE_STATE_EMPTY: UpdateState = {
  running: null,
  previous: null,
  pending: null,
  failures: {},
};

function withFailure(state: UpdateState, { hash }: PackageInfo, time: number): UpdateState {
  const count = (state.failures[hash]?.count ?? 0) + 1;
  return { ...state, failures: { ...state.failures, [hash]: { count, time } } };
}

/** A page of the app opens. */
export function updateStateStart(state: UpdateState, now: number): UpdateState {
  const { running, pending, previous } = state;
  const isOpen = running !== null && !running.isConfirmed;
  // The phone's clock may have been set back meanwhile.
  if (isOpen && Math.abs(now - running.startedAt) < START_TIME) return state;
  if (!pending && (!running || running.isFailed)) return state;

  const startsLost = isOpen ? running.startsLost + Number(running.isOverdue) : 0;
  const isBroken = isOpen && (running.isFirstRun || startsLost >= STARTS_LOST_MAX);
  const proven = isBroken ? previous : running;
  const next = pending ?? proven;
  return {
    ...(isBroken ? withFailure(state, running, now) : state),
    running: next && {
      ...next,
      startedAt: now,
      isFirstRun: next === pending,
      isConfirmed: false,
      isOverdue: false,
      startsLost: next === running ? startsLost : 0,
      isFailed: false,
    },
    previous: pending && proven,
    pending: null,
  };
}

/** Nothing takes back what was to run from the next start on. */
export function updateStateInstall(state: UpdateState, pending: PackageInfo | null): UpdateState {
  return { ...state, pending };
}

/** A page still stands there without a screen. One that was closed early says nothing about its package. */
export function updateStateOverdue(state: UpdateState): UpdateState {
  const { running } = state;
  if (!running || running.isConfirmed || running.isOverdue) return state;
  return { ...state, running: { ...running, isOverdue: true } };
}

/** The running package works. It may have failed before and do so again, so that stays known. */
export function updateStateConfirm(state: UpdateState): UpdateState {
  const { running } = state;
  if (!running || running.isConfirmed) return state;
  return { ...state, running: { ...running, isConfirmed: true }, previous: null };
}

/** The running package's files can't be read. */
export function updateStateFail(state: UpdateState, now: number): UpdateState {
  const { running } = state;
  if (!running || running.isFailed) return state;
  const failed = { ...running, isFirstRun: false, isConfirmed: true, isFailed: true };
  return withFailure({ ...state, running: failed }, running, now);
}

/** Back to the build's own scripts. What failed before stays known, so that it isn't taken again. */
export function updateStateClear({ failures }: UpdateState): UpdateState {
  return { ...UPDATE_STATE_EMPTY, failures };
}
