import { envRecaptcha } from '#/shared/env/utils/envServices';
import { type ApiSettings, CaptchaProvider } from '../session/apiSettingsTypes';

/** Whether Google scores what the user is about to send. */
export function recaptchaIsAsked(settings: ApiSettings | undefined): boolean {
  const isAsked =
    settings?.captcha.enabled && settings.captcha.provider === CaptchaProvider.ReCaptcha;
  return Boolean(isAsked && envRecaptcha().key);
}
