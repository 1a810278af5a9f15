import { randomBytes, randomInt } from 'node:crypto';
import type { GeetestAnswer, GeetestChallenge } from '#/platform/geetest';
import type { ApiSettings } from '#/shared/api/core/session/apiSettingsTypes';
import { failField } from './fail';

/** What the app sends when it could get no token; it scores as a robot's. */
const SCORE_LEAST = 0.5;
/** How far off a puzzle's piece may be left, as a share of the strip. */
const TOLERANCE = 0.05;
/** The exchange's own at Geetest. */
const GEETEST_ID = randomBytes(16).toString('hex');

/** The captchas that guard requests a robot could abuse. */
export class Captcha {
  settings: ApiSettings['captcha'] = { enabled: false, provider: 'geetest' };
  /** What the next tokens score, from 0 (a robot) to 1. */
  score = 0.9;
  /** Asks for an arithmetic answer before a sign-in. */
  isFormulaAsked = false;
  private readonly tokens = new Map<string, number>();
  /** Where the gap is in each puzzle, from 0 (left) to 1 (right). */
  private readonly puzzles = new Map<string, number>();
  /** What Geetest has vouched for. */
  private readonly solved = new Map<string, GeetestAnswer>();
  private readonly formulas = new Map<string, number>();
  private readonly solvedFormulas = new Set<string>();

  tokenMake(): string {
    const token = randomBytes(24).toString('base64url');
    this.tokens.set(token, this.score);
    return token;
  }

  puzzleMake(): GeetestChallenge {
    const challenge = randomBytes(16).toString('hex');
    this.puzzles.set(challenge, randomInt(30, 91) / 100);
    return { success: 1, gt: GEETEST_ID, challenge, new_captcha: true };
  }

  gapFind(gt: unknown, challenge: unknown): number | undefined {
    return gt === GEETEST_ID ? this.puzzles.get(String(challenge)) : undefined;
  }

  /** What the app hands on, or nothing if the piece isn't in the gap. */
  puzzleSolve(challenge: unknown, position: number): GeetestAnswer | null {
    const gap = this.puzzles.get(String(challenge));
    if (gap === undefined || !(Math.abs(position - gap) <= TOLERANCE)) return null;
    this.puzzles.delete(String(challenge));
    const validate = randomBytes(16).toString('hex');
    const answer = {
      // Geetest answers with a longer one.
      geetest_challenge: `${challenge}k3`,
      geetest_validate: validate,
      geetest_seccode: `${validate}|jordan`,
    };
    this.solved.set(answer.geetest_challenge, answer);
    return answer;
  }

  /** The question for an address; nothing when none is asked. */
  formulaMake(email: string): string | null {
    if (!this.isFormulaAsked) return null;
    const [a, b] = [randomInt(2, 20), randomInt(2, 20)];
    this.formulas.set(email.toLowerCase(), a + b);
    return `${a} + ${b} = ?`;
  }

  formulaCheck(email: string, answer: string): boolean {
    const isRight = this.formulas.get(email.toLowerCase()) === Number(answer);
    if (isRight) this.solvedFormulas.add(email.toLowerCase());
    return isRight;
  }

  /** Refuses a sign-in whose question wasn't answered. */
  formulaDemand(email: string): void {
    if (this.isFormulaAsked && !this.solvedFormulas.has(email.toLowerCase())) {
      failField('captcha', 'Please answer the question first');
    }
  }

  /** The next sign-in is asked anew. */
  formulaForget(email: string): void {
    this.solvedFormulas.delete(email.toLowerCase());
  }

  /**
   * Refuses a body without a good answer. Every answer counts once. Of the suspicious, only a
   * solved puzzle is one.
   */
  check(body: Record<string, unknown>, isSuspicious = false): void {
    // The app then shows none, also to the suspicious.
    if (!this.settings.enabled) return;
    const challenge = String(body.geetest_challenge ?? '');
    const solved = this.solved.get(challenge);
    const isPuzzleSolved =
      solved !== undefined &&
      body.geetest_validate === solved.geetest_validate &&
      body.geetest_seccode === solved.geetest_seccode;
    if (isPuzzleSolved) this.solved.delete(challenge);
    const token = String(body['g-recaptcha-response'] ?? '');
    const score = this.tokens.get(token) ?? 0;
    this.tokens.delete(token);
    const isTokenTaken = this.settings.provider === 'reCaptcha' && !isSuspicious;
    if (!isPuzzleSolved && !(isTokenTaken && score >= SCORE_LEAST)) {
      const field = token || isSuspicious ? 'low_score' : 'captcha';
      failField(field, 'Please confirm that you are not a robot');
    }
  }
}
