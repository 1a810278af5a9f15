/*
 * Opens the formula captcha in a modal shortly after loading, with a picture drawn here and an
 * onHttpRequest that fails as if offline.
 */
import { CaptchaFormulaModal } from '#/shared/api/core/captcha/CaptchaFormulaModal';
import { apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { ModalProvider } from '#/shared/designSystem/components/modal/ModalProvider';
import { modalPresent } from '#/shared/designSystem/store/modal/modalPresent';

apiRuntimeReplace({
  onHttpRequest: async () => {
    throw new Error('Offline');
  },
  onHttpConditionalRequest: async () => undefined,
  onSessionChange: () => {},
  onSessionResume: () => {},
});

/**
 * btoa takes only characters up to U+00FF, so the text in the picture has to stay within them.
 */
const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 56"><text x="100" y="40" font-size="34" text-anchor="middle" fill="gray">7 + 12 = ?</text></svg>`;

// The module runs before the sheet renders; the half second gives ModalProvider time to mount
// before the modal is presented.
setTimeout(() => {
  void modalPresent(CaptchaFormulaModal, {
    email: 'a@b.c',
    imageBase64: `data:image/svg+xml;base64,${btoa(picture)}`,
  });
}, 500);

export default function Sheet() {
  return <ModalProvider>{null}</ModalProvider>;
}
