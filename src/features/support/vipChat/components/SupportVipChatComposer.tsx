/*
 * Lets the user write and send a message in a VIP conversation. The typed text lives in the shared
 * store as a draft under the conversation's id, while the error and the running flag belong to the
 * mounted composer. Typing updates the draft and tells the client whether something is being
 * composed; a successful send empties the draft and calls `onSent`.
 */
import { useEffect, useRef, useState } from 'react';
import { chatTextLength, MAX_TEXT_LENGTH } from '#/features/support/chat/base/text';
import type { UserChatClient } from '#/features/support/chat/createUserChatClient';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { ChatInput, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { supportVipChatSendTextMutation } from '../core/vipChatRequests';
import {
  supportVipChatDraftText,
  supportVipChatStore,
  supportVipChatStoreActions,
} from '../core/vipChatStore';

type ComposerProps = { client: UserChatClient; conversationId: string; onSent: () => unknown };

function useSupportVipChatComposer({ client, conversationId, onSent }: ComposerProps) {
  const [error, setError] = useState<string>();
  // A ref and not state, because it has to take effect at once: a second press before the next
  // render would still see the old state and send the message twice.
  const isRunning = useRef(false);
  // The client knows before the screen that a new chat has got its id, and has moved the text.
  const idGet = () => client.resolveConversationId(conversationId);
  const text = useStore(supportVipChatStore, ({ draft }) =>
    supportVipChatDraftText(draft, idGet()),
  );
  // On leaving, or when the conversation changes, composing is switched off for the old id.
  useEffect(() => () => client.setComposing(conversationId, false), [client, conversationId]);

  const change = (typed: string) => {
    supportVipChatStoreActions().setText(idGet(), typed);
    setError(undefined);
    // Text of nothing but spaces doesn't count as composing.
    client.setComposing(idGet(), typed.trim() !== '');
  };
  const send = async (message: string) => {
    if (isRunning.current) return;
    isRunning.current = true;
    client.setComposing(idGet(), false);
    // The second handler turns a failure into an error text, so the flag below is released and the
    // user can try again. The draft is kept in that case. The length is looked at only after the
    // failure, to pick the message.
    await mutationExecute(supportVipChatSendTextMutation(), { conversationId, text: message }).then(
      () => {
        // Goes through `change` to clear the draft, the error and the composing state together.
        change('');
        onSent();
      },
      () =>
        setError(
          chatTextLength(message) > MAX_TEXT_LENGTH
            ? t('vipChat.v2.conversation.composer.tooLong', { max: MAX_TEXT_LENGTH })
            : t('vipChat.conversation.composer.error'),
        ),
    );
    isRunning.current = false;
  };
  return { change, error, send, text };
}

export function SupportVipChatComposer(props: ComposerProps) {
  const { change, error, send, text } = useSupportVipChatComposer(props);
  return (
    <ChatInput
      error={error}
      onChangeText={change}
      onSend={send}
      placeholder={t('vipChat.v2.conversation.composer.placeholder')}
      testID="SupportVipChatComposer"
      value={text}
    />
  );
}
