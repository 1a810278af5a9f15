/*
 * Shows the gift card catalogue with a country choice on top and the brands in category tabs
 * below. Both choices live in one state object, which starts from the route parameters, is
 * replaced when the route brings new ones, and is changed by the select and the tabs. The category
 * and country in use are derived from it on each render by a lookup in the loaded lists, so an
 * unknown name never reaches the tabs.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Path, Rect, Svg } from 'react-native-svg';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  type DrawingProps,
  Icon,
  NestedScroll,
  Pressable,
  RADIUS,
  Screen,
  ScreenStateAbsent,
  ScreenStateNotAvailable,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { CreateCountrySelect } from '../components/countrySelects';
import { CATEGORY_ALL, GiftCardTabSection } from '../components/GiftCardTabSection';
import {
  type GiftCardCategory,
  giftCardCategoriesQuery,
  giftCardCountriesQuery,
} from '../core/api/giftCardCatalogue';

/**
 * The caller's props come after the default size, so a height or width given from outside wins
 * over 24.
 */
function SvgGiftCards({ mainColor, ...drawing }: DrawingProps) {
  return (
    <Svg height={24} viewBox="0 0 24 24" width={24} {...drawing}>
      <Rect fill={mainColor} height={12} opacity={0.2} rx={2} width={17} x={6} y={3.5} />
      <Path
        d="M3 8h14a2 2 0 0 1 2 2v8.5a2 2 0 0 1-2 2H3a2 2 0 0 1-2-2V10a2 2 0 0 1 2-2zM6 8v4H1v1.5h5v7h1.5v-7H19V12H7.5V8z"
        fill={mainColor}
        fillOpacity={0.6}
        fillRule="evenodd"
      />
    </Svg>
  );
}

function MyCardsButton() {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  return (
    <Pressable
      isControl
      onPress={() => navigation.navigate('GiftCardOwned')}
      style={styles.myCards}
      testID="GiftCardMyCards"
    >
      <Icon color="accentWhite" Icon={SvgGiftCards} />
      <Text color="accentWhite">{t('giftcard.create.myCards')}</Text>
    </Pressable>
  );
}

/**
 * Needs the categories to be loaded already, but not the countries: until those arrive the country
 * is undefined and the tabs are shown without one.
 */
function CreateGiftCardScreenContent({ categories }: { categories: GiftCardCategory[] }) {
  const route = useRoute<'GiftCardCreate'>();
  const styles = useStyles(sheet);
  const countries = useQuery(giftCardCountriesQuery()).data;
  // Keeps what was asked for, not what was found. A link with "de" finds no country while the list
  // is loading, and is matched as "DE" once it is there, without another state update. Each choice
  // copies the object, so picking a category keeps the country.
  const [wanted, setWanted] = useState(route.params ?? {});
  // New parameters replace the whole object: a link that names only a category also clears the
  // country chosen before.
  useNavigationRouteConsume(route, () => setWanted(route.params ?? {}));
  // A link can name anything.
  const category =
    categories.find(({ slug }) => slug === wanted.category?.toLowerCase())?.slug ?? CATEGORY_ALL;
  // Country codes are compared in upper case and category slugs in lower case, so the spelling in
  // a link does not matter. An unknown category falls back to all of them, an unknown country to
  // none.
  const country = countries?.find(({ code }) => code === wanted.country?.toUpperCase());

  return (
    <Screen style={styles.screen} testID={route.name}>
      <NavigationHeader background="accentIndigo" color="accentWhite" right={<MyCardsButton />} />
      <NestedScroll withRefresh>
        <View style={styles.top}>
          <Text.Heading color="accentWhite" variant="h1">
            {t('giftcard.about.header')}
          </Text.Heading>
          <Text color="accentWhite" style={styles.description}>
            {t('giftcard.create.description')}
          </Text>
          <CreateCountrySelect
            country={country}
            onSelect={({ code }) => setWanted({ ...wanted, country: code })}
            style={styles.country}
          />
        </View>
        <GiftCardTabSection
          categories={categories}
          category={category}
          country={country?.code}
          onCategoryChange={(slug) => setWanted({ ...wanted, category: slug })}
        />
      </NestedScroll>
    </Screen>
  );
}

/**
 * Only the categories hold the screen back. Once they are there, a failed refetch leaves the
 * catalogue in place, but a disabled feature hides it even then. The content brings its own
 * header, so the other states add one here.
 */
export function CreateGiftCardScreen() {
  const isOff = featureIsDisabled(useAppFeatures().giftCard);
  const { data: categories, isError, refetch } = useQuery(giftCardCategoriesQuery());
  if (categories && !isOff) return <CreateGiftCardScreenContent categories={categories} />;
  return (
    <>
      <NavigationHeader />
      {isOff ? (
        <ScreenStateNotAvailable feature="giftCard" />
      ) : (
        <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('giftcard.create.failed')} />
      )}
    </>
  );
}

/**
 * The screen gives up its own padding so that the coloured background and the tabs reach the
 * edges; the top block puts the side insets back for its text.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  screen: {
    backgroundColor: theme.color.accentIndigo,
    paddingBottom: 0,
    paddingLeft: 0,
    paddingRight: 0,
    paddingTop: 0,
  },
  top: {
    gap: SPACE.s,
    paddingBottom: SPACE.xl,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: SPACE.s,
  },
  description: { marginBottom: SPACE.s, opacity: 0.7 },
  country: { backgroundColor: theme.color.bgLayer1, borderRadius: RADIUS.m },
  myCards: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
}));
