/*
 * Lets the user choose and order the markets charted on the home screen, with a second screen for
 * finding them by name. `useChartsOrder` joins the stored selection with the queried market info
 * and lays a freshly dragged order over it; `Arrangement` draws the result as two titled groups
 * with empty places up to the maximum. A drag freezes adding and removing in both the arrangement
 * and the market list until a pause after the drop has passed and the order is stored. The search
 * screen shows the same list without the arrangement.
 */
import Lock from 'lucide-react-native/icons/lock';
import Search from 'lucide-react-native/icons/search';
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { accountStore, MAX_HOME_CHARTS_COUNT } from '#/features/account/core/accountStore';
import { MarketIconCompact } from '#/features/markets/components/market/MarketIconCompact';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { marketCacheGetMeta } from '#/features/markets/core/market/marketCache';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { marketPairNameText } from '#/features/markets/core/market/marketNames';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BadgeInfo,
  BadgeSimple,
  BaseBone,
  ButtonInfo,
  ButtonPlainPrimary,
  FieldFormInputSearch,
  Icon,
  LoadFailed,
  Modal,
  ModalInfo,
  type ModalProps,
  modalPresent,
  Pressable,
  RADIUS,
  Screen,
  Skeleton,
  SortableRows,
  SPACE,
  Styles,
  Text,
  useSearch,
  useStore,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { listArrange } from '#/shared/other/core/listArrange';
import { HOME_MARKET_BIG_ITEMS } from '../core/homeConstants';
import { HomeChartsMarketsList, HomeChartsSelectIcon } from '../markets/HomeChartsMarketsList';
import {
  homeChartsArrange,
  homeChartsNames,
  homeChartsToggle,
  homeMarketBaseInfoQuery,
} from '../markets/homeMarketCharts';
import { homeCaptureMarketSearchClick } from '../utils/analytics/homeCapture';

/**
 * Used for the sortable rows and for the empty places, which must be equally high for the two to
 * line up.
 */
const HOME_CHARTS_SORT_ITEM_HEIGHT = 48;
const SORTABLE_ITEMS_LAYOUT = 8;
const GROUPS_APART = 50;
/**
 * One index for each market that can be chosen, serving as key for the empty places and telling
 * where the small group begins.
 */
const PLACES = Array.from({ length: MAX_HOME_CHARTS_COUNT }, (_, index) => index);
/** After a drag, until its order is stored and markets can be added or removed again. */
const ORDER_DELAY = 1000;

function HomeChartsInfoModal({ onResolve }: ModalProps) {
  return (
    <ModalInfo
      contentContainerStyle={{ gap: SPACE.s }}
      onClose={onResolve}
      testID="HomeChartsInfoModal"
      text={t('homeCharts.info.customization.description1')}
      title={t('homeCharts.info.customization.title')}
    >
      <Modal.Text color="textHead" font="InterSemiBold">
        {t('homeCharts.info.customization.subtitle')}
      </Modal.Text>
      <Modal.Text>
        {t('homeCharts.info.customization.v2.description2', { ticker: CURRENCY_STABLE })}
      </Modal.Text>
    </ModalInfo>
  );
}

function HomeChartsInfoButton() {
  return (
    <ButtonInfo
      Button={ButtonPlainPrimary}
      onPress={() => modalPresent(HomeChartsInfoModal, undefined)}
      testID="Info"
    />
  );
}

/**
 * `freezeSelection` disables the Remove button. `isNewListed` replaces it with a lock, so that row
 * can be moved but not removed here.
 */
type SortItemProps = { freezeSelection: boolean; isNewListed: boolean; name: string };

