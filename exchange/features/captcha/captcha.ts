/*
 * Serves both ends of the captchas from one object: the exchange's own routes, and under /provider
 * the scripts that a page loads with the endpoints that those scripts call. A puzzle made by the
 * first group is looked up by its challenge in the second.
 */
import { join } from 'node:path';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Routes } from '../../server/routes';
import { scriptSend } from '../../server/scriptSend';

export function captchaRoutes({ get, post }: Routes, { captcha }: Exchange) {
  get('/v2/geetest', () => captcha.puzzleMake());

  post('/v2/login/captcha', ({ body }) => ({
    data: { question: captcha.formulaMake(String(body.email)) },
  }));

  post('/v2/login/captcha/validate', ({ body }) => {
    if (!captcha.formulaCheck(String(body.email), String(body.answer))) {
      failField('answer', 'Wrong answer');
    }
  });

  // The outside services, which score users and make their puzzles.
  get('/provider/recaptcha/enterprise.js', ({ reply }) =>
    scriptSend(reply, join(__dirname, 'recaptcha.js')),
  );
  post('/provider/recaptcha/token', () => ({ token: captcha.tokenMake() }));

  get('/provider/geetest/gt.js', ({ reply }) => scriptSend(reply, join(__dirname, 'geetest.js')));
  post('/provider/geetest/puzzle', ({ body }) => ({
    gap: captcha.gapFind(body.gt, body.challenge) ?? fail(400, 'old challenge'),
  }));
  // Number() makes NaN of a missing position. A null or undefined result is answered with a 400,
  // which the script takes as a wrong drop.
  post(
    '/provider/geetest/solve',
    ({ body }) =>
      captcha.puzzleSolve(body.challenge, Number(body.position)) ?? fail(400, 'forbidden'),
  );
}
