/*
 * Lets the user pick a logout time, saves it and then goes on to the second factor, or back if
 * there is none to set up. The pick lives here while LogoutTimeList shows it; the query for the
 * times is read here too, to know whether the step may be passed without a pick.
 */
import { useState } from 'react';
import { LogoutTimeList } from '#/features/account/security/components/LogoutTimeList';
import {
  logoutTimesQuery,
  setLogoutTimeMutation,
} from '#/features/account/security/core/api/logoutTimes';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import { ButtonSimple, Screen, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** The first step of securing a new account: after how long the exchange signs the user out. */
export function WelcomeLogoutTimeScreen() {
  const navigation = useNavigation();
  const { data: user } = useUser();
  const [chosen, setChosen] = useState<number>();
  const times = useQuery(logoutTimesQuery());
  /** The next step doesn't wait for times that don't come. */
  const canSkip = !times.data && times.isError;

  // Replaces this screen with Account2FA only when the user is loaded and not enrolled. While the
  // user is still undefined it goes back, as it does for an enrolled one.
  const goOn = () => {
    if (user && !twoFaIsEnrolled(user)) navigation.replace('Account2FA');
    else navigation.goBack();
  };
  const confirm = async () => {
    // The button is enabled without a pick only if canSkip holds, so this is the path for times
    // that failed to load: nothing is saved. The test is against undefined, so a time of 0 would
    // count as a pick.
    if (chosen === undefined) {
      goOn();
      return;
    }
    const logoutTime = chosen;
    await mutationExecute(setLogoutTimeMutation(), { logoutTime }).then(goOn, actionErrorReport);
  };

  return (
    <Screen testID="WelcomeLogoutTime">
      <Screen.Content>
        <Text.Heading variant="h3">{t('welcome.logoutTime.title')}</Text.Heading>
        <Text style={{ marginBottom: SPACE.l, marginTop: SPACE.s }}>
          {t('welcome.logoutTime.text')}
        </Text>
        <LogoutTimeList onSelect={setChosen} value={chosen} />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          autoLoading
          disabled={chosen === undefined && !canSkip}
          onPress={confirm}
          testID="LogoutTimeConfirm"
          text={t('global.action.continue')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
