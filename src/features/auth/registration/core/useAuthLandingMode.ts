import { useState } from 'react';
import { AUTH_GESTURE_ENABLED } from '#/features/welcome/utils/authConstants';
import { useNavigationBackIntercept } from '#/shared/navigation/core/useNavigationBackIntercept';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { type Registration, RegistrationStep } from './useRegistration';

/** What the landing screen shows. */
export const AuthLandingMode = {
  /** The choice between the others. */
  Intro: 0,
  Login: 1,
  Register: 2,
} as const;
export type AuthLandingMode = EnumValue<typeof AuthLandingMode>;

const MODES: Record<string, AuthLandingMode | undefined> = {
  Login: AuthLandingMode.Login,
  Register: AuthLandingMode.Register,
};

/** The landing screen's mode; going back leads through its steps before it leaves the screen. */
export function useAuthLandingMode(
  routeName: string,
  { step, stepBack }: Pick<Registration, 'step' | 'stepBack'>,
) {
  const first = MODES[routeName] ?? AuthLandingMode.Intro;
  const [mode, setMode] = useState<AuthLandingMode>(first);
  const isLaterStep = mode === AuthLandingMode.Register && step !== RegistrationStep.Country;

  useNavigationBackIntercept(
    isLaterStep || mode !== first,
    () => (isLaterStep ? stepBack() : setMode(first)),
    AUTH_GESTURE_ENABLED,
  );
  return { mode, setMode };
}
