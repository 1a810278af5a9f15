import { useEffect, useRef, useState } from 'react';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { cognaraSendIsRetryable } from '../../core/api/cognaraErrors';
import { type CognaraMessage, cognaraMessageSendMutation } from '../../core/api/cognaraMessages';
import { cognaraSessionCreateMutation } from '../../core/api/cognaraSessions';
import { cognaraPortfolioQuery } from '../../core/api/cognaraStrategies';
import { type CognaraChatSend, cognaraNewestMessageId } from '../../core/cognaraChat';
import type { CognaraChatSource } from '../../core/cognaraConstants';
import { cognaraAccessCheck } from '../../utils/cognaraAccessCheck';
import {
  type CognaraSubmitParams,
  cognaraCaptureChatStart,
  cognaraCaptureMessageSubmit,
} from '../../utils/cognaraCapture';

type ChatSendOptions = {
  /** None until the first message has made one. */
  sessionId: number | undefined;
  source: CognaraChatSource;
  /** The newest first. */
  messages: readonly CognaraMessage[];
  isSessionError: boolean;
  /** Hears of the chat's new session, unless the user has gone to another chat. */
  onSessionCreated: (id: number) => void;
};

/** One chat's draft and the message that is on its way. Another chat gets another instance. */
export function useCognaraChatSend({
  isSessionError,
  messages,
  onSessionCreated,
  sessionId,
  source,
}: ChatSendOptions) {
  const features = useAppFeatures();
  const { data: portfolio } = useQuery(cognaraPortfolioQuery(), {
    enabled: sessionId === undefined,
  });
  const [draft, setDraft] = useState('');
  const [send, setSend] = useState<CognaraChatSend>();
  const isInFlight = useRef(false);
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  const sessionCreate = async () => {
    const { id } = await mutationExecute(cognaraSessionCreateMutation(), undefined);
    cognaraCaptureChatStart({
      chatId: id,
      hasActiveStrategies: Boolean(portfolio?.running),
      source,
    });
    if (isShown.current) onSessionCreated(id);
    return id;
  };
  const contentSend = async (content: string) => {
    await mutationExecute(cognaraMessageSendMutation(), {
      content,
      sessionId: sessionId ?? (await sessionCreate()),
    });
  };

  /** A retry comes without `submit`. Never rejects. */
  const deliverContent = async (text: string, submit?: CognaraSubmitParams) => {
    const content = text.trim();
    if (isInFlight.current || !cognaraAccessCheck(features) || !content || isSessionError) return;
    isInFlight.current = true;
    const isDraft = content === draft.trim();
    const attempt = { baseline: cognaraNewestMessageId(messages), content };
    setSend({ ...attempt, state: 'sending' });
    if (isDraft) setDraft('');

    const error: unknown = await contentSend(content).then(
      () => null,
      (failure) => failure,
    );
    if (submit) cognaraCaptureMessageSubmit({ ...submit, error });
    if (error === null) setSend({ ...attempt, state: 'sent' });
    else if (cognaraSendIsRetryable(error)) setSend({ ...attempt, state: 'failed' });
    else {
      setSend(undefined);
      if (isDraft) setDraft((typed) => (typed.trim() ? typed : content));
      apiErrorShowToast(error);
    }
    isInFlight.current = false;
  };

  return { deliverContent, draft, send, setDraft };
}
