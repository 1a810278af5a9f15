/*
 * Puts a checkbox of the agreements form beside the sentence it stands for.
 */
import type { ReactNode } from 'react';
import { FormCheckbox } from '#/shared/designSystem';
import type { AgreementsForm, AgreementsValues } from '../core/registrationForms';

type AuthRegisterConsentProps = {
  form: AgreementsForm;
  /**
   * The country is chosen from a list and has no box, so the type keeps it out.
   */
  name: Exclude<keyof AgreementsValues, 'country'>;
  testID: string;
  /** The sentence that is agreed to. */
  children: ReactNode;
};

/** A sentence with its box. */
export function AuthRegisterConsent({ children, ...box }: AuthRegisterConsentProps) {
  return (
    <FormCheckbox.Container size="m">
      <FormCheckbox {...box} />
      <FormCheckbox.Content>{children}</FormCheckbox.Content>
    </FormCheckbox.Container>
  );
}
