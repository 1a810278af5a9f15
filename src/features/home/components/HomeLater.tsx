import { View } from 'react-native';
import { ScreenParts } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { linkingHandlersInstalled } from '#/shared/navigation/links/linkingHandlers';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { HOME_BANNERS_HEIGHT } from '../core/homeConstants';
import { HomeMarkets } from '../markets/HomeMarkets';
import { HomeAlert2FA, HomeCryptoCardProgress } from './HomeNextSteps';
import { HomeSection } from './HomeSection';

// The banners read links, which takes the rules of links.
const HomeBanners = lazyPart(
  () =>
    Promise.all([import('../banners/HomeBannerSection'), linkingHandlersInstalled]).then(
      ([m]) => m.HomeBanners,
    ),
  () => <View style={{ height: HOME_BANNERS_HEIGHT }} />,
);

/**
 * What stands below the tiles. It comes as one, after the first frame, so that nothing that the user
 * has seen moves; what is known last stands lowest.
 */
export function HomeLater() {
  const navigation = useNavigation();
  return (
    <ScreenParts>
      <HomeAlert2FA />
      <HomeSection
        action={t('home.marketsEdit')}
        onAction={() => navigation.navigate('HomeCharts')}
        testID="HomeChartsEdit"
        title={t('home.markets')}
      >
        <HomeMarkets />
      </HomeSection>
      <HomeCryptoCardProgress />
      <HomeBanners />
    </ScreenParts>
  );
}
