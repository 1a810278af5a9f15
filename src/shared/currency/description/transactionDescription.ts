// The description that some regions demand of every outgoing transfer.

import type { z } from 'zod';
import { transactionDescriptionIsRequired } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * Compared with the trimmed text, so spaces at its ends don't help to reach it.
 */
export const TRANSACTION_DESCRIPTION_MIN_CHARS = 24;

/**
 * The constant and the type below share one name, which therefore serves both as a value and as a
 * type.
 */
const TransactionDescriptionIssue = {
  Required: 'required',
  LettersAndSpacesOnly: 'lettersAndSpacesOnly',
  MinLength: 'minLength',
} as const;
type TransactionDescriptionIssue = EnumValue<typeof TransactionDescriptionIssue>;

/**
 * Words of Latin letters with exactly one plain space between them. Accented letters pass, while
 * digits, hyphens and other scripts fail. A separate combining accent isn't of the Latin script,
 * so "é" passes only as one composed character.
 */
const LATIN_WORDS = /^\p{Script=Latin}+(?: \p{Script=Latin}+)*$/u;

/** A space at the end stays: the user may be about to type the next word. */
export function transactionDescriptionSanitize(text: string): string {
  // NFC composes letters with their accents, as LATIN_WORDS needs. The replacement turns each run
  // of tabs, line breaks or no-break spaces into one plain space, so at most one is left at the
  // start to trim.
  return text.normalize('NFC').replace(/\s+/g, ' ').trimStart();
}

/**
 * Names the first issue found, in the order of the checks: "ab1" is too short as well, but gets
 * lettersAndSpacesOnly.
 */
export function transactionDescriptionIssue(
  text: string | null | undefined,
): TransactionDescriptionIssue | undefined {
  // Trimmed because the cleaning leaves a space at the end, which LATIN_WORDS would refuse. Text
  // of spaces alone becomes empty and counts as missing.
  const words = text?.trim();
  if (!words) return TransactionDescriptionIssue.Required;
  if (!LATIN_WORDS.test(words)) return TransactionDescriptionIssue.LettersAndSpacesOnly;
  if (words.length < TRANSACTION_DESCRIPTION_MIN_CHARS)
    return TransactionDescriptionIssue.MinLength;
  return undefined;
}

/** Nothing is wrong with any text where the region asks for none. */
function transactionDescriptionError(text: string | null | undefined): string | undefined {
  if (!transactionDescriptionIsRequired()) return undefined;
  switch (transactionDescriptionIssue(text)) {
    case TransactionDescriptionIssue.Required:
      return t('validation.required');
    case TransactionDescriptionIssue.LettersAndSpacesOnly:
      return t('transactionDescription.field.lettersAndSpacesOnly');
    case TransactionDescriptionIssue.MinLength:
      return t('transactionDescription.field.minSymbols', {
        count: TRANSACTION_DESCRIPTION_MIN_CHARS,
      });
    default:
      return undefined;
  }
}

/** `z.string().superRefine(transactionDescriptionValidate)` */
export function transactionDescriptionValidate(
  value: string | null | undefined,
  context: Pick<z.RefinementCtx, 'addIssue'>,
): void {
  const message = transactionDescriptionError(value);
  // Zod refuses the value because an issue was added; returning without one accepts it.
  if (message) context.addIssue({ code: 'custom', message });
}