function HomeChartsSortItem({ freezeSelection, isNewListed, name }: SortItemProps) {
  const { data: cache } = useQuery(marketListQuery());
  // Until the market list is cached, or when it lacks this name, the details are guessed from the
  // name, so a row can be drawn right away.
  const market = marketCacheGetMeta(cache, name) ?? marketMetaGuess(name);
  return (
    <View style={useStyles(sheet).line} testID={`HomeChartsItem/${market.market}`}>
      {isNewListed ? (
        <Icon color="iconSecondary" Icon={Lock} size={22} />
      ) : (
        <Pressable
          accessibilityLabel={t('home.products.remove', { name: marketPairNameText(market) })}
          disabled={freezeSelection}
          isControl
          onPress={() => homeChartsToggle(market.market)}
          testID="Remove"
        >
          <HomeChartsSelectIcon isSelected />
        </Pressable>
      )}
      <MarketIconCompact market={market} size={28} />
      <MarketPairName color="textHead" market={market} numberOfLines={1} />
      {isNewListed && <BadgeSimple Badge={BadgeInfo} size="s" text={t('home.marketNew')} />}
    </View>
  );
}

/** The chosen markets. A new order shows at once, and is stored after a pause. */
function useChartsOrder() {
  const selection = useStore(accountStore, (state) => state.homeChartsSelectedMarkets);
  const { data: info, isError, refetch } = useQuery(homeMarketBaseInfoQuery());
  // Filled by a drop and emptied by `save`, after which the order comes from the store again.
  const [order, setOrder] = useState<string[]>([]);
  const [freezeSelection, setFreezeSelection] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A ref, because the timer calls the `save` of an earlier render: that closure still reads the
  // latest dropped order here, whichever of the two drag callbacks came first.
  const unsaved = useRef<string[]>(undefined);

  // Stores the dropped order if there is one, then gives up the local copy and allows changes
  // again. A drag that left no order just ends the freeze.
  const save = () => {
    if (info && unsaved.current) homeChartsArrange(unsaved.current, info);
    unsaved.current = undefined;
    setOrder([]);
    setFreezeSelection(false);
  };
  // Each change cancels the waiting save, so quick drags are stored together: with a drop at 0 ms,
  // a new drag at 400 ms and its drop at 600 ms, the one save runs at 1600 ms, and the selection
  // stays frozen throughout. Unmounting does not clear the timer, so an order dropped just before
  // leaving is still stored.
  const onDragChange = (isDragging: boolean) => {
    clearTimeout(timer.current);
    if (isDragging) setFreezeSelection(true);
    else timer.current = setTimeout(save, ORDER_DELAY);
  };
  const onDragEnd = ({ data }: { data: string[] }) => {
    unsaved.current = data;
    setOrder(data);
  };
  // Undefined until the info has arrived, which `Arrangement` takes as loading or failed; an empty
  // list, by contrast, means that nothing is chosen.
  const markets = info && listArrange(homeChartsNames(selection, info), order);
  return { freezeSelection, isError, last: info?.last, markets, onDragChange, onDragEnd, refetch };
}

/**
 * The automatic top margin pushes the title to the bottom of a taller block, so the small group's
 * title sits near its own rows instead of midway.
 */
function GroupTitle({ name }: { name: 'large' | 'small' }) {
  return (
    <Text color="textHint" style={useStyles(sheet).groupTitle} variant="body-s">
      {t(`homeCharts.group.${name}`)}
    </Text>
  );
}

