/** The share of a change of steps by which each further item starts later. */
const AUTH_STEP_ITEM_LAG = 0.12;
/** How far below its place an item starts, in points. */
const AUTH_STEP_ITEM_RISE = 16;

/** How visible an item is, and how low, while its step comes or goes. */
export function authStepItemStyle(order: number, index: number, progress: number) {
  const settled = 1 - Math.min(1, Math.abs(progress - index));
  const lag = order * AUTH_STEP_ITEM_LAG;
  const local = Math.min(1, Math.max(0, (settled - lag) / (1 - lag)));
  const eased = local * local * (3 - 2 * local);
  return { opacity: eased, low: (1 - eased) * AUTH_STEP_ITEM_RISE };
}
