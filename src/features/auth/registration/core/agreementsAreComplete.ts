import { authRegisterRegionIsGe, authRegisterRegionIsTr } from './authRegisterRegion';
import type { AgreementsValues } from './registrationForms';

/** Whether everything is there that an account can't be opened without. */
export function agreementsAreComplete(values: AgreementsValues): boolean {
  const needsPersonalData = authRegisterRegionIsGe() || authRegisterRegionIsTr();
  const { country, terms, processingPersonalData } = values;
  return Boolean(country && terms && (processingPersonalData || !needsPersonalData));
}
