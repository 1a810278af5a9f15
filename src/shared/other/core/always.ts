/**
 * Returns true whatever it is called with, as a condition that lets everything pass.
 */
export function always(): true {
  return true;
}
