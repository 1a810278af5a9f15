/*
 * Serves a development page that turns the mails in the mailbox into HTML articles and adds the
 * current codes of authenticator apps below them. Mails and codes are read anew on each request,
 * so the page itself keeps no state.
 */
import type { Exchange } from '../engine/Exchange';
import type { Mail } from '../engine/mailbox';
import { textEscape } from '../pictures/drawing';
import { devPageSend } from '../server/devPageSend';
import type { Routes } from '../server/routes';

function mailDraw({ antiPhishingCode, to, subject, text, code, link, sentAt }: Mail): string {
  return `<article>
<h2>${textEscape(subject)}</h2>
<p class="quiet">To ${textEscape(to)}, ${new Date(sentAt).toLocaleTimeString('en-GB')}</p>
<p>${textEscape(text)}</p>
${code ? `<p class="code">${code}</p>` : ''}
${link ? `<p><a href="${textEscape(link)}">Open in the app</a></p>` : ''}
${antiPhishingCode ? `<p class="quiet">Your anti-phishing code: ${textEscape(antiPhishingCode)}</p>` : ''}
</article>`;
}

const NO_MAILS = '<p>Nothing yet. What the exchange writes to its users appears here.</p>';

/** A page with the e-mails that the exchange would send, and the codes of authenticator apps. */
export function mailboxRoutes({ get }: Routes, { mailbox, totps }: Exchange) {
  get('/dev/mailbox', ({ query, reply }) => {
    // With no mails the joined string is empty and therefore falsy, which is what lets the
    // placeholder take over.
    const mails = mailbox.mails(query.to).map(mailDraw).join('') || NO_MAILS;
    const codes = totps
      .users()
      .map((user) => `<p>${textEscape(user.email)}: <b>${totps.code(user)}</b></p>`);
    const apps = `<article><h2>Authenticator apps</h2>${codes.join('')}</article>`;
    // Makes the browser load the page again after five seconds, so new mails and codes turn up by
    // themselves.
    reply.header('refresh', '5');
    return devPageSend(reply, 'Mailbox', mails + apps);
  });
}
