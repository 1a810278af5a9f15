/*
 * Shows a short explanation with a small button that navigates to Account2FA. It doesn't check
 * whether the user has a second factor; the caller decides when to render it.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ButtonPlainPrimary, ButtonSimple, SPACE, Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Leads users without a second factor to where they get one. */
export function TwoFaRequired({ style }: { style?: StyleProp<ViewStyle> }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  // The caller's style comes last in the array, so it can override the alignment and the gap.
  return (
    <View style={[{ alignItems: 'flex-start', gap: SPACE.s }, style]}>
      <Text color="textHead" variant="body-s">
        {t('whitelist.twofa.description')}
      </Text>
      <ButtonSimple
        Button={ButtonPlainPrimary}
        onPress={() => navigation.navigate('Account2FA')}
        size="s"
        testID="WhitelistTwoFaRequiredConnect"
        text={t('whitelist.twofa.button')}
      />
    </View>
  );
}
