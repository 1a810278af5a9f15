/*
 * Tells a user which personal managers they have and gives the app support's public contacts.
 * Assignments live in the map of one shared `SupportManagers`, which the seed and the control
 * write and the route reads. The contacts take another way: the seed puts them into the remote
 * config as JSON text.
 */
import type { SupportInfo } from '#/features/support/core/api/support';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import type { Exchange } from '../../engine/Exchange';
import type { Routes } from '../../server/routes';

const managerMake = (name: string, handle: string) => ({
  name,
  email: `${handle}@korvex.test`,
  telegram: `https://telegram.korvex.test/${handle}`,
  calendly: `https://booking.korvex.test/${handle}`,
});

const VIP_MANAGER = managerMake('Elena Varga', 'elena.varga');
const AFFILIATE_MANAGER = managerMake('Tomas Lind', 'tomas.lind');

const CONTACTS = {
  phoneNumbers: [
    { label: 'International', number: '+44 20 7946 0958' },
    { label: 'North America', number: '+1 202 555 0143' },
  ],
  supportEmail: 'support@korvex.test',
  whatsAppLink: 'https://messages.korvex.test/support',
};

type Assigned = { vip?: boolean; affiliate?: boolean };

/** Who has personal managers. */
class SupportManagers {
  readonly byAccount = new Map<Account, Assigned>();

  of(account: Account): SupportInfo {
    // An account without an entry reads as an empty object and gets null for both managers.
    const { affiliate, vip } = this.byAccount.get(account) ?? {};
    return {
      vipManager: vip ? VIP_MANAGER : null,
      affiliateManager: affiliate ? AFFILIATE_MANAGER : null,
    };
  }
}

export function supportManagersRoutes({ get }: Routes, { product }: Exchange) {
  get('/v2/support/info', ({ account }) => ({ data: product(SupportManagers).of(account) }));
}

export function supportManagersSeed({ demo, product, remoteConfig }: Exchange) {
  product(SupportManagers).byAccount.set(demo.main, { vip: true, affiliate: true });
  // Makes pairs of region and contacts, so the JSON has six keys with the same contacts under
  // each.
  const regions = ['au', 'eu', 'ge', 'global', 'tr', 'uk'].map((region) => [region, CONTACTS]);
  remoteConfig.set('supportNumbersV2', JSON.stringify(Object.fromEntries(regions)));
}

export function supportManagersControls({ product }: Exchange) {
  return {
    'support-managers': ({ affiliate, vip }: Assigned, { account }: Whose) => {
      // Replaces the whole entry: a call with just `vip: true` also takes the affiliate manager
      // away.
      product(SupportManagers).byAccount.set(account, { affiliate, vip });
    },
  };
}

declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof supportManagersControls> {}
}
