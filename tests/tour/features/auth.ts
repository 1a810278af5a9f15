/*
 * Gives the sign-in screens fixed params; nothing is looked up or changed.
 */
import type { Stops } from '../Stop';

export const stops: Stops = {
  Blocked: { params: { nickname: 'demo' } },
  DeviceVerifyAuth: { params: {} },
  Frozen: { params: { nickname: 'demo' } },
  RegisterConsent: { params: { provider: 'google', token: 'unchecked-until-sent' } },
  TwoFactorAuth: { params: { hasTotp: true } },
};
