/** Android has no such question: the advertising settings of the phone decide. */
export async function trackingPermissionAsk(): Promise<'unavailable'> {
  return 'unavailable';
}
