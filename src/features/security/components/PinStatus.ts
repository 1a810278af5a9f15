/** What came of the digits that are shown. */
export type PinStatus = 'success' | 'error';
