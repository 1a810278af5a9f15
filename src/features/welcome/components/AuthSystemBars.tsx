import { SystemBars } from '#/shared/designSystem';

/** The sign-in screens are dark whatever the theme. */
export function AuthSystemBars() {
  return <SystemBars barStyle="light-content" />;
}
