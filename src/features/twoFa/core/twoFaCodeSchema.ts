import { z } from 'zod';

/** A code of the authenticator app or of an e-mail. */
export const twoFaCodeSchema = z.string().regex(/^\d{6}$/, 'twoFa.code.incomplete');
