import type { ReferralSummary } from '#/features/referral/core/api/referral';
import type { Account } from '../engine/accounts';
import { DAY } from '../engine/clock';
import type { Exchange } from '../engine/Exchange';
import { affiliateOffer, referralCodeMake, referralOffer } from '../engine/invitations';
import type { Seeding } from '../engine/seeding';
import type { Routes } from '../server/routes';
import { siteOf } from '../server/visitor';
import { Verifications } from './verification/Verifications';

function codeOf(account: Account, { demo }: Exchange): string {
  if (account === demo.main) return 'ALEX24';
  return account === demo.family ? 'MARTA7' : referralCodeMake(account.id);
}

/** Who has invited whom. No commissions are paid here, so nobody has earned any. */
export function referralRoutes({ get }: Routes, exchange: Exchange) {
  const { accounts, clock, product } = exchange;

  get('/v2/referral', ({ account, request }): { data: ReferralSummary } => {
    const code = codeOf(account, exchange);
    const invited = [...accounts.all()].filter(({ consents }) => consents?.referralCode === code);
    const verified = invited.filter((friend) => product(Verifications).isVerified(friend));
    return {
      data: {
        link: `${siteOf(request).origin}/referral/${code}`,
        count: { total: invited.length, withKyc: verified.length },
        profit: '0',
      },
    };
  });

  get('/v2/affiliate/has-discount', ({ account: { consents, createdAt } }) => {
    const code = consents?.affiliateCode ?? consents?.referralCode;
    const offer = affiliateOffer(code) ?? referralOffer(code);
    return { data: offer ? clock.now() < createdAt + offer.discountDays * DAY : false };
  });
}

export function referralSeed(exchange: Exchange, seed: Seeding) {
  for (const [name, days] of Object.entries({ olena: 210, tomas: 45 })) {
    seed.account(name, {}, { age: days * DAY }).consents = {
      terms: true,
      acceptWarning: true,
      commercialEmails: false,
      processingPersonalData: true,
      referralCode: codeOf(exchange.demo.main, exchange),
      affiliateCode: null,
      affiliateIsAnonymous: false,
    };
  }
}
