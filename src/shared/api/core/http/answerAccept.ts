import { t } from '#/shared/localization/t';
import { HttpError } from '../error/HttpError';

/** Whether something has ended in this state without being done, whichever word a service has for it. */
export function stateIsRefusal(status: unknown): boolean {
  return /^(cancel|declin|denied|error|expired|fail|refus|reject)/i.test(String(status));
}

const isPending = (status: unknown) => /^(pending|processing|queued|waiting)/i.test(String(status));

/**
 * For what moves money, which is either done or not: an answer may look like a success and name a state
 * that is none. That is a refusal like any other.
 */
export async function answerAccept<Answer extends object>(
  request: Promise<Answer>,
): Promise<Answer> {
  const answer: Answer & { status?: unknown } = await request;
  if (!stateIsRefusal(answer.status)) return answer;
  throw new HttpError({ tag: 'api', status: 422, message: t('action.refused') });
}

/** The same for what the user is told to be done: while it waits, nobody knows how it will end. */
export async function answerAcceptDone<Answer extends object>(
  request: Promise<Answer>,
): Promise<Answer> {
  const answer: Answer & { status?: unknown } = await answerAccept(request);
  if (isPending(answer.status)) throw new HttpError({ tag: 'pending' });
  return answer;
}
