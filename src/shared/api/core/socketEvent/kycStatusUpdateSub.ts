import { SocketBackSimpleSubscription } from './SocketBackSimpleSubscription';

/** Something in the user's verification has changed. */
export const kycStatusUpdateSub = new SocketBackSimpleSubscription('kycStatusUpdate');
