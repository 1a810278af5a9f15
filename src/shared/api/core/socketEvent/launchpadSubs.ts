/*
 * Declares two launchpad events, whose slug tells the query patcher which cached project to
 * change.
 */
import { SocketBackSimpleSubscription } from './SocketBackSimpleSubscription';

/**
 * Either amount may be missing; its cached field then stays.
 */
type LaunchpadVotesEvent = { slug: string; voteAmount?: string; votes?: string | number };

type LaunchpadStatusEvent = { slug: string; status: string };

export const launchpadVotesUpdateSub = new SocketBackSimpleSubscription<LaunchpadVotesEvent>(
  'launchpadVotesUpdate',
);

export const launchpadStatusUpdateSub = new SocketBackSimpleSubscription<LaunchpadStatusEvent>(
  'launchpadStatusUpdate',
);
