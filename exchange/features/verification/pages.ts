/*
 * Builds the HTML pages around verification as strings and sends them uncached. Notices and
 * application forms are made per call, while the document check is built once, when the module
 * loads. That page talks to its parent window by messages: it reports that it is ready, gets a
 * token and a language, and only then shows its texts. An upload answered with 401 makes it ask
 * the parent for a new token and try once more; if none comes, the user sees the refusal.
 */
import type { FastifyReply } from 'fastify';
import type { Language, Phrase } from '../../engine/languages';
import { textEscape } from '../../pictures/drawing';
import { htmlPage } from '../../server/htmlPage';
import { pageTextsScript } from '../../server/pageTexts';

/**
 * Extra styles for the document check alone, which sits in a frame inside the app. They need
 * `--layer` to be defined by the page around them.
 */
const FRAMED = `  html { background: var(--layer); }
  body { padding: 8px 2px; }
  h1 { margin: 0; font-size: 1rem; }`;

/**
 * Inserted as markup, without escaping. The document check doesn't use it, as it has this sentence
 * in three languages in `CHECK_TEXTS`.
 */
const STAND_IN = '<p class="quiet">A stand-in for development. Nothing that you enter is kept.</p>';

/**
 * The charset matters because the pages carry Ukrainian and Chinese texts, and `no-store` keeps
 * browsers from showing an old page again.
 */
export function pageSend(reply: FastifyReply, html: string, status = 200): FastifyReply {
  return reply
    .status(status)
    .type('text/html; charset=utf-8')
    .header('cache-control', 'no-store')
    .send(html);
}

/**
 * The text is escaped here, so a `<` in it shows as a character; the title goes to `htmlPage` as
 * it is.
 */
export function noticePage(title: string, text: string, language?: Language): string {
  return htmlPage(title, `<p>${textEscape(text)}</p>`, '', language);
}

/** A page outside the app. Its form is sent to the address of the page itself. */
export function applicationPage(title: string, labels: string[]): string {
  // The inputs have no names and the script posts to the path without a body, so what is typed
  // stays in the browser. `required` still makes the user fill in each one. If the request fails,
  // the substitute answer has no `ok`, which leaves the form visible for another try.
  const inputs = labels.map((label) => `<label>${textEscape(label)}<input required></label>`);
  const body = `${STAND_IN}
<form>${inputs.join('')}<button>Send</button></form>
<p role="status"></p>
<script>
  document.forms[0].onsubmit = async (event) => {
    event.preventDefault();
    const { ok, refusal } = await act(location.pathname).catch(() => ({ refusal: 'No answer came. Send it again.' }));
    event.target.hidden = ok;
    document.querySelector('[role=status]').textContent = ok
      ? 'Thank you. You can return to the app.'
      : refusal;
  };
</script>`;
  return htmlPage(title, body);
}

/**
 * The keys are tied to the page below: its `data-text` attributes and its calls of `text` look
 * them up, so a key renamed here has to be renamed there too. The four kinds of document also
 * appear as option values, which the upload sends as `kind`. The elements start out empty and are
 * filled when `idCheck.init` brings the language.
 */
const CHECK_TEXTS: Record<string, Phrase> = {
  title: { en: 'Show us a document', uk: 'Покажіть нам документ', zh: '请出示证件' },
  standIn: {
    en: 'A stand-in for development. Nothing that you enter is kept.',
    uk: 'Замінник для розробки. Ніщо з введеного не зберігається.',
    zh: '仅供开发使用的替代页面。您输入的内容不会保存。',
  },
  kind: { en: 'Kind of document', uk: 'Вид документа', zh: '证件类型' },
  passport: { en: 'Passport', uk: 'Паспорт', zh: '护照' },
  id_card: { en: 'ID card', uk: 'ID-картка', zh: '身份证' },
  driving_licence: { en: 'Driving licence', uk: 'Посвідчення водія', zh: '驾驶证' },
  utility_bill: { en: 'Utility bill', uk: 'Рахунок за комунальні послуги', zh: '水电费账单' },
  photo: { en: 'Photo or scan', uk: 'Фото або скан', zh: '照片或扫描件' },
  send: { en: 'Send for review', uk: 'Надіслати на перевірку', zh: '提交审核' },
  offline: {
    en: 'No connection. Try again.',
    uk: 'Немає зв’язку. Спробуйте ще раз.',
    zh: '无网络连接，请重试。',
  },
};

/** Runs in the frame that the service's own client makes in the app, and speaks with that client. */
export const CHECK_PAGE = htmlPage(
  'Show us a document',
  `<p class="quiet" data-text="standIn"></p>
<form>
  <label><span data-text="kind"></span>
    <select name="kind">
      <option value="passport" data-text="passport"></option>
      <option value="id_card" data-text="id_card"></option>
      <option value="driving_licence" data-text="driving_licence"></option>
      <option value="utility_bill" data-text="utility_bill"></option>
    </select>
  </label>
  <label><span data-text="photo"></span><input name="document" type="file" accept="image/*,application/pdf" required></label>
  <button data-text="send"></button>
</form>
<p role="alert"></p>
<script>
  ${pageTextsScript(CHECK_TEXTS)}
  const form = document.forms[0];
  // The service's own client tells its frame by it, and doesn't encode it.
  const frameId = location.search.match(/[?&]_=([^&]*)/)[1];
  const sessionId = crypto.getRandomValues(new Uint32Array(4)).join('-');
  const tell = (event, content) => parent.postMessage({ ...content, method: 'idCheck.' + event, frameId, sessionId }, '*');
  let token;
  let onRenewed;

  const handlers = {
    'idCheck.init'({ accessToken, lang }) {
      token = accessToken;
      textsShow(lang);
      document.querySelector('h1').textContent = text('title');
      tell('onInitialized');
      tell('onStepInitiated', { idDocSetType: 'IDENTITY', types: ['PASSPORT'] });
    },
    'idCheck.updateAccessToken'({ accessToken }) {
      token = accessToken ?? token;
      onRenewed?.(Boolean(accessToken));
    },
  };
  addEventListener('message', ({ data, source }) => {
    if (source === parent) handlers[data.method]?.(data);
  });
  new ResizeObserver(() => tell('onResize', { height: document.documentElement.offsetHeight })).observe(document.body);

  const renew = () => new Promise((resolve) => {
    onRenewed = resolve;
    tell('onError', { code: 'invalid-token', error: 'The token has expired' });
  });

  const upload = () => act(
    '/provider/identity/documents',
    { kind: form.kind.value, size: form.document.files[0].size },
    { authorization: 'Bearer ' + token },
  );

  form.onsubmit = async (event) => {
    event.preventDefault();
    const button = form.querySelector('button');
    const alert = document.querySelector('[role=alert]');
    button.disabled = true;
    alert.textContent = '';
    try {
      let answer = await upload();
      if (answer.status === 401 && (await renew())) answer = await upload();
      if (answer.ok) {
        tell('onStepCompleted', { idDocSetType: 'IDENTITY' });
        tell('onApplicantStatusChanged', { reviewStatus: 'pending' });
      } else {
        alert.textContent = answer.refusal;
      }
    } catch {
      alert.textContent = text('offline');
    }
    button.disabled = false;
  };
  tell('onReady');
</script>`,
  FRAMED,
);
