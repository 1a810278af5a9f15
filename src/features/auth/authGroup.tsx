/*
 * Registers the screens around signing in as one stack group with shared header and gesture
 * options, and declares the params of their routes. Screens are loaded through import functions,
 * so their code is only requested when a loader is called. A new route needs both an entry in
 * `Routes` and a screen in the group.
 */
import { AUTH_GESTURE_ENABLED } from '#/features/welcome/utils/authConstants';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS, NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { routeScreen, StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';
import type { RegisterConsentParams } from './core/RegisterConsentParams';
import type { DeviceVerifyAuthParams, TwoFactorAuthParams } from './utils/login/authLoginContinue';

/**
 * Merges these routes into the app-wide interface, which is how navigation calls elsewhere get
 * their params type-checked.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    AuthLanding: { token?: string } | undefined;
    Login: { token?: string } | undefined;
    Register: { token?: string } | undefined;
    /**
     * Without `| undefined`, the params are required: this step can't go on without what the login
     * handed over.
     */
    DeviceVerifyAuth: DeviceVerifyAuthParams;
    TwoFactorAuth: TwoFactorAuthParams;
    Frozen: { nickname?: string } | undefined;
    Blocked: { nickname?: string } | undefined;
    AuthLocked: undefined;
    PasswordReset: { token?: string } | undefined;
    RegisterConsent: RegisterConsentParams;
  }
}

/**
 * Landing, login and register share this loader, so all three routes show the same screen
 * component.
 */
const landing = () =>
  import('./registration/screens/AuthLandingScreen').then((m) => m.AuthLandingScreen);

export const authGroup: NavigationGroup = () => (
  <StackGroup
    screenOptions={{
      ...NO_TITLE,
      ...NO_HEADER_BEFORE_GLASS,
      gestureEnabled: AUTH_GESTURE_ENABLED,
    }}
  >
    {stackScreen({ name: 'AuthLanding', getComponent: landing })}
    {stackScreen({ name: 'Login', getComponent: landing })}
    {stackScreen({ name: 'Register', getComponent: landing })}
    {routeScreen('DeviceVerifyAuth', () => import('./screens/DeviceVerifyAuthScreen'))}
    {routeScreen('TwoFactorAuth', () => import('./screens/TwoFactorAuthScreen'), {
      headerShown: true,
    })}
    {stackScreen({
      name: 'Frozen',
      // `stackScreen` gets the component itself here, so the named export is picked out of the
      // module; `routeScreen` is handed the whole module.
      getComponent: () => import('./screens/AuthFrozenScreen').then((m) => m.AuthFrozenScreen),
    })}
    {stackScreen({
      name: 'Blocked',
      getComponent: () => import('./screens/AuthBlockedScreen').then((m) => m.AuthBlockedScreen),
    })}
    {routeScreen('AuthLocked', () => import('./screens/AuthLockedScreen'))}
    {routeScreen('PasswordReset', () => import('./screens/PasswordResetScreen'))}
    {routeScreen('RegisterConsent', () => import('./registration/screens/RegisterConsentScreen'))}
  </StackGroup>
);
