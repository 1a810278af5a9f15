/*
 * Decides what a visitor to the card's landing page sees and builds the full page once there is
 * enough to show. The provider is chosen first, from the currency in the route if there is one;
 * useOffer then gathers that provider's benefits, fees and cashback categories. Only a complete
 * offer reaches Content, so the sections below never deal with loading. The button at the end
 * leads to login, to the opened account or into an application.
 */
import { View } from 'react-native';
import type { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonPrimaryMarketing,
  ButtonSimple,
  RADIUS,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  SPACE,
  Styles,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationBackButton } from '#/shared/navigation/components/NavigationBackButton';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { CRYPTO_CARD_BACKDROP_COLOR } from '../components/CryptoCardBackdrop';
import {
  CryptoCardMaintenanceScreen,
  CryptoCardNotAvailable,
} from '../components/cryptoCardStates';
import {
  cryptoCardAccountProvidersQuery,
  cryptoCardBenefitsQuery,
  cryptoCardFeatureFlagsQuery,
  cryptoCardFeesQuery,
} from '../core/api/cryptoCardService';
import { cryptoCardAccountIsOpened } from '../core/cryptoCardAccountRules';
import { CryptoCardCaptureAccountCreateLocation } from '../core/cryptoCardCapture';
import { useCryptoCardCashbackCatalogue } from '../core/cryptoCardConfig';
import { useCryptoCardAccount, useCryptoCardIsMaintenance } from '../core/useCryptoCardAccount';
import { cryptoCardAccountShow } from '../opening/openingNavigation';
import { useCryptoCardGetAccount } from '../opening/useCryptoCardGetAccount';
import { useCryptoCardLandingProvider } from '../opening/useCryptoCardProviders';
import {
  CryptoCardLandingAboutSection,
  CryptoCardLandingCashbackSection,
  CryptoCardLandingFaqSection,
  CryptoCardLandingFeeSection,
  type CryptoCardLandingOffer,
  CryptoCardLandingPlatformPaySection,
  CryptoCardLandingReferralSection,
  CryptoCardLandingStepperSection,
  CryptoCardLandingTopSection,
  CryptoCardLegalDisclaimer,
} from './CryptoCardLandingTopSection';
import {
  CRYPTO_CARD_LANDING_OVERLAP,
  CryptoCardLandingBrandSection,
  CryptoCardLandingVideoSection,
} from './landingPictures';

/**
 * The currency comes from the fees of the offer on screen, so the button acts on the same account
 * that the page describes.
 */
function CryptoCardLandingGetCardButton({ currency }: { currency: string }) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { account, isLoading, provider } = useCryptoCardAccount(currency);
  const application = useCryptoCardGetAccount(
    CryptoCardCaptureAccountCreateLocation.Landing,
    currency,
  );
  // An account can exist without being opened. It then counts as not opened here, and the button
  // goes on with the application.
  const isOpened = account !== undefined && cryptoCardAccountIsOpened(account);
  // The order matters: login is checked first, so a logged-out visitor can't start an application.
  // Only an opened account is shown; anything else goes to the application.
  const onPress = () => {
    if (!isLoggedIn) navigation.navigate('Login');
    else if (isOpened) cryptoCardAccountShow(navigation, provider);
    else void application.onPress();
  };
  // The loader covers two waits: finding out whether there is an account, which decides the label,
  // and a running application.
  return (
    <ButtonSimple
      Button={ButtonPrimaryMarketing}
      loading={isLoading || application.isPending}
      onPress={onPress}
      testID="GetCard"
      text={t(isOpened ? 'cryptoCard.landing.button.open' : 'cryptoCard.landing.button.get')}
    />
  );
}

/**
 * Takes the complete offer and passes it on whole to most sections. The sheet after the video
 * holds all the rest except the button.
 */
