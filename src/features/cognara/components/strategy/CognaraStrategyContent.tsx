/*
 * Draws what a strategy is doing: a notice that signals are missing, its open position, a notice
 * that it has stopped, or the status of its waiting. `cognaraStrategyView` makes the choice, and a
 * switch turns its answer into one of these blocks. The waiting block polls for its status and the
 * position block draws the figures that come with the strategy; both take the live price of the
 * strategy's first market from the same hook. The button for asking belongs to the waiting block
 * alone.
 */
import MessageCircle from 'lucide-react-native/icons/message-circle';
import { View } from 'react-native';
import { marketDynamicMatchListQuery } from '#/features/markets/core/market/api/marketDynamicMatchListQuery';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  BadgeDefault,
  BadgeInfo,
  BadgeLoss,
  type BadgeMember,
  BadgeProfit,
  BadgeSimple,
  BadgeWarning,
  ButtonSecondary,
  ButtonSimple,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import {
  type CognaraStopReason,
  CognaraStrategyState,
  CognaraWaitingVerdict,
} from '../../core/api/cognaraEnums';
import {
  type CognaraPosition,
  type CognaraStrategy,
  cognaraStrategyWaitingStatusQuery,
} from '../../core/api/cognaraStrategies';
import { COGNARA_WAITING_STATUS_POLL_INTERVAL, CognaraFace } from '../../core/cognaraConstants';
import {
  CognaraStrategyView,
  cognaraPositionIsLong,
  cognaraPositionPnlPct,
  cognaraStopIsManual,
  cognaraStrategyIsChanging,
  cognaraStrategyView,
} from '../../core/cognaraStrategy';
import { cognaraPriceFormat } from '../../utils/cognaraFormat';
import { CognaraFaceThinking } from '../CognaraFaceImage';
import { CognaraPanel } from '../CognaraPanel';
import { CognaraStateResult } from '../cognaraStates';
import { CognaraLine, CognaraStrategyPnl } from './CognaraStrategyHeading';

/**
 * A verdict without an entry gets `BadgeDefault` where the chip is drawn, so a new one needs an
 * entry only if it is to look different.
 */
const CHIP_BADGES: Partial<Record<CognaraWaitingVerdict, BadgeMember>> = {
  [CognaraWaitingVerdict.EntryNear]: BadgeInfo,
  [CognaraWaitingVerdict.EntryOnTrigger]: BadgeInfo,
  [CognaraWaitingVerdict.WaitLong]: BadgeWarning,
};

/**
 * Hooks can't be skipped, so without a market the query is given an empty list and disabled. With
 * a market the price is still undefined until the answer holds an entry under that market's name.
 */
function useLivePrice(market: string | undefined) {
  const { data } = useQuery(marketDynamicMatchListQuery({ markets: market ? [market] : [] }), {
    enabled: Boolean(market),
  });
  return market ? data?.[market]?.price : undefined;
}

function CognaraWaitingPrice({ asset, market }: { asset: string; market: string | undefined }) {
  const price = useLivePrice(market);
  // Compared with null and not tested for truth, so a price of 0 would still be shown.
  if (price == null) return null;
  return (
    <BaseTrans
      color="textHint"
      components={{ Price: <Text color="textHead" /> }}
      i18nKey="cognara.strategy.waiting.currentPrice"
      style={styles.centred}
      values={{ price: cognaraPriceFormat(price, asset) }}
    />
  );
}

type ContentProps = {
  strategy: CognaraStrategy;
  /**
   * Puts the ask button into its loading look, and so matters only together with `onAsk`.
   */
  isAsking: boolean;
  /**
   * Undefined leaves the button out.
   */
  onAsk: (() => void) | undefined;
};

function CognaraWaitingStatusBlock({ isAsking, onAsk, strategy }: ContentProps) {
  const { asset, id, markets, state } = strategy;
  // Not asked for while the strategy is changing. A status fetched earlier can still be at hand
  // then, which is why `statusRender` checks for the change once more before it shows one.
  const { data: status, isPending } = useQuery(cognaraStrategyWaitingStatusQuery({ id }), {
    enabled: !cognaraStrategyIsChanging(strategy),
    refetchInterval: COGNARA_WAITING_STATUS_POLL_INTERVAL,
  });
  // The order of the checks matters. Loading and changing come first and show the thinking face;
  // next comes the lack of a status, as after a failed request, where an active strategy gets a
  // general title and any other state leaves the place empty; after that the fields of `status`
  // can be read.
  const statusRender = () => {
    if (isPending || cognaraStrategyIsChanging(strategy)) return <CognaraFaceThinking size={80} />;
    if (!status)
      return (
        state === CognaraStrategyState.Active && (
          <Text style={styles.centred} variant="h3">
            {t('cognara.strategy.waiting.title')}
          </Text>
        )
      );
    // `line2` is turned into a boolean first, because an empty string would otherwise become a
    // child of the View, and React Native takes strings only inside Text. With no market,
    // `markets[0]` is undefined and the price line draws nothing.
    return (
      <>
        <BadgeSimple
          Badge={CHIP_BADGES[status.verdict] ?? BadgeDefault}
          size="l"
          style={styles.chip}
          text={status.chip}
        />
        <Text style={styles.centred} variant="h4">
          {status.line1}
        </Text>
        <CognaraWaitingPrice asset={asset} market={markets[0]} />
        {!!status.line2 && (
          <Text color="textHint" style={styles.centred}>
            {status.line2}
          </Text>
        )}
      </>
    );
  };
  return (
    <View style={styles.waiting} testID="CognaraWaitingStatus">
      {statusRender()}
      {onAsk && (
        <ButtonSimple
          Button={ButtonSecondary}
          IconLeft={MessageCircle}
          loading={isAsking}
          onPress={onAsk}
          size="m"
          style={styles.ask}
          testID="CognaraStrategyAsk"
          text={t('cognara.strategy.waiting.ask')}
        />
      )}
    </View>
  );
}

