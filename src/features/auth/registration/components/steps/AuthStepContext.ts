import { createContext, use } from 'react';
import type { SharedValue } from 'react-native-reanimated';

type AuthStep = {
  /** The step's place, from 0. */
  index: number;
  /** Moves between the places of the steps; equal to `index` while the step is fully shown. */
  progress: SharedValue<number>;
};

export const AuthStepContext = createContext<AuthStep | null>(null);

export function useAuthStep(): AuthStep {
  const step = use(AuthStepContext);
  if (!step) throw new Error('AuthStepItem must be rendered inside AuthStepContainer');
  return step;
}
