import { earnNavigateTo } from '#/features/earn/utils/earnNavigation';
import { SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LiteSection } from '../components/LiteSurfaces';
import { LiteSectionHeaderSmall } from '../components/liteSectionHeaders';
import { LiteEarnFigures } from './LiteEarnFigures';

/** The user's earn plans on the main tab, which shows it only to those who have some. */
export function LiteMainEarnSection() {
  const navigation = useNavigation();
  return (
    <LiteSection style={{ gap: SPACE.m }} testID="LiteMainEarn">
      <LiteSectionHeaderSmall
        onPress={() => earnNavigateTo(navigation)}
        testID="LiteMainEarnOpen"
        title={t('lite.tab.earn')}
      />
      <LiteEarnFigures />
    </LiteSection>
  );
}
