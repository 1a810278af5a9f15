import { SocketBackSimpleSubscription } from './SocketBackSimpleSubscription';

export type LaunchpadVotesEvent = { slug: string; voteAmount?: string; votes?: string | number };

export type LaunchpadStatusEvent = { slug: string; status: string };

export const launchpadVotesUpdateSub = new SocketBackSimpleSubscription<LaunchpadVotesEvent>(
  'launchpadVotesUpdate',
);

export const launchpadStatusUpdateSub = new SocketBackSimpleSubscription<LaunchpadStatusEvent>(
  'launchpadStatusUpdate',
);
