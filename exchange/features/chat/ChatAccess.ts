import type { Account } from '../../engine/accounts';
import { DAY } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { SignedTokens } from '../../engine/signedTokens';
import { membershipOf } from '../memberships';
import type { Party } from './Conversation';
import { chatFail } from './refusal';

export const MANAGER: Party = { side: 'staff', id: 'manager-elena' };

/** Who is calling, and which customers may write. */
export class ChatAccess {
  settings = {
    alertDelayMinutes: 15,
    accessMode: 'list',
    accessLevelThreshold: 1,
    defaultManagerId: MANAGER.id,
  };
  settingsUpdatedAt: number | null = null;
  /** Those who may write in the mode "list". */
  readonly pilots = new Set<string>();
  private readonly staffTokens: SignedTokens;

  constructor(private readonly exchange: Exchange) {
    this.staffTokens = new SignedTokens(exchange.clock);
  }

  staffTokenMake(managerId: string): string {
    return this.staffTokens.make({ sub: managerId }, DAY / 1000);
  }

  /** A customer's pass is no staff token, nor the other way round: their issuers differ. */
  partyOf(side: Party['side'], authorization = ''): Party {
    const { accounts, userPasses } = this.exchange;
    const token = /^Bearer (.+)$/.exec(authorization)?.[1];
    const id =
      side === 'user'
        ? accounts.byExternalId(userPasses.holderOf(token) ?? '')?.externalId
        : this.staffTokens.read(token)?.sub;
    return typeof id === 'string' ? { side, id } : chatFail('UNAUTHENTICATED', 'Sign in first');
  }

  customer(userId: string): Account {
    return this.exchange.accounts.byExternalId(userId) ?? chatFail('NOT_FOUND', 'No such client');
  }

  /** Why a customer may not write; empty when they may. */
  refusalFor(userId: string): '' | 'ACCESS_LIST' | 'ACCESS_LEVEL' {
    const { accessLevelThreshold, accessMode } = this.settings;
    if (accessMode === 'list') return this.pilots.has(userId) ? '' : 'ACCESS_LIST';
    const account = this.exchange.accounts.byExternalId(userId);
    const level = (account && membershipOf(account, this.exchange)?.tier) ?? 0;
    return level >= accessLevelThreshold ? '' : 'ACCESS_LEVEL';
  }
}
