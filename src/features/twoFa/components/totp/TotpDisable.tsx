import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  AlertSimple,
  AlertWarning,
  ButtonDelete,
  ButtonSimple,
  ResultSimple,
  ResultSuccess,
  Screen,
  SPACE,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { totpToggleMutation } from '../../core/api/totp';
import type { TwoFaPayload } from '../../core/TwoFaPayload';
import { twoFaIsEnrolled } from '../../core/twoFaIsEnrolled';
import { twoFaPerform } from '../../utils/perform/twoFaPerform';
import { twoFaErrorReport } from '../../utils/twoFaErrorReport';

/** Turns the codes off; that takes a second factor itself. */
export function TotpDisable() {
  const { t } = useTranslation();
  const user = useUser().data;

  const disable = async () => {
    if (!user || !twoFaIsEnrolled(user)) return;
    const toggle = (twoFa: TwoFaPayload) => mutationExecute(totpToggleMutation(), { twoFa });
    await twoFaPerform(toggle, { user }).catch(twoFaErrorReport);
  };

  return (
    <Screen testID="TotpDisable">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <ResultSimple
          Result={ResultSuccess}
          text={t('twoFa.totp.disable.text')}
          title={t('twoFa.totp.disable.title')}
        />
        <AlertSimple Alert={AlertWarning} text={t('twoFa.totp.disable.warning')} />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          autoLoading
          Button={ButtonDelete}
          onPress={disable}
          testID="TotpDisableButton"
          text={t('twoFa.totp.disable.button')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
