/*
 * Shows what the user's auto-invest plans have taken in and gained, under a header that opens the
 * list of plans. The figures come from one summary query and are formatted as amounts in the
 * stable coin.
 */
import { InvestFigures } from '#/features/autoInvest/components/InvestFigures';
import { autoInvestPnlSummaryQuery } from '#/features/autoInvest/core/api/autoInvestPlans';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LiteSection } from '../components/LiteSurfaces';
import { LiteSectionHeaderSmall } from '../components/liteSectionHeaders';

/** The user's auto-invest plans on the main tab, which shows it only to those who have some. */
export function LiteMainAutoInvestSection() {
  const navigation = useNavigation();
  const { formatAsEquivalent } = useFormatEquivalent();
  // Shared by both amounts, so they can't end up in different currencies. The gain adds `sign` to
  // a copy, which leaves the invested amount without one.
  const money = { currency: CURRENCY_STABLE, currencyIsShown: true };
  // Loading and failure look alike here: the header stands alone and can still be pressed, and the
  // figures join it once there is data.
  const summary = useQuery(autoInvestPnlSummaryQuery()).data;
  return (
    <LiteSection style={{ gap: SPACE.m }} testID="LiteMainAutoInvest">
      <LiteSectionHeaderSmall
        onPress={() => navigation.navigate('AutoInvestPlanList')}
        testID="LiteMainAutoInvestOpen"
        title={t('liteExplore.autoInvest.title')}
      />
      {summary && (
        <InvestFigures
          invested={formatAsEquivalent(summary.invested, money)}
          pnl={formatAsEquivalent(summary.pnl, { ...money, sign: true })}
          pnlPerc={summary.pnlPerc}
        />
      )}
    </LiteSection>
  );
}
