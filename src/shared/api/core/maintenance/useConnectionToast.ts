import { useEffect } from 'react';
import { appStateGet, appStateSubscribe } from '#/platform/appState';
import { networkIsReachable, networkSubscribe } from '#/platform/network';
import { toastErrorShow, toastSuccessShow } from '#/shared/designSystem/components/toast/toastShow';
import { t } from '#/shared/localization/t';
import { durationFromLiteral } from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { socketTradeConnectionListen } from '../socketTrade/socketTradeConnectionListen';
import { connectionLossStore } from './connectionLossStore';

/** Shorter losses aren't worth a word. */
const LOSS_MIN = durationFromLiteral(5, TimeUnit.Second);
/** The same for the exchange alone, whose socket tries again after 5 seconds. */
const EXCHANGE_LOSS_MIN = durationFromLiteral(8, TimeUnit.Second);

type ConnectionStatus =
  | 'available'
  /** The loss isn't shown yet. */
  | 'recentlyLost'
  | 'lost'
  /** Back after a loss that was shown. */
  | 'recentlyAvailable';

function statusNext(status: ConnectionStatus, isReachable: boolean): ConnectionStatus {
  const wasLossShown = status === 'lost' || status === 'recentlyAvailable';
  if (isReachable) return wasLossShown ? 'recentlyAvailable' : 'available';
  return status === 'lost' ? 'lost' : 'recentlyLost';
}

/**
 * Tells of a lost connection and of its return, while the app is in front. The exchange can be out of
 * reach while the phone has a network: live prices would stand still without a word.
 */
function connectionToastStart(): () => void {
  let isSocketOpen = false;
  let status: ConnectionStatus = 'available';
  let lossTimer: ReturnType<typeof setTimeout> | undefined;

  const lossTimerStop = () => {
    clearTimeout(lossTimer);
    lossTimer = undefined;
  };

  const lossShow = () => {
    lossTimer = undefined;
    // The connection may have come back while the app was in the background.
    if (status !== 'recentlyLost') return;
    status = 'lost';
    connectionLossStore.setState({ isLost: true });
    toastErrorShow(t('toast.message.internet.connection.lost'));
  };

  const apply = () => {
    if (appStateGet() !== 'active') return;
    if (status === 'recentlyLost') {
      lossTimer ??= setTimeout(lossShow, networkIsReachable() ? EXCHANGE_LOSS_MIN : LOSS_MIN);
      return;
    }
    lossTimerStop();
    if (status === 'recentlyAvailable') {
      status = 'available';
      toastSuccessShow(t('toast.message.internet.connection.restored'));
    }
  };

  const onChange = () => {
    status = statusNext(status, networkIsReachable() && isSocketOpen);
    if (status !== 'lost') connectionLossStore.setState({ isLost: false });
    apply();
  };

  const networkStop = networkSubscribe(() => {
    lossTimerStop();
    onChange();
  });
  const appStateStop = appStateSubscribe(apply);
  const socketStop = socketTradeConnectionListen((isOpen) => {
    isSocketOpen = isOpen;
    onChange();
  });

  return () => {
    networkStop();
    socketStop();
    appStateStop();
    lossTimerStop();
  };
}

export function useConnectionToast(): void {
  useEffect(connectionToastStart, []);
}
