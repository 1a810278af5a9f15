import { View } from 'react-native';
import { Field, Pressable, Styles, Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** The label of the password, with the way out for those who forgot it. */
export function AuthLoginPasswordLabel({ onForgotPress }: { onForgotPress: () => unknown }) {
  const { t } = useTranslation();
  return (
    <View style={styles.row}>
      <Field.Label>{t('kit.input.password')}</Field.Label>
      <Pressable isControl onPress={onForgotPress} testID="ForgotPassword">
        <Text color="link">{t('login.forgotPassword')}</Text>
      </Pressable>
    </View>
  );
}

const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
});
