import { isLeverageValue, type Leverage } from './leverage';

/** The leverage chosen in a form. */
export type LeverageState = { leverage: Leverage | undefined };

/** A seed fills in the account's leverage; it never overrides a choice. */
export const LEVERAGE_SEED = 'leverage/seed';

export type LeverageAction = { action: string; value: string | number };

export function initLeverageState(initial?: string | number | null): LeverageState {
  return { leverage: isLeverageValue(initial) ? (String(initial) as Leverage) : undefined };
}

/** Changes the state in place, as reducers on drafts do. */
export function processLeverageAction(
  state: LeverageState,
  { action, value }: LeverageAction,
): LeverageState {
  const isKept = action === LEVERAGE_SEED && state.leverage !== undefined;
  if (!isKept && isLeverageValue(value)) state.leverage = String(value) as Leverage;
  return state;
}
