/*
 * Draws the result sections of the global search: quick actions, pages, suggested currencies and
 * markets, with skeletons for the last two. The sections share SearchSection for the heading, the
 * count and the button that shows all. Suggestions and markets pass their list through useShown,
 * which cuts it until that button is pressed. The sections receive their results as props and
 * render nothing when there are none, while balances and live market figures are read here.
 * Presses are captured first and then acted on.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { BalanceViewType } from '#/features/balance/core/balanceView';
import { useBalanceAmounts } from '#/features/balance/core/useBalanceAmounts';
import { MarketCellContent } from '#/features/markets/components/market/MarketCellContent';
import { MarketCellSkeleton } from '#/features/markets/components/market/MarketCellSkeleton';
import { useMarketFiguresFresh } from '#/features/markets/core/list/useMarketData';
import { MarketListPoll, useMarketListLive } from '#/features/markets/core/list/useMarketListLive';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  marketMetaIsTradeMode,
  tradeModeIntoFeature,
} from '#/features/markets/core/market/marketTradeMode';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { foundProps } from '#/platform/foundMarks';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import {
  BaseBone,
  BoneHeading,
  ButtonSecondary,
  ButtonSimple,
  Counter,
  CurrencyIcon,
  HTable,
  Icon,
  type IconDrawing,
  Pressable,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useScreenContentWidth,
  useStyles,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  globalSearchCaptureMarketClick,
  globalSearchCaptureMarketsShowAllClick,
  globalSearchCapturePageClick,
  globalSearchCaptureQuickActionClick,
  globalSearchCaptureSuggestionClick,
  globalSearchCaptureSuggestionsShowAllClick,
} from '../core/globalSearchCapture';
import type { GlobalSearchPage } from '../utils/useGlobalSearchPages';
import type { GlobalSearchQuickAction } from '../utils/useQuickActions';

/** Below this width, buttons stand in one column. */
const TWO_COLUMNS_WIDTH = 328;
/**
 * SuggestionsSkeleton draws the same number of tiles from its own list, so a change here needs one
 * there too.
 */
const SUGGESTIONS_SHOWN = 6;
const MARKETS_SHOWN = 5;

/**
 * A count of 0 is still drawn, since only undefined hides the counter. Without onShowAll there is
 * no button.
 */
type SectionProps = { children: ReactNode; count?: number; onShowAll?: () => void; title: string };

export function SearchSection({ children, count, onShowAll, title }: SectionProps) {
  const styles = useStyles(sheet);
  return (
    <View {...foundProps(count)} style={styles.section}>
      <View style={styles.line}>
        <Text.Heading variant="h4">{title}</Text.Heading>
        {count !== undefined && <Counter count={count} />}
      </View>
      {children}
      {onShowAll && (
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={onShowAll}
          size="m"
          testID="ShowAll"
          text={t('globalSearch.showAll')}
        />
      )}
    </View>
  );
}

/** The first of a list, until the user asks for all. */
function useShown<Item>(items: Item[], limit: number, capture: () => void) {
  // This lives as long as the mounted section: once opened, it stays open even when a new search
  // brings other items.
  const [isOpen, setIsOpen] = useState(false);
  const open = () => {
    capture();
    setIsOpen(true);
  };
  // With a limit of 6, eight items are cut to six and get the button, while exactly six are shown
  // whole without it.
  const isCut = !isOpen && items.length > limit;
  // Returning undefined for onShowAll is what removes the button, so it disappears as soon as the
  // list is open.
  return { onShowAll: isCut ? open : undefined, shown: isCut ? items.slice(0, limit) : items };
}

function Tiles({ children }: { children: ReactNode }) {
  // A content width of 327 gives one column, and 328 already gives two.
  const columns = useScreenContentWidth() < TWO_COLUMNS_WIDTH ? 1 : 2;
  return (
    <HTable columns={columns} style={{ columnGap: SPACE.s, rowGap: SPACE.s }}>
      {children}
    </HTable>
  );
}

type ActionButtonProps = {
  Icon: IconDrawing;
  hint?: string;
  label: string;
  onPress: () => void;
  testID: string;
};

