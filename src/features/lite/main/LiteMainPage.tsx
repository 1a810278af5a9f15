import { createContext, type ReactNode, use } from 'react';
import { View } from 'react-native';
import { HOME_HEADER_HEIGHT } from '#/features/home/core/homeConstants';
import { BaseScrollView, SPACE, Styles, useInsets } from '#/shared/designSystem';
import { useLiteTabBarHeight } from '../components/tabBar/useLiteTabBarHeight';
import { LiteCarouselIndicator, type LiteMainPager } from './LiteCarouselIndicator';

/** The two pages of the main tab; null for a single one. */
export const LiteMainPagerContext = createContext<LiteMainPager | null>(null);

/** A page of the main tab: its sections scroll beneath the header and end above the tab bar. */
export function LiteMainPage({ children }: { children: ReactNode }) {
  const { left, right, safeArea } = useInsets();
  const pager = use(LiteMainPagerContext);
  const insets = {
    paddingBottom: useLiteTabBarHeight() + SPACE.xl,
    paddingLeft: left,
    paddingRight: right,
    paddingTop: HOME_HEADER_HEIGHT + safeArea.top,
  };
  return (
    <BaseScrollView contentContainerStyle={[styles.content, insets]} withRefresh>
      <View style={styles.indicator}>{pager && <LiteCarouselIndicator {...pager} />}</View>
      {children}
    </BaseScrollView>
  );
}

const styles = Styles.create({ content: { gap: SPACE.s }, indicator: { height: 8 } });
