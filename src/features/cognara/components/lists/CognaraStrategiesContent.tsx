/*
 * Provides the pieces from which screens build a list of running or stopped strategies: tabs, a
 * total, a cell, a way to a new chat and the list itself. The list takes the query and the
 * strategies from its caller and fetches nothing on its own except further pages. The caller also
 * supplies the header, usually made of the tabs and the total, so that these scroll with the rows.
 * Pressing a cell captures the click and opens that strategy.
 */
import type { ReactElement } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BaseFlashList,
  ButtonSecondary,
  ButtonSimple,
  Pressable,
  SPACE,
  Styles,
  TabFilter,
  TabSimple,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CognaraTab } from '#/shared/navigation/routeValues/CognaraTab';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { dateFormat } from '#/shared/time/dateFormat';
import type { CognaraPortfolio, CognaraStrategy } from '../../core/api/cognaraStrategies';
import { CognaraChatSource, CognaraFace } from '../../core/cognaraConstants';
import { cognaraCapitalFigure, cognaraPnlFigures } from '../../core/cognaraStrategy';
import type { useCognaraStrategies } from '../../core/useCognaraStrategies';
import { cognaraAccessCheck } from '../../utils/cognaraAccessCheck';
import { cognaraCaptureStrategyClick } from '../../utils/cognaraCapture';
import { cognaraMoneyFormat } from '../../utils/cognaraFormat';
import { cognaraNewChatParams } from '../../utils/cognaraNavigation';
import {
  CognaraBones,
  CognaraDivider,
  CognaraListSeparator,
  CognaraNextPage,
  cognaraNextPageOf,
  useCognaraPanelStyle,
} from '../CognaraPanel';
import { CognaraCentred, CognaraStateResult, useCognaraErrorState } from '../cognaraStates';
import {
  CognaraLine,
  CognaraStrategyBadges,
  CognaraStrategyHeading,
  CognaraStrategyPnl,
} from '../strategy/CognaraStrategyHeading';

/**
 * Controlled by its caller: it keeps no selection of its own and only passes the pressed tab to
 * onTabChange.
 */
export function CognaraStrategyTabs({
  onTabChange,
  running = 0,
  tab,
}: {
  onTabChange: (tab: CognaraTab) => void;
  /**
   * Must be passed, though it may be undefined while the portfolio is unknown. That becomes 0, and
   * at 0 the counter is left out.
   */
  running: number | undefined;
  tab: CognaraTab;
}) {
  return (
    <TabFilter.Container onValueChange={onTabChange} selectedValue={tab}>
      <TabFilter testID="CognaraStrategies/active" value={CognaraTab.Active}>
        <TabFilter.Title numberOfLines={1}>{t('cognara.strategies.tab.active')}</TabFilter.Title>
        {running > 0 && <TabFilter.Counter count={running} maxDigits={2} />}
      </TabFilter>
      <TabSimple
        Tab={TabFilter}
        testID="CognaraStrategies/stopped"
        title={t('cognara.main.tab.stopped')}
        value={CognaraTab.Stopped}
      />
    </TabFilter.Container>
  );
}

/** What the running strategies hold together; nothing where the exchange doesn't add that up. */
export function CognaraTradeTotal({ portfolio }: { portfolio?: CognaraPortfolio }) {
  const { maybeHide } = useBalanceHidden();
  // The defaults make the component work without a portfolio: the asset falls back to
  // CURRENCY_STABLE and the other values stay undefined.
  const { asset = CURRENCY_STABLE, pnlAmount, pnlPct, running, totalAmount } = portfolio ?? {};
  // Only a portfolio that has arrived without a total hides the block. The loose comparison
  // catches both null and undefined, so a total of 0 is still shown, and a missing portfolio still
  // draws the title and the amount line.
  if (portfolio && totalAmount == null) return null;
  // The double negation below turns a running count of 0 into false. A bare 0 would be rendered as
  // text outside a Text, which React Native rejects.
  return (
    <View style={styles.total}>
      <Text>{t('cognara.strategies.total')}</Text>
      <Text adjustsFontSizeToFit numberOfLines={1} testID="CognaraTotal" variant="accent-l">
        {maybeHide(cognaraMoneyFormat(totalAmount, asset))}
      </Text>
      {!!running && <CognaraStrategyPnl amount={pnlAmount} asset={asset} pct={pnlPct} />}
    </View>
  );
}

export function CognaraStrategyCell({
  onPress,
  strategy,
}: {
  onPress: () => void;
  strategy: CognaraStrategy;
}) {
  const { maybeHide } = useBalanceHidden();
  // The amounts of a cell are shown in the strategy's own asset, not in a common currency.
  const { asset, id, stoppedAt } = strategy;
  const capital = cognaraCapitalFigure(strategy, t);
  // The title heads the line, while the remaining figures are spread into CognaraStrategyPnl as
  // its props.
  const { title, ...pnl } = cognaraPnlFigures(strategy, t);
  // The panel style is a hook called inside the style array, so no early return may be put above
  // this point.
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={[useCognaraPanelStyle(), styles.cell]}
      testID={`CognaraStrategyCell/${id}`}
    >
      <CognaraStrategyHeading strategy={strategy} />
      <CognaraStrategyBadges strategy={strategy} />
      <View style={styles.divider}>
        <CognaraDivider />
      </View>
      <CognaraLine title={capital.title}>
        {maybeHide(cognaraMoneyFormat(capital.amount, asset))}
      </CognaraLine>
      <CognaraLine title={title}>
        <CognaraStrategyPnl {...pnl} asset={asset} />
      </CognaraLine>
      {stoppedAt != null && (
        <CognaraLine title={t('cognara.strategy.stoppedAt')}>
          {dateFormat(new Date(stoppedAt))}
        </CognaraLine>
      )}
    </Pressable>
  );
}

