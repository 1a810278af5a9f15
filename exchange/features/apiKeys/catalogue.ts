// What keys may call, and what webhooks may hear of.
import type {
  ApiKeyEndpointGroup,
  WebhookEventGroup,
} from '#/features/account/core/api/apiKeys/apiKeys';

const ENDPOINTS = {
  main: ['/main/balances', '/main/history', '/main/transfer'],
  trade: ['/spot/balances', '/spot/orders', '/spot/order/place', '/spot/order/cancel'],
  collateral: ['/margin/positions', '/margin/order/place', '/margin/leverage'],
  convert: ['/convert/estimate', '/convert/confirm'],
  aml: ['/address-check/start', '/address-check/result'],
  withdraw: ['/withdrawal/crypto', '/withdrawal/fiat'],
};

/** A trading key takes no money out. */
export const TRADING_GROUPS = ['main', 'trade', 'collateral', 'convert', 'aml'] as const;

/** All are on but the address check, which costs money. */
export function endpointGroupsMake(
  names: readonly (keyof typeof ENDPOINTS)[],
): ApiKeyEndpointGroup[] {
  return names.map((name) => ({
    name,
    urls: ENDPOINTS[name].map((url) => ({
      url,
      enable: name !== 'aml',
      isWithdrawal: name === 'withdraw',
    })),
  }));
}

const EVENTS = {
  deposit: ['depositSeen', 'depositCredited', 'depositCancelled'],
  withdrawal: ['withdrawalCreated', 'withdrawalSent', 'withdrawalCancelled'],
  code: ['codeRedeemed'],
};

export function eventGroupsMake(): WebhookEventGroup[] {
  return Object.entries(EVENTS).map(([name, events]) => ({
    name,
    events: events.map((event) => ({ name: event, enable: true })),
  }));
}
