import { useBalanceHidden } from '#/features/balance/core/useBalanceHidden';
import { earnNavigateTo } from '#/features/earn/utils/earnNavigation';
import { HTable, SPACE } from '#/shared/designSystem';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LiteSection } from '../components/LiteSurfaces';
import { LiteSectionHeaderSmall } from '../components/liteSectionHeaders';
import { useLiteEarnSummary } from './useLiteEarnSummary';

/** The user's earn plans on the main tab, which shows it only to those who have some. */
export function LiteMainEarnSection() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  const { formatAsEquivalent } = useFormatEquivalent();
  const { figures } = useLiteEarnSummary();
  const text = (amount: string) =>
    maybeHide(formatAsEquivalent(amount, { currency: figures?.currency, currencyIsShown: true }));
  return (
    <LiteSection style={{ gap: SPACE.m }} testID="LiteMainEarn">
      <LiteSectionHeaderSmall
        onPress={() => earnNavigateTo(navigation)}
        testID="LiteMainEarnOpen"
        title={t('lite.tab.earn')}
      />
      {figures && (
        <HTable>
          <HTable.Cell>
            <HTable.Label>{t('liteEarn.overview.invested')}</HTable.Label>
            <HTable.Value variant="h5">{text(figures.invested)}</HTable.Value>
          </HTable.Cell>
          <HTable.Cell>
            <HTable.Label>{t('liteEarn.overview.earned')}</HTable.Label>
            <HTable.Value color="accentGreen" variant="h5">
              {text(figures.earned)}
            </HTable.Value>
          </HTable.Cell>
        </HTable>
      )}
    </LiteSection>
  );
}
