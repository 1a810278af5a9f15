import { LoadFailed } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useLiteAssetList } from '../assets/liteAssetQueries';
import { LiteSection } from '../components/LiteSurfaces';
import { LiteAssetSection } from './liteExploreSections';

const ASSETS_SHOWN = 5;

/** The first currencies on offer, on the main tab of whoever isn't signed in. */
export function LiteMainAssetSection() {
  const { assets, isError, refetch } = useLiteAssetList(ASSETS_SHOWN);
  if (isError) {
    return (
      <LiteSection>
        <LoadFailed onRetry={refetch} size="s" title={t('liteAssets.failed')} />
      </LiteSection>
    );
  }
  return <LiteAssetSection assets={assets} skeletonCount={ASSETS_SHOWN} />;
}
