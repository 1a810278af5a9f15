import { View } from 'react-native';
import { appRestart } from '#/platform/appRestart';
import { ButtonPrimaryWhite, ButtonSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AuthHeading } from './AuthHeading';

/** In the place of the forms: the exchange would let the user in, and not know them a moment later. */
export function AuthCookiesBlocked() {
  return (
    <View style={{ gap: 24 }} testID="CookiesBlocked">
      <AuthHeading subTitle="auth.cookiesBlocked.text" title="auth.cookiesBlocked.title" />
      <ButtonSimple
        Button={ButtonPrimaryWhite}
        onPress={appRestart}
        size="l"
        text={t('global.action.retry')}
      />
    </View>
  );
}
