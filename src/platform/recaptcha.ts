import { globalStyleAdd } from './globalStyle';
import { scriptLoad } from './scriptLoad';

/** Scores the user without asking anything. */
type RecaptchaClient = {
  /** Gives the token that the exchange checks. */
  execute: (action: string) => Promise<string>;
};

type RecaptchaLibrary = {
  enterprise: {
    ready: (callback: () => void) => void;
    execute: (siteKey: string, options: { action: string }) => Promise<string>;
  };
};

// It would lie over buttons. What it says, the forms say: `CaptchaNotice`.
const BADGE_HIDE = '.grecaptcha-badge { visibility: hidden; }';

export async function recaptchaClientLoad(
  siteKey: string,
  script: string,
): Promise<RecaptchaClient> {
  const address = `${script}?${new URLSearchParams({ render: siteKey })}`;
  const { enterprise } = await scriptLoad<RecaptchaLibrary>(address, 'grecaptcha');
  globalStyleAdd(BADGE_HIDE);
  return {
    execute: async (action) => {
      await new Promise<void>((resolve) => enterprise.ready(resolve));
      return enterprise.execute(siteKey, { action });
    },
  };
}
