/*
 * Lets a user read, list and set the anti-phishing code. Codes are added to a history kept for the
 * session's owner, and its last entry is the one in force.
 */
import type { Exchange } from '../engine/Exchange';
import { failField } from '../engine/fail';
import type { Routes } from '../server/routes';
import { twoFaConfirm } from '../server/twoFaConfirm';

/** The word that every genuine e-mail of the exchange repeats. */
export function antiPhishingRoutes({ get, post }: Routes, exchange: Exchange) {
  const { antiPhishingCodes } = exchange;

  get('/v2/settings/antiPhishing/info', ({ session }) => {
    // Null means that no code was ever set, and that alone makes it count as not enabled.
    const code = antiPhishingCodes.history(session.owner).at(-1)?.code ?? null;
    return { data: { antiPhishingCode: code, isAntiPhishingCodeEnabled: code !== null } };
  });

  get('/v2/settings/antiPhishing/history', ({ session }) => ({
    data: { antiPhishingCodeHistory: antiPhishingCodes.history(session.owner) },
  }));

  post('/v2/settings/antiPhishing', async (call) => {
    const code = String(call.body.antiPhishingCode ?? '');
    // Checked before the second factor, so a mistyped word doesn't cost a one-time code.
    if (!/^[a-z\d]{4,20}$/i.test(code)) {
      failField('antiPhishingCode', 'Use 4 to 20 Latin letters and digits');
    }
    await twoFaConfirm(call, exchange, 'factor');
    antiPhishingCodes.add(call.session.owner, code);
  });
}
