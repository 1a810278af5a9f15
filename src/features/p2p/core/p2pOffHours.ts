export const P2P_OFF_HOURS_START_UTC = 22;
export const P2P_OFF_HOURS_END_UTC = 6;

/** The window passes midnight; its end is a working hour again. */
export function p2pIsOffHours(date: Date): boolean {
  const hour = date.getUTCHours();
  return hour >= P2P_OFF_HOURS_START_UTC || hour < P2P_OFF_HOURS_END_UTC;
}
