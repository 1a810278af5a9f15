/*
 * Opens the approval screen with the code of a login that was started just for it.
 */
import type { Stops } from '../Stop';

const visitor = { country: 'LT', ipAddress: '203.0.113.7', userAgent: 'Firefox/140.0' };

export const stops: Stops = {
  AcceptAuthorizationByQr: {
    params: ({ exchange }) => ({ code: exchange.qrLogins.start(visitor).code }),
  },
};