/**
 * The callback decides both the text and the button: without onNewChat the text doesn't mention a
 * chat that the user couldn't start from here.
 */
function CognaraStrategiesEmpty({ onNewChat }: { onNewChat?: () => void }) {
  return (
    <CognaraCentred>
      <CognaraStateResult
        face={CognaraFace.Empty}
        text={t(
          onNewChat ? 'cognara.strategies.empty.newChatText' : 'cognara.strategies.empty.text',
        )}
        title={t('cognara.strategies.empty.title')}
      >
        {onNewChat && (
          <ButtonSimple
            Button={ButtonSecondary}
            onPress={onNewChat}
            testID="CognaraStrategiesNewChat"
            text={t('cognara.chat.newChat')}
          />
        )}
      </CognaraStateResult>
    </CognaraCentred>
  );
}

/** Gives the way to a new chat from a list of strategies. */
export function useCognaraNewChat(tab: CognaraTab): () => void {
  const navigation = useNavigation();
  const features = useAppFeatures();
  // Tells the chat which list the user came from. Every tab other than Stopped counts as the
  // active list.
  const source =
    tab === CognaraTab.Stopped
      ? CognaraChatSource.StoppedStrategy
      : CognaraChatSource.ActiveStrategies;
  // The access check runs at the press, not at render, so the button can be shown to everyone.
  // When the check returns false, no navigation follows.
  return () => {
    if (cognaraAccessCheck(features)) navigation.navigate('Cognara', cognaraNewChatParams(source));
  };
}

/**
 * Two props are picked from the hook's return type, so a caller can pass on what
 * useCognaraStrategies gave it and a change of the hook shows up here as a type error.
 */
type CognaraStrategiesContentProps = Pick<
  ReturnType<typeof useCognaraStrategies>,
  'list' | 'strategies'
> & {
  contentContainerStyle?: StyleProp<ViewStyle>;
  /**
   * An element and not a component: a component created anew on each render of the caller would be
   * mounted again each time and lose the state inside the header.
   */
  ListHeaderComponent: ReactElement;
  /**
   * Left out by callers that offer a new chat elsewhere or don't want to suggest one. It only
   * matters when the list is empty.
   */
  onNewChat?: () => void;
};

export function CognaraStrategiesContent({
  contentContainerStyle,
  list,
  ListHeaderComponent,
  onNewChat,
  strategies,
}: CognaraStrategiesContentProps) {
  const navigation = useNavigation();
  // Used only in place of missing rows, so if loading a further page fails, the strategies already
  // loaded stay visible.
  const errorState = useCognaraErrorState([list]);
  const open = (strategy: CognaraStrategy) => {
    cognaraCaptureStrategyClick(strategy);
    navigation.navigate('CognaraStrategy', { id: strategy.id });
  };
  // With no rows there are three cases, tried in order: an error, then loaded data that is really
  // empty, then placeholders while the first page is on its way. Swapping the last two would
  // announce an empty list during loading.
  return (
    <BaseFlashList
      contentContainerStyle={[styles.list, contentContainerStyle]}
      data={strategies}
      ItemSeparatorComponent={CognaraListSeparator}
      keyExtractor={({ id }) => id}
      ListEmptyComponent={
        errorState ??
        (list.data ? (
          <CognaraStrategiesEmpty onNewChat={onNewChat} />
        ) : (
          <CognaraBones count={4} height={200} />
        ))
      }
      ListFooterComponent={<CognaraNextPage list={list} />}
      ListHeaderComponent={ListHeaderComponent}
      onEndReached={cognaraNextPageOf(list)}
      onEndReachedThreshold={0.5}
      renderItem={({ item }) => <CognaraStrategyCell onPress={() => open(item)} strategy={item} />}
      showsVerticalScrollIndicator={false}
      testID="CognaraStrategiesList"
      toSides
      withRefresh
    />
  );
}

/**
 * The total starts from a width of 150 and takes up spare room, which lets a neighbour wrap below
 * it on a narrow row. The list content grows to the full height so the empty state has room to
 * centre. A caller's container style comes after this one and can override its bottom padding.
 */
const styles = Styles.create({
  total: {
    alignItems: 'flex-start',
    flexBasis: 150,
    flexGrow: 1,
    flexShrink: 1,
    gap: SPACE.xs,
  },
  cell: { gap: SPACE.s },
  divider: { paddingVertical: SPACE.xs },
  list: { flexGrow: 1, paddingBottom: SPACE.l },
});
