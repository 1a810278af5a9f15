/*
 * Builds two pages for the widget's frame: the chat, and a notice for a voice call. The chat's
 * script publishes `globalThis.chat`, whose `start` must run first, because each request sends the
 * phone it sets. `show` opens or reads a conversation and resets its count; `draw` adds just the
 * messages beyond that count. With 2 drawn and 3 received, one line is added, so the answer to a
 * write and the 1.5-second poll can overlap without repeats. On a 401 `call` asks for a new JWT
 * and tries once more. A failed send puts the typed text back.
 */
import type { Phrase } from '../../engine/languages';
import { textEscape } from '../../pictures/drawing';
import { htmlPage } from '../../server/htmlPage';
import { pageTextsScript } from '../../server/pageTexts';

/**
 * The page's script gets these through `pageTextsScript` and reads them by key. `chat.locale` cuts
 * a locale to its first two letters, so "zh-cn" finds `zh`, and a phrase needs its three languages
 * under these short names. `notSent` is followed by the server's own reason, while `noAnswer` is
 * for a request that failed without a refusal, when the page can't tell whether the message
 * arrived. The note from `attached` appears for a conversation with tags; fields alone don't bring
 * it up.
 */
const TEXTS: Record<string, Phrase> = {
  title: { en: 'Support', uk: 'Підтримка', zh: '客服' },
  close: { en: 'Close', uk: 'Закрити', zh: '关闭' },
  message: { en: 'Message', uk: 'Повідомлення', zh: '消息' },
  send: { en: 'Send', uk: 'Надіслати', zh: '发送' },
  standIn: {
    en: 'A stand-in for development.',
    uk: 'Замінник для розробки.',
    zh: '仅供开发使用的替代页面。',
  },
  attached: {
    en: 'The details of your request are attached.',
    uk: 'Подробиці вашого запиту додано.',
    zh: '已附上您的请求详情。',
  },
  hello: {
    en: 'Hello! How can we help?',
    uk: 'Вітаємо! Чим можемо допомогти?',
    zh: '您好！有什么可以帮您？',
  },
  notSent: { en: 'Not sent.', uk: 'Не надіслано.', zh: '未发送。' },
  noAnswer: {
    en: 'No answer came. Send it again: it arrives only once.',
    uk: 'Відповіді немає. Надішліть ще раз: повідомлення надійде лише один раз.',
    zh: '未收到回复。请重新发送，消息只会送达一次。',
  },
};

/**
 * The script and this sheet depend on each other. `agent` and `customer` are the authors' names as
 * the desk stores them, and `note` marks the page's own lines. The variables that `chat.colours`
 * sets carry the theme's names, so `primary` becomes `--primary`. `main` takes the free height and
 * scrolls by itself, which keeps the form at the bottom and lets `lineAdd` scroll to the newest
 * line. The alert has no box while empty, so clearing its text hides it. The close button ends at
 * 6 + 44 = 50px, inside the title's 56px padding.
 */
const STYLE = `  html, body { height: 100%; }
  body { box-sizing: border-box; max-width: none; padding: 0; display: flex; flex-direction: column; background: var(--background); color: var(--onBackground); }
  h1 { margin: 0; padding: 16px 56px; font-size: 1rem; line-height: 24px; text-align: center; background: var(--primary); color: var(--onPrimary); }
  button, input { width: auto; min-height: 44px; margin: 0; border: 0; }
  #close { position: absolute; top: 6px; left: 6px; width: 44px; padding: 0; background: none; color: var(--onPrimary); font-size: 1.25rem; }
  main { flex: 1; display: flex; flex-direction: column; gap: 8px; overflow-y: auto; padding: 16px; }
  main p { max-width: 78%; margin: 0; padding: 8px 14px; border-radius: 18px; overflow-wrap: anywhere; }
  main .note { max-width: none; align-self: center; font-size: 0.8125rem; opacity: 0.65; text-align: center; }
  .agent { align-self: flex-start; background: var(--businessMessage); color: var(--onBusinessMessage); }
  .customer { align-self: flex-end; background: var(--message); color: var(--onMessage); }
  [role=alert] { margin: 0; padding: 8px 16px; background: var(--error); color: var(--onError); }
  [role=alert]:empty { display: none; }
  form { display: flex; gap: 8px; padding: 12px 16px; }
  input { flex: 1; min-width: 0; padding: 10px 16px; border-radius: 22px; background: var(--businessMessage); color: inherit; outline: 0; }
  form button { margin: 0; padding: 0 18px; border-radius: 22px; background: var(--action); color: var(--onAction); font-weight: 600; }`;

