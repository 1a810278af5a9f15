/*
 * Warns about turning the authenticator codes off and does so on a press. `twoFaPerform` supplies
 * the proof, `totpTurn` uses it in the request, and `twoFaSubmit` wraps the whole attempt.
 */
import { useAction } from '#/shared/action/useAction';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  AlertSimple,
  ButtonDelete,
  ButtonSimple,
  ResultSimple,
  ResultSuccess,
  Screen,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { twoFaIsEnrolled } from '../../core/twoFaIsEnrolled';
import { twoFaPerform } from '../../utils/perform/twoFaPerform';
import { totpTurn } from '../../utils/totpTurn';
import { twoFaSubmit } from '../../utils/twoFaSubmit';

/** Turns the codes off; that takes a second factor itself. */
export function TotpDisable() {
  const user = useUser().data;

  const disable = useAction(async () => {
    // Without a loaded user or an enrolled factor there is nothing to confirm with, so the press
    // ends here without a request.
    if (!user || !twoFaIsEnrolled(user)) return;
    // The proof reaches `totpTurn` as an argument of the callback, so the request can't be built
    // before there is one. `false` stands for turning off; `TotpEnableForm` passes `true`.
    await twoFaSubmit(() => twoFaPerform((twoFa) => totpTurn(false, { twoFa }), { user }));
  });

  return (
    <Screen testID="TotpDisable">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <ResultSimple
          Result={ResultSuccess}
          text={t('twoFa.totp.disable.text')}
          title={t('twoFa.totp.disable.title')}
        />
        <AlertSimple text={t('twoFa.totp.disable.warning')} />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          Button={ButtonDelete}
          loading={disable.isPending}
          onPress={disable.run}
          testID="TotpDisableButton"
          text={t('twoFa.totp.disable.button')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
