/*
 * Runs one query and lists its items, a row for each, under an introductory text. While the query
 * has no data, InvestAbsent takes the whole screen; it gets the query and the title to use for a
 * failure. The ticker is the key of a row, so it has to be unique within the data.
 */
import { useQuery } from '#/shared/api/core/query/useQuery';
import { BaseFlashList, ResultSimple, Screen, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { InvestAbsent } from '../components/InvestFigures';
import { AutoInvestRecommendedCurrencyListItem } from '../components/landing/AutoInvestRecommendedCurrencyListItem';
import { autoInvestRecommendedQuery } from '../core/api/autoInvestOffer';

/** How buying each of the popular currencies every week would have gone. */
export function AutoInvestRecommendedCurrencyScreen() {
  const { name } = useRoute();
  const query = useQuery(autoInvestRecommendedQuery());
  // The test is on the data, not on an error flag, so whatever the query still holds is shown. An
  // empty array passes it and reaches ListEmptyComponent.
  if (!query.data) {
    return (
      <InvestAbsent failedTitle={t('autoInvest.historicalPerformance.failed')} query={query} />
    );
  }
  return (
    <Screen testID={name}>
      <Screen.ContentView>
        <BaseFlashList
          data={query.data}
          keyExtractor={({ ticker }) => ticker}
          ListEmptyComponent={
            <ResultSimple
              text={t('autoInvest.historicalPerformance.empty.description')}
              title={t('autoInvest.historicalPerformance.empty.title')}
            />
          }
          ListHeaderComponent={
            <Text style={{ marginBottom: SPACE.m }}>
              {t('autoInvest.historicalPerformance.text')}
            </Text>
          }
          renderItem={({ item }) => <AutoInvestRecommendedCurrencyListItem item={item} />}
          toBottom
        />
      </Screen.ContentView>
    </Screen>
  );
}
