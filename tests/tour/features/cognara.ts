/*
 * Opens the AI trading screens by fixed strategy ids and tabs, and takes the preview's card from
 * the account's current chat. Strategy s3 is changed in two ways: increased over HTTP from the
 * active tab, and opened through `control` from its own stop.
 */
import { Chats } from '../../../exchange/features/cognara/Chats';
import type { Lookup, Stops } from '../Stop';

const strategyGrows = ({ me }: Lookup) =>
  me.post('/ai-trading/v1/strategies/s3/increase', { amount: '100' });

export const stops: Stops = {
  Cognara: [
    { label: 'chat' },
    { label: 'new', params: { draft: 'tour' } },
    { label: 'templates', params: { tab: 'templates' } },
    { label: 'active', params: { tab: 'active' }, later: strategyGrows },
    { label: 'stopped', params: { tab: 'stopped' } },
  ],
  CognaraStrategy: [
    { label: 'stopped', params: { id: 's1' } },
    {
      label: 'waiting',
      params: { id: 's3' },
      later: ({ control }) => control('cognara-open', { id: 's3' }),
    },
    {
      label: 'position',
      params: { id: 's4' },
      later: ({ control }) => control('cognara-close', { id: 's4' }),
    },
  ],
  CognaraStrategyPreview: {
    params: ({ account, exchange }) => {
      const { id, offers } = exchange.product(Chats).current(account);
      // Uses the last offer, so the current chat needs at least one.
      return { cardId: offers.at(-1)!.card.id, sessionId: String(id) };
    },
  },
  CognaraTemplatePreview: { params: { templateId: 'btc-trend' } },
};
