import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';

/** Leads a new user from the last welcome screen to the verification, or into the app without one. */
export function welcomeFlowContinue(navigation: StackNavigation): void {
  if (navigation.getState()?.routeNames.includes('Kyc')) {
    navigation.replace('Kyc', { welcomeFlow: true });
  } else {
    navigation.replace('Tabs');
  }
}
