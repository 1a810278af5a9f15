import type { Language, Phrase } from '../../engine/languages';
import { htmlPage } from '../../server/htmlPage';
import type { Call } from '../../server/routes';
import { pageSend } from '../verification/pages';

const UNKNOWN: Phrase = {
  en: 'No answer came. Check your history before you try again.',
  uk: 'Відповіді немає. Перевірте історію, перш ніж пробувати знову.',
  zh: '未收到回复。请先查看历史记录，再重试。',
};
const STAND_IN: Phrase = {
  en: 'A stand-in for development. No real money moves.',
  uk: 'Замінник для розробки. Справжні гроші не рухаються.',
  zh: '仅供开发使用的替代页面。不会动用真实资金。',
};
export const NOTHING: Phrase = {
  en: 'Nothing to approve',
  uk: 'Немає чого підтверджувати',
  zh: '没有待批准的请求',
};
export const PAY: Phrase = { en: 'Pay', uk: 'Сплатити', zh: '支付' };
const APPROVE: Phrase = { en: 'Approve', uk: 'Підтвердити', zh: '批准' };
const DECLINE: Phrase = { en: 'Decline', uk: 'Відхилити', zh: '拒绝' };

/** `send` posts one request at a time, and shows a refusal in the page's alert. */
const sendScript = (language: Language) => `const send = async (path, body, onDone) => {
    const alert = document.querySelector('[role=alert]');
    const buttons = document.querySelectorAll('button');
    for (const button of buttons) button.disabled = true;
    alert.textContent = '';
    try {
      const { data, ok, refusal } = await act(path, body);
      if (ok) return onDone(data);
      alert.textContent = refusal;
    } catch {
      alert.textContent = '${UNKNOWN[language]}';
    }
    for (const button of buttons) button.disabled = false;
  };`;

/** A page of a bank or a wallet. `body` is HTML: escape what comes from outside. */
export function paymentPageSend(
  { language, reply }: Pick<Call, 'language' | 'reply'>,
  title: string,
  body: string,
  script = '',
) {
  const html = `${body}
<p role="alert"></p>
<p class="quiet">${STAND_IN[language]}</p>
<script>
  ${sendScript(language)}
  ${script}
</script>`;
  return pageSend(reply, htmlPage(title, html, '', language));
}

export function decisionButtons(language: Language): string {
  return `<button value="true">${APPROVE[language]}</button><button value="false" class="second">${DECLINE[language]}</button>`;
}

/** Posts the pressed button's decision to the page's own address; `onDone` is a function's code. */
export function decisionScript(onDone: string): string {
  return `for (const button of document.querySelectorAll('button')) {
    button.onclick = () => send(location.pathname, { isApproved: button.value === 'true' }, ${onDone});
  }`;
}