/**
 * The Icon prop is renamed to Picture because Icon is also the design system component that draws
 * it. The remaining props, onPress and testID, go straight to the Pressable.
 */
export function GlobalSearchActionButton({
  hint,
  Icon: Picture,
  label,
  ...props
}: ActionButtonProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable {...props} style={[styles.line, styles.tile, { height: 48 }]}>
      <Icon Icon={Picture} size={20} />
      <Text color="textHead" font="InterMedium" numberOfLines={1}>
        {label}
      </Text>
      {hint && (
        <Text color="textHint" numberOfLines={1} style={styles.hint} variant="body-s">
          {hint}
        </Text>
      )}
    </Pressable>
  );
}

export function GlobalSearchQuickActionSection({
  quickActions,
  ticker,
}: {
  quickActions: GlobalSearchQuickAction[];
  ticker: string;
}) {
  // Inactive actions are dropped before the length is checked, so a heading never stands over an
  // empty grid.
  const active = quickActions.filter(({ isActive }) => isActive);
  if (active.length === 0) return null;
  return (
    <SearchSection title={t('globalSearch.quickActions.header', { ticker })}>
      <Tiles>
        {active.map(({ Icon: Picture, open, testID, titleKey }) => (
          <GlobalSearchActionButton
            Icon={Picture}
            key={testID}
            label={t(titleKey)}
            onPress={() => {
              // The translation key is sent, not the translated label, so the event stays the same
              // in every language.
              globalSearchCaptureQuickActionClick(titleKey);
              open();
            }}
            testID={testID}
          />
        ))}
      </Tiles>
    </SearchSection>
  );
}

export function GlobalSearchPagesSection({ pages }: { pages: GlobalSearchPage[] }) {
  if (pages.length === 0) return null;
  return (
    <SearchSection count={pages.length} title={t('globalSearch.pages.header')}>
      {pages.map(({ foundBy, Icon: Picture, id, label, navigate }) => (
        <GlobalSearchActionButton
          hint={foundBy}
          Icon={Picture}
          key={id}
          label={label}
          onPress={() => {
            // The id names the page in the event and doesn't depend on the label's language.
            globalSearchCapturePageClick(id);
            navigate();
          }}
          testID={`Page/${id}`}
        />
      ))}
    </SearchSection>
  );
}

export function GlobalSearchSuggestionsSection({
  currencies,
  onPick,
}: {
  currencies: CurrencyMeta[];
  onPick: (ticker: string) => void;
}) {
  const styles = useStyles(sheet);
  const { maybeHide } = useBalanceHidden();
  // Until balances have loaded, or when they lack a ticker, the amount below is undefined. The
  // second line of a tile shows the amount if hasBalance accepts it and the currency's name
  // otherwise.
  const balances = useBalanceAmounts(BalanceViewType.Total).data;
  const { onShowAll, shown } = useShown(
    currencies,
    SUGGESTIONS_SHOWN,
    globalSearchCaptureSuggestionsShowAllClick,
  );
  // This return has to stay below the hooks, because React needs them called in the same order on
  // every render.
  if (currencies.length === 0) return null;
  return (
    <SearchSection
      count={currencies.length}
      onShowAll={onShowAll}
      title={t('globalSearch.suggestions')}
    >
      <Tiles>
        {shown.map(({ image, name, ticker }) => {
          const amount = balances?.[ticker]?.amount;
          return (
            <Pressable
              key={ticker}
              onPress={() => {
                // The press is captured here, and what picking a ticker leads to is left to the
                // parent through onPick.
                globalSearchCaptureSuggestionClick(ticker);
                onPick(ticker);
              }}
              style={[styles.line, styles.tile, { height: 56 }]}
              testID={`Suggestion/${ticker}`}
            >
              <CurrencyIcon size={28} url={image} />
              <View style={{ flex: 1 }}>
                <Text color="textHead" font="InterMedium" numberOfLines={1}>
                  {ticker}
                </Text>
                <Text color="textHint" numberOfLines={1} variant="body-s">
                  {hasBalance(amount)
                    ? maybeHide(formatAmount(amount, { currency: ticker }))
                    : name}
                </Text>
              </View>
            </Pressable>
          );
        })}
      </Tiles>
    </SearchSection>
  );
}

