/*
 * Draws the widgets the user has enabled, in the order the store holds them, followed by a button
 * to the page of all widgets. Each stored entry is matched to a component by its type and receives
 * its stored settings as props. Until the first load of all the data ends, a skeleton with one
 * block per matched widget stands in for the whole column.
 */
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import { type ComponentType, useState } from 'react';
import { View } from 'react-native';
import {
  BaseBone,
  Icon,
  Pressable,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CryptoCardDashboardWidgetType as Type } from '../core/cryptoCardConstants';
import { type CryptoCardDashboardWidget, cryptoCardStore } from '../core/cryptoCardStore';
import { CryptoCardDashboardTransactionWidget } from '../transactions/CryptoCardDashboardTransactionWidget';
import { CryptoCardDashboardAutoInvestWidget } from './CryptoCardDashboardAutoInvestWidget';
import { CryptoCardDashboardSpendAnalyticsWidget } from './CryptoCardDashboardSpendAnalyticsWidget';
import { CryptoCardDashboardTotalWealthWidget } from './CryptoCardDashboardTotalWealthWidget';
import { useCryptoCardSpendAnalytics, useCryptoCardWidgets } from './widgetData';
import type { CryptoCardWidgetProps } from './widgetFrame';

type WidgetComponent = ComponentType<CryptoCardWidgetProps & CryptoCardDashboardWidget['settings']>;

/**
 * Partial, because a stored type may have no component; such an entry gets undefined here and is
 * passed over.
 */
const COMPONENTS: Partial<Record<Type, WidgetComponent>> = {
  [Type.AutoInvest]: CryptoCardDashboardAutoInvestWidget,
  [Type.SpendAnalytics]: CryptoCardDashboardSpendAnalyticsWidget,
  [Type.TotalWealth]: CryptoCardDashboardTotalWealthWidget,
  [Type.Transactions]: CryptoCardDashboardTransactionWidget,
};

/**
 * Keeps the component and its entry together, so that the caller can drop the unmatched ones in
 * one step and still reach the type and settings.
 */
export function cryptoCardGetWidgetComponent(widget: CryptoCardDashboardWidget) {
  const Component = COMPONENTS[widget.type];
  return Component && { Component, widget };
}

/** The pinned widgets. They appear together, once all have their data, so that none is pushed down. */
export function CryptoCardDashboardWidgets({
  setAutoInvestWidgetLayout,
}: {
  /**
   * Handed straight to the ref, so React calls it with the view on mount and with null on unmount.
   * A function that changes with each render would be called again each time.
   */
  setAutoInvestWidgetLayout: (view: View | null) => void;
}) {
  const widgets = useStore(cryptoCardStore, (state) => state.dashboardWidgets);
  const { showSpendAnalytics } = useCryptoCardSpendAnalytics();
  const { allWidgetsLoaded } = useCryptoCardWidgets();
  // A retry of one widget mustn't take the others away again.
  const [hasLoaded, setHasLoaded] = useState(allWidgetsLoaded);
  // Setting state while rendering makes React render again at once, before the children. The
  // hasLoaded check stops this after one pass; without it the render would loop. The flag never
  // goes back to false while the component is mounted.
  if (allWidgetsLoaded && !hasLoaded) setHasLoaded(true);

  // Both steps keep the order of the store: of three entries with one disabled, the other two stay
  // in sequence.
  const pinned = widgets
    .filter(({ enabled }) => enabled)
    .flatMap((widget) => cryptoCardGetWidgetComponent(widget) ?? []);
  // The blocks include spend analytics, since showSpendAnalytics is applied only after loading.
  if (!hasLoaded) {
    return (
      <Skeleton style={styles.column}>
        {pinned.map(({ widget }) => (
          <BaseBone key={widget.type} style={styles.bone} />
        ))}
      </Skeleton>
    );
  }
  // The type serves as the key, here and in the skeleton, so a type may be pinned only once.
  return (
    <View style={styles.column}>
      {pinned
        .filter(({ widget }) => widget.type !== Type.SpendAnalytics || showSpendAnalytics)
        .map(({ Component, widget: { settings, type } }) => (
          <View key={type} ref={type === Type.AutoInvest ? setAutoInvestWidgetLayout : undefined}>
            <Component {...settings} isMenuEnabled />
          </View>
        ))}
      <CryptoCardAllWidgetsButton />
    </View>
  );
}

function CryptoCardAllWidgetsButton() {
  const navigation = useNavigation();
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => navigation.navigate('CryptoCardWidgets')}
      style={styles.all}
      testID="AllWidgets"
    >
      <Icon color="iconSecondary" Icon={LayoutGrid} size={16} />
      <Text color="text" font="InterMedium" variant="h5">
        {t('cryptoCard.dashboard.zephraWidgets')}
      </Text>
    </Pressable>
  );
}

const styles = Styles.create({
  column: { gap: SPACE.m },
  bone: { borderRadius: RADIUS.l, height: 320, width: '100%' },
  all: {
    alignItems: 'center',
    alignSelf: 'center',
    flexDirection: 'row',
    gap: 6,
    padding: SPACE.s,
  },
});
