/*
 * Offers help with a single transaction through three buttons that differ in look and in what
 * comes before the chat. All of them run the same hook, which checks for a chat at the moment of
 * the press and otherwise leads to the support screen. The header button and the help button first
 * present a modal that explains and shows the transaction's id; the ask button goes to the chat
 * directly. The hook takes the opening function as a parameter, so both paths share the check and
 * the pending state.
 */
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import {
  ButtonIcon,
  ButtonPlain,
  ButtonPlainPrimary,
  ButtonSecondary,
  ButtonSimple,
  HistoryRowCopy,
  Loader,
  Modal,
  type ModalProps,
  modalPresentWithHandle,
  RowSimple,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { supportChatIsAvailable } from '../core/supportChat';
import { type SupportTransaction, supportTransactionChatOpen } from '../core/supportTransaction';
import { supportCaptureTransactionHelpClick } from '../utils/supportCapture';
import { useSupportVipChatIsVisible } from '../vipChat/useSupportVipChatIsVisible';

/** Resolves when the user wants to ask about the transaction. */
function SupportTransactionModal({ onReject, onResolve, payload }: ModalProps<SupportTransaction>) {
  // The kind of transaction is translated through a key built from `payload.type`, so a new type
  // also needs its own text under `support.transaction.type`.
  return (
    <Modal onClose={onReject} testID="SupportTransactionModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.m }}>
        <Modal.Title>{t('support.transaction.title')}</Modal.Title>
        <Modal.Text>{t('support.transaction.text')}</Modal.Text>
        <View>
          <RowSimple
            text={t(`support.transaction.type.${payload.type}`)}
            title={t('support.transaction.kind')}
          />
          <HistoryRowCopy text={payload.id} title={t('support.transaction.id')} />
        </View>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="ContactSupport"
          text={t('support.transaction.contact')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/** Shows the help and then, if the user wants, the chat. */
async function supportTransactionHelpPresent(
  transaction: SupportTransaction,
  vipChatVisible: boolean,
): Promise<void> {
  const modal = modalPresentWithHandle(SupportTransactionModal, transaction);
  // Closing the modal rejects, which ends the function here, so the chat opens only after the
  // contact button has resolved it.
  await modal.getResult();
  // The result comes before the modal has gone. Waiting for the dismissal keeps the chat from
  // being opened while the modal is still on its way out.
  await modal.waitUntilDismissed();
  await supportTransactionChatOpen(transaction, vipChatVisible);
}

/** Without a chat, the other ways to support are all that can be offered. */
function useHelp(transaction: SupportTransaction, open: typeof supportTransactionChatOpen) {
  // `open` is typed after the function that opens the chat, so whatever is shown beforehand must
  // take the same two arguments. The visibility of the VIP chat is read while rendering, because a
  // hook can't be called inside the action.
  const navigation = useNavigation();
  const vipChatVisible = useSupportVipChatIsVisible();
  return useAction(async () => {
    if (supportChatIsAvailable()) await open(transaction, vipChatVisible);
    else navigation.navigate('Support');
  });
}

type HelpProps = { style?: StyleProp<ViewStyle>; transaction: SupportTransaction };

export function SupportTransactionHeaderButton({ transaction }: Omit<HelpProps, 'style'>) {
  const help = useHelp(transaction, supportTransactionHelpPresent);
  return (
    <ButtonIcon
      accessibilityLabel={t('support.transactionButton.help')}
      Button={ButtonPlainPrimary}
      Icon={CircleHelp}
      onPress={() => help.run()}
      testID="TransactionHelp"
    />
  );
}

/** `onPress` hears of the press, for the caller's own events. */
export function SupportTransactionHelpButton({
  onPress,
  style,
  transaction,
}: HelpProps & { onPress?: () => void }) {
  const help = useHelp(transaction, supportTransactionHelpPresent);
  return (
    <ButtonSimple
      Button={ButtonPlain}
      IconLeft={CircleHelp}
      onPress={() => {
        // The caller hears first, and also when the help then ends without a chat. Returning the
        // run hands its promise to the button.
        onPress?.();
        return help.run();
      }}
      size="s"
      style={style}
      testID="TransactionHelp"
      text={t('support.transactionButton.getHelp')}
    />
  );
}

/** Opens the chat at once. */
export function SupportTransactionAskButton({ style, transaction }: HelpProps) {
  // While the action is pending the button is disabled and shows a loader, as no modal appears in
  // between to tell the user that something is happening.
  const { isPending: disabled, run } = useHelp(transaction, supportTransactionChatOpen);
  const ask = () => {
    // Captured on each press, before it is known whether a chat is available, so presses that end
    // on the support screen count too.
    supportCaptureTransactionHelpClick(transaction);
    void run();
  };
  return (
    <ButtonSecondary disabled={disabled} onPress={ask} style={style} testID="SupportTransactionAsk">
      {disabled ? <Loader size={16} /> : <ButtonSecondary.Icon Icon={CircleHelp} />}
      <ButtonSecondary.Text>
        {t(disabled ? 'support.transactionButton.opening' : 'support.transactionButton.ask')}
      </ButtonSecondary.Text>
    </ButtonSecondary>
  );
}
