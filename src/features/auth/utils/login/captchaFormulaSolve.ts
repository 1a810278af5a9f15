import { actionStep } from '#/shared/action/actionStep';
import { CaptchaFormulaModal } from '#/shared/api/core/captcha/CaptchaFormulaModal';
import { captchaFormulaGenerateMutation } from '#/shared/api/core/captcha/captchaFormulaGenerateMutation';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { getTheme, modalPresent } from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { envServer } from '#/shared/env/utils/envServer';

/** Has the user answer the question that some regions ask before a sign-in. */
export async function captchaFormulaSolve(email: string): Promise<void> {
  if (!envRegion().isFormulaCaptchaEnabled) return;

  const request = mutationExecute(captchaFormulaGenerateMutation(), {
    bffUrl: envServer().bff,
    // The picture lies in a sheet, which has the app's theme and not that of the sign-in screens.
    color: getTheme().color.textHead,
    email,
  });
  const challenge = await actionStep(request);
  if (challenge) await modalPresent(CaptchaFormulaModal, challenge);
}
