// The help centre's ticket pages. A one-time address signs a browser in to them.
import type { Account } from '../../engine/accounts';
import { DAY, HOUR, MINUTE } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Seeding } from '../../engine/seeding';
import { Tickets } from '../../engine/tickets';
import { textEscape } from '../../pictures/drawing';
import { htmlPage } from '../../server/htmlPage';
import type { Call, Routes } from '../../server/routes';
import { cookieRead } from '../../server/sessionCookie';
import { siteOf } from '../../server/visitor';
import { noticePage, pageSend } from '../verification/pages';
import { Desk, type HelpTicket } from './Desk';

const PATH = '/help/requests';
const COOKIE = 'desk_visit';

const STYLE = '  body { padding-top: 12px; }';

const NEW_TICKET_PAGE = htmlPage(
  'New ticket',
  `<form>
  <label>Subject<input name="subject" required></label>
  <label>What happened?<textarea name="description" rows="6" required></textarea></label>
  <button>Send</button>
</form>
<p role="alert"></p>
<script>
  const form = document.forms[0];
  form.onsubmit = async (event) => {
    event.preventDefault();
    const button = form.querySelector('button');
    const formId = new URLSearchParams(location.search).get('ticket_form_id');
    button.disabled = true;
    const answer = await fetch('${PATH}', {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ ...Object.fromEntries(new FormData(form)), formId }),
    }).catch(() => null);
    if (answer?.ok) return location.replace('${PATH}');
    const refusal = await answer?.json();
    document.querySelector('[role=alert]').textContent =
      refusal?.message ?? Object.values(refusal?.errors ?? {})[0]?.[0] ?? 'No connection. Try again.';
    button.disabled = false;
  };
</script>`,
  STYLE,
);

function listPage(tickets: HelpTicket[]): string {
  const articles = tickets.map(
    ({ createdAt, description, id, status, subject }) => `<article>
<h2>${textEscape(subject)}</h2><p>${textEscape(description)}</p>
<p class="quiet">#${id} · ${new Date(createdAt).toISOString().slice(0, 10)} · ${status}</p></article>`,
  );
  return htmlPage('My tickets', articles.join('') || '<p>You have no tickets.</p>', STYLE);
}

export function helpTicketsRoutes({ get, post }: Routes, { clock, product }: Exchange) {
  const desk = product(Desk);
  const passes = new Tickets<Account>(clock, MINUTE);
  const visits = new Tickets<Account>(clock, HOUR);

  /** A visit ends when its user leaves the exchange. */
  function visitorOf({ request, viewer }: Call): Account | undefined {
    const account = visits.find(cookieRead(request, COOKIE));
    return account === viewer ? account : undefined;
  }
  const expiredSend = ({ reply }: Call) =>
    pageSend(reply, noticePage('Signed out', 'Open this page from the app again.'), 401);

  post('/v2/zendesk/sso/login', ({ account, request }) => ({
    data: { redirectUrl: `${siteOf(request).origin}/help/access?pass=${passes.make(account)}` },
  }));

  get('/help/access', (call) => {
    const account = passes.take(call.query.pass);
    if (!account) return expiredSend(call);
    const base = siteOf(call.request).origin;
    const wanted = call.query.return_to ?? PATH;
    const page = URL.canParse(wanted, base) ? new URL(wanted, base) : undefined;
    return call.reply
      .header('set-cookie', `${COOKIE}=${visits.make(account)}; Path=/help; HttpOnly; SameSite=Lax`)
      .redirect(page?.pathname.startsWith(PATH) ? page.pathname + page.search : PATH);
  });

  get(`${PATH}/new`, (call) =>
    visitorOf(call) ? pageSend(call.reply, NEW_TICKET_PAGE) : expiredSend(call),
  );

  get(PATH, (call) => {
    const account = visitorOf(call);
    return account ? pageSend(call.reply, listPage(desk.tickets.of(account))) : expiredSend(call);
  });

  post(PATH, (call) => {
    desk.ticketCreate(
      visitorOf(call) ?? fail(401, 'Open this page from the app again.'),
      call.body,
    );
  });
}

export function helpTicketsSeed({ demo, product }: Exchange, seed: Seeding) {
  const create = (age: number, subject: string, description: string) =>
    seed.ago(age, () => product(Desk).ticketCreate(demo.main, { description, subject }));
  create(34 * DAY, 'Deposit without a memo', 'I sent XRP and forgot the memo.').status = 'Solved';
  create(2 * DAY, 'Statement for my bank', 'Can I get a signed statement of last year?');
}
