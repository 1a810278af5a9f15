/*
 * Explains the three steps, then has the server generate a key and swaps itself for
 * `TotpEnableForm`. The key exists only in this component's state, so leaving the screen drops it
 * and the next visit starts with the introduction. `onDidEnable` is only passed through, since the
 * form is what finishes the process.
 */
import Download from 'lucide-react-native/icons/download';
import KeyRound from 'lucide-react-native/icons/key-round';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { useState } from 'react';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useUser } from '#/shared/api/core/session/useUser';
import { ButtonSimple, Icon, Screen, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { totpGenerateMutation } from '../../core/api/totp';
import type { TotpSetup } from '../../core/api/twoFaContract';
import type { TwoFaPayload } from '../../core/TwoFaPayload';
import { twoFaIsEnrolled } from '../../core/twoFaIsEnrolled';
import { firstFactorAllow } from '../../utils/firstFactorAllow';
import { twoFaPerformWithPasskey } from '../../utils/perform/twoFaPerformWithPasskey';
import { twoFaSubmit } from '../../utils/twoFaSubmit';
import { Paragraph } from '../passkey/Paragraph';
import { TotpEnableForm } from './TotpEnableForm';

/** Leads from "you need an app" over a new key to the first code. */
export function TotpEnable({ onDidEnable }: { onDidEnable: () => void }) {
  const user = useUser().data;
  // Undefined until a key has been generated; its presence alone decides which of the two screens
  // is shown.
  const [setup, setSetup] = useState<TotpSetup>();

  const start = useAction(async () => {
    // The user may not be loaded yet; the press then does nothing.
    if (!user) return;
    // Awaited before a key is asked for: if it rejects, no key is generated and the introduction
    // stays.
    await firstFactorAllow(user);
    // `twoFa` is optional because a user without any factor has no proof to give. An enrolled
    // user's call goes through `twoFaPerformWithPasskey`, which passes the proof in; otherwise
    // `generate()` runs bare.
    const generate = (twoFa?: TwoFaPayload) => mutationExecute(totpGenerateMutation(), { twoFa });
    setSetup(
      await twoFaSubmit(() =>
        twoFaIsEnrolled(user) ? twoFaPerformWithPasskey(generate) : generate(),
      ),
    );
  });

  // Stands after the hooks, which React needs to run in the same order on every render.
  if (setup) return <TotpEnableForm onDidEnable={onDidEnable} setup={setup} />;
  return (
    <Screen testID="TotpEnable">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xxl }}>
        <Text.Heading>{t('twoFa.totp.enable.title')}</Text.Heading>
        <Paragraph
          description={t('twoFa.totp.enable.step.app.text')}
          Icon={<Icon color="accentBlue" Icon={Download} size={32} />}
          title={t('twoFa.totp.enable.step.app.title')}
        />
        <Paragraph
          description={t('twoFa.totp.enable.step.key.text')}
          Icon={<Icon color="accentBlue" Icon={KeyRound} size={32} />}
          title={t('twoFa.totp.enable.step.key.title')}
        />
        <Paragraph
          description={t('twoFa.totp.enable.step.code.text')}
          Icon={<Icon color="accentBlue" Icon={ShieldCheck} size={32} />}
          title={t('twoFa.totp.enable.step.code.title')}
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          loading={start.isPending}
          onPress={start.run}
          testID="TotpStart"
          text={t('twoFa.totp.enable.start')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
