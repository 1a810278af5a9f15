import { View } from 'react-native';
import { FieldLabel, Pressable, Styles, Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Rather above, where nothing else is to be hit, than below, where the input begins. */
const FORGOT_SLOP = { bottom: 5, left: 8, right: 8, top: 17 };

/** The label of the password, with the way out for those who forgot it. */
export function AuthLoginPasswordLabel({ onForgotPress }: { onForgotPress: () => unknown }) {
  const { t } = useTranslation();
  return (
    <View style={styles.row}>
      <FieldLabel>{t('kit.input.password')}</FieldLabel>
      <Pressable hitSlop={FORGOT_SLOP} onPress={onForgotPress} testID="ForgotPassword">
        <Text color="link">{t('login.forgotPassword')}</Text>
      </Pressable>
    </View>
  );
}

const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
});
