/*
 * Describes the price alert requests to the market service as plain contract objects; nothing is
 * sent from here. Private endpoint functions hold the method and path, and the exported ones add
 * the path values, body or header that a call needs.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import type { HttpContract } from '#/shared/api/core/contract/httpContract';

function priceAlertsEndpoint(): HttpContract {
  return { method: 'GET', service: 'market', path: '/price_alerts' };
}

export function getPriceAlerts(): HttpContract {
  return priceAlertsEndpoint();
}

function priceAlertsByMarketEndpoint(): HttpContract {
  return { method: 'GET', service: 'market', path: '/price_alerts/:market' };
}

export function getPriceAlertsByMarket(market: string): HttpContract {
  const endpoint = priceAlertsByMarketEndpoint();
  // The key must match the placeholder in the path: BTC_USDT gives /price_alerts/BTC_USDT.
  return { ...endpoint, path: fillPath(endpoint.path, { market }) };
}

function priceAlertCreateEndpoint(): HttpContract {
  return { method: 'POST', service: 'market', path: '/price_alerts' };
}

/** The token is that of the phone to notify. */
export function createPriceAlert(body: object, notificationToken?: string): HttpContract {
  // Leaving the token out is valid and sends no header at all, unlike passing a blank one, which
  // throws.
  if (notificationToken === undefined) return { ...priceAlertCreateEndpoint(), body };
  // Trimming serves the check only; the header carries the token exactly as it was passed.
  if (!notificationToken.trim()) {
    throw new Error(
      'createPriceAlert: "notificationToken" was passed but is empty — omit the argument instead of sending a blank Notification-Token',
    );
  }
  const headers = { 'Notification-Token': notificationToken };
  return { ...priceAlertCreateEndpoint(), body, headers };
}

/**
 * Shares its path with listing and creating, so the method alone sets it apart; deleting a single
 * alert adds the id.
 */
function priceAlertsDeleteAllEndpoint(): HttpContract {
  return { method: 'DELETE', service: 'market', path: '/price_alerts' };
}

export function deleteAllPriceAlerts(): HttpContract {
  return priceAlertsDeleteAllEndpoint();
}

function priceAlertDeleteEndpoint(): HttpContract {
  return { method: 'DELETE', service: 'market', path: '/price_alerts/:alertId' };
}

export function deletePriceAlert(alertId: string): HttpContract {
  const endpoint = priceAlertDeleteEndpoint();
  return { ...endpoint, path: fillPath(endpoint.path, { alertId }) };
}
