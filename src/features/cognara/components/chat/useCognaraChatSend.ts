/*
 * Takes a chat message from the input to the server and tracks how far it got. `deliverContent`
 * guards against bad or double sends, records the attempt as `send`, and lets `contentSend` do the
 * requests, which create a session first if there is none. The attempt then ends as sent, as
 * failed and open to a retry, or is dropped with a toast. `messages` is matched against `send` on
 * each render to learn whether the message and its answer have arrived.
 */
import { useEffect, useRef, useState } from 'react';
import { randomId } from '#/platform/randomId';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { cognaraSendIsRetryable } from '../../core/api/cognaraErrors';
import {
  type CognaraMessage,
  cognaraMessageSendMutation,
  cognaraMessagesQuery,
  cognaraThreadRead,
} from '../../core/api/cognaraMessages';
import { cognaraSessionCreateMutation } from '../../core/api/cognaraSessions';
import { cognaraPortfolioQuery } from '../../core/api/cognaraStrategies';
import {
  type CognaraChatSend,
  cognaraNewestMessageId,
  cognaraTurnFind,
} from '../../core/cognaraChat';
import type { CognaraChatSource } from '../../core/cognaraConstants';
import { cognaraAccessCheck } from '../../utils/cognaraAccessCheck';
import {
  type CognaraSubmitParams,
  cognaraCaptureChatStart,
  cognaraCaptureMessageSubmit,
} from '../../utils/cognaraCapture';

/** While a message has arrived whose answer the phone has missed. */
const ANSWER_POLL_INTERVAL = 3000;

type ChatSendOptions = {
  isShown: boolean;
  /** None until the first message has made one. */
  sessionId: string | undefined;
  source: CognaraChatSource;
  /** The newest first. */
  messages: readonly CognaraMessage[];
  isSessionError: boolean;
  /** Hears of the chat's new session, unless the user has gone to another chat. */
  onSessionCreated: (id: string) => void;
};

/** One chat's draft and the message that is on its way. Another chat gets another instance. */
export function useCognaraChatSend({
  isSessionError,
  isShown,
  messages,
  onSessionCreated,
  sessionId,
  source,
}: ChatSendOptions) {
  const features = useAppFeatures();
  // Serves the chat start capture alone, so it is read just until a session exists.
  const { data: portfolio } = useQuery(cognaraPortfolioQuery(), {
    enabled: sessionId === undefined,
  });
  const [draft, setDraft] = useState('');
  const [send, setSend] = useState<CognaraChatSend>();
  // A ref and not state, because a second tap before the next render would still read the old
  // state and send twice.
  const isInFlight = useRef(false);
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  const { answer, sent } = cognaraTurnFind(messages, send);
  // Polls while four things hold: the chat is shown, the send counts as failed, its message is in
  // the thread, and no answer is there yet. The answer's arrival ends the polling by itself.
  useQueryInfinite(cognaraMessagesQuery({ sessionId: sessionId ?? '0' }), {
    enabled: isShown && send?.state === 'failed' && sent !== undefined && !answer,
    refetchInterval: ANSWER_POLL_INTERVAL,
  });

  const sessionCreate = async () => {
    const { id } = await mutationExecute(cognaraSessionCreateMutation(), undefined);
    cognaraCaptureChatStart({
      chatId: id,
      hasActiveStrategies: Boolean(portfolio?.running),
      source,
    });
    // After an unmount the callback is skipped, but the id is still returned, so the message goes
    // out to its new session.
    if (isMounted.current) onSessionCreated(id);
    return id;
  };
  const contentSend = async (content: string, isRetry: boolean) => {
    // What broke the send may have broken the reading after it too, and hidden that it arrived.
    if (isRetry && sessionId !== undefined) {
      // The message did arrive, so posting it again would double it. 'failed' is the state that
      // the polling above waits for.
      if (cognaraTurnFind(await cognaraThreadRead(sessionId), send).sent) return 'failed';
    }
    // The arguments are evaluated first, so a session that can't be created rejects before any
    // message is sent.
    const { messages: turn } = await mutationExecute(cognaraMessageSendMutation(), {
      content,
      sessionId: sessionId ?? (await sessionCreate()),
    });
    // Without the turn, the thread tells when the answer is there.
    return turn ? 'sent' : 'failed';
  };

  /** A retry comes without `submit`. Never rejects. */
  const deliverContent = async (text: string, submit?: CognaraSubmitParams) => {
    const content = text.trim();
    if (isInFlight.current || !cognaraAccessCheck(features) || !content || isSessionError) return;
    isInFlight.current = true;
    // Text that didn't come from the input leaves the draft alone.
    const isDraft = content === draft.trim();
    // A retry keeps the baseline and key of its first attempt, so the thread is still searched
    // from the same point.
    const attempt =
      submit || !send
        ? { baseline: cognaraNewestMessageId(messages), content, key: randomId() }
        : { ...send, content };
    setSend({ ...attempt, state: 'sending' });
    if (isDraft) setDraft('');

    // Both outcomes become plain values, so the lines below run either way and the in-flight flag
    // is released.
    const { error, state } = await contentSend(content, !submit).then(
      (outcome) => ({ error: null, state: outcome }) as const,
      (failure: unknown) => ({ error: failure, state: 'failed' }) as const,
    );
    if (submit) cognaraCaptureMessageSubmit({ ...submit, error });
    if (error === null || cognaraSendIsRetryable(error)) setSend({ ...attempt, state });
    else {
      setSend(undefined);
      // The refused text returns only to an empty input: if "sell" was typed meanwhile, it stays.
      if (isDraft) setDraft((typed) => (typed.trim() ? typed : content));
      if (!apiErrorShowToast(error)) toastErrorShow(t('action.refused'));
    }
    isInFlight.current = false;
  };

  return { deliverContent, draft, send, setDraft };
}
