import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useUserFollowed } from '#/shared/api/core/session/useUser';
import {
  ButtonPlainPrimary,
  ButtonSimple,
  ResultWarning,
  ScreenStateResult,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Leads users without a second factor to where they get one, from within a screen. */
export function TwoFaRequired({ style }: { style?: StyleProp<ViewStyle> }) {
  const navigation = useNavigation();
  useUserFollowed();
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

/** The same in place of a whole screen. `text` says what is confirmed with a second factor. */
export function TwoFaRequiredScreen({ text }: { text: string }) {
  const navigation = useNavigation();
  useUserFollowed();
  return (
    <ScreenStateResult
      Result={ResultWarning}
      testID="TwoFaRequired"
      text={text}
      title={t('twoFa.required.title')}
    >
      <ButtonSimple
        onPress={() => navigation.navigate('Account2FA')}
        testID="Connect"
        text={t('twoFa.required.action')}
      />
    </ScreenStateResult>
  );
}
