// What can be done with a chat, from its row, its details and the chat itself.
import Ban from 'lucide-react-native/icons/ban';
import Pencil from 'lucide-react-native/icons/pencil';
import Pin from 'lucide-react-native/icons/pin';
import PinOff from 'lucide-react-native/icons/pin-off';
import type { RefObject } from 'react';
import type { View } from 'react-native';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Icon, modalLazy, modalPresent, popoverPresent, Row } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  quickTransferChatBlockMutation,
  quickTransferChatPinMutation,
  quickTransferChatsPinnedQuery,
  quickTransferChatUnblockMutation,
  quickTransferChatUnpinMutation,
} from '../../core/api/quickTransferChats';
import {
  type QuickTransferChatRecord as Chat,
  QUICK_TRANSFER_PIN_LIMIT,
} from '../../core/quickTransferRecords';
import {
  quickTransferCaptureEditDisplayNameClick,
  quickTransferCapturePositionSet,
  quickTransferCaptureStatusSet,
} from '../../utils/quickTransferCapture';

/**
 * The three modals are imported inside callbacks, so their module isn't a static dependency of
 * this one.
 */
const ChangeNameModal = modalLazy(() =>
  import('./chatModals').then((m) => m.QuickTransferChangeNameModal),
);
const BlockModal = modalLazy(() =>
  import('./chatModals').then((m) => m.QuickTransferBlockUserModal),
);
const UnblockModal = modalLazy(() =>
  import('./chatModals').then((m) => m.QuickTransferUnblockUserModal),
);

/**
 * Each action takes the chat and rejects when it fails or when an awaited modal rejects;
 * quickTransferChatActionRun is where that is caught. The keys also serve as the ChatAction type,
 * the icon names, the translation keys and the test ids, so a new action needs an entry in each of
 * the first three.
 */
const ACTIONS = {
  // No mutation follows, because the modal saves the name itself and needs the chat as its payload
  // for that.
  async editName(chat: Chat) {
    quickTransferCaptureEditDisplayNameClick();
    await modalPresent(ChangeNameModal, chat);
  },
  // The click is captured before the question is asked, so it counts even if the user backs out.
  // The mutation is reached only when the modal's promise fulfils; a rejection leaves the chat as
  // it was. Unblocking follows the same order.
  async block(chat: Chat) {
    quickTransferCaptureStatusSet({ status: 'block' });
    await modalPresent(BlockModal);
    await mutationExecute(quickTransferChatBlockMutation(), chat);
  },
  async unblock(chat: Chat) {
    quickTransferCaptureStatusSet({ status: 'unblock' });
    await modalPresent(UnblockModal);
    await mutationExecute(quickTransferChatUnblockMutation(), chat);
  },
  // Unlike blocking, this asks nothing and captures the event last, so a pin that failed isn't
  // counted.
  async pin({ id }: Chat) {
    await mutationExecute(quickTransferChatPinMutation(), { id });
    quickTransferCapturePositionSet({ action: 'pin' });
  },
  async unpin({ id }: Chat) {
    await mutationExecute(quickTransferChatUnpinMutation(), { id });
    quickTransferCapturePositionSet({ action: 'unpin' });
  },
};

type ChatAction = keyof typeof ACTIONS;

const ICONS = { editName: Pencil, pin: Pin, unpin: PinOff, block: Ban, unblock: Ban };

/** Never rejects: a failure is shown, and the lists are read again. */
export async function quickTransferChatActionRun(action: ChatAction, chat: Chat): Promise<void> {
  try {
    // The await keeps a rejection inside this try; returning the bare promise would let it past
    // the catch.
    await ACTIONS[action](chat);
  } catch (error) {
    actionErrorReport(error, { whereToLook: t('quickTransfer.actions.whereToLook') });
  }
}

type ActionsProps = { chat: Chat; onChoose: (action: ChatAction) => void };

export function QuickTransferChatActions({ chat, onChoose }: ActionsProps) {
  const { data: pinned, isError } = useQuery(quickTransferChatsPinnedQuery());
  // The chat's own flag wins, even when it is false. Without it the pinned list decides, and while
  // that hasn't loaded either, the result stays undefined.
  const isPinned = chat.isPinned ?? pinned?.some(({ id }) => id === chat.id);
  // Pin is held back until the list tells whether the chat is pinned already. If the list failed
  // to load, waiting would never end, so pin becomes available.
  const isPinAwaited = isPinned === undefined && !isError;
  // A list that hasn't loaded counts as empty, so it never makes the limit look reached.
  const isFull = (pinned?.length ?? 0) >= QUICK_TRANSFER_PIN_LIMIT;
  const actions: ChatAction[] = ['editName', isPinned ? 'unpin' : 'pin'];
  // Where the exchange doesn't tell which of them is left to do, both are offered.
  if (!chat.isBlocked) actions.push('block');
  // A blocked chat gets only "unblock", one known not to be blocked gets only "block", and an
  // undefined flag gives both.
  if (chat.isBlocked ?? true) actions.push('unblock');

  const rowRender = (action: ChatAction) => {
    // Only pin can be off. The reason is shown for the limit alone, as waiting for the list needs
    // no explanation.
    const isOff = action === 'pin' && (isFull || isPinAwaited);
    const color = action === 'block' ? 'accentRed' : isOff ? 'textHint' : 'textHead';
    const reason = t('quickTransfer.actions.pinLimit', { count: QUICK_TRANSFER_PIN_LIMIT });
    return (
      <Row
        disabled={isOff}
        key={action}
        onPress={() => onChoose(action)}
        style={{ minHeight: 52 }}
        testID={`QuickTransferAction/${action}`}
      >
        <Icon color={color} Icon={ICONS[action]} size={20} />
        <Row.TextBlock>
          <Row.Label color={color}>{t(`quickTransfer.actions.${action}`)}</Row.Label>
          {isOff && isFull && <Row.Title variant="body-s">{reason}</Row.Title>}
        </Row.TextBlock>
      </Row>
    );
  };
  return <Row.Container style={{ minWidth: 220 }}>{actions.map(rowRender)}</Row.Container>;
}

function Menu({ chat, onChoose, onClose }: ActionsProps & { onClose: () => void }) {
  // The choice must be handed over before closing, since the presenter reads it as soon as the
  // popover's promise settles.
  const choose = (action: ChatAction) => {
    onChoose(action);
    onClose();
  };
  return <QuickTransferChatActions chat={chat} onChoose={choose} />;
}

/** Offers the actions beside a view. The chosen one begins once the popover has gone. */
export async function quickTransferChatMenuPresent(chat: Chat, from: RefObject<View | null>) {
  let chosen: ChatAction | undefined;
  const onChoose = (action: ChatAction) => {
    // The first choice stands, so a second tap while the popover is closing changes nothing.
    chosen ??= action;
  };
  await popoverPresent(Menu, { chat, onChoose }, { from });
  // Closing without a choice leaves this undefined, and nothing runs.
  if (chosen) await quickTransferChatActionRun(chosen, chat);
}