function Content(offer: CryptoCardLandingOffer) {
  const { name } = useRoute();
  const styles = useStyles(sheet);
  const { benefits, categories, fees, provider } = offer;
  return (
    <Screen testID={name}>
      <Screen.Content>
        <CryptoCardLandingVideoSection provider={provider} skin={benefits.skin} />
        <View style={styles.sheet}>
          <CryptoCardLandingTopSection {...offer} />
          <CryptoCardLandingFeeSection {...offer} />
          <CryptoCardLandingBrandSection
            categories={categories}
            provider={provider}
            skin={benefits.skin}
          />
          <CryptoCardLandingCashbackSection {...offer} />
          <CryptoCardLandingPlatformPaySection {...offer} />
          <CryptoCardLandingAboutSection {...offer} />
          <CryptoCardLandingReferralSection />
          <CryptoCardLandingStepperSection />
          <CryptoCardLandingFaqSection {...offer} />
          <CryptoCardLegalDisclaimer provider={provider} />
        </View>
      </Screen.Content>
      <Screen.ButtonContainer>
        <CryptoCardLandingGetCardButton currency={fees.currency} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * Without a provider the benefits and fees queries are skipped, while the flags and the list of
 * providers are still requested, since they tell whether one may yet turn up.
 */
function useOffer(provider: CryptoCardAccountProvider | undefined) {
  // Hooks must run in the same order at each render, so a missing provider switches the query off
  // through its config rather than skipping the call.
  const benefits = useQuery(provider ? cryptoCardBenefitsQuery({ provider }) : queryConfigSkip());
  const fees = useQuery(provider ? cryptoCardFeesQuery({ provider }) : queryConfigSkip());
  const categories = useCryptoCardCashbackCatalogue(provider);
  const flags = useQuery(cryptoCardFeatureFlagsQuery());
  const offered = useQuery(cryptoCardAccountProvidersQuery());
  // A query that failed but still has data from before doesn't count, so a failed refresh leaves
  // the page standing. Flags and providers count too, though the offer holds no data of theirs.
  const failed = [benefits, fees, categories, flags, offered].filter(
    ({ data, isError }) => isError && !data,
  );
  // The offer stays falsy until the provider and all three answers are there; an empty list of
  // categories is enough. Having no provider is certain only after both general queries have
  // finished. Retry is false or a function that refetches just the failed queries, all at once: if
  // only fees failed, only fees are asked for again.
  return {
    offer: provider &&
      benefits.data &&
      fees.data &&
      categories.data && {
        benefits: benefits.data,
        categories: categories.data,
        fees: fees.data,
        provider,
      },
    hasNoProvider: !provider && flags.isFetched && offered.isFetched,
    retry: failed.length > 0 && (() => Promise.all(failed.map(({ refetch }) => refetch()))),
  };
}

/** Presents the card to those who have no account for it yet. */
export function CryptoCardLandingScreen() {
  const { color } = useTheme();
  const { params } = useRoute<'CryptoCardLanding'>();
  const isHidden = featureIsHidden(useAppFeatures().cryptoCard);
  const isMaintenance = useCryptoCardIsMaintenance();
  const { hasNoProvider, offer, retry } = useOffer(
    useCryptoCardLandingProvider(params?.currency)?.provider,
  );

  // The one condition for both the page and its header, so they can't disagree. An offer alone
  // isn't enough: if the flags failed without data, retry is set and the failure screen wins over
  // a complete offer.
  const hasCover = offer && !isMaintenance && !isHidden && !retry;
  // Called before the returns below because it is a hook. Over the cover the header takes the
  // backdrop colour with a white arrow; the other states keep the theme's background and the
  // default arrow.
  useNavigationOptions(useNavigation(), {
    headerStyle: { backgroundColor: hasCover ? CRYPTO_CARD_BACKDROP_COLOR : color.bg },
    // With undefined, the button falls back to its own colour.
    headerLeft: () => <NavigationBackButton iconColor={hasCover ? 'accentWhite' : undefined} />,
  });

  // Order decides when several states hold at once: maintenance hides a failed query, and so does
  // a hidden feature, as a retry would help in neither case.
  if (hasCover) return <Content {...offer} />;
  if (isMaintenance) return <CryptoCardMaintenanceScreen />;
  if (isHidden) return <CryptoCardNotAvailable />;
  if (retry) return <ScreenStateFailed onRetry={retry} title={t('cryptoCard.landing.failed')} />;
  // Failures were handled above, so a missing provider here means that the queries gave none.
  // Until they finish, this is still loading.
  return hasNoProvider ? <CryptoCardNotAvailable /> : <ScreenStateLoading />;
}

/**
 * The negative top margin pulls the sheet up over the video. The side margins cancel the screen's
 * insets and the padding puts them back: with a left inset of 44 the background starts 44 further
 * left, while the text stays where it was.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  sheet: {
    backgroundColor: theme.color.bg,
    borderTopLeftRadius: RADIUS.xl,
    borderTopRightRadius: RADIUS.xl,
    gap: 40,
    marginLeft: -insets.left,
    marginRight: -insets.right,
    marginTop: -CRYPTO_CARD_LANDING_OVERLAP,
    paddingBottom: SPACE.l,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: SPACE.xl,
  },
}));
