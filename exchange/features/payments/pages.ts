import type { FastifyReply } from 'fastify';
import { htmlPage } from '../../server/htmlPage';
import { pageSend } from '../verification/pages';

/** `send` posts one request at a time, and shows a refusal in the page's alert. */
const SEND = `const send = async (path, body, onDone) => {
    const alert = document.querySelector('[role=alert]');
    const buttons = document.querySelectorAll('button');
    for (const button of buttons) button.disabled = true;
    alert.textContent = '';
    try {
      const json = { headers: { 'content-type': 'application/json' }, body: JSON.stringify(body) };
      const response = await fetch(path, { method: 'POST', ...(body instanceof FormData ? { body } : json) });
      const { data, errors, message } = await response.json();
      if (response.ok) return onDone(data);
      alert.textContent = Object.values(errors ?? {})[0]?.[0] ?? message;
    } catch {
      alert.textContent = 'No answer came. Check your history before you try again.';
    }
    for (const button of buttons) button.disabled = false;
  };`;

/** A page of a bank or a wallet. `body` is HTML: escape what comes from outside. */
export function paymentPageSend(reply: FastifyReply, title: string, body: string, script = '') {
  const html = `${body}
<p role="alert"></p>
<p class="quiet">A stand-in for development. No real money moves.</p>
<script>
  ${SEND}
  ${script}
</script>`;
  return pageSend(reply, htmlPage(title, html));
}

export const DECISION_BUTTONS =
  '<button value="true">Approve</button><button value="false" class="second">Decline</button>';

/** Posts the pressed button's decision to the page's own address; `onDone` is a function's code. */
export function decisionScript(onDone: string): string {
  return `for (const button of document.querySelectorAll('button')) {
    button.onclick = () => send(location.pathname, { isApproved: button.value === 'true' }, ${onDone});
  }`;
}
