// The help centre's ticket pages. A one-time address signs a browser in to them.
import type { Account } from '../../engine/accounts';
import { DAY, HOUR, MINUTE } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { dayWrite, type Language, type Phrase } from '../../engine/languages';
import type { Seeding } from '../../engine/seeding';
import { Tickets } from '../../engine/tickets';
import { textEscape } from '../../pictures/drawing';
import { htmlPage } from '../../server/htmlPage';
import type { Call, Routes } from '../../server/routes';
import { cookieRead } from '../../server/sessionCookie';
import { siteOf } from '../../server/visitor';
import { noticePage, pageSend } from '../verification/pages';
import { Desk, type HelpTicket } from './Desk';

/**
 * Serves as the list's address, as the place to post a new ticket and as the prefix that a wanted
 * page must have after signing in.
 */
const PATH = '/help/requests';
const COOKIE = 'desk_visit';

/** Pages have no language of their own: they keep that of the app which opened them. */
type Visit = { account: Account; language: Language };

const STYLE = '  body { padding-top: 12px; }';

/**
 * `satisfies` checks the phrases but keeps the exact keys, so a misspelt `TEXTS.…` doesn't
 * compile.
 */
const TEXTS = {
  new: { en: 'New ticket', uk: 'Нове звернення', zh: '新工单' },
  subject: { en: 'Subject', uk: 'Тема', zh: '主题' },
  description: { en: 'What happened?', uk: 'Що сталося?', zh: '发生了什么？' },
  send: { en: 'Send', uk: 'Надіслати', zh: '发送' },
  offline: {
    en: 'No connection. Try again.',
    uk: 'Немає зв’язку. Спробуйте ще раз.',
    zh: '无网络连接，请重试。',
  },
  list: { en: 'My tickets', uk: 'Мої звернення', zh: '我的工单' },
  none: { en: 'You have no tickets.', uk: 'У вас немає звернень.', zh: '您没有工单。' },
  out: { en: 'Signed out', uk: 'Ви вийшли', zh: '已退出登录' },
  again: {
    en: 'Open this page from the app again.',
    uk: 'Відкрийте цю сторінку із застосунку ще раз.',
    zh: '请从应用中重新打开此页面。',
  },
} satisfies Record<string, Phrase>;

/**
 * Keyed by the ticket's status type: a new status without a phrase here doesn't compile.
 */
const STATUSES: Record<HelpTicket['status'], Phrase> = {
  Open: { en: 'Open', uk: 'Відкрите', zh: '处理中' },
  Solved: { en: 'Solved', uk: 'Вирішене', zh: '已解决' },
};

/**
 * The script sends the form itself and passes on `ticket_form_id` from the page's address as
 * `formId`. After success it replaces the page in the history, so Back doesn't return to the sent
 * form. After a refusal it shows the reason and enables the button again.
 */
function newTicketPage(language: Language): string {
  // `offline` lands inside a single-quoted string of the script, so a translation with a straight
  // apostrophe would break it. The Ukrainian one uses ’ instead.
  return htmlPage(
    TEXTS.new[language],
    `<form>
  <label>${TEXTS.subject[language]}<input name="subject" required></label>
  <label>${TEXTS.description[language]}<textarea name="description" rows="6" required></textarea></label>
  <button>${TEXTS.send[language]}</button>
</form>
<p role="alert"></p>
<script>
  const form = document.forms[0];
  form.onsubmit = async (event) => {
    event.preventDefault();
    const button = form.querySelector('button');
    const formId = new URLSearchParams(location.search).get('ticket_form_id');
    button.disabled = true;
    const ticket = { ...Object.fromEntries(new FormData(form)), formId };
    const answer = await act('${PATH}', ticket).catch(() => null);
    if (answer?.ok) return location.replace('${PATH}');
    document.querySelector('[role=alert]').textContent = answer?.refusal ?? '${TEXTS.offline[language]}';
    button.disabled = false;
  };
</script>`,
    STYLE,
    language,
  );
}

