/*
 * Shows a sheet that lists the wallets, connects the one pressed, and resolves with its signature
 * over a challenge fetched from the server. While the connection waits, a link reported by the
 * wallet kit appears as a QR code and as a button that opens it. Each press gets its own
 * AbortController, and unmounting aborts them all. A refusal or an abort rejects the modal, while
 * another error is rethrown to the action and leaves the list up for a new try.
 */
import WalletIcon from 'lucide-react-native/icons/wallet';
import { checksum } from 'ox/Address';
import { fromString } from 'ox/Hex';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { browserOpen } from '#/platform/browserOpen';
import { Picture } from '#/platform/Picture';
import { type Wallet, type WalletConnection, walletErrorIsRefusal } from '#/platform/wallet';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonSimple,
  Icon,
  Loader,
  Modal,
  ModalClosedError,
  type ModalProps,
  Pressable,
  QRCode,
  RADIUS,
  ResultSimple,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { noop } from '#/shared/other/core/noop';
import { appKit } from '../core/appKit';
import type { Web3ChallengeType } from '../core/Web3ChallengeType';
import { type Web3Proof, web3ChallengeMutation } from '../core/web3Api';

/** `address` is the one that signed, with its checksum. */
type Signed = Web3Proof & { address: string };

async function personalSign(
  connection: WalletConnection,
  type: Web3ChallengeType,
  signal: AbortSignal,
): Promise<Signed> {
  // The same spelling goes into the challenge request, the signing request and the result, so the
  // three can't differ in letter case.
  const address = checksum(connection.address);
  const challenge = await mutationExecute(web3ChallengeMutation(), { address, type });
  // Whoever has closed the sheet gets no surprise in their wallet.
  if (signal.aborted) throw new ModalClosedError();
  // personal_sign takes the message as hex of its bytes, before the address: a challenge 'ab' is
  // sent as 0x6162.
  const params = [fromString(challenge), address];
  const signature = await connection.request({ method: 'personal_sign', params });
  return { address, challenge, signature: String(signature) };
}

function WalletProviderItem({ onPress, wallet }: { onPress: () => void; wallet: Wallet }) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={styles.provider}
      testID={`Wallet/${wallet.id}`}
    >
      {wallet.icon ? (
        <Picture source={wallet.icon} style={styles.logo} />
      ) : (
        <Icon color="accentGreen" Icon={WalletIcon} size={24} />
      )}
      <Text color="textHead" numberOfLines={1} variant="body-l">
        {wallet.name}
      </Text>
    </Pressable>
  );
}

/** Connects a wallet and has it sign one challenge. The connection serves nothing else. */
export function WalletSignModal({
  onReject,
  onResolve,
  payload: { type },
}: ModalProps<{ type: Web3ChallengeType }, Signed>) {
  const styles = useStyles(sheet);
  // React compares snapshots by identity, so appKit.wallets has to return the same array until the
  // list really changes.
  const wallets = useSyncExternalStore(appKit.subscribe, appKit.wallets);
  const [link, setLink] = useState<string>();
  // One set for the life of the sheet, changed in place, since no render depends on it.
  const [attempts] = useState(() => new Set<AbortController>());
  useEffect(
    () => () => {
      for (const attempt of attempts) attempt.abort();
    },
    [attempts],
  );

  const sign = useAction(
    (wallet: Wallet) => {
      const attempt = new AbortController();
      attempts.add(attempt);
      return wallet
        .connect({ onLink: setLink, signal: attempt.signal })
        .then((connection) => {
          // The link has done its work once connected. Clearing it replaces the QR code with the
          // loader while the signature is awaited.
          setLink(undefined);
          // Disconnects whether signing succeeds or fails. The callback returns nothing, so the
          // result doesn't wait for the disconnect, and a failure there is swallowed.
          return personalSign(connection, type, attempt.signal).finally(() => {
            connection.disconnect().catch(noop);
          });
        })
        .catch((error) => {
          // Must be read before the abort below, which would otherwise make every error look like
          // a closed sheet and hide real failures.
          const isOver = attempt.signal.aborted || walletErrorIsRefusal(error);
          attempt.abort();
          setLink(undefined);
          if (!isOver) throw error;
          onReject();
          // Rejecting the modal doesn't stop the promise chain. Without this throw the action
          // would count as done and pass undefined to onResolve.
          throw new ModalClosedError();
        });
    },
    { onDone: onResolve },
  );

  return (
    // It waits for another app, which may never answer.
    <Modal allowToClose isConfirmation onClose={onReject} testID="WalletSignModal">
      <Modal.Content>
        <Modal.Title>{t(sign.isPending ? 'web3.wallet.waiting' : 'web3.wallet.title')}</Modal.Title>
        <Modal.Text>{t(link ? 'web3.wallet.scan' : 'web3.wallet.text')}</Modal.Text>
        {sign.isPending ? (
          <View style={styles.waiting}>{link ? <QRCode data={link} /> : <Loader size={32} />}</View>
        ) : (
          <View style={styles.providers}>
            {wallets.map((wallet) => (
              <WalletProviderItem
                key={wallet.id}
                onPress={() => sign.run(wallet)}
                wallet={wallet}
              />
            ))}
            {wallets.length === 0 && (
              <ResultSimple text={t('web3.wallet.none.text')} title={t('web3.wallet.none.title')} />
            )}
          </View>
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        {link && <ButtonSimple onPress={() => browserOpen(link)} text={t('web3.wallet.open')} />}
        <Modal.ButtonClose title={t('global.action.cancel')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  providers: { gap: SPACE.s, marginTop: SPACE.l },
  provider: {
    alignItems: 'center',
    backgroundColor: color.bgLayer2,
    borderRadius: RADIUS.m,
    flexDirection: 'row',
    gap: SPACE.m,
    height: 56,
    paddingHorizontal: SPACE.l,
  },
  logo: { borderRadius: RADIUS.xs, height: 24, width: 24 },
  waiting: { alignItems: 'center', justifyContent: 'center', marginTop: SPACE.l, minHeight: 56 },
}));
