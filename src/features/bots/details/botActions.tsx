// What can be done with a bot from its details.
import ArrowUpFromLine from 'lucide-react-native/icons/arrow-up-from-line';
import ChartCandlestick from 'lucide-react-native/icons/chart-candlestick';
import CircleStop from 'lucide-react-native/icons/circle-stop';
import History from 'lucide-react-native/icons/history';
import Pencil from 'lucide-react-native/icons/pencil';
import Plus from 'lucide-react-native/icons/plus';
import Share2 from 'lucide-react-native/icons/share-2';
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import { View } from 'react-native';
import { BotStatus, BotType } from '#/shared/api/core/enums/botEnums';
import {
  ButtonIcon,
  ButtonSimple,
  modalIsAnyPresented,
  modalLazy,
  modalPresent,
  Screen,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { ActionButton, ActionRow } from '#/shared/designSystem/components/button/ActionButton';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRouteIsRegistered } from '#/shared/navigation/core/useRouteIsRegistered';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { BotSpotStopModal } from '../components/modal/BotSpotStopModal';
import { type BotDetails, botIsRunning } from '../core/bot';
import { botCaptureHistoryClick, botCaptureShareClick } from '../utils/analytics/botCapture';
import { botDemoSyncWithMarket } from '../utils/demo/botDemo';
import { useBotCreateNavigate, useCheckTradingBotAccess } from '../utils/useBotCreateNavigate';

/**
 * The import sits inside a function, so the modal's module is not loaded along with this one.
 * `then` picks the named export, as the component itself is what has to be handed over. Defined
 * once at module level, the modal keeps its identity between renders.
 */
const BotSpotWithdrawProfitsModal = modalLazy(() =>
  import('../components/modal/BotSpotWithdrawProfitsModal').then(
    (m) => m.BotSpotWithdrawProfitsModal,
  ),
);
const BotShareModal = modalLazy(() =>
  import('../components/modal/BotShareModal').then((m) => m.BotShareModal),
);

/**
 * A plain function without hooks, so it can be called from any handler and not just from the
 * header button below.
 */
export function botShare(bot: BotDetails): void {
  // A share asked for while any modal is up does nothing. The check comes before the capture, so
  // such a tap is not counted either.
  if (modalIsAnyPresented()) return;
  botCaptureShareClick({ assets: bot.market, botId: bot.id, botType: bot.type });
  // Not awaited: callers do not learn how the modal ended, and the click is already captured by
  // now whether or not the user goes on to share.
  void modalPresent(BotShareModal, { bot });
}

/**
 * History and share are offered whatever the bot's state, so a stopped bot keeps both.
 */
export function BotDetailsHeaderButtons({ bot }: { bot: BotDetails }) {
  const navigation = useNavigation();
  // Where no such route is registered the chart button is left out, as navigating to it would lead
  // nowhere.
  const hasChart = useRouteIsRegistered('BotChart');
  const { id, market, type } = bot;
  // Captures the click and then navigates, with the same three properties as `botShare` sends.
  const historyOpen = () => {
    botCaptureHistoryClick({ assets: market, botId: id, botType: type });
    navigation.navigate('HistoryBotDetails', { id, type });
  };
  return (
    <View style={styles.header}>
      {hasChart && (
        <ButtonIcon
          accessibilityLabel={t('bots.details.action.chart')}
          Icon={ChartCandlestick}
          onPress={() => navigation.navigate('BotChart', { bot, market })}
          testID="BotDetails/chart"
        />
      )}
      <ButtonIcon
        accessibilityLabel={t('bots.details.action.history')}
        Icon={History}
        onPress={historyOpen}
        testID="BotDetails/history"
      />
      <ButtonIcon
        accessibilityLabel={t('bots.details.action.share')}
        Icon={Share2}
        onPress={() => botShare(bot)}
        testID="BotDetails/share"
      />
    </View>
  );
}

/** Of a bot that holds funds. These can be taken out even by a user who may no longer run bots. */
export function BotDetailsActions({ bot }: { bot: BotDetails }) {
  const { id, status, type } = bot;
  const navigation = useNavigation();
  // Called on each press, not while rendering. A falsy answer stops the `&&` before it navigates.
  // Withdraw and stop do not ask it, which is what leaves the way to the funds open.
  const accessCheck = useCheckTradingBotAccess();
  const { tradingBot } = useAppFeatures();
  const isRunning = botIsRunning(bot);
  // Increase, manual buy and edit need a running bot and a visible feature; withdraw needs just a
  // running bot; stop has no condition. So a running grid bot shows 4 buttons, a running DCA bot
  // 5, or 4 while its status is `Pending`, and with the feature hidden either kind shows 2.
  const canChange = isRunning && !featureIsHidden(tradingBot);
  const isGrid = type === BotType.SpotGrid;
  // Both routes take the same `id` parameter, so one button can serve the two kinds of bot.
  const increaseRoute = isGrid ? 'BotSpotGridIncreaseInvestment' : 'BotSpotDcaIncreaseInvestment';
  return (
    <ActionRow style={canChange ? styles.all : styles.few}>
      {canChange && (
        <ActionButton
          Icon={Plus}
          label="bots.details.action.increase"
          onPress={() => accessCheck() && navigation.navigate(increaseRoute, { id })}
          testID="BotDetails/increase"
        />
      )}
      {canChange && !isGrid && status !== BotStatus.Pending && (
        <ActionButton
          Icon={ShoppingCart}
          label="bots.details.action.manualBuy"
          onPress={() => accessCheck() && navigation.navigate('BotSpotDcaManuallyBuy', { id })}
          testID="BotDetails/manualBuy"
        />
      )}
      {canChange && (
        <ActionButton
          Icon={Pencil}
          label="bots.details.action.edit"
          onPress={() => accessCheck() && navigation.navigate('BotEdit', { id, type })}
          testID="BotDetails/edit"
        />
      )}
      {isRunning && (
        <ActionButton
          Icon={ArrowUpFromLine}
          label="bots.details.action.withdraw"
          onPress={() => modalPresent(BotSpotWithdrawProfitsModal, { id, type })}
          testID="BotDetails/withdraw"
        />
      )}
      <ActionButton
        Icon={CircleStop}
        label="bots.details.action.stop"
        onPress={() => modalPresent(BotSpotStopModal, { id, type })}
        testID="BotDetails/stop"
      />
    </ActionRow>
  );
}

/** Opens the form with a stopped bot's settings, in the mode that the bot ran in. */
export function BotReplicateButton({ bot: { id, market, type } }: { bot: BotDetails }) {
  // Both hooks run before the early return can happen. Moved below it, this one would be skipped
  // while the feature is hidden, and React needs the same hooks in every render.
  const navigateToBotCreate = useBotCreateNavigate();
  if (featureIsHidden(useAppFeatures().tradingBot)) return null;
  const replicate = () => {
    // Comes before the navigation, so the demo side has been told of the market by the time the
    // form opens.
    botDemoSyncWithMarket(market);
    return navigateToBotCreate({ id, market, type });
  };
  return (
    <Screen.ButtonContainer>
      <ButtonSimple
        onPress={replicate}
        testID="BotDetails/replicate"
        text={t('bots.details.action.replicate')}
      />
    </Screen.ButtonContainer>
  );
}

/**
 * The full set of buttons spreads over the row. The one or two that are left without the right to
 * change would be pushed to opposite ends that way, so they line up from the start.
 */
const styles = Styles.create({
  header: { flexDirection: 'row', gap: SPACE.xl },
  all: { justifyContent: 'space-between' },
  few: { justifyContent: 'flex-start' },
});
