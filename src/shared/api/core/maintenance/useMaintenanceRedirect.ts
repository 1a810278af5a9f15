import { useEffect } from 'react';
import { modalDismissAll } from '#/shared/designSystem/store/modal/modalStore';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { queryInvalidate } from '../query/queryInvalidate';
import { useQuery } from '../query/useQuery';
import { socketTradeConnectionListen } from '../socketTrade/socketTradeConnectionListen';
import { apiMaintenanceQuery, MaintenanceStatus } from './apiMaintenanceQuery';
import { maintenanceLeaveAction } from './maintenanceLeaveAction';

const ROUTE = 'Maintenance';

function redirect(navigation: NavigationRef, status: MaintenanceStatus): void {
  if (status === MaintenanceStatus.ServerDown) {
    // Sheets and popovers stand above the screens, and would outlive them.
    modalDismissAll();
    navigation.reset({ index: 0, routes: [{ name: ROUTE }] });
  } else if (navigation.getCurrentRoute()?.name === ROUTE) {
    navigation.dispatch(maintenanceLeaveAction(navigation.getRootState()?.routeNames));
  }
}

/** Sends everybody to the maintenance screen while the exchange is down, and home again after it. */
export function useMaintenanceRedirect(navigation: NavigationRef): void {
  const { data: status } = useQuery(apiMaintenanceQuery());

  // The live connection notices first that the exchange goes away or is back.
  useEffect(
    () => socketTradeConnectionListen(() => void queryInvalidate(apiMaintenanceQuery())),
    [],
  );

  useEffect(() => {
    if (status === undefined) return undefined;

    let frame: number;
    const redirectWhenReady = () => {
      if (navigation.isReady()) redirect(navigation, status);
      else frame = requestAnimationFrame(redirectWhenReady);
    };
    redirectWhenReady();
    return () => cancelAnimationFrame(frame);
  }, [status, navigation]);
}
