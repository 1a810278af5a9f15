import { useState } from 'react';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useUser } from '#/shared/api/core/session/useUser';
import { ButtonPrimary, ButtonSimple, Screen, SPACE, Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { TotpSetup } from '../../core/api/securityContract';
import { totpGenerateMutation } from '../../core/api/totpGenerateMutation';
import type { TwoFaPayload } from '../../core/TwoFaPayload';
import { twoFaIsEnrolled } from '../../core/twoFaIsEnrolled';
import { twoFaPerformWithPasskey } from '../../utils/perform/twoFaPerformWithPasskey';
import { twoFaErrorReport } from '../../utils/twoFaErrorReport';
import { TotpEnableForm } from './TotpEnableForm';

/** Leads from "you need an app" over a new key to the first code. */
export function TotpEnable({ onDidEnable }: { onDidEnable: () => void }) {
  const { t } = useTranslation();
  const user = useUser().data;
  const [setup, setSetup] = useState<TotpSetup>();

  const start = async () => {
    if (!user) return;
    const generate = (twoFa?: TwoFaPayload) => mutationExecute(totpGenerateMutation(), { twoFa });
    try {
      setSetup(await (twoFaIsEnrolled(user) ? twoFaPerformWithPasskey(generate) : generate()));
    } catch (error) {
      twoFaErrorReport(error);
    }
  };

  if (setup) return <TotpEnableForm onDidEnable={onDidEnable} setup={setup} />;
  return (
    <Screen testID="TotpEnable">
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
        <Text variant="h2">{t('twoFa.totp.enable.title')}</Text>
        <Text>{t('twoFa.totp.enable.intro')}</Text>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          autoLoading
          Button={ButtonPrimary}
          onPress={start}
          size="l"
          testID="TotpStart"
          text={t('twoFa.totp.enable.start')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
