/*
 * Checks how the choices about email and KYC shape the draft that is sent, and which error key a
 * transfer amount gets. The first row shows that `kycShare: false` has no effect without an email.
 */
import { subAccountDraft, subAccountTransferAmountError } from './subAccountForms';

test.each([
  [
    { isUseEmail: false, kycShare: false },
    { email: undefined, shareKyc: true },
  ],
  [{ isUseEmail: true }, { email: 'a@b.test', shareKyc: true }],
  [
    { isUseEmail: true, kycShare: false },
    { email: 'a@b.test', shareKyc: false },
  ],
])('the choices %j send %j', (choices, sent) => {
  const draft = subAccountDraft({ alias: 'Desk', email: 'a@b.test', ...choices });
  expect(draft).toEqual({ alias: 'Desk', ...sent });
});

// An amount equal to the balance passes, and one a hundred-millionth above it doesn't. An unknown
// balance sets no upper limit.
test.each([
  ['0', '5', 'screen.subacc.transfer.amountRequired'],
  ['-1', '5', 'screen.subacc.transfer.amountRequired'],
  ['', '5', 'screen.subacc.transfer.amountRequired'],
  ['5.00000001', '5', 'validation.notEnoughBalance'],
  ['5', '5', undefined],
  ['5', undefined, undefined],
])('a transfer of "%s" out of %s: %s', (amount, available, error) => {
  expect(subAccountTransferAmountError(amount, available)).toBe(error);
});
