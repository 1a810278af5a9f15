/*
 * Confirms to which e-mail the link went and offers one button that goes back to the Home tab. It
 * sends nothing itself: the e-mail comes in as a prop, stands in the text and is passed to
 * useTouchPause.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import { ButtonPrimaryWhite, ButtonSimple, Styles, Text } from '#/shared/designSystem';
import {
  TouchPause,
  useTouchPause,
} from '#/shared/designSystem/components/pressable/useTouchPause';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Says that the link for a new password is on its way. */
export function AuthRecoveryContent({ email }: { email: string }) {
  const navigation = useNavigation();
  // Sits on the outermost view, so what useTouchPause is given includes the button.
  const view = useRef<View>(null);
  useTouchPause(view, email, TouchPause.Standing);
  return (
    <View ref={view} style={styles.content}>
      <View style={styles.texts}>
        <Text.Heading variant="h1">{t('auth.recovery.title')}</Text.Heading>
        <Text>{t('auth.recovery.subTitle', { email })}</Text>
      </View>
      <ButtonSimple
        Button={ButtonPrimaryWhite}
        onPress={() => navigation.popTo('Tabs', { screen: 'Home' })}
        size="l"
        testID="RecoveryLinkSentGoHome"
        text={t('kyc.dialog.checked.on.button')}
      />
    </View>
  );
}

/**
 * The column fills the free height and the texts take what is left in it, which pushes the button
 * to the bottom.
 */
const styles = Styles.create({
  content: { flexGrow: 1, gap: 24 },
  texts: { flexGrow: 1, gap: 16 },
});
