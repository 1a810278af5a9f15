/*
 * Validates the forms for writing, mailing and claiming a check. Each issue carries the path of
 * the field to mark. Its message is a bare key such as validation.required, or a finished
 * translation where a value has to be filled in.
 */
import { z } from 'zod';
import { email } from '#/shared/designSystem/components/formHeadless/formValidators';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { CHECK_CODE_LENGTH } from './checkRules';
import { ChecksWalletType } from './checksEnums';

/**
 * Matches exactly six digits from start to end. "012345" passes, so codes must stay strings to
 * keep a leading zero.
 */
const CODE = new RegExp(`^\\d{${CHECK_CODE_LENGTH}}$`);

/**
 * A function, so that the text is translated when a check fails and not when the module loads.
 */
const lengthMessage = () => t('validation.length', { length: CHECK_CODE_LENGTH });

const code = z.string().regex(CODE, { error: lengthMessage });
/**
 * Trimming comes first, so a value of mere blanks is refused.
 */
const filled = z.string().trim().min(1, 'validation.required');

/**
 * Without a min, no lower limit applies.
 */
type Limits = { max: string; min: string | undefined; ticker: string };

export function checkAmountSchema({ max, min, ticker }: Limits) {
  const amount = z.string().superRefine((text, context) => {
    const refuse = (message: string) => context.addIssue({ code: 'custom', message });
    const value = convertDecimal(text);
    // At most one message results, and text that is no number ends up in this first case. The
    // limits themselves are allowed: between 10 and 50.5, "50.50" passes and "9.99" doesn't.
    if (!value?.gt(0)) refuse('validation.required');
    else if (value.gt(max)) refuse('validation.notEnoughBalance');
    else if (min && value.lt(min))
      refuse(t('validation.minAmount', { ticker, value: formatNumber(min) }));
  });
  return z.object({ amount });
}

export const checkCodeSchema = z.object({ code });

export const checkSecurityCodeSchema = z.object({ securityCode: code });

export const checkNewSecurityCodeSchema = z
  .object({ accessCode: code, securityCode: code, repeatedSecurityCode: z.string() })
  .refine((codes) => codes.securityCode === codes.repeatedSecurityCode, {
    error: 'validation.codeMismatch',
    path: ['repeatedSecurityCode'],
  })
  .refine((codes) => codes.securityCode !== codes.accessCode, {
    error: 'validation.codeMustDiffer',
    path: ['securityCode'],
  });

export const checkRecipientSchema = z
  .object({
    lastName: filled,
    firstName: filled,
    country: filled,
    exchange: z.string().trim(),
    walletType: z.enum(ChecksWalletType),
  })
  .refine(({ exchange, walletType }) => walletType !== ChecksWalletType.Exchange || exchange, {
    error: 'validation.required',
    path: ['exchange'],
  });

export const checkEmailSchema = z
  .object({ email, withAccessCode: z.boolean(), accessCode: z.string() })
  .superRefine(({ accessCode, withAccessCode }, context) => {
    // Whatever is left in the code field is ignored while no code is to be sent.
    if (!withAccessCode || CODE.test(accessCode)) return;
    // "12345" gets the message on length; an empty text or "0x1234" is told that a code is
    // required.
    const message = /^\d+$/.test(accessCode) ? lengthMessage() : 'validation.required';
    context.addIssue({ code: 'custom', message, path: ['accessCode'] });
  });
