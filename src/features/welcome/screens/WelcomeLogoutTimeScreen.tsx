import { useState } from 'react';
import { View } from 'react-native';
import { logoutTimesQuery } from '#/features/account/security/core/api/logoutTimesQuery';
import { setLogoutTimeMutation } from '#/features/account/security/core/api/setLogoutTimeMutation';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  RatioField,
  ResultError,
  ResultSimple,
  Screen,
  ScreenStateLoading,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { formErrorReport } from '#/shared/designSystem/components/formHeadless/formErrorReport';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { durationFromMinutes } from '#/shared/time/duration';
import { durationFormatExplicit } from '#/shared/time/durationFormat';

/** The first step of securing a new account: after how long the exchange signs the user out. */
export function WelcomeLogoutTimeScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { data: user } = useUser();
  const { data: times, isError, refetch } = useQuery(logoutTimesQuery());
  const [chosen, setChosen] = useState<number>();

  const confirm = async () => {
    if (chosen === undefined) return;
    try {
      await mutationExecute(setLogoutTimeMutation(), { logoutTime: chosen });
      if (user && !twoFaIsEnrolled(user)) {
        navigation.replace('Account2FA');
      } else {
        navigation.goBack();
      }
    } catch (error) {
      formErrorReport(error);
    }
  };

  return (
    <Screen testID="WelcomeLogoutTime">
      <Screen.Content>
        <Text accessibilityRole="header" variant="h3">
          {t('welcome.logoutTime.title')}
        </Text>
        <Text style={{ marginBottom: SPACE.l, marginTop: SPACE.s }}>
          {t('welcome.logoutTime.text')}
        </Text>
        {times?.map(({ minutes }, index) => (
          <RatioField
            isLast={index === times.length - 1}
            isSelected={minutes === chosen}
            key={minutes}
            onPress={() => setChosen(minutes)}
            testID={`LogoutTime-${minutes}`}
            text={durationFormatExplicit(durationFromMinutes(minutes), t)}
          />
        ))}
        {!times && !isError && (
          <View style={{ flexGrow: 1 }}>
            <ScreenStateLoading />
          </View>
        )}
        {!times && isError && (
          <ResultSimple Result={ResultError} title={t('welcome.logoutTime.failed')}>
            <ButtonSimple
              Button={ButtonSecondary}
              onPress={refetch}
              text={t('welcome.language.retry')}
            />
          </ResultSimple>
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          autoLoading
          Button={ButtonPrimary}
          disabled={chosen === undefined}
          onPress={confirm}
          size="l"
          testID="LogoutTimeConfirm"
          text={t('global.action.continue')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
