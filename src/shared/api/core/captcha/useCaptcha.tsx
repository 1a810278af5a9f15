import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { actionErrorMarkShown } from '#/shared/action/actionErrorReport';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import { envGeetest } from '#/shared/env/utils/envServices';
import { t } from '#/shared/localization/t';
import { EMPTY_CAPTCHA } from '#/shared/other/core/constants/appConstants';
import { type PromiseControlled, promiseMake } from '#/shared/other/core/promiseMake';
import { apiErrorHasField, isApiError } from '../error/apiError';
import { useQuery } from '../query/useQuery';
import { apiSettingsQuery } from '../session/apiSettingsQuery';
import { CaptchaProvider } from '../session/apiSettingsTypes';
import {
  type CaptchaPayload,
  captchaPayloadRecaptcha,
  captchaTokenIsMissing,
} from './captchaPayload';
import { Geetest } from './Geetest';

type CaptchaRequest<T> = (captcha: CaptchaPayload) => Promise<T>;

export type Captcha = {
  /** The interactive captcha, to be drawn over the screen while one is running. */
  Component: ReactNode;
  /** Runs a request with the captcha's answer, and once more after a low score. */
  fetch: <T>(request: CaptchaRequest<T>) => Promise<T>;
};

type GeetestRun = PromiseControlled<CaptchaPayload> & { id: number };

let runCount = 0;

/** One interactive captcha at a time: a new one takes the place of the last, which is dismissed. */
function useGeetest() {
  const [run, setRun] = useState<GeetestRun | null>(null);
  const current = useRef<GeetestRun | null>(null);

  const show = (next: GeetestRun | null) => {
    current.current = next;
    setRun(next);
  };

  return {
    Component: run && (
      <Geetest
        // A puzzle counts once: the next run needs a new one.
        key={run.id}
        onReject={run.reject}
        onResolve={run.resolve}
        style={StyleSheet.absoluteFill}
      />
    ),
    start: () => {
      current.current?.reject(new ModalClosedError());
      runCount += 1;
      const next = { ...promiseMake<CaptchaPayload>(), id: runCount };
      show(next);
      return next;
    },
    /** Leaves a captcha that came later on the screen. */
    finish: (finished: GeetestRun) => {
      if (current.current === finished) show(null);
    },
  };
}

function isLowScore(error: unknown): boolean {
  return isApiError(error) && apiErrorHasField(error, 'low_score');
}

/** The captcha that the exchange asks for. `action` names this screen's request to reCAPTCHA. */
export function useCaptcha(action: string): Captcha {
  const captcha = useQuery(apiSettingsQuery()).data?.captcha;
  const geetest = useGeetest();

  const withGeetest = <T,>(request: CaptchaRequest<T>): Promise<T> => {
    const run = geetest.start();
    return run.value.then(request).finally(() => geetest.finish(run));
  };

  const attempt = async <T,>(request: CaptchaRequest<T>, isScoreLow: boolean): Promise<T> => {
    if (captcha?.enabled === false) return request(EMPTY_CAPTCHA);
    const isScored = captcha?.provider === CaptchaProvider.ReCaptcha && !isScoreLow;
    if (!isScored && envGeetest().script) return withGeetest(request);
    const payload = await captchaPayloadRecaptcha(action);
    return request(payload).catch((error) => {
      // There is no puzzle to go on with, and the exchange can't know why it got no token.
      if (isScoreLow && isLowScore(error) && captchaTokenIsMissing(payload)) {
        toastErrorShow(t('global.siteBlocked', { site: 'google.com' }), {
          title: t('captcha.geetest.blocked.title'),
        });
        actionErrorMarkShown(error);
      }
      throw error;
    });
  };

  return {
    Component: geetest.Component,
    fetch: async (request) => {
      try {
        return await attempt(request, false);
      } catch (error) {
        if (!isLowScore(error)) throw error;
        return attempt(request, true);
      }
    },
  };
}
