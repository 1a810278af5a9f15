/*
 * Shows the statistics of the Vessim whose number arrives as a route parameter. The parameter is
 * parsed first, since a link can put any text there, and only a usable number gets as far as the
 * query. The rewards section is the one that the user's own statistics use, but with another row
 * component for the amounts.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Screen,
  ScreenStateLoading,
  ScreenStateNotFound,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  VessimAmountRow,
  VessimAvatar,
  VessimStatisticsErrorScreen,
  VessimVerifiedBadge,
} from '../components/VessimCard';
import { VessimRewards } from '../components/VessimRewards';
import { vessimIdParse } from '../core/vessimIdParse';
import { vessimIdLabel } from '../core/vessimStatistics';
import { vessimStatsVessimQuery } from '../core/vessimStatsApi';

function Details({ vessimId }: { vessimId: string }) {
  const { data: detail, error, refetch } = useQuery(vessimStatsVessimQuery({ vessimId }));
  // The error counts only while there's no data, so a failure that leaves earlier data in place
  // keeps the statistics on the screen.
  if (!detail) {
    return error ? (
      <VessimStatisticsErrorScreen error={error} onRetry={refetch} testID="VessimDetailsRetry" />
    ) : (
      <ScreenStateLoading />
    );
  }
  return (
    <Screen testID="VessimDetails">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }} withRefresh>
        <View style={{ alignItems: 'center', gap: SPACE.m }}>
          <Text variant="h2">{vessimIdLabel(detail.vessimId)}</Text>
          <VessimAvatar size={48} />
          <VessimVerifiedBadge isVerified={detail.isVerified} />
        </View>
        <VessimRewards AmountRow={VessimAmountRow} detail={detail} />
      </Screen.Content>
    </Screen>
  );
}

/** The public statistics of any Vessim. */
export function VessimDetailsScreen() {
  const vessimId = vessimIdParse(useRoute<'VessimDetails'>().params.vessimId);
  // The query lives in `Details` because a hook can't be called behind a condition, while a
  // component can be mounted behind one.
  if (vessimId) return <Details vessimId={vessimId} />;
  return <ScreenStateNotFound title={t('vessim.leaderboard.empty')} />;
}
