/*
 * Gives three screens an account, an expected countdown or an id.
 */
import { COUNTDOWN, type Stops } from '../Stop';

export const stops: Stops = {
  VessimCreate: { email: 'totp@korvex.test' },
  VessimStatistics: { expected: COUNTDOWN },
  VessimDetails: { params: { vessimId: '3' } },
};
