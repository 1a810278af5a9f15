/*
 * Holds the explore sections of the lite app: the overview, a campaign card, auto-invest and the
 * list of assets. In the overview, auto-invest and asset sections a press is first reported to the
 * lite capture functions and then acted on, by opening a modal or by navigating. The sections
 * share no state; the asset section is handed its data through props, and the campaign section
 * decides by a hook whether it renders at all.
 */
import CalendarSync from 'lucide-react-native/icons/calendar-sync';
import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { TarnwickPromoHeroCard } from '#/features/tarnwick/components/tarnwickCards';
import { TarnwickCapturePromoLocation } from '#/features/tarnwick/core/tarnwickCapture';
import { useTarnwickPromoIsVisible } from '#/features/tarnwick/core/tarnwickPromo';
import {
  LiteCaptureExploreAssetsItem,
  LiteCaptureExploreAutoInvestItem,
  LiteCaptureExploreMainItem,
  LiteCaptureHistoryButtonSource,
  liteCaptureExploreAssetsClick,
  liteCaptureExploreAutoInvestClick,
  liteCaptureExploreMainClick,
} from '#/shared/appMode/liteCapture';
import { LiteHistoryCategory } from '#/shared/appMode/liteHistoryTarget';
import { modalLazy, modalPresent, SPACE, Styles, useTheme } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LiteAssetCell, LiteAssetCellSkeleton } from '../assets/LiteAssetList';
import type { LiteAsset } from '../assets/liteAssets';
import { useLiteAssetPress } from '../assets/useLiteAssetPress';
import { LiteSection } from '../components/LiteSurfaces';
import {
  LiteOverviewHeader,
  LiteSectionHeader,
  LiteSectionHeaderSmall,
} from '../components/liteSectionHeaders';
import { liteAutoInvestNavigateToList } from '../utils/liteAutoInvestNavigateToList';
import { AutoBuyChart } from './AutoBuyChart';

/**
 * Created once at module level, so the modal keeps one component identity between renders. The
 * import sits in a callback and runs only when that is called, not when this module loads.
 */
const LiteOverviewModal = modalLazy(() =>
  import('./LiteOverviewModal').then((m) => m.LiteOverviewModal),
);

/** A compass, half out of the card. */
function OverviewDrawing() {
  // The sheet at the end takes no theme, so the colour is read here and follows a theme change.
  // Both circles and the needle share the centre 104,44. The outer ring reaches 76 + 6 = 82 from
  // it, so it runs from -38 at the top to 186 at the right and is cut by the 160 by 128 view box.
  const color = useTheme().color.bgLayer2;
  return (
    <Svg aria-hidden height={128} style={styles.drawing} viewBox="0 0 160 128" width={160}>
      <Circle cx={104} cy={44} fill="none" r={76} stroke={color} strokeWidth={12} />
      <Circle cx={104} cy={44} fill="none" r={52} stroke={color} strokeWidth={3} />
      <Path d="M132 16 114 54 76 72 94 34Z" fill={color} />
    </Svg>
  );
}

export function LiteOverviewSection() {
  return (
    <LiteSection>
      <OverviewDrawing />
      <LiteOverviewHeader
        historyCategory={LiteHistoryCategory.MoneyInOut}
        historySource={LiteCaptureHistoryButtonSource.Explore}
        onHistoryPress={() => liteCaptureExploreMainClick(LiteCaptureExploreMainItem.History)}
        onPress={() => {
          // The click is reported before the modal is presented. Nothing waits for the modal's
          // outcome, so resolving and rejecting it make no difference here.
          liteCaptureExploreMainClick(LiteCaptureExploreMainItem.ExploreOverview);
          void modalPresent(LiteOverviewModal);
        }}
        testID="ExploreOverview"
        text={t('lite.explore.overview.learnMore')}
        title={t('liteExplore.overview.title')}
      />
    </LiteSection>
  );
}

export function TarnwickLiteExploreSection() {
  // The hook is called on every render, and no hook follows the early return, so the order of
  // hooks stays stable when the promo appears or goes.
  if (!useTarnwickPromoIsVisible()) return null;
  return (
    <LiteSection style={styles.campaign}>
      <TarnwickPromoHeroCard
        location={TarnwickCapturePromoLocation.LiteExplore}
        testID="TarnwickLiteExploreCard"
        text={t('tarnwick.promo.text')}
      />
    </LiteSection>
  );
}

export function LiteAutoInvestSection() {
  const navigation = useNavigation();
  const open = () => {
    // The press concerns the widget as a whole, so there is no currency to report and null is
    // sent.
    const item = LiteCaptureExploreAutoInvestItem.Widget;
    liteCaptureExploreAutoInvestClick({ currency: null, item });
    liteAutoInvestNavigateToList(navigation);
  };
  return (
    <LiteSection>
      <LiteSectionHeader
        Icon={CalendarSync}
        onPress={open}
        style={{ marginBottom: SPACE.s }}
        testID="ExploreAutoInvest"
        text={t('lite.explore.autoInvest.description')}
        title={t('liteExplore.autoInvest.title')}
      />
      <AutoBuyChart />
    </LiteSection>
  );
}

/**
 * An absent list and an empty one differ: undefined draws skeletons, while an empty array draws
 * the header alone.
 */
type LiteAssetSectionProps = {
  /** Absent while they load. */
  assets?: LiteAsset[];
  /**
   * Used only while assets is absent. The default of 0 shows just the header until the list
   * arrives; 4 would show four skeleton rows.
   */
  skeletonCount?: number;
  style?: StyleProp<ViewStyle>;
};

export function LiteAssetSection({ assets, skeletonCount = 0, style }: LiteAssetSectionProps) {
  const navigation = useNavigation();
  const press = useLiteAssetPress();
  return (
    <LiteSection style={[{ gap: SPACE.l }, style]} testID="AllAssets">
      <LiteSectionHeaderSmall
        onPress={() => {
          const item = LiteCaptureExploreAssetsItem.AllAssets;
          // This opens the whole list, so no single market belongs to the event. A row below
          // reports its asset's own market instead.
          liteCaptureExploreAssetsClick({ item, market: null });
          navigation.navigate('LiteAssets');
        }}
        testID="AllAssetsOpen"
        title={t('liteMain.allAssets')}
      />
      {assets
        ? assets.map((asset) => (
            <LiteAssetCell
              asset={asset}
              key={asset.currency}
              onPress={() => {
                const item = LiteCaptureExploreAssetsItem.Asset;
                // Where the press leads is decided by useLiteAssetPress, shared through one
                // handler for all rows; this section adds only the event.
                liteCaptureExploreAssetsClick({ item, market: asset.market });
                press(asset);
              }}
            />
          ))
        : Array.from({ length: skeletonCount }, (_, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: they are all the same
            <LiteAssetCellSkeleton key={index} />
          ))}
    </LiteSection>
  );
}

/**
 * The drawing is positioned absolutely, so it takes no room in the section and doesn't push the
 * header down. The campaign section drops its padding, which leaves the spacing to the hero card
 * itself.
 */
const styles = Styles.create({
  drawing: { opacity: 0.5, position: 'absolute', right: 0, top: 0 },
  campaign: { overflow: 'visible', padding: 0 },
});
