/** How much the user's funds have gained or lost today. */
export function LiteBalanceDynamicBadge() {
  return null;
}
