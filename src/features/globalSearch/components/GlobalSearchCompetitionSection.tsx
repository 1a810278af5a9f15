/*
 * Lists the active trading competitions that match a searched ticker, and opens the details of the
 * one that is pressed. The query's pages are flattened into one list, which filterTournaments then
 * narrows to the ticker. A press is captured before the navigation.
 */
import { CompetitionListItem } from '#/features/tradingCompetition/components/CompetitionListItem';
import { tradingCompetitionListQuery } from '#/features/tradingCompetition/core/tradingCompetitionApi';
import { TradingCompetitionStatus } from '#/shared/api/core/enums/tradingCompetitionEnums';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { globalSearchCaptureCompetitionClick } from '../core/globalSearchCapture';
import { filterTournaments } from '../core/globalSearchMatch';
import { SearchSection } from './searchSections';

/** The running competitions of a ticker, for those who could join them. */
export function GlobalSearchCompetitionSection({ ticker }: { ticker: string }) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  // Guests cause no request. Until pages arrive the list is empty, which keeps the section away
  // without a loading state.
  const { data = [] } = useQueryInfinite(
    tradingCompetitionListQuery(TradingCompetitionStatus.Active),
    { enabled: isLoggedIn, select: pagesFlat },
  );
  const competitions = filterTournaments(data, ticker);
  // Disabling a query stops its fetching but may leave cached data in place, so the login is
  // checked here as well.
  if (!isLoggedIn || competitions.length === 0) return null;
  const open = (slug: string) => {
    globalSearchCaptureCompetitionClick(slug);
    navigation.navigate('TradingCompetitionDetails', { slug });
  };
  return (
    <SearchSection title={t('home.product.competition')}>
      {competitions.map((competition) => (
        <CompetitionListItem
          competition={competition}
          key={competition.slug}
          onPress={() => open(competition.slug)}
        />
      ))}
    </SearchSection>
  );
}
