/*
 * Validates a withdrawal in two steps: the amount alone must not be empty, then it is compared
 * with the balance. Both kinds of refusal are attached to the amount field.
 */
import { z } from 'zod';
import { isFieldEmpty } from '#/shared/designSystem/components/formHeadless/formRequired';
import { validationNotEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';

/** `balance` is what can be withdrawn in the chosen currency. */
export const botWithdrawProfitsSchema = z
  .object({
    amount: z.string().optional().superRefine(validationNotEmpty),
    balance: z.string().optional(),
  })
  .superRefine(({ amount, balance }, context) => {
    // The field's own check has already reported an empty amount; going on would add a second
    // message.
    if (isFieldEmpty(amount)) return;
    const refuse = (message: string) =>
      context.addIssue({ code: 'custom', message, path: ['amount'] });
    const value = convertDecimal(amount);
    // The optional call catches a text that is no number, such as ".", together with zero and
    // negative amounts.
    if (!value?.gt(0)) refuse(t('bots.withdraw.aboveZero'));
    else if (value.gt(new Decimal(balance))) refuse(t('validation.notEnoughBalance'));
  });