function Arrangement({ order }: { order: ReturnType<typeof useChartsOrder> }) {
  const styles = useStyles(sheet);
  const { freezeSelection, last, markets } = order;
  // The failure replaces the card just when there is nothing to show. An error on a later refetch
  // leaves the known markets in place.
  if (!markets && order.isError)
    return <LoadFailed onRetry={order.refetch} size="s" title={t('markets.failed.title')} />;

  // The title block is 50 - 8 = 42 high and a gap of 8 follows it, so the small group's first row
  // starts 50 below the top of the block.
  const spacer = {
    content: <GroupTitle name="small" />,
    height: GROUPS_APART - SORTABLE_ITEMS_LAYOUT,
    index: HOME_MARKET_BIG_ITEMS,
  };
  // Draws the places from index `taken` on: 0 gives all of them, 3 leaves out the first three. If
  // the place where the small group starts is among them, its title is drawn here too, so both
  // titles show even with few markets. The places are dashed outlines once the markets are known
  // and bones before that.
  const freeRender = (taken: number) =>
    PLACES.slice(taken).map((index) => (
      <View key={index} style={{ gap: SORTABLE_ITEMS_LAYOUT }}>
        {index === spacer.index && <View style={{ height: spacer.height }}>{spacer.content}</View>}
        {markets ? <View style={[styles.place, styles.free]} /> : <BaseBone style={styles.place} />}
      </View>
    ));
  return (
    <Skeleton style={styles.card}>
      <GroupTitle name="large" />
      {markets ? (
        <SortableRows
          belowRender={freeRender}
          gap={SORTABLE_ITEMS_LAYOUT}
          itemKey={(name) => name}
          items={markets}
          onDragChange={order.onDragChange}
          onDragEnd={order.onDragEnd}
          renderRow={(name) => (
            <HomeChartsSortItem
              freezeSelection={freezeSelection}
              isNewListed={name === last}
              name={name}
            />
          )}
          rowHeight={HOME_CHARTS_SORT_ITEM_HEIGHT}
          spacer={spacer}
        />
      ) : (
        freeRender(0)
      )}
    </Skeleton>
  );
}

/**
 * The field merely looks like an input: pressing it reports the click and opens the search screen,
 * where the typing happens.
 */
function HomeChartsSearchSection() {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const open = () => {
    homeCaptureMarketSearchClick({ source: 'home_charts' });
    navigation.navigate('HomeChartsSearch');
  };
  return (
    <View style={styles.search}>
      <Text.Heading variant="h4">{t('homeCharts.search.title')}</Text.Heading>
      <Pressable
        isControl
        onPress={open}
        style={[styles.line, styles.field]}
        testID="HomeChartsSearchOpen"
      >
        <Icon color="iconSecondary" Icon={Search} size={16} />
        <Text color="textHint">{t('homeCharts.search.placeholder')}</Text>
      </Pressable>
    </View>
  );
}

/**
 * Kept outside the component, so every render passes the same options object.
 */
const HEADER = { headerRight: () => <HomeChartsInfoButton /> };

/** Which markets the home screen shows, and in which order. */
export function HomeChartsScreen() {
  // Held at this level because the arrangement and the market list below it must freeze and
  // unfreeze together.
  const order = useChartsOrder();
  useNavigationOptions(useNavigation(), HEADER);
  const header = (
    <>
      <Arrangement order={order} />
      <HomeChartsSearchSection />
    </>
  );
  return (
    <Screen testID="HomeCharts">
      <Screen.ContentView>
        <HomeChartsMarketsList freezeSelection={order.freezeSelection} header={header} />
      </Screen.ContentView>
    </Screen>
  );
}

/**
 * Nothing can be dragged here, so the list gets no `freezeSelection`. It is given the search value
 * from the hook, while the input is bound to the form.
 */
export function HomeChartsSearchScreen() {
  const { form, value } = useSearch(500);
  return (
    <Screen testID="HomeChartsSearch">
      <Screen.ContentView style={{ gap: SPACE.l }}>
        <FieldFormInputSearch
          autoFocus
          control={form.control}
          name="search"
          placeholder={t('markets.search.placeholder')}
        />
        <HomeChartsMarketsList search={value} sortBySelected />
      </Screen.ContentView>
    </Screen>
  );
}

/**
 * `line` and `field` are combined on the search field; `field` comes second there, so its smaller
 * gap wins.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SORTABLE_ITEMS_LAYOUT,
    paddingVertical: SPACE.m,
  },
  groupTitle: { marginTop: 'auto', paddingHorizontal: SPACE.m },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  place: {
    borderRadius: RADIUS.m,
    height: HOME_CHARTS_SORT_ITEM_HEIGHT,
    marginHorizontal: SPACE.m,
  },
  free: { borderColor: theme.color.accentBlue, borderStyle: 'dashed', borderWidth: 1 },
  search: { gap: SPACE.m, paddingBottom: SPACE.s, paddingTop: SPACE.xl },
  field: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.s,
    gap: SPACE.s,
    minHeight: 32,
    paddingHorizontal: SPACE.m,
  },
}));
