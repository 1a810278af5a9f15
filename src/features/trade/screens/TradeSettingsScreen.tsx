/*
 * Lets the user set up the trade screen, along two separate paths. The chart, the favourites, the
 * depth style and the performance live in `tradeStore`: a press ends in a store action, and the
 * screen redraws from the store. The position mode is read by a query and changed by a mutation
 * instead, so it can be unknown, and a change of it can end in more than one way.
 * `PositionModeCell` handles all of that by itself.
 */
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down';
import ChartCandlestick from 'lucide-react-native/icons/chart-candlestick';
import Star from 'lucide-react-native/icons/star';
import Timer from 'lucide-react-native/icons/timer';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  modalPresent,
  Screen,
  SPACE,
  Text,
  toastInfoShow,
  toastSuccessShow,
  useStore,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { DepthStyleIcon } from '../components/orderBook/DepthStyleIcon';
import { TradeChoiceModal } from '../components/settings/TradeChoiceModal';
import {
  TradeSettingCell,
  TradeSettingCellRadio,
  TradeSettingPerformanceCell,
  TradeSettingsCellToggle,
} from '../components/settings/tradeSettingCells';
import { TradeChartType } from '../core/chart/TradeChartType';
import { TradeDepthStyle } from '../core/orderBook/TradeDepthStyle';
import { TradePositionMode } from '../core/position/TradePositionMode';
import {
  tradePositionModeMutation,
  tradePositionModeQuery,
} from '../core/position/tradePositionModeQuery';
import { TradeStorePerformance } from '../core/store/TradeStorePerformance';
import { tradeStore } from '../core/store/tradeStore';

/** How the user likes the trade screen. */
export function TradeSettingsScreen() {
  const isLoggedIn = useIsLoggedIn();
  const hasFutures = !featureIsHidden(useAppFeatures().futures);
  // Subscribes to the whole state, so a change of any field redraws this screen, even of one it
  // doesn't show, such as `intervals`. With `actions` taken out, `settings` holds values only.
  const { actions, ...settings } = useStore(tradeStore, (state) => state);
  // Without futures the margin chart isn't offered. Nothing is stored until the modal's promise
  // resolves with a choice; the cell's text then follows from the store.
  const chartTypeChoose = () =>
    modalPresent(TradeChoiceModal<TradeChartType>, {
      options: Object.values(TradeChartType)
        .filter((type) => hasFutures || type !== TradeChartType.Margin)
        .map((value) => ({
          description: t(`tradeSettings.chartType.${value}`),
          title: t(`chart.type.${value}`),
          value,
        })),
      selected: settings.chartType,
      title: t('tradeSettings.chartType.title'),
    }).then(actions.setChartType);

  return (
    <Screen testID="TradeSettings">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }}>
        <View style={{ gap: SPACE.s }}>
          {isLoggedIn && hasFutures && <PositionModeCell />}
          <TradeSettingCell
            Icon={ChartCandlestick}
            onPress={chartTypeChoose}
            text={t(`chart.type.${settings.chartType}`)}
            title={t('tradeSettings.chartType.title')}
          />
          <TradeSettingsCellToggle
            Icon={Timer}
            isSelected={settings.chartIsCandleCountdownEnabled}
            onPress={actions.setChartIsCandleCountdownEnabled}
            title={t('chart.settings.countdown')}
          />
          <TradeSettingsCellToggle
            Icon={Star}
            isSelected={settings.isFavoritesCycleVisible}
            onPress={actions.setFavoritesCycleVisible}
            title={t('tradeSettings.favorites')}
          />
        </View>
        <View>
          <Text variant="h4">{t('trade.depth.style.title')}</Text>
          {Object.values(TradeDepthStyle).map((style) => (
            <TradeSettingCellRadio
              Icon={<DepthStyleIcon depthStyle={style} />}
              iconHeight={24}
              isSelected={style === settings.depthStyle}
              key={style}
              onPress={() => actions.setDepthStyle(style)}
              title={t(`trade.depth.style.${style}`)}
            />
          ))}
        </View>
        <View>
          <Text variant="h4">{t('tradeSettings.performance.title')}</Text>
          {Object.values(TradeStorePerformance).map((level) => (
            <TradeSettingPerformanceCell
              isSelected={level === settings.performance}
              key={level}
              onPress={actions.setPerformance}
              value={level}
            />
          ))}
        </View>
      </Screen.Content>
    </Screen>
  );
}

/**
 * A component of its own so that its query runs only where the cell is shown: a hook can't be
 * called conditionally, but a component can be mounted conditionally.
 */
function PositionModeCell() {
  const { data, isError } = useQuery(tradePositionModeQuery());
  // A change whose outcome is unknown may have made the mode read before another one.
  const current = isError ? undefined : data;
  // Tells a failure from waiting: the text stays empty until the first answer comes and turns into
  // `FORMAT_MISSING` after an error.
  const unknown = isError ? FORMAT_MISSING : '';
  // Asks first, then sends, then reports. If the modal or the mutation throws, the steps after it
  // don't run, so neither toast below appears.
  const change = useAction(
    async () => {
      // While the mode is unknown, `selected` is undefined, so the modal isn't told of a current
      // choice.
      const mode = await modalPresent(TradeChoiceModal<TradePositionMode>, {
        options: Object.values(TradePositionMode).map((value) => ({
          description: t(`tradeSettings.positionMode.${value}.desc`),
          title: t(`tradeSettings.positionMode.${value}.label`),
          value,
        })),
        selected: current,
        title: t('tradeSettings.positionMode.title'),
      });
      // Choosing the mode already in force sends nothing. While the mode is unknown `current` is
      // undefined, so whichever mode is chosen goes out, even if it turns out to be the one in
      // force.
      if (mode === current) return;
      // A falsy result isn't treated as an error: it leads to the info toast, and only a truthy
      // one to the success toast.
      const isChanged = await mutationExecute(tradePositionModeMutation(), mode);
      if (isChanged) toastSuccessShow(t('tradeSettings.positionMode.done'));
      else toastInfoShow(t('tradeSettings.positionMode.noted'));
    },
    { whereToLook: t('tradeSettings.positionMode.unknown') },
  );
  return (
    <TradeSettingCell
      Icon={ArrowUpDown}
      onPress={change.run}
      text={current ? t(`tradeSettings.positionMode.${current}.label`) : unknown}
      title={t('tradeSettings.positionMode.title')}
    />
  );
}
