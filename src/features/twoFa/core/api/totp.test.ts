/*
 * Checks what `totpSetupFind` makes of differently named answers: an address alone, both fields
 * under other names, a picture in place of the address, and an empty object.
 */
import { totpSetupFind } from './totp';

const secret = 'JBSWY3DPEHPK3PXP';
const url = `otpauth://totp/Korvex:ann?secret=${secret}&issuer=Korvex`;

test.each([
  [{ url }, { secret, url }],
  [
    { google2fa_secret: secret, google2fa_url: url },
    { secret, url },
  ],
  [
    { secretKey: secret, qrCode: 'data:image/png;base64,AA' },
    { secret, url: undefined },
  ],
  [{}, { secret: undefined, url: undefined }],
])('an authenticator app is set up with %j', (answer, setup) => {
  expect(totpSetupFind(answer)).toEqual(setup);
});
