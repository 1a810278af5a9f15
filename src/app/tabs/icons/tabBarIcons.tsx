/*
 * Ties the icons of three tabs to their drawing and route name, leaving only the size open.
 * Drawing and route can differ in name: Balance uses the wallet.
 */
import { TabBarIconRive } from './TabBarIconRive';

export type TabBarIconProps = { size: number };

export function TabBarIconMarkets({ size }: TabBarIconProps) {
  return (
    <TabBarIconRive resourceName="markets" routeName="Markets" size={size} testID="TabBarMarkets" />
  );
}

export function TabBarIconTrade({ size }: TabBarIconProps) {
  return <TabBarIconRive resourceName="trade" routeName="Trade" size={size} testID="TabBarTrade" />;
}

export function TabBarIconBalance({ size }: TabBarIconProps) {
  return (
    <TabBarIconRive resourceName="wallet" routeName="Balance" size={size} testID="TabBarBalance" />
  );
}
