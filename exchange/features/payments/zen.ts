/*
 * Links an account to a Zen wallet once its owner has agreed on a separate page. Sending a phone
 * number sets the link to processing, makes a ticket for the page's address and schedules a
 * cancellation for when the time runs out. The page's answer connects or cancels the link. Every
 * change goes through one method that stores a new link object and sends an event, and a challenge
 * holds only while its own link object is still the stored one.
 */
import type {
  PaymentZenChallengeStatus,
  ZenChallenge,
  ZenChallengeUpdate,
} from '#/features/payment/core/api/zen';
import type { Account } from '../../engine/accounts';
import { MINUTE } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Language, Phrase } from '../../engine/languages';
import { Tickets } from '../../engine/tickets';
import { textEscape } from '../../pictures/drawing';
import type { Routes } from '../../server/routes';
import { siteOf } from '../../server/visitor';
import { Verifications } from '../verification/Verifications';
import { decisionButtons, decisionScript, NOTHING, paymentPageSend } from './pages';

const PATH = '/v2/zen/challenge';
const PAGE_PATH = '/provider/zen/:key';
const CHALLENGE_LIFETIME = 15 * MINUTE;

const TEXTS = {
  back: {
    en: 'You can return to the app.',
    uk: 'Можете повернутися до застосунку.',
    zh: '您可以返回应用。',
  },
  title: { en: 'Link your wallet', uk: 'Під’єднайте гаманець', zh: '连接您的钱包' },
} satisfies Record<string, Phrase>;

/**
 * The phone is put into the sentence as it is, so the caller has to escape it first.
 */
const ASKS: Readonly<Record<Language, (phone: string) => string>> = {
  en: (phone) => `Korvex asks to be linked to the wallet of ${phone}.`,
  uk: (phone) => `Korvex просить під’єднати гаманець ${phone}.`,
  zh: (phone) => `Korvex 请求连接 ${phone} 的钱包。`,
};

/**
 * Stands for every account that has no link and is also the base of each new one. It is shared, so
 * it must be copied and not changed.
 */
const NONE: ZenChallenge = {
  accName: null,
  challengeStatus: null,
  phone: null,
  reason: null,
  type: null,
};

/** Which accounts are linked to a Zen wallet. */
export class ZenLinks {
  private readonly links = new Map<Account, ZenChallenge>();

  constructor(private readonly exchange: Exchange) {}

  of(account: Account): ZenChallenge {
    return this.links.get(account) ?? NONE;
  }

  isConnected(account: Account): boolean {
    return this.of(account).challengeStatus === 'CONNECTED';
  }

  statusSet(
    account: Account,
    status: PaymentZenChallengeStatus,
    phone: string | null,
  ): ZenChallenge {
    // The holder's name is known only once the wallet is connected, and every other status clears
    // it.
    const accName = status === 'CONNECTED' ? account.nickname : null;
    // This must be a new object at every call, even for the same status and phone, because the
    // timer and the challenges tell a change by identity.
    const link = { ...NONE, accName, challengeStatus: status, phone };
    // Stored before the event goes out, so a listener that reads the link finds the new status.
    this.links.set(account, link);
    const payload: ZenChallengeUpdate = { status, phone, reason: null, type: null };
    this.exchange.events.emit({ account, name: 'zenChallengeStatusUpdate', payload });
    return link;
  }
}

export function zenRoutes(routes: Routes, { clock, product, scheduler }: Exchange) {
  const links = product(ZenLinks);
  const challenges = new Tickets<{ account: Account; link: ZenChallenge }>(
    clock,
    CHALLENGE_LIFETIME,
  );
  /** A challenge counts until the link changes in any way. */
  const challengeFind = (key: string) => {
    const challenge = challenges.find(key);
    // If a user asks twice, the first page's ticket may still exist, but its link has been
    // replaced, so only the second page can decide.
    return challenge && links.of(challenge.account) === challenge.link ? challenge : undefined;
  };

  routes.get(PATH, ({ account }) => ({ data: links.of(account) }));

  routes.post(PATH, ({ account, body, request }) => {
    product(Verifications).require(account);
    // Spaces, brackets and hyphens are dropped, so "+370 (612) 34-567" becomes "+37061234567". The
    // number must then be a plus sign and 8 to 15 digits, the first of them not zero.
    const phone = String(body.phone).replace(/[\s()-]/g, '');
    if (!/^\+[1-9]\d{7,14}$/.test(phone))
      failField('phone', 'Enter the number with its country code');
    const link = links.statusSet(account, 'PROCESSING', phone);
    scheduler.after(CHALLENGE_LIFETIME, () => {
      // If the user has decided, unlinked or asked again in the meantime, another link is stored
      // and this timer leaves it alone.
      if (links.of(account) === link) links.statusSet(account, 'CHALLENGE_CANCELLED', phone);
    });
    const page = PAGE_PATH.replace(':key', challenges.make({ account, link }));
    return { data: { redirectUrl: siteOf(request).origin + page } };
  });

  routes.post(`${PATH}/resend`, ({ account }) => {
    // Nothing is sent again; the answer only confirms that a request is still waiting, or is a 409
    // if none is.
    if (links.of(account).challengeStatus !== 'PROCESSING') fail(409, 'No request is waiting');
  });

  routes.delete(PATH, ({ account }) => {
    // Storing a new link also ends a challenge that is still open: its page no longer finds it and
    // its timer does nothing.
    links.statusSet(account, 'INTEGRATION_DELETED', null);
  });

  routes.get(PAGE_PATH, (call) => {
    const { language, params } = call;
    const phone = challengeFind(params.key)?.link.phone;
    // An unknown, expired or already decided challenge shows a plain notice instead of an error.
    // The user also lands here after deciding.
    if (!phone) return paymentPageSend(call, NOTHING[language], `<p>${TEXTS.back[language]}</p>`);
    const body = `<p>${ASKS[language](textEscape(phone))}</p>${decisionButtons(language)}`;
    // Reloading after the decision lets the page find its challenge over and show that notice.
    const script = decisionScript('() => location.reload()');
    return paymentPageSend(call, TEXTS.title[language], body, script);
  });

  routes.post(PAGE_PATH, ({ body, params }) => {
    // Once decided, the challenge is no longer found, so a second press gets a 404 and cannot
    // reverse the first. Only a literal true connects the wallet; any other value cancels.
    const { account, link } = challengeFind(params.key) ?? fail(404, 'This request is over');
    links.statusSet(
      account,
      body.isApproved === true ? 'CONNECTED' : 'CHALLENGE_CANCELLED',
      link.phone,
    );
  });
}
