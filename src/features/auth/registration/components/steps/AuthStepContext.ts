import { createContext, use } from 'react';
import type { Live } from '#/shared/other/core/live';

type AuthStep = {
  /** The step's place, from 0. */
  index: number;
  /** Moves between the places of the steps; equal to `index` while the step is fully shown. */
  progress: Live<number>;
};

export const AuthStepContext = createContext<AuthStep | null>(null);

export function useAuthStep(): AuthStep {
  const step = use(AuthStepContext);
  if (!step) throw new Error('AuthStepItem must be rendered inside AuthStepContainer');
  return step;
}