/** The widget's own frame, which `widget.js` speaks to through `chat`. It stores nothing. */
export const CHAT_PAGE = htmlPage(
  'Support',
  `<button id="close">✕</button>
<main role="log"></main>
<p role="alert"></p>
<form><input name="text" autocomplete="off" required><button data-text="send"></button></form>
<script>
  ${pageTextsScript(TEXTS)}
  const log = document.querySelector('main');
  const alert = document.querySelector('[role=alert]');
  const form = document.forms[0];
  let phone, jwt, jwtAsk, conversation, polling;

  const renew = () => new Promise((resolve) => jwtAsk(resolve));

  async function call(name, body, { token = jwt, mayRenew = true } = {}) {
    const headers = { 'x-app-locale': document.documentElement.lang, ...(token && { authorization: 'Bearer ' + token }) };
    const send = name === 'read' ? post : act;
    const { data, ok, refusal, status } = await send('/provider/support/' + name, { ...phone, ...body }, headers);
    if (status === 401 && mayRenew && jwtAsk) {
      jwt = await renew();
      return call(name, body, { mayRenew: false });
    }
    if (!ok) throw Object.assign(new Error(refusal), { isRefusal: true });
    return data;
  }

  function lineAdd(className, textContent) {
    log.append(Object.assign(document.createElement('p'), { className, textContent }));
    log.scrollTop = log.scrollHeight;
  }

  function draw(next) {
    if (next.id !== conversation?.id) return;
    for (const { author, text } of next.messages.slice(conversation.count)) lineAdd(author, text);
    conversation.count = Math.max(conversation.count, next.messages.length);
  }

  const refresh = () => conversation && call('read', { id: conversation.id }).then(draw, () => {});

  const chat = {
    start(device) {
      phone = device;
      chat.locale('en');
    },
    locale(name) {
      textsShow(name.slice(0, 2));
      document.querySelector('h1').textContent = text('title');
      document.querySelector('#close').ariaLabel = text('close');
      form.text.ariaLabel = form.text.placeholder = text('message');
    },
    colours(theme) {
      for (const [use, colour] of Object.entries(theme)) {
        document.documentElement.style.setProperty('--' + use, colour);
      }
    },
    async logIn(ask) {
      const token = await new Promise(ask);
      await call('log-in', {}, { token, mayRenew: false });
      [jwt, jwtAsk] = [token, ask];
    },
    logOut() {
      jwt = jwtAsk = undefined;
    },
    async show({ id, metadata } = {}) {
      const opened = await (id ? call('read', { id }) : call('open', { metadata }));
      conversation = { id: opened.id, count: 0 };
      log.replaceChildren();
      lineAdd('note', text('standIn'));
      if (opened.tags.length > 0) lineAdd('note', text('attached'));
      lineAdd('agent', text('hello'));
      draw(opened);
    },
    open() {
      clearInterval(polling);
      polling = setInterval(refresh, 1500);
      if (!conversation) return chat.show();
    },
    close() {
      clearInterval(polling);
    },
  };
  globalThis.chat = chat;

  form.onsubmit = async (event) => {
    event.preventDefault();
    const typed = form.text.value;
    if (!conversation) return;
    form.text.value = alert.textContent = '';
    try {
      draw(await call('write', { id: conversation.id, text: typed }));
    } catch (error) {
      form.text.value = typed;
      alert.textContent = error.isRefusal ? text('notSent') + ' ' + error.message : text('noAnswer');
    }
  };
  const close = () => parent.zE('messenger', 'close');
  document.querySelector('#close').onclick = close;
  addEventListener('keydown', ({ key }) => key === 'Escape' && close());
</script>`,
  STYLE,
);

/**
 * Shows who is being called and a button to hang up. The line comes from the address's query, so
 * it is escaped before it goes into the HTML; an empty one just leaves the quotes empty.
 */
export function callPage(line: string): string {
  // The button calls `zE` on the parent window, so it works only inside a frame on a page where
  // the widget runs. There `close` hides the frame and tells the listeners, as the chat's own
  // close button does. This page defines no `chat`, which is why the widget's `close` allows for
  // its absence.
  const body = `<p class="quiet">A stand-in for development: nobody is on the line “${textEscape(line)}”.</p>
<button onclick="parent.zE('messenger', 'close')">Hang up</button>`;
  // The chat's style isn't passed on: its full-height column and its rules for `button` and `main`
  // are made for the chat's layout.
  return htmlPage('Calling support', body);
}
