import { useFirebaseAppConfig } from '#/shared/other/remoteConfig/useFirebaseAppConfig';

/** Whether the exchange lets users order from the chart. */
export function useTradeChartOrderEnabled(): boolean {
  const { data: config } = useFirebaseAppConfig();
  return config?.quickOrderFromChartEnabled === true;
}
