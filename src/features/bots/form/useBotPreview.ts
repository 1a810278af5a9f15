import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useFormState } from 'react-hook-form';
import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { formHandleError } from '#/shared/designSystem';
import type { BotForm, BotFormField, BotFormValues } from './botForm';
import { useDebouncedFormWatch } from './botFormWatch';

type Options<Request, Answer> = {
  fields: readonly BotFormField[];
  form: BotForm;
  /** Nothing while the values can't be asked about. */
  requestMake: (values: BotFormValues) => Request | undefined;
  send: (request: Request) => Promise<Answer>;
  /** What else a request is made of: another one is asked about at once. */
  source?: unknown;
};

type Shown<Request, Answer> = { answer?: Answer; isUnanswered?: boolean; request?: Request };

/**
 * Asks the exchange about a form's values, at the start and after each pause in typing. Only the
 * newest request's outcome is shown.
 */
export function useBotPreview<Request, Answer>(options: Options<Request, Answer>) {
  const { fields, form, requestMake, send, source } = options;
  const [shown, setShown] = useState<Shown<Request, Answer>>({});
  const newest = useRef<object>(null);
  /** What a submission has said of its values stands, whatever a preview of them says later. */
  const submitted = useRef<string>(null);

  const keyGet = () => JSON.stringify(form.getValues([...fields]));

  const clear = () => {
    newest.current = null;
    setShown({});
  };

  /** `onShown` hears of the outcome unless a newer request has gone out. */
  const ask = async (request: Request, onShown?: (error?: unknown) => void) => {
    const turn = {};
    newest.current = turn;
    const show = (outcome: Shown<Request, Answer>, error?: unknown) => {
      if (newest.current !== turn) return;
      setShown({ ...outcome, request });
      onShown?.(error);
    };
    const answer = await send(request).catch((error: unknown) => {
      show({ isUnanswered: !apiErrorIsRefusal(error) }, error);
      throw error;
    });
    show({ answer });
    return answer;
  };

  const refresh = async () => {
    const key = keyGet();
    if (key !== submitted.current) submitted.current = null;
    const request = requestMake(form.getValues());
    if (!request) return clear();
    const tell = (error?: unknown) => {
      // Newer values are waiting for their own turn.
      if (key === submitted.current || key !== keyGet()) return;
      if (error && !apiErrorIsRefusal(error)) return void apiErrorShowToast(error);
      form.clearErrors();
      formHandleError(error, form);
    };
    await ask(request, tell).catch(() => undefined);
  };

  useDebouncedFormWatch({ fieldsToWatch: fields, form, onDebouncedChange: refresh });

  const sourceFollow = useEffectEvent((_source: unknown) => void refresh());
  useEffect(() => sourceFollow(source), [source]);

  const { isSubmitting, submitCount } = useFormState({ control: form.control });
  const submissionNote = useEffectEvent(() => {
    submitted.current = keyGet();
  });
  useEffect(() => {
    if (isSubmitting || submitCount > 0) submissionNote();
  }, [isSubmitting, submitCount]);

  useEffect(
    () => () => {
      newest.current = null;
    },
    [],
  );

  return {
    ...shown,
    /** Gives the answer to this very request, or throws: for a flow that builds on it. */
    ask: (request: Request) => ask(request),
    clear,
    refresh,
  };
}
