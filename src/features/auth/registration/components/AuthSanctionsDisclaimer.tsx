/*
 * Draws the sanctions note with an info icon at its end; pressing the icon presents the modal
 * about the countries. The icon has no words of its own, so it borrows the modal's title as its
 * accessibility label.
 */
import Info from 'lucide-react-native/icons/info';
import { Icon, modalPresent, Pressable, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { CountriesWarningModal } from './CountriesWarningModal';

export function AuthSanctionsDisclaimer() {
  return (
    <Text variant="body-s">
      {t('auth.signUp.sanctionsDisclaimer')}{' '}
      <Pressable
        accessibilityLabel={t('register.warningCountriesTitle')}
        isControl
        onPress={() => modalPresent(CountriesWarningModal)}
        style={styles.icon}
        testID="SignUpSanctionsInfo"
      >
        <Icon color="link" Icon={Info} size={16} />
      </Pressable>
    </Text>
  );
}

/**
 * Moves the inline icon down a little against the line of text.
 */
const styles = Styles.create({ icon: { transform: [{ translateY: 3 }] } });
