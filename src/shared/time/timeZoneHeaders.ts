/** Sent with what the exchange counts or writes by the phone's calendar, such as a plan or a report. */
export function timeZoneHeaders(): Record<string, string> {
  return { 'X-Time-Zone': Intl.DateTimeFormat().resolvedOptions().timeZone };
}
