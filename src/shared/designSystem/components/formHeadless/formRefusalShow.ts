import type { ApiErrorBody } from '#/shared/api/core/error/HttpError';
import { t } from '#/shared/localization/t';
import { toastErrorShow } from '../toast/toastShow';
import { formRefusalSignal } from './formRefusalSignal';

/**
 * Tells the user why a server refused a form, as far as the form's inputs can't: the texts of its own
 * fields are given back, to be shown under their inputs.
 */
export function formRefusalShow(
  {
    errors = {},
    isSessionOver,
    message,
  }: Pick<ApiErrorBody, 'errors' | 'isSessionOver' | 'message'>,
  values: object,
  inputIsShown: (name: string) => boolean,
): Record<string, string[]> {
  if (isSessionOver) return {};
  formRefusalSignal();
  const known: Record<string, string[]> = {};
  let rest = message;
  for (const [name, texts] of Object.entries(errors)) {
    if (Object.hasOwn(values, name)) known[name] = texts;
    else rest = texts[0] || rest;
  }
  const said = Object.keys(known).filter((name) => known[name]?.[0]);
  // The text of a field without an input would be seen nowhere.
  const unseen = said.find((name) => !inputIsShown(name));
  if (unseen) rest ||= known[unseen]![0];
  if (said.length === 0) rest ||= t('action.refused');
  if (rest) toastErrorShow(rest, { shouldPlayHaptic: false });
  return known;
}
