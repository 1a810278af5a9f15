export enum TimeZone {
  /** The phone's own zone. */
  Device = 'device',
  Utc = 'utc',
}
