/*
 * Gets a captcha picture for a sign-in in two steps: the API is asked for the question that
 * belongs to an email, then a second server draws that text as a PNG. The mutation ties the steps
 * together and resolves to the picture along with its email, or to null when no question came. The
 * drawing waits for the question, so the two requests can't run side by side.
 */
import { networkFetch } from '#/platform/networkFetch';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { blobBase64Get } from '#/shared/other/core/blobBase64Get';
import { mutationConfigMake } from '../query/mutationConfigMake';
import { queryKeyMake } from '../query/queryKeyMake';

export type CaptchaFormulaImage = {
  /** The address that it was made for. */
  email: string;
  /** A data address of the PNG picture. */
  imageBase64: string;
};

type GenerateVariables = { email: string; bffUrl: string; color: string };

async function questionFetch(email: string): Promise<string | undefined> {
  const data = await httpPost<{ question?: string }>(
    '/v2/login/captcha',
    { email },
    { acts: false },
  );
  return data?.question;
}

async function questionDraw(formula: string, bffUrl: string, color: string): Promise<string> {
  const init = {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ color, formula, scale: 3 }),
  };
  const response = await networkFetch(`${bffUrl}/v1/canvas/formula`, init, true);
  // Without this check the body of an error answer would be encoded and shown as if it were the
  // picture.
  if (!response.ok) throw new Error('Failed to fetch image');
  return `data:image/png;base64,${await blobBase64Get(await response.blob())}`;
}

/** The question that the exchange asks before this address may sign in; null when there is none. */
export function captchaFormulaGenerateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(captchaFormulaGenerateMutation),
    mutationFn: async ({
      email,
      bffUrl,
      color,
    }: GenerateVariables): Promise<CaptchaFormulaImage | null> => {
      const question = await questionFetch(email);
      // An empty question counts as none too, and the drawing server is then not called.
      if (!question) return null;
      return { email, imageBase64: await questionDraw(question, bffUrl, color) };
    },
    changes: [],
  });
}
