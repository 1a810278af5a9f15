/*
 * Stacks the sections of the explore tab around one list of assets, which is loaded here and
 * narrowed to crypto for both the pairs and the asset section. If it fails, the pairs disappear
 * and a single retry takes the place of the assets, while the other sections stay.
 */
import { LoadFailed, SystemBars } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { useLiteAssetList } from '../assets/liteAssetQueries';
import { LiteAssetTab, liteAssetMatchesTab } from '../assets/liteAssets';
import { LiteSection, LiteTabContent } from '../components/LiteSurfaces';
import { LiteExplorePairs } from './LiteExplorePairs';
import {
  LiteAssetSection,
  LiteAutoInvestSection,
  LiteOverviewSection,
  TarnwickLiteExploreSection,
} from './liteExploreSections';

/**
 * Both the cut and the number of placeholders, so the section doesn't change its length once
 * loaded with enough assets.
 */
const ASSETS_SHOWN = 5;

/** What there is beyond the user's own money. */
export function LiteExploreScreen() {
  const { autoInvest } = useAppFeatures();
  const { assets, isError, refetch } = useLiteAssetList();
  // Stays absent during loading, which the sections below must be able to tell from an empty list.
  // The pairs get it uncut because they filter before taking their own few.
  const cryptos = assets?.filter((asset) => liteAssetMatchesTab(asset, LiteAssetTab.Crypto));
  return (
    <LiteTabContent testID="LiteExplore">
      <SystemBars barStyle="light-content" />
      <LiteOverviewSection />
      <TarnwickLiteExploreSection />
      {!isError && <LiteExplorePairs assets={cryptos} />}
      {featureIsEnabled(autoInvest) && <LiteAutoInvestSection />}
      {isError ? (
        <LiteSection>
          <LoadFailed onRetry={refetch} title={t('liteAssets.failed')} />
        </LiteSection>
      ) : (
        <LiteAssetSection assets={cryptos?.slice(0, ASSETS_SHOWN)} skeletonCount={ASSETS_SHOWN} />
      )}
    </LiteTabContent>
  );
}
