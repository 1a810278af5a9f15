// Which scripts the app runs: those of the installed build, or a package that was downloaded later.
// A package runs from the start after its installation, and stays only if that first run is confirmed.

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
  isConfirmed: boolean;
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
 * How long a first run has for its confirmation. Starts in this time belong to it: the browser may
 * open several pages at once.
 */
export const FIRST_RUN_TIME = 15_000;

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
  const isUnproven = running !== null && !running.isConfirmed;
  if (isUnproven && now - running.startedAt < FIRST_RUN_TIME) return state;

  const proven = isUnproven ? previous : running;
  const known = isUnproven ? withFailure(state, running, now) : state;
  if (pending) {
    return {
      ...known,
      running: {
        ...pending,
        startedAt: now,
        isFirstRun: true,
        isConfirmed: false,
        isFailed: false,
      },
      previous: proven,
      pending: null,
    };
  }
  if (proven === running && !running?.isFirstRun) return state;
  return {
    ...known,
    running: proven && {
      ...proven,
      startedAt: now,
      isFirstRun: false,
      isConfirmed: true,
      isFailed: false,
    },
    previous: null,
  };
}

export function updateStateInstall(state: UpdateState, pending: PackageInfo): UpdateState {
  return { ...state, pending };
}

/** The running package works. */
export function updateStateConfirm(state: UpdateState): UpdateState {
  const { running } = state;
  if (!running) return state;
  const { [running.hash]: _, ...failures } = state.failures;
  return { ...state, running: { ...running, isConfirmed: true }, previous: null, failures };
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
