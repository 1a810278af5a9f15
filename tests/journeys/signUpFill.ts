/*
 * Drives the sign-up form from the landing button to the submitted password, strictly in this
 * order: SignUpContinue is pressed three times, and each press submits whichever step is open
 * then.
 */
import type { Page } from 'playwright-core';

/** Fills in every step up to the code from the e-mail. */
export async function signUpFill(page: Page, email: string): Promise<void> {
  await page.getByTestId('LandingRegister').click();
  await page.getByTestId('SignUpCountry').getByRole('button').click();
  await page.getByTestId('Country/AT').click();
  await page.getByTestId('SignUpUserAgreement').click();
  await page.getByTestId('SignUpContinue').click();
  await page.getByTestId('SignUpEmail').fill(email);
  await page.getByTestId('SignUpContinue').click();
  await page.getByTestId('SignUpPassword').fill('Abcdefgh1');
  await page.getByTestId('SignUpContinue').click();
}
