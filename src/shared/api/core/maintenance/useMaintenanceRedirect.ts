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
  const places = state.routes.map(({ name }) => name);
  if (status === MaintenanceStatus.Available) {
    if (places.includes(MAINTENANCE_ROUTE)) navigation.dispatch(maintenanceLeaveAction(state));
    sheetsBringBack();
    sheetsBringBack = noop;
  } else if (places.at(-1) !== MAINTENANCE_ROUTE) {
    // Sheets and popovers would stand above it.
    const [before, { bringBack }] = [sheetsBringBack, modalsSetAside()];
    sheetsBringBack = () => {
      before();
      bringBack();
    };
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
    // A link that is opened meanwhile waits beneath it, too.
    const stop =
      status === MaintenanceStatus.ServerDown
        ? navigation.addListener('state', redirectWhenReady)
        : noop;
    return () => {
      cancelAnimationFrame(frame);
      stop();
    };
  }, [status, navigation]);
}
