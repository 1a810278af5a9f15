/*
 * Lets a signed-in user confirm or decline the sign-in of another device by the code in the route.
 * The code first fetches details of the request, which are shown for comparison; either button
 * then runs the same action with true or false. Until the details are there, one of the early
 * returns takes the place of the screen, so nobody can decide blindly.
 */
import { View } from 'react-native';
import { authQrInfoQuery } from '#/features/auth/core/api/authQrInfoQuery';
import { pinConfirm } from '#/features/security/utils/pin/pinConfirm';
import { useAction } from '#/shared/action/useAction';
import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  ButtonSecondary,
  ButtonSimple,
  ModalClosedError,
  RowSimple,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  Text,
  toastSuccessShow,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { QrCodeInvalid } from '../components/QrCodeInvalid';
import { Warning } from '../components/Warning';
import { authQrDecideMutation } from '../core/authQrDecideMutation';

/**
 * Leaves out empty parts: a missing browser with the system "X" gives "X", without a stray comma.
 * With no part left, the empty string is falsy and the placeholder shows.
 */
const wordsJoin = (...words: (string | undefined)[]) =>
  words.filter(Boolean).join(', ') || FORMAT_MISSING;

/** Shows which computer asks to be signed in, and lets the user decide. */
export function AcceptAuthorizationByQrScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'AcceptAuthorizationByQr'>();
  const isLoggedIn = useIsLoggedIn();
  // Only a fallback for the account row, for when the details carry no email.
  const { data: user } = useUser();
  const { data: info, error, refetch } = useQuery(authQrInfoQuery({ code: params.code }));
  // One action serves both buttons, so a pending answer disables both and the opposite one can't
  // be sent meanwhile.
  const { isPending, run: decide } = useAction(
    async (isConfirmed: boolean) => {
      // The computer gets the whole account, which whoever has found the phone unlocked may want.
      if (isConfirmed && !(await pinConfirm())) throw new ModalClosedError();
      // Reached after the PIN for a confirmation, and directly for a refusal: turning a device
      // away needs no PIN.
      await mutationExecute(authQrDecideMutation(), { code: params.code, isConfirmed });
      // A refusal ends without a toast.
      if (isConfirmed) toastSuccessShow(t('screen.acceptAuthByQr.confirmed'));
    },
    {
      whereToLook: t('screen.acceptAuthByQr.whereToLook'),
      // Both answers lead Home and take this screen off the stack, as its code has been used.
      onDone: () => navigation.popTo('Tabs', { screen: 'Home' }),
    },
  );

  // The returns start only here because the hooks above must run in the same order on every
  // render.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // The exchange knows the code no more.
  if (apiErrorIsRefusal(error)) return <QrCodeInvalid />;
  // Comes after the check for a refusal, which a retry wouldn't help. With details already loaded,
  // a later error doesn't take the screen away.
  if (error && !info) {
    return <ScreenStateFailed onRetry={refetch} title={t('screen.acceptAuthByQr.failed')} />;
  }
  // Neither an error nor details yet, so the request is still on its way.
  if (!info) return <ScreenStateLoading />;

  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: 16 }}>
        <Text.Heading>{t('screen.acceptAuthByQr.title')}</Text.Heading>
        <View>
          <RowSimple
            text={info.email ?? user?.email ?? FORMAT_MISSING}
            title={t('screen.acceptAuthByQr.account')}
          />
          <RowSimple
            text={wordsJoin(info.browser, info.os)}
            title={t('screen.acceptAuthByQr.device')}
          />
          <RowSimple
            text={wordsJoin(info.location, info.ip)}
            title={t('screen.acceptAuthByQr.location')}
          />
          <RowSimple
            text={dateFormatSeconds(info.createdAt)}
            title={t('screen.acceptAuthByQr.time')}
          />
        </View>
        <Warning />
      </Screen.Content>
      <Screen.ButtonContainer isConfirmation>
        <ButtonSimple
          autoLoading
          disabled={isPending}
          onPress={() => decide(true)}
          testID="Confirm"
          text={t('screen.acceptAuthByQr.confirm')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          disabled={isPending}
          onPress={() => decide(false)}
          testID="Decline"
          text={t('screen.acceptAuthByQr.decline')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
