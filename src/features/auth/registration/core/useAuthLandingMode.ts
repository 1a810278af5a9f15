import { useState } from 'react';
import { AUTH_GESTURE_ENABLED } from '#/features/auth/core/authConstants';
import { useNavigationBackIntercept } from '#/shared/navigation/core/useNavigationBackIntercept';
import { type Registration, RegistrationStep } from './useRegistration';

/** What the landing screen shows. */
export enum AuthLandingMode {
  /** The choice between the others. */
  Intro,
  Login,
  Register,
}

const MODES: Record<string, AuthLandingMode | undefined> = {
  Login: AuthLandingMode.Login,
  Register: AuthLandingMode.Register,
};

/** The landing screen's mode; going back leads through its steps before it leaves the screen. */
export function useAuthLandingMode(
  routeName: string,
  { setStep, step }: Pick<Registration, 'setStep' | 'step'>,
) {
  const first = MODES[routeName] ?? AuthLandingMode.Intro;
  const [mode, setMode] = useState(first);
  const isLaterStep = mode === AuthLandingMode.Register && step !== RegistrationStep.Country;

  useNavigationBackIntercept(
    isLaterStep || mode !== first,
    () => (isLaterStep ? setStep(step - 1) : setMode(first)),
    AUTH_GESTURE_ENABLED,
  );
  return { mode, setMode };
}
