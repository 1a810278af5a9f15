/*
 * Opens the widget details with two fixed types, transactions and autoInvest.
 */
import type { Stops } from '../Stop';

export const stops: Stops = {
  CryptoCardWidgetDetails: [
    { params: { type: 'transactions' } },
    { label: 'autoInvest', params: { type: 'autoInvest' } },
  ],
};
