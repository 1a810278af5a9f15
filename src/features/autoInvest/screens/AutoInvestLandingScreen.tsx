/*
 * Presents auto-invest as a single scrolling page: a dark cover, then a sheet with benefits, top
 * currencies, steps and questions, and a button fixed below. The texts come from translation keys
 * that are put together from the short names in the constants here, so the constants decide what
 * is shown and in which order. The recommended currencies are the one part that is loaded, and
 * that section copes with its own loading, failure and emptiness without holding up the rest.
 */
import CalendarSync from 'lucide-react-native/icons/calendar-sync';
import Scale from 'lucide-react-native/icons/scale';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import { View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AccordionSimple,
  ButtonPrimaryMarketing,
  ButtonSecondary,
  ButtonSimple,
  IconFramed,
  LoadAbsent,
  RADIUS,
  Row,
  Screen,
  ScreenStateNotAvailable,
  SPACE,
  StepperStatic,
  Styles,
  Text,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { envRegionAutoInvest } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { NavigationBackButton } from '#/shared/navigation/components/NavigationBackButton';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { AutoInvestLandingImageSection } from '../components/landing/AutoInvestLandingImageSection';
import { AutoInvestRecommendedCurrencyListItem } from '../components/landing/AutoInvestRecommendedCurrencyListItem';
import { autoInvestRecommendedQuery } from '../core/api/autoInvestOffer';
import { useAutoInvestLogIn } from '../utils/autoInvestNavigation';

/**
 * The button under the rows leads to the whole list. A shorter answer is shown as it is: two
 * currencies give two rows.
 */
const RECOMMENDED_SHOWN = 3;
/**
 * Each name ends a translation key, so `average` reads `autoInvest.landing.benefit.average`.
 * Renaming one here needs the same change in the translations.
 */
const BENEFITS = { automatic: CalendarSync, average: Scale, control: SlidersHorizontal };
/**
 * Each step needs two translations: `currency` reads `autoInvest.landing.step.currency.title` and
 * the same key with `.text`. Their order is the order of the steps.
 */
const STEPS = ['currency', 'schedule', 'follow'];
/**
 * Each name needs a `.question` and an `.answer` under `autoInvest.landing.faq`, and serves as the
 * React key, so it must be unique.
 */
const QUESTIONS = ['balance', 'funds', 'stop', 'risk'];

/**
 * Object.entries keeps the order in which BENEFITS is written, so the lines on the page follow it.
 */
function AutoInvestLandingInfoSection() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.section}>
      <Text.Heading variant="h1">{t('autoInvest.landing.title')}</Text.Heading>
      <Text variant="body-l">{t('autoInvest.landing.text')}</Text>
      {Object.entries(BENEFITS).map(([name, drawing]) => (
        <View key={name} style={styles.line}>
          <IconFramed color="accentGreen" Icon={drawing} />
          <Text color="textHead" style={styles.wide}>
            {t(`autoInvest.landing.benefit.${name}`)}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * Has four outcomes: loading or failure shows LoadAbsent under the heading, an empty answer shows
 * nothing, and currencies show the rows with the button.
 */
function AutoInvestLandingRecommendedSection() {
  const styles = useStyles(sheet);
  const navigation = useNavigation();
  const query = useQuery(autoInvestRecommendedQuery());
  const { data } = query;
  // Only a loaded, empty list hides the section, heading included. While there is no data the
  // comparison is with `undefined`, so the section stays and can show its loading or failure.
  if (data?.length === 0) return null;
  return (
    <View style={styles.section}>
      <Text variant="h2">{t('autoInvest.historicalPerformance.headerTitle')}</Text>
      <Text>{t('autoInvest.historicalPerformance.text')}</Text>
      {data && (
        <>
          <Row.Container>
            {data.slice(0, RECOMMENDED_SHOWN).map((item) => (
              <AutoInvestRecommendedCurrencyListItem item={item} key={item.ticker} />
            ))}
          </Row.Container>
          <ButtonSimple
            Button={ButtonSecondary}
            onPress={() => navigation.navigate('AutoInvestRecommendedCurrency')}
            testID="AutoInvestLanding/all"
            text={t('autoInvest.landing.button.all')}
          />
        </>
      )}
      {!data && (
        <LoadAbsent
          height={200}
          query={query}
          title={t('autoInvest.historicalPerformance.failed')}
        />
      )}
    </View>
  );
}

function AutoInvestLandingStepperSection() {
  // Translated while rendering, not once beside STEPS, so that the texts aren't fixed when the
  // module loads.
  const steps = STEPS.map((step) => ({
    title: t(`autoInvest.landing.step.${step}.title`),
    text: t(`autoInvest.landing.step.${step}.text`),
  }));
  return (
    <View style={useStyles(sheet).section}>
      <Text variant="h2">{t('autoInvest.landing.steps')}</Text>
      <StepperStatic steps={steps} />
    </View>
  );
}

function AutoInvestLandingFaqSection() {
  return (
    <View style={useStyles(sheet).section}>
      <Text variant="h2">{t('autoInvest.landing.questions')}</Text>
      {QUESTIONS.map((name) => (
        <AccordionSimple
          key={name}
          text={t(`autoInvest.landing.faq.${name}.answer`)}
          title={t(`autoInvest.landing.faq.${name}.question`)}
        />
      ))}
    </View>
  );
}

/**
 * A guest logs in first; a user who is logged in goes on to the plans, not straight to a new plan.
 */
function AutoInvestLandingGetStartedButton() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const logIn = useAutoInvestLogIn();
  // With `pop`, a plan list that is already in the stack is returned to, rather than a second one
  // being opened on top. The `undefined` fills the place of the params.
  const start = () => navigation.navigate('AutoInvestPlanList', undefined, { pop: true });
  return (
    <ButtonSimple
      Button={ButtonPrimaryMarketing}
      onPress={isLoggedIn ? start : logIn}
      testID={isLoggedIn ? 'GetStarted' : 'AutoInvestLandingLogin'}
      text={t(isLoggedIn ? 'autoInvest.landing.button.getStarted' : 'global.action.login')}
    />
  );
}

/** Explains auto-invest to those who haven't used it. */
export function AutoInvestLandingScreen() {
  const { name } = useRoute();
  const styles = useStyles(sheet);
  const { color } = useTheme();
  // Read before the header is set, since the header's colours depend on it as much as the content
  // does.
  const isDisabled = featureIsDisabled(useAppFeatures().autoInvest);

  // The cover is dark, so the header above it is black with a white back arrow. The disabled state
  // has no cover and takes the plain background and the arrow's default colour.
  useNavigationOptions(useNavigation(), {
    headerStyle: { backgroundColor: isDisabled ? color.bg : color.accentBlack },
    headerLeft: () => <NavigationBackButton iconColor={isDisabled ? undefined : 'accentWhite'} />,
  });

  if (isDisabled) return <ScreenStateNotAvailable feature="autoInvest" />;
  // Where the region hides historical performance the section isn't mounted, so its query isn't
  // made either. The start button stands outside the scrolling content and stays in reach.
  return (
    <Screen testID={name}>
      <Screen.Content>
        <Screen.Cover dark>
          <View style={styles.cover}>
            <AutoInvestLandingImageSection />
          </View>
        </Screen.Cover>
        <View style={styles.sheet}>
          <AutoInvestLandingInfoSection />
          {envRegionAutoInvest().isHistoricalPerformanceVisible && (
            <AutoInvestLandingRecommendedSection />
          )}
          <AutoInvestLandingStepperSection />
          <AutoInvestLandingFaqSection />
        </View>
      </Screen.Content>
      <Screen.ButtonContainer>
        <AutoInvestLandingGetStartedButton />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * The cover and the sheet reach the screen's edges: negative margins cancel the side insets, and
 * the sheet adds them again as padding for its content. The sheet is also pulled up by RADIUS.xl,
 * the radius of its top corners, so that the cover shows behind the rounding. Change the two
 * together.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  cover: { marginLeft: -insets.left, marginRight: -insets.right },
  sheet: {
    backgroundColor: theme.color.bg,
    borderTopLeftRadius: RADIUS.xl,
    borderTopRightRadius: RADIUS.xl,
    gap: SPACE.xxxl,
    marginLeft: -insets.left,
    marginRight: -insets.right,
    marginTop: -RADIUS.xl,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: SPACE.xl,
  },
  section: { gap: SPACE.m },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  wide: { flex: 1 },
}));
