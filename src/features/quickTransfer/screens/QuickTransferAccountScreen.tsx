/*
 * Shows the user's own payment code, to be copied, saved or shared, and the switch for shaking the
 * phone. The gate supplies the user, whose nickname decides the upper part: with one there is a
 * code, without one a button leads to choosing it. The switch stands below in both cases, and its
 * position comes from the quick transfer store that it writes to.
 */
import Download from 'lucide-react-native/icons/download';
import Share from 'lucide-react-native/icons/share-2';
import { View } from 'react-native';
import { fileCopySave } from '#/platform/fileHandOver';
import { linkShare } from '#/platform/linkShare';
import { shakePermissionAsk } from '#/platform/shake';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonSecondary,
  ButtonSimple,
  clipboardWrite,
  HistoryRowCopy,
  QRCode,
  qrCodeMutation,
  Row,
  RowToggle,
  Screen,
  SPACE,
  Styles,
  Text,
  useStore,
} from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { base64Decode } from '#/shared/other/core/base64';
import { QuickTransferGate } from '../components/QuickTransferGate';
import { quickTransferStore, quickTransferStoreActions } from '../core/quickTransferStore';
import {
  quickTransferCaptureQrDownloadClick,
  quickTransferCaptureQrShareClick,
} from '../utils/quickTransferCapture';

/** What others need to pay the user. */
function OwnCode({ nickname }: { nickname: string }) {
  // The encoding keeps characters such as `&` from ending the parameter early: `a&b` becomes
  // `nickname=a%26b`. The code on the screen, the shared link and the saved image all use this one
  // URL, so they lead to the same place.
  const url = `${envServer().frontend}/quicksend/chat?nickname=${encodeURIComponent(nickname)}`;
  const share = async () => {
    quickTransferCaptureQrShareClick();
    // When sharing reports no success, the link goes to the clipboard instead.
    if (!(await linkShare(url))) await clipboardWrite(url);
  };
  const save = useAction(async () => {
    quickTransferCaptureQrDownloadClick();
    // The image is requested for the URL, not taken from the code drawn on the screen. It arrives
    // as base64 text and has to become bytes before it can be handed over as a file.
    const bytes = base64Decode(await mutationExecute(qrCodeMutation(), { url }));
    fileCopySave({ bytes, mimeType: 'image/png', name: 'quick-transfer.png' });
  });
  return (
    <>
      <Row.Container>
        <View style={styles.code}>
          <QRCode data={url} />
          <Text style={styles.centred}>{t('quickTransfer.account.text')}</Text>
        </View>
        <HistoryRowCopy text={nickname} title={t('quickTransfer.nickname')} />
      </Row.Container>
      <View style={styles.buttons}>
        <ButtonSimple
          Button={ButtonSecondary}
          IconLeft={Download}
          loading={save.isPending}
          onPress={save.run}
          size="l"
          style={styles.button}
          testID="QuickTransferQrSave"
          text={t('global.action.save')}
        />
        <ButtonSimple
          IconLeft={Share}
          onPress={share}
          size="l"
          style={styles.button}
          testID="QuickTransferQrShare"
          text={t('quickTransfer.account.share')}
        />
      </View>
    </>
  );
}

/**
 * Undefined, null and an empty nickname are treated alike, so no code is drawn that would name
 * nobody.
 */
function Account({ nickname }: { nickname?: string | null }) {
  const navigation = useNavigation();
  const disabledShake = useStore(quickTransferStore, (state) => state.disabledShake);
  return (
    <Screen testID="QuickTransferAccount">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        {nickname ? (
          <OwnCode nickname={nickname} />
        ) : (
          <ButtonSimple
            onPress={() => navigation.navigate('AccountNickname')}
            text={t('quickTransfer.account.chooseNickname')}
          />
        )}
        <View style={styles.shake}>
          <Row.Container>
            <RowToggle
              onValueChange={(isOn) => {
                // The switch shows the opposite of what is stored: turning it on stores false.
                // Permission is asked for just in that direction, and the setting is stored
                // without waiting for the answer.
                if (isOn) shakePermissionAsk();
                quickTransferStoreActions().setDisabledShake(!isOn);
              }}
              testID="QuickTransferShakeToggle"
              title={t('quickTransfer.header.shake')}
              value={!disabledShake}
            />
          </Row.Container>
          <Text color="textHint" style={styles.hint} variant="body-s">
            {t('quickTransfer.account.shake')}
          </Text>
        </View>
      </Screen.Content>
    </Screen>
  );
}

export function QuickTransferAccountScreen() {
  return <QuickTransferGate>{(user) => <Account nickname={user.nickname} />}</QuickTransferGate>;
}

const styles = Styles.create({
  button: { flex: 1 },
  buttons: { flexDirection: 'row', gap: SPACE.m },
  centred: { textAlign: 'center' },
  code: { alignItems: 'center', gap: SPACE.l, padding: SPACE.xl },
  hint: { paddingHorizontal: SPACE.l },
  shake: { gap: SPACE.s, marginTop: SPACE.s },
});
