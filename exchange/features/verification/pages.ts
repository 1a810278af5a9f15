import type { FastifyReply } from 'fastify';
import { textEscape } from '../../pictures/drawing';
import { htmlPage } from '../../server/htmlPage';

const FRAMED = `  html { background: var(--layer); }
  body { padding: 8px 2px; }
  h1 { margin: 0; font-size: 1rem; }`;

const STAND_IN = '<p class="quiet">A stand-in for development. Nothing that you enter is kept.</p>';

export function pageSend(reply: FastifyReply, html: string, status = 200): FastifyReply {
  return reply
    .status(status)
    .type('text/html; charset=utf-8')
    .header('cache-control', 'no-store')
    .send(html);
}

export function noticePage(title: string, text: string): string {
  return htmlPage(title, `<p>${textEscape(text)}</p>`);
}

/** A page outside the app. Its form is sent to the address of the page itself. */
export function applicationPage(title: string, labels: string[]): string {
  const inputs = labels.map((label) => `<label>${textEscape(label)}<input required></label>`);
  const body = `${STAND_IN}
<form>${inputs.join('')}<button>Send</button></form>
<p role="status"></p>
<script>
  document.forms[0].onsubmit = async (event) => {
    event.preventDefault();
    const answer = await fetch(location.pathname, { method: 'POST' });
    event.target.hidden = answer.ok;
    document.querySelector('[role=status]').textContent = answer.ok
      ? 'Thank you. You can return to the app.'
      : (await answer.json()).message;
  };
</script>`;
  return htmlPage(title, body);
}

/** Runs in the app's frame, and gets its token from the app by message. */
export const CHECK_PAGE = htmlPage(
  'Show us a document',
  `${STAND_IN}
<form>
  <label>Kind of document
    <select name="kind">
      <option value="passport">Passport</option>
      <option value="id_card">ID card</option>
      <option value="driving_licence">Driving licence</option>
      <option value="utility_bill">Utility bill</option>
    </select>
  </label>
  <label>Photo or scan<input name="document" type="file" accept="image/*,application/pdf" required></label>
  <button>Send for review</button>
</form>
<p role="alert"></p>
<script>
  const form = document.forms[0];
  const tell = (message) => parent.postMessage(JSON.stringify(message), '*');
  let token;
  let onRenewed;

  addEventListener('message', ({ data, source }) => {
    if (source !== parent) return;
    const message = JSON.parse(data);
    token = message.token ?? token;
    if (message.type === 'start') {
      document.documentElement.lang = message.locale;
      tell({ type: 'event', event: { eventType: 'StepInitiated' } });
    } else {
      onRenewed?.(message.type === 'token');
    }
  });

  const renew = () => new Promise((resolve) => {
    onRenewed = resolve;
    tell({ type: 'tokenExpired' });
  });

  const upload = () => fetch('/provider/identity/documents', {
    method: 'POST',
    headers: { authorization: 'Bearer ' + token, 'content-type': 'application/json' },
    body: JSON.stringify({ kind: form.kind.value, size: form.document.files[0].size }),
  });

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
        tell({ type: 'event', event: { eventType: 'StepCompleted' } });
        tell({ type: 'status', change: { prevStatus: 'Initial', newStatus: 'Pending' } });
      } else {
        alert.textContent = (await answer.json()).message;
      }
    } catch {
      alert.textContent = 'No connection. Try again.';
    }
    button.disabled = false;
  };
  tell({ type: 'ready' });
</script>`,
  FRAMED,
);

export function callPage(line: string): string {
  const body = `<p class="quiet">A stand-in for development: nobody is on the line “${textEscape(line)}”.</p>
<button onclick="window.close()">Hang up</button>`;
  return htmlPage('Calling support', body);
}
