/*
 * Shows the reCAPTCHA notice, with links to Google's privacy policy and terms, where the settings
 * of the exchange ask for that captcha, and nothing elsewhere. The sentence comes from the
 * translations, which place the two links by the names `Privacy` and `Terms`.
 */
import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { browserOpen } from '#/platform/browserOpen';
import { Text } from '#/shared/designSystem/components/text/Text';
import { TextVirtual } from '#/shared/designSystem/components/text/TextVirtual';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { useQuery } from '../query/useQuery';
import { apiSettingsQuery } from '../session/apiSettingsQuery';
import { recaptchaIsAsked } from './recaptchaIsAsked';

/**
 * `page` goes into the address as it is, so a value added to the type must be a path that exists
 * there.
 */
function GoogleLink({ page, children }: { page: 'privacy' | 'terms'; children?: ReactNode }) {
  return (
    <TextVirtual
      accessibilityRole="link"
      color="link"
      onPress={() => browserOpen(`https://policies.google.com/${page}`)}
    >
      {children}
    </TextVirtual>
  );
}

/** Google asks each form whose user it scores to say so, in place of its badge. */
export function CaptchaNotice({ style }: { style?: StyleProp<TextStyle> }) {
  const { data: settings } = useQuery(apiSettingsQuery());
  // This return has to stay below the hook, which React needs to be called on every render.
  if (!recaptchaIsAsked(settings)) return null;
  return (
    <BaseTrans
      color="textHint"
      components={{ Privacy: <GoogleLink page="privacy" />, Terms: <GoogleLink page="terms" /> }}
      i18nKey="captcha.recaptcha.notice"
      parent={Text}
      style={[{ textAlign: 'center' }, style]}
      variant="body-s"
    />
  );
}
