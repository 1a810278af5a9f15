import { FormCheckbox, type TextProps } from '#/shared/designSystem';

/** Draws the sentences of the sign-up. */
export function authRegisterRenderConsentText(props: TextProps) {
  return <FormCheckbox.Text color="textHead" {...props} />;
}
