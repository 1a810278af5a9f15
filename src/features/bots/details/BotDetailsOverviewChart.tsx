/*
 * Loads the profit points of one bot by its id and draws them as a chart. Until the first answer a
 * skeleton stands for the title, and a load that fails with nothing to draw offers a retry.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BoneHeading,
  Chart,
  LoadFailed,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { botPnlChartQuery } from '../core/api/botDetails';
import { BOT_STALE_TIME } from '../core/botConstants';
import { botPnlChartOption } from './botPnlChartOption';

/** The profit of a bot's whole life. It takes no bot: that changes with every reading. */
export function BotDetailsOverviewChart({ id, ticker }: { id: string; ticker: string }) {
  const theme = useTheme();
  // Asked again at every `BOT_STALE_TIME`. Points take precedence over `isError` in the markup
  // below, so a failed later reading does not replace a curve that is already drawn.
  const {
    data: points,
    isError,
    refetch,
  } = useQuery(botPnlChartQuery({ id }), { refetchInterval: BOT_STALE_TIME });
  const title = t('bots.details.screen.profitCurve.title');
  return (
    <View style={styles.section}>
      {points || isError ? (
        <Text variant="h4">{title}</Text>
      ) : (
        <Skeleton>
          <BoneHeading style={styles.bone} type="h4" />
        </Skeleton>
      )}
      <View style={styles.area}>
        {points && (
          <Chart
            accessibilityLabel={title}
            option={(dims) => botPnlChartOption(points, ticker, { dims, theme })}
            style={styles.chart}
            testID="BotProfitCurve"
          />
        )}
        {!points && isError && (
          <LoadFailed onRetry={refetch} title={t('bots.details.screen.profitCurve.failed')} />
        )}
      </View>
    </View>
  );
}

/**
 * The fixed height of `area` keeps the rows below from jumping when the chart or the failure
 * arrives, and gives the `flex: 1` of `chart` something to fill.
 */
const styles = Styles.create({
  section: { gap: SPACE.s },
  bone: { maxWidth: '50%' },
  area: { height: 260, justifyContent: 'center' },
  chart: { flex: 1 },
});
