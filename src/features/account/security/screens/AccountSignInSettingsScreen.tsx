/*
 * Lets the user choose the idle time before logout, switch the QR login and open the Web3
 * connection. Both settings run through `useChoice`, which lays a pending value over the
 * exchange's own while a mutation saves it. `AccountGate` supplies the user, so `SignInSettings`
 * can count on having one.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { useState } from 'react';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { Icon, Row, RowToggle, Screen, SPACE, Text } from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsEnabled, featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { LogoutTimeList } from '../components/LogoutTimeList';
import { setLogoutTimeMutation } from '../core/api/logoutTimes';
import { qrLoginToggleMutation } from '../core/api/qrLoginToggleMutation';

/** A setting of the exchange's: shows a new choice at once and takes it back when it is refused. */
function useChoice<Value>(current: Value, save: (value: Value) => Promise<unknown>) {
  // The value is wrapped in a record so that a choice of `false` or `null` still counts as
  // pending. A bare null means that no save is under way.
  const [pending, setPending] = useState<{ value: Value } | null>(null);
  const choose = async (value: Value) => {
    // One save runs at a time. With 60 current, choosing 5 shows 5 at once, and a tap on 15 is
    // ignored until that save has settled.
    if (pending || value === current) return;
    setPending({ value });
    // The catch reports the failure and lets the next line run. Without it a refusal would leave
    // the control stuck on the refused value and closed to further choices.
    await save(value).catch(actionErrorReport);
    // From here `current` shows again. After a success it should already hold the new value, which
    // is why both mutations set `changesAwaited` for the settings query; otherwise the old value
    // could flash up.
    setPending(null);
  };
  return [pending ? pending.value : current, choose] as const;
}

function SignInSettings({ user }: { user: ApiUser }) {
  const navigation = useNavigation();
  const { qrLogin } = useAppFeatures();
  // The choice has the type of `user.logoutTime`, so it is converted to the number that the
  // request body requires.
  const [logoutTime, logoutTimeChoose] = useChoice(user.logoutTime, (minutes) =>
    mutationExecute(setLogoutTimeMutation(), { logoutTime: Number(minutes) }),
  );
  const [isQrLoginOn, qrLoginChoose] = useChoice(featureIsEnabled(qrLogin), (isOn) =>
    mutationExecute(qrLoginToggleMutation(), isOn),
  );

  // The Web3 row tells three cases apart: an undefined address gives no subtitle, an empty one the
  // "empty" text, and a filled one the success text.
  return (
    <Screen testID="AccountSignInSettings">
      <Screen.Content withRefresh>
        <PageHeading
          description={t(logoutTime === null ? 'logoutTime.off' : 'logoutTime.description')}
          title={t('account.signIn')}
        />
        <LogoutTimeList onSelect={logoutTimeChoose} value={logoutTime} />
        {!featureIsHidden(qrLogin) && (
          <Row.Container style={{ marginTop: SPACE.xl }}>
            <RowToggle
              onValueChange={qrLoginChoose}
              testID="QrLogin"
              title={t('qrLogin.title')}
              value={isQrLoginOn}
            />
            <Text style={{ paddingBottom: SPACE.m, paddingHorizontal: SPACE.l }} variant="body-s">
              {t('qrLogin.description')}
            </Text>
          </Row.Container>
        )}
        <Row.Container style={{ marginTop: SPACE.xl }}>
          <Row onPress={() => navigation.navigate('Web3Connect')} testID="Web3ConnectOpen">
            <Row.TextBlock
              subTitle={
                user.web3Address === undefined
                  ? undefined
                  : t(user.web3Address ? 'screen.web3.success.title' : 'screen.web3.empty')
              }
              title={t('screen.web3.title')}
            />
            <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
          </Row>
        </Row.Container>
      </Screen.Content>
    </Screen>
  );
}

/** How long a sign-in lasts, and whether the phone can sign a computer in. */
export function AccountSignInSettingsScreen() {
  return <AccountGate>{(user) => <SignInSettings user={user} />}</AccountGate>;
}
