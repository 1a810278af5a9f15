import { SupportButton } from '#/features/support/components/SupportButton';
import { ButtonPlainPrimary } from '#/shared/designSystem';

/** For those whose passkey doesn't let them in. */
export function PasskeySupportButton() {
  return <SupportButton Button={ButtonPlainPrimary} />;
}