function listPage(tickets: HelpTicket[], language: Language): string {
  // Subject and description are what the user typed, so they are escaped; the rest is a number, a
  // date and fixed phrases.
  const articles = tickets.map(
    ({ createdAt, description, id, status, subject }) => `<article>
<h2>${textEscape(subject)}</h2><p>${textEscape(description)}</p>
<p class="quiet">#${id} · ${dayWrite(language, createdAt)} · ${STATUSES[status][language]}</p></article>`,
  );
  // Without tickets the join gives an empty string, which is falsy and lets the notice through.
  const body = articles.join('') || `<p>${TEXTS.none[language]}</p>`;
  return htmlPage(TEXTS.list[language], body, STYLE, language);
}

export function helpTicketsRoutes({ get, post }: Routes, { clock, product }: Exchange) {
  const desk = product(Desk);
  // These `Tickets` are keys to a stored visit, not help tickets. A pass travels in an address,
  // lasts a minute and is taken at its first use; the visit it is exchanged for lasts an hour,
  // sits in a cookie and can be looked up again and again.
  const passes = new Tickets<Visit>(clock, MINUTE);
  const visits = new Tickets<Visit>(clock, HOUR);

  /** A visit ends when its user leaves the exchange. */
  function visitOf({ request, viewer }: Call): Visit | undefined {
    const visit = visits.find(cookieRead(request, COOKIE));
    // Compared with whoever uses the exchange in this browser now, so signing in there as another
    // account ends the visit just as signing out does.
    return visit?.account === viewer ? visit : undefined;
  }
  // Without a visit there is no remembered language, so the notice uses that of the request.
  const expiredSend = ({ language, reply }: Call) =>
    pageSend(reply, noticePage(TEXTS.out[language], TEXTS.again[language], language), 401);

  post('/v2/zendesk/sso/login', ({ account, language, request }) => {
    const pass = passes.make({ account, language });
    return { data: { redirectUrl: `${siteOf(request).origin}/help/access?pass=${pass}` } };
  });

  get('/help/access', (call) => {
    const visit = passes.take(call.query.pass);
    if (!visit) return expiredSend(call);
    const base = siteOf(call.request).origin;
    const wanted = call.query.return_to ?? PATH;
    // `new URL` throws on an address it can't parse, hence the check first. A relative address is
    // resolved against this site, so "/help/requests/new?ticket_form_id=7" is kept whole, while
    // "/wallet" leads to the list.
    const page = URL.canParse(wanted, base) ? new URL(wanted, base) : undefined;
    // The cookie's path limits it to the help pages. The redirect uses just the path and query of
    // the wanted page, so an address on another host still ends up on this one.
    return call.reply
      .header('set-cookie', `${COOKIE}=${visits.make(visit)}; Path=/help; HttpOnly; SameSite=Lax`)
      .redirect(page?.pathname.startsWith(PATH) ? page.pathname + page.search : PATH);
  });

  get(`${PATH}/new`, (call) => {
    const visit = visitOf(call);
    return visit ? pageSend(call.reply, newTicketPage(visit.language)) : expiredSend(call);
  });

  get(PATH, (call) => {
    const visit = visitOf(call);
    if (!visit) return expiredSend(call);
    return pageSend(call.reply, listPage(desk.tickets.of(visit.account), visit.language));
  });

  post(PATH, (call) => {
    // Answers with a refusal and not with a page, because the form's script sends this request and
    // shows the reason in its alert.
    const { account } = visitOf(call) ?? fail(401, TEXTS.again[call.language]);
    desk.ticketCreate(account, call.body);
  });
}

export function helpTicketsSeed({ demo, product }: Exchange, seed: Seeding) {
  // `seed.ago` runs the creation at an earlier time, so `createdAt` comes out `age` before now. It
  // hands back the stored ticket, which is how the first one can be marked solved.
  const create = (age: number, subject: string, description: string) =>
    seed.ago(age, () => product(Desk).ticketCreate(demo.main, { description, subject }));
  // The older ticket is made first, so that the ticket numbers grow with the dates.
  create(34 * DAY, 'Deposit without a memo', 'I sent XRP and forgot the memo.').status = 'Solved';
  create(2 * DAY, 'Statement for my bank', 'Can I get a signed statement of last year?');
}