/**
 * The profit comes with the position and isn't worked out from the live price shown below it, so
 * for a moment the two can disagree.
 */
function CognaraStrategyPosition({
  position,
  strategy,
}: {
  position: CognaraPosition;
  strategy: CognaraStrategy;
}) {
  const { maybeHide } = useBalanceHidden();
  const {
    asset,
    markets: [market],
  } = strategy;
  const price = useLivePrice(market);
  // Has three values: undefined leaves the badge out, while false means short. A plain test for
  // truth would lose the badge of a short position.
  const isLong = cognaraPositionIsLong(position);
  // The sign is dropped because the badge tells the side: an amount of -0.5 is shown as 0.5.
  // Without a market the amount is formatted without a ticker.
  const size = formatMoney(
    convertDecimal(position.amount)?.abs(),
    market && marketMetaGuess(market).stockTicker,
  );
  // With balances hidden, the size and the profit's amount are masked; the prices and the
  // percentage stay in sight.
  return (
    <CognaraPanel testID="CognaraStrategyPosition">
      <View style={styles.head}>
        <Text variant="h4">{t('cognara.strategy.position.title')}</Text>
        {isLong !== undefined && (
          <BadgeSimple
            Badge={isLong ? BadgeProfit : BadgeLoss}
            text={t(isLong ? 'cognara.strategy.position.long' : 'cognara.strategy.position.short')}
          />
        )}
      </View>
      <CognaraLine title={t('cognara.strategy.position.pnl')}>
        <CognaraStrategyPnl
          amount={position.pnl}
          asset={asset}
          pct={cognaraPositionPnlPct(position, strategy)}
        />
      </CognaraLine>
      <CognaraLine title={t('cognara.strategy.position.size')}>{maybeHide(size)}</CognaraLine>
      <CognaraLine title={t('cognara.strategy.position.entry')}>
        {cognaraPriceFormat(position.entryPrice, asset)}
      </CognaraLine>
      <CognaraLine title={t('cognara.strategy.position.price')}>
        {cognaraPriceFormat(price, asset)}
      </CognaraLine>
      <CognaraLine title={t('cognara.strategy.position.takeProfit')}>
        {cognaraPriceFormat(position.takeProfitPrice, asset)}
      </CognaraLine>
      <CognaraLine title={t('cognara.strategy.position.stopLoss')}>
        {cognaraPriceFormat(position.stopLossPrice, asset)}
      </CognaraLine>
    </CognaraPanel>
  );
}

/**
 * Without a reason the title is the plain status text. A manual stop takes the `title` key, and
 * any other reason takes `titleAuto`.
 */
function stoppedTitle(reason: CognaraStopReason | null): string {
  if (reason == null) return t('cognara.strategy.status.stopped');
  return t(`cognara.strategy.stopped.${cognaraStopIsManual(reason) ? 'title' : 'titleAuto'}`);
}

/** What the strategy is doing, or why it isn't. */
export function CognaraStrategyContent(props: ContentProps) {
  // `props` is kept whole because the waiting block takes the same ones.
  const { strategy } = props;
  const { position, stopReason } = strategy;
  // The view is told whether there is a position, yet the Position case checks again, since that
  // narrows the type for the component. There is no default: a new view draws nothing until it has
  // a case here.
  switch (cognaraStrategyView(strategy, !!position)) {
    case CognaraStrategyView.Degraded:
      return (
        <CognaraStateResult
          face={CognaraFace.NoSignals}
          testID="CognaraStrategyDegraded"
          text={t('cognara.strategy.noSignals.text')}
          title={t('cognara.strategy.noSignals.title')}
        />
      );
    case CognaraStrategyView.Position:
      return position && <CognaraStrategyPosition position={position} strategy={strategy} />;
    case CognaraStrategyView.Stopped:
      return (
        <CognaraStateResult
          face={CognaraFace.Stopped}
          testID="CognaraStrategyStopped"
          text={t('cognara.strategy.stopped.text')}
          title={stoppedTitle(stopReason)}
        />
      );
    case CognaraStrategyView.Waiting:
      return <CognaraWaitingStatusBlock {...props} />;
  }
}

/**
 * `flexGrow` together with the centring puts the waiting block in the middle of the height that
 * its parent has to spare.
 */
const styles = Styles.create({
  waiting: {
    alignItems: 'center',
    flexGrow: 1,
    gap: SPACE.s,
    justifyContent: 'center',
    padding: SPACE.l,
  },
  centred: { textAlign: 'center' },
  chip: { alignSelf: 'center' },
  ask: { marginTop: SPACE.s },
  head: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
});
