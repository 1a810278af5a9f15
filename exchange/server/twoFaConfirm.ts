import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import { ConfirmedActions, type EmailCodePurpose } from './confirmedActions';
import type { Call } from './routes';
import { siteOf } from './visitor';

/**
 * What a protected request must carry, named after what the app asks its user for. A passkey
 * always does, but for "email".
 *
 * - "factor": a code of the authenticator app; users without a factor are refused
 * - "factorIfAny": the same, but nothing from users without a factor
 * - "factorOrEmail": the same, but a code by e-mail from users without a factor
 * - "factorAndEmail": both codes; users without a factor are refused
 * - "factorAndEmailOrEmail": both codes, or the one by e-mail from users without a factor
 * - "email": a code by e-mail from everybody
 */
type TwoFaRule =
  'factor' | 'factorIfAny' | 'factorOrEmail' | 'factorAndEmail' | 'factorAndEmailOrEmail' | 'email';

export function emailCodePurpose(accountId: number, { type, typeId }: EmailCodePurpose): string {
  return `verification/${accountId}/${type}/${typeId}`;
}

/** Refuses a protected request whose second factor isn't good. It is that of whoever signed in. */
export async function twoFaConfirm(
  { body, request, session }: Pick<Call, 'body' | 'request' | 'session'>,
  { emailCodes, passkeys, product, totps }: Exchange,
  rule: TwoFaRule,
  email?: EmailCodePurpose,
): Promise<void> {
  const { account, owner: user } = session;
  const hasTotp = totps.has(user);
  const isEnrolled = hasTotp || passkeys.of(user).length > 0;

  if (email) product(ConfirmedActions).check(account, email);
  if (!isEnrolled && rule === 'factorIfAny') return;
  if (rule !== 'email' && body.passkey) {
    const isGood = await passkeys.use(user, body.passkey, siteOf(request));
    if (!isGood) failField('passkey', 'The passkey was not accepted');
    return;
  }
  if (!isEnrolled && (rule === 'factor' || rule === 'factorAndEmail')) {
    fail(403, 'Turn on two-factor authentication first');
  }
  const needsTotp = isEnrolled && rule !== 'email';
  if (needsTotp && !hasTotp) failField('passkey', 'Confirm with your passkey');
  const needsCode = !needsTotp || rule.startsWith('factorAndEmail');
  const purpose = email && emailCodePurpose(account.id, email);
  if (needsCode && !(purpose && emailCodes.isRight(purpose, body.code))) {
    failField('code', 'The code from the email is wrong or too old');
  }
  if (needsTotp && !totps.use(user, body.totp)) {
    const text = body.totp
      ? 'The code is wrong or was used already'
      : 'This also needs a code from your authenticator app. Try again';
    failField('totp', text);
  }
  // Only now: a mistyped second code doesn't use up the first.
  if (needsCode && purpose) emailCodes.drop(purpose);
}