/**
 * One trade mode's markets, as a component of its own so that each mode has its own cut list and
 * its own live figures. It expects at least one market, which the parent checks.
 */
function GlobalSearchMarketSubSection({
  markets,
  mode,
}: {
  markets: MarketMeta[];
  mode: TradeMode;
}) {
  const navigation = useNavigation();
  const { onShowAll, shown } = useShown(markets, MARKETS_SHOWN, () =>
    globalSearchCaptureMarketsShowAllClick(mode),
  );
  // Only the markets on view are handed over, so showing all also widens what is kept live. Until
  // rows exist, the plain list is drawn in their place. The last row loses its border by the
  // length of the shown list, which relies on rows being equally long.
  const { rows } = useMarketListLive({
    fresh: useMarketFiguresFresh(),
    markets: shown,
    poll: MarketListPoll.All,
  });
  // The mode goes along with the market because the same market can stand under several modes, and
  // the chart has to open in the one that was pressed.
  const open = ({ market }: MarketMeta) => {
    globalSearchCaptureMarketClick({ market, mode });
    navigation.navigate('Chart', { market, mode });
  };
  return (
    <SearchSection count={markets.length} onShowAll={onShowAll} title={t(`home.product.${mode}`)}>
      <View testID={`SearchMarkets/${mode}`}>
        {(rows ?? shown).map((row, index) => (
          <MarketCellContent
            key={row.market}
            market={row}
            onPress={open}
            style={{
              paddingHorizontal: 0,
              ...(index === shown.length - 1 && { borderBottomWidth: 0 }),
            }}
          />
        ))}
      </View>
    </SearchSection>
  );
}

/** A market that trades in several modes stands under each of them. */
export function GlobalSearchMarketsSection({ markets }: { markets: MarketMeta[] }) {
  const features = useAppFeatures();
  // The order of this array is the order of the sections on screen. A market that fits both spot
  // and margin gives two rows, one in each section.
  return [TradeMode.Spot, TradeMode.Margin, TradeMode.Futures, TradeMode.TradFi].map((mode) => {
    const own = markets.filter((market) => marketMetaIsTradeMode(market, mode));
    // Two conditions must hold: the mode has markets among the results, and its feature is visible
    // to this user.
    const isShown = own.length > 0 && featureIsVisible(tradeModeIntoFeature(mode, features));
    // A mode that isn't shown leaves false in the array, which React skips. The mode as key keeps
    // a section's opened state with it when its neighbours come and go.
    return isShown && <GlobalSearchMarketSubSection key={mode} markets={own} mode={mode} />;
  });
}

/**
 * Stands in for the suggestions while they load. Its tiles share the grid and the height of 56
 * with the real ones, so the layout hardly moves when they arrive.
 */
export function SuggestionsSkeleton() {
  return (
    <Skeleton style={{ gap: SPACE.s }}>
      <BoneHeading style={{ width: 120 }} type="h4" />
      <Tiles>
        {[0, 1, 2, 3, 4, 5].map((tile) => (
          <BaseBone key={tile} style={{ borderRadius: RADIUS.m, height: 56 }} />
        ))}
      </Tiles>
    </Skeleton>
  );
}

/**
 * Five rows, as many as MARKETS_SHOWN lets through at first; the two numbers are kept equal by
 * hand.
 */
export function GlobalSearchMarketsSkeleton() {
  return (
    <View>
      {[0, 1, 2, 3, 4].map((row) => (
        <MarketCellSkeleton key={row} />
      ))}
    </View>
  );
}

/**
 * The tile style sets no height, because its users add their own: 48 for action buttons and 56 for
 * suggestions. The hint takes the width that is left and aligns to the right edge.
 */
const sheet = Styles.create(({ theme }) => ({
  section: { gap: SPACE.s },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  tile: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.m,
    paddingHorizontal: SPACE.m,
  },
  hint: { flex: 1, textAlign: 'right' },
}));
