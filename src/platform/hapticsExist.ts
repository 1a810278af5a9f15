/** Whether the phone vibrates for pages: iPhones don't. */
export function hapticsExist(): boolean {
  return 'vibrate' in navigator;
}
