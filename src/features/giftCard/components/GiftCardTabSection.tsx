/*
 * Shows the catalogue of brands as a row of category tabs above a pager with one page per tab. The
 * chosen category belongs to the parent: the row and the pager both read it and both report
 * changes through the same callback, which keeps them in step. Each page queries brands by its own
 * category and the common country, then lays them out in a grid or shows a loading, failed or
 * empty state. Pressing a brand records the choice and opens its screen.
 */
import { View, type ViewProps } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BaseBone,
  BaseTab,
  LoadFailed,
  NestedScrollFrame,
  Pressable,
  RADIUS,
  ResultSimple,
  Skeleton,
  SPACE,
  Styles,
  TabFilter,
  TabPager,
  Text,
  useScreenContentWidth,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  type GiftCardBrand,
  type GiftCardCategory,
  giftCardBrandsQuery,
} from '../core/api/giftCardCatalogue';
import { giftCardCaptureSelect } from '../utils/giftCardCapture';
import { GiftCardPicture } from './GiftCardPicture';

/**
 * The value of the tab without a category. It is turned into `undefined` before brands are
 * queried, so the word itself isn't sent as a filter.
 */
export const CATEGORY_ALL = 'all';

/**
 * An upper limit for a cell, from which the number of columns follows.
 */
const CELL_WIDTH_MAX = 220;
const SKELETON_ROWS = [0, 1, 2, 3, 4, 5];

type GiftCardItemProps = {
  brand: GiftCardBrand;
  contentWidth: number;
  onPress: (brand: GiftCardBrand) => void;
};

/**
 * The width comes from the grid, since a cell can't know how many columns there are. The style
 * passed to the picture overrides the frame's own ratio and radius.
 */
function GiftCardItem({ brand, contentWidth, onPress }: GiftCardItemProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      onPress={() => onPress(brand)}
      style={[styles.item, { width: contentWidth }]}
      testID={`GiftCardItem-${brand.slug}`}
    >
      <GiftCardPicture image={brand.image} style={styles.picture} />
      <Text numberOfLines={1} variant="h4">
        {brand.name}
      </Text>
    </Pressable>
  );
}

/**
 * Two bones to a row, however many columns the loaded grid will have.
 */
function SkeletonCreateGiftCards(props: ViewProps) {
  const styles = useStyles(sheet);
  return (
    <Skeleton {...props}>
      {SKELETON_ROWS.map((row) => (
        <View key={row} style={styles.bones}>
          <BaseBone style={styles.bone} />
          <BaseBone style={styles.bone} />
        </View>
      ))}
    </Skeleton>
  );
}

/**
 * The filter is part of the query's key, so pages of different categories keep their brands apart.
 */
function Brands(filter: { category?: string; country?: string }) {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const width = useScreenContentWidth();
  const { data: brands, isError, refetch } = useQuery(giftCardBrandsQuery(filter));
  // Rounding up keeps cells within the limit: a width of 700 gives 700 / 220 = 3.18, so 4 columns.
  // A narrow width of 200 would give 1, and is raised to 2.
  const columns = Math.max(Math.ceil(width / CELL_WIDTH_MAX), 2);
  // Four columns have three gaps, which are taken off before the division. Rounding down matters:
  // cells even slightly too wide in sum would push the last one onto the next line.
  const contentWidth = Math.floor((width - (columns - 1) * SPACE.m) / columns);

  // The country goes along to the brand's screen, so the choice made in the catalogue isn't lost
  // there.
  const open = ({ slug }: GiftCardBrand) => {
    giftCardCaptureSelect({ ...filter, slug });
    navigation.navigate('GiftCardAbout', { slug, country: filter.country });
  };

  // The error counts only while there are no brands, so a later refetch that fails leaves the
  // loaded grid in place.
  if (!brands)
    return isError ? (
      <LoadFailed onRetry={refetch} style={styles.state} title={t('giftcard.create.failed')} />
    ) : (
      <SkeletonCreateGiftCards />
    );
  // An empty list is a good answer, not a failure, and so offers no retry.
  if (brands.length === 0)
    return (
      <ResultSimple
        style={styles.state}
        text={t('giftcard.create.empty.text')}
        title={t('giftcard.create.empty.title')}
      />
    );
  return (
    <View style={styles.grid}>
      {brands.map((brand) => (
        <GiftCardItem key={brand.slug} brand={brand} contentWidth={contentWidth} onPress={open} />
      ))}
    </View>
  );
}

type GiftCardTabSectionProps = {
  categories: GiftCardCategory[];
  category: string;
  country?: string;
  onCategoryChange: (category: string) => void;
};

export function GiftCardTabSection({
  categories,
  category,
  country,
  onCategoryChange,
}: GiftCardTabSectionProps) {
  const styles = useStyles(sheet);
  // The tab for all brands isn't one of the given categories, and is put before them for the row
  // and the pager alike.
  const tabs = [{ slug: CATEGORY_ALL, name: t('giftcard.create.all') }, ...categories];
  return (
    <View style={styles.section}>
      <TabFilter.Container
        contentContainerStyle={styles.tabs}
        onValueChange={onCategoryChange}
        selectedValue={category}
      >
        {tabs.map(({ name, slug }) => (
          <TabFilter key={slug} testID={`GiftCardCategory/${slug}`} value={slug}>
            <TabFilter.Title>{name}</TabFilter.Title>
          </TabFilter>
        ))}
      </TabFilter.Container>
      <TabPager onValueChange={onCategoryChange} selectedValue={category}>
        {tabs.map(({ slug }) => (
          <BaseTab key={slug} tab={slug}>
            <NestedScrollFrame>
              <Brands category={slug === CATEGORY_ALL ? undefined : slug} country={country} />
            </NestedScrollFrame>
          </BaseTab>
        ))}
      </TabPager>
    </View>
  );
}

/**
 * The side insets go to the tabs' content and the grid, not to the section, so its background
 * reaches the edges of the screen. The grid spaces only its columns; the space between rows is the
 * bottom margin of the items.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  section: {
    backgroundColor: theme.color.bgLayer1,
    borderTopLeftRadius: RADIUS.xl,
    borderTopRightRadius: RADIUS.xl,
    gap: SPACE.l,
    overflow: 'hidden',
    paddingTop: SPACE.l,
  },
  tabs: { paddingLeft: insets.left, paddingRight: insets.right },
  grid: {
    columnGap: SPACE.m,
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingLeft: insets.left,
    paddingRight: insets.right,
  },
  item: { gap: SPACE.s, marginBottom: SPACE.xl },
  picture: { aspectRatio: 41 / 26, borderRadius: RADIUS.m },
  state: { marginTop: SPACE.xxxl },
  bones: { flexDirection: 'row', justifyContent: 'center' },
  bone: {
    aspectRatio: 1.6,
    backgroundColor: theme.color.bgLayer3,
    borderRadius: RADIUS.l,
    margin: SPACE.s,
    width: '45%',
  },
}));
