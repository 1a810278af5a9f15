import { StackActions } from '@react-navigation/native';
import { useEffect } from 'react';
import { modalsSetAside } from '#/shared/designSystem/store/modal/modalStore';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { noop } from '#/shared/other/core/noop';
import { queryInvalidate } from '../query/queryInvalidate';
import { useQuery } from '../query/useQuery';
import { socketTradeConnectionListen } from '../socketTrade/socketTradeConnectionListen';
import { apiMaintenanceQuery, MaintenanceStatus } from './apiMaintenanceQuery';
import { MAINTENANCE_ROUTE, maintenanceLeaveAction } from './maintenanceLeaveAction';

/** Brings back the sheets that the maintenance has set aside. */
let sheetsBringBack = noop;

function redirect(navigation: NavigationRef, status: MaintenanceStatus): void {
  const state = navigation.getRootState()!;
  const isThere = state.routes.some(({ name }) => name === MAINTENANCE_ROUTE);
  if (status === MaintenanceStatus.Available) {
    if (isThere) navigation.dispatch(maintenanceLeaveAction(state));
    sheetsBringBack();
    sheetsBringBack = noop;
  } else if (!isThere) {
    // Sheets and popovers would stand above it.
    sheetsBringBack = modalsSetAside().bringBack;
    navigation.dispatch(StackActions.push(MAINTENANCE_ROUTE));
  }
}

/** Covers everybody's screens with the maintenance screen while the exchange is down. */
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
