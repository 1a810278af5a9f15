/*
 * Presents the KXT token: its price, reasons to hold it, supply figures and burnings, with a
 * button that leads to the boost screen. Supply and burnings each load through their own query and
 * show their own loader or failure, so one that fails leaves the rest of the page readable. Both
 * follow the same order: data first, and only without it the shared fallback.
 */
import { View } from 'react-native';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  ButtonSimple,
  Loader,
  LoadFailed,
  Row,
  Screen,
  SPACE,
  Styles,
  Text,
  VTable,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useLoggedInCallback } from '#/shared/navigation/core/useLoggedInCallback';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { KxtSection } from '../components/KxtSection';
import { BurningSection } from '../components/landing/burnings';
import { KxtAssetComponent, KxtChart } from '../components/landing/marketSections';
import { EnjoyBonusesSection, GrowthSection } from '../components/landing/reasonSections';
import { kxtBurnTransactionsQuery, kxtInfoQuery } from '../core/api/kxtToken';
import { kxtFormat } from '../utils/kxtFormat';

/**
 * Each name serves twice, as a key of the loaded info and as the end of a translation key, so a
 * new figure needs both. The order here is the order of the rows.
 */
const SUPPLY_FIGURES = ['totalSupply', 'circulatingSupply', 'burned'] as const;

/**
 * Asks only for the two members it uses, so that it takes the plain query of the supply as well as
 * the infinite one of the burnings.
 */
type NotLoadedProps = { query: { isError: boolean; refetch: () => unknown }; title: string };

/**
 * Meant for a query without data: anything that isn't an error is shown as loading, so a caller
 * must rule out loaded data first.
 */
function NotLoaded({ query, title }: NotLoadedProps) {
  if (query.isError) return <LoadFailed onRetry={query.refetch} title={title} />;
  return <Loader size={24} style={styles.loader} />;
}

function Supply() {
  const info = useQuery(kxtInfoQuery());
  // Testing the data and not the error keeps figures that are already loaded on screen when a
  // later refresh fails. It also narrows the type for the rows below.
  if (!info.data) return <NotLoaded query={info} title={t('screen.token.landing.supply.failed')} />;
  return (
    <VTable color="bgLayer1">
      {SUPPLY_FIGURES.map((name) => (
        <VTable.TextRow
          key={name}
          label={t(`screen.token.landing.supply.${name}`)}
          value={kxtFormat(info.data[name])}
        />
      ))}
    </VTable>
  );
}

function Burnings() {
  const navigation = useNavigation();
  const burnings = useQueryInfinite(kxtBurnTransactionsQuery(), { select: pagesFlat });
  if (!burnings.data)
    return <NotLoaded query={burnings} title={t('screen.token.burning.failed')} />;
  // An empty list is a valid answer and gets its own text; it must be told apart from missing
  // data, which is handled above.
  if (burnings.data.length === 0) return <Text>{t('screen.token.burning.empty')}</Text>;
  return (
    <BurningSection
      data={burnings.data}
      onAllBurningsPress={() => navigation.navigate('TokenBurnings')}
    />
  );
}

/** What the exchange's token is and brings; open to guests. */
export function TokenLandingScreen() {
  const navigation = useNavigation();
  // With pop, navigation returns to a boost screen that is already in the stack. That screen's
  // info button opens this one, so without it going back and forth would pile up copies of both.
  const boostOpen = useLoggedInCallback(() =>
    navigation.navigate('TokenBoost', undefined, { pop: true }),
  );
  return (
    <Screen testID="TokenLanding">
      <Screen.Content contentContainerStyle={styles.content} withRefresh>
        <View style={styles.intro}>
          <Text.Heading>{t('screen.token.landing.headline')}</Text.Heading>
          <Text>{t('screen.token.landing.lead')}</Text>
        </View>
        <Row.Container style={styles.card}>
          <KxtAssetComponent />
        </Row.Container>
        <KxtSection title={t('screen.token.landing.section.bonuses')}>
          <EnjoyBonusesSection />
        </KxtSection>
        <KxtSection title={t('screen.token.landing.section.price')}>
          <Row.Container style={styles.card}>
            <KxtChart />
          </Row.Container>
        </KxtSection>
        <KxtSection title={t('screen.token.landing.section.growth')}>
          <GrowthSection />
        </KxtSection>
        <KxtSection title={t('screen.token.landing.section.supply')}>
          <Supply />
        </KxtSection>
        <KxtSection title={t('screen.token.burning.title')}>
          <Burnings />
        </KxtSection>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => boostOpen()}
          testID="TokenLanding/boost"
          text={t('screen.token.landing.start')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.xl, paddingTop: SPACE.s },
  intro: { gap: SPACE.s },
  card: { paddingHorizontal: SPACE.l, paddingVertical: SPACE.l },
  loader: { alignSelf: 'center', marginVertical: SPACE.xxxl },
});
