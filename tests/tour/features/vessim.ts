import type { Stops } from '../Stop';

export const stops: Stops = {
  VessimCreate: { email: 'totp@korvex.test' },
  VessimDetails: { params: { vessimId: '3' } },
};
