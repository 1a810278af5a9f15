import type { TextProps } from '#/shared/designSystem';
import { FormCheckbox } from '#/shared/designSystem/components/formHeadless/FormCheckbox';

/** Draws the sentences of the sign-up. */
export function authRegisterRenderConsentText(props: TextProps) {
  return <FormCheckbox.Text color="textHead" {...props} />;
}
