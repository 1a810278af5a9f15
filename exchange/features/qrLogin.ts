import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import type { Routes } from '../server/routes';

/** Signing a computer in by scanning its code. Codes that begin with "expired" are no longer valid. */
export function qrLoginRoutes({ get }: Routes, { clock }: Exchange) {
  get('/v2/login/qr/info/:code', ({ account, params }) => {
    if (!/^[\w-]{8,}$/.test(params.code) || params.code.startsWith('expired')) {
      fail(404, 'This code is invalid or has expired');
    }
    return {
      data: {
        code: params.code,
        browser: 'Chrome',
        os: 'Windows',
        ip: '198.51.100.24',
        location: 'Vilnius, Lithuania',
        email: account.email,
        createdAt: Math.floor(clock.seconds()) - 20,
      },
    };
  });
}
