/*
 * Wires an exchange's captcha to HTTP routes: one hands out a token, one a puzzle, and a pair
 * makes a question for an email and checks the answer given for that email.
 */
import type { Exchange } from '../engine/Exchange';
import { failField } from '../engine/fail';
import type { Routes } from '../server/routes';

export function captchaRoutes({ get, post }: Routes, { captcha }: Exchange) {
  /** Stands in for the outside service that scores users silently. */
  post('/recaptcha/token', () => ({ token: captcha.tokenMake() }));

  get('/v2/geetest', () => captcha.puzzleMake());

  post('/v2/login/captcha', ({ body }) => ({
    data: { question: captcha.formulaMake(String(body.email)) },
  }));

  post('/v2/login/captcha/validate', ({ body }) => {
    // String() turns a missing email or answer into the text "undefined", so the check gets
    // strings.
    if (!captcha.formulaCheck(String(body.email), String(body.answer))) {
      failField('answer', 'Wrong answer');
    }
  });
}
