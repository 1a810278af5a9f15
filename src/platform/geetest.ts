import { scriptForget, scriptLoad } from './scriptLoad';

/** What the exchange answers: who it is at Geetest, and a puzzle that counts once. */
export type GeetestChallenge = {
  /** 0 while Geetest is down: its script then makes puzzles by itself. */
  success: 0 | 1;
  gt: string;
  challenge: string;
  new_captcha?: boolean;
};

/** What the exchange shows to Geetest. */
export type GeetestAnswer = Record<
  'geetest_challenge' | 'geetest_seccode' | 'geetest_validate',
  string
>;

type Puzzle = {
  onReady: (listener: () => void) => Puzzle;
  onSuccess: (listener: () => void) => Puzzle;
  onClose: (listener: () => void) => Puzzle;
  onError: (listener: (error: unknown) => void) => Puzzle;
  verify: () => void;
  getValidate: () => GeetestAnswer | false;
  /** Older ones stay until the page goes. */
  destroy?: () => void;
};

type PuzzleOptions = Omit<GeetestChallenge, 'success'> & {
  offline: boolean;
  product: 'bind';
  https: true;
  lang: string;
  /** Hears of files that don't come. */
  onError: (error: unknown) => void;
};

type PuzzleInit = (options: PuzzleOptions, callback: (puzzle: Puzzle) => void) => void;

type GeetestHandlers = {
  onShown: () => void;
  onSolved: (answer: GeetestAnswer) => void;
  onClosed: () => void;
  /** It is blocked or down. */
  onFailed: (error: unknown) => void;
};

/** A user waits for the puzzle; its script has a time limit of its own. */
const TIMEOUT = 20_000;

/** The languages that Geetest speaks, where they have other names or none but English. */
const LANGUAGES: Record<string, string> = {
  ka: 'en',
  pl: 'en',
  pt: 'pt-pt',
  uk: 'en',
  zh: 'zh-cn',
};

/** Lays one of Geetest's puzzles over the page. Gives what takes it away again. */
export function geetestShow(
  script: string,
  { challenge, gt, new_captcha = true, success }: GeetestChallenge,
  language: string,
  { onShown, onSolved, onClosed, onFailed }: GeetestHandlers,
): () => void {
  let puzzle: Puzzle | undefined;
  let isOver = false;
  const end = () => {
    isOver = true;
    clearTimeout(timer);
    puzzle?.destroy?.();
  };
  const fail = (error: unknown) => {
    if (isOver) return;
    end();
    scriptForget(script);
    onFailed(error);
  };
  const timer = setTimeout(() => fail(new Error('Geetest shows no puzzle')), TIMEOUT);
  const show = (made: Puzzle) => {
    puzzle = made;
    if (isOver) return made.destroy?.();
    made
      .onReady(() => {
        clearTimeout(timer);
        made.verify();
        onShown();
      })
      .onSuccess(() => {
        const answer = made.getValidate();
        if (answer) onSolved(answer);
        else fail(new Error('Geetest tells no answer'));
      })
      .onClose(onClosed)
      .onError(fail);
  };
  const options: PuzzleOptions = {
    gt,
    challenge,
    new_captcha,
    offline: !success,
    product: 'bind',
    https: true,
    lang: LANGUAGES[language] ?? language,
    onError: fail,
  };
  scriptLoad<PuzzleInit>(script, 'initGeetest')
    .then((init) => isOver || init(options, show))
    .catch(fail);
  return end;
}
