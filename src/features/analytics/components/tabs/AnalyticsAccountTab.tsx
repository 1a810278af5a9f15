/*
 * Builds the account tab from a header, a fees section, a referral section and a promotional
 * banner, stacked in the shared tab body. Feature flags decide about the last two, and the banner
 * also waits for an answer from the server. The sections take no props from the tab.
 */
import { View } from 'react-native';
import { analyticsKXTBannerQuery } from '#/features/boost/core/api/kxtHolding';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ButtonSecondary,
  ButtonSimple,
  CurrencyIcon,
  colorWithOpacity,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsEnabled, featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { AnalyticsTabBody } from '../AnalyticsTabBody';
import { AnalyticsAccountHeader } from '../account/AnalyticsAccountHeader';
import { AnalyticsFeesSection } from '../account/AnalyticsFeesSection';
import { AnalyticsReferralSection } from '../account/AnalyticsReferralSection';

type BannerProps = {
  title: string;
  description: string;
  buttonTitle: string;
  onPress: () => void;
  testID: string;
};

function AnalyticsPromoBanner({ title, description, buttonTitle, onPress, testID }: BannerProps) {
  const styles = useStyles(sheet);
  // The metadata may not be there yet; the banner is then drawn without an image address, and its
  // texts and button don't wait for it.
  const coin = useCurrencyMeta(CURRENCY_KXT).data;
  return (
    <View style={styles.banner}>
      <CurrencyIcon size={56} url={coin?.image} />
      <Text style={styles.bannerTitle} variant="h3">
        {title}
      </Text>
      <Text color="textHead" style={styles.bannerText}>
        {description}
      </Text>
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={onPress}
        style={styles.bannerButton}
        testID={testID}
        text={buttonTitle}
      />
    </View>
  );
}

function KxtPromo() {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const enabled = featureIsEnabled(features.kxt);
  // The hook has to run on each render, whatever the flag says, so the flag goes in as `enabled`
  // and the early return comes after it.
  const banner = useQuery(analyticsKXTBannerQuery(), { enabled }).data;
  // Covers a feature that is off, an answer that hasn't come and an answer that says not to show
  // the banner. In all three nothing is rendered, so the banner never flashes up before the server
  // has agreed to it.
  if (!enabled || !banner?.isShown) return null;
  return (
    <AnalyticsPromoBanner
      buttonTitle={t('analytics.account.promo.button')}
      description={t('analytics.account.promo.description')}
      onPress={() => navigation.navigate('TokenBoost')}
      testID="AnalyticsPromo"
      title={t('analytics.account.promo.title')}
    />
  );
}

/** The user's standing on the exchange: level, tokens, fees and invited friends. */
export function AnalyticsAccountTab() {
  // The two flags are tested differently: the referral section goes away when its feature is
  // hidden, while the promo needs its feature to be enabled.
  const features = useAppFeatures();
  return (
    <AnalyticsTabBody
      header={(props) => <AnalyticsAccountHeader {...props} />}
      shouldHideActions
      testID="AnalyticsAccountTab"
    >
      <AnalyticsFeesSection />
      {!featureIsHidden(features.referral) && <AnalyticsReferralSection />}
      <KxtPromo />
    </AnalyticsTabBody>
  );
}

const sheet = Styles.create(({ theme }) => {
  // Used for the banner and again for the title on top of it. The two layers add up, 1 - 0.9 × 0.9
  // = 0.19, so the title stands out as a stronger patch of the same colour.
  const tint = { backgroundColor: colorWithOpacity(theme.color.accentBlue, 0.1) };
  return {
    banner: {
      ...tint,
      alignItems: 'center',
      borderRadius: RADIUS.l,
      gap: SPACE.m,
      padding: SPACE.l,
    },
    bannerTitle: {
      ...tint,
      borderRadius: RADIUS.s,
      paddingHorizontal: SPACE.m,
      paddingVertical: SPACE.xs,
      textAlign: 'center',
    },
    bannerText: { textAlign: 'center' },
    bannerButton: { alignSelf: 'stretch' },
  };
});
