/*
 * Shows one launched strategy and offers what can be done with it: chat, share, add money, claim,
 * withdraw and stop. The screen keeps the strategy polled and hands each new answer to the body,
 * which works out again which actions are on offer, so menu and buttons follow the strategy's
 * state. Actions that put money in, open the chat or change reinvesting first check the user's
 * access; those that take money out do not. Strategy figures come from shared functions, which
 * keeps them the same wherever they are shown.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useLiteHistoryProReturn } from '#/shared/appMode/useLiteHistoryProReturn';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  AlertPlain,
  AlertSimple,
  ButtonSecondary,
  ButtonSimple,
  modalLazy,
  modalPresent,
  Screen,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CognaraTab } from '#/shared/navigation/routeValues/CognaraTab';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { CognaraPanel, CognaraReinvestSwitch } from '../components/CognaraPanel';
import { CognaraScreenWaiting, useCognaraErrorState } from '../components/cognaraStates';
import {
  CognaraClaimModal,
  CognaraConfirmStopModal,
  CognaraWithdrawUnavailableModal,
} from '../components/modals/strategyModals';
import { CognaraStrategyContent } from '../components/strategy/CognaraStrategyContent';
import {
  CognaraLine,
  CognaraStrategyBadges,
  CognaraStrategyHeading,
  CognaraStrategyPnl,
} from '../components/strategy/CognaraStrategyHeading';
import {
  CognaraStrategyMenuButton,
  type CognaraStrategyMenuEntry,
} from '../components/strategy/CognaraStrategyMenu';
import { cognaraStrategyReinvestMutation } from '../core/api/cognaraCapital';
import { CognaraErrorCode, CognaraStrategyState } from '../core/api/cognaraEnums';
import { cognaraErrorIs } from '../core/api/cognaraErrors';
import {
  type CognaraSession,
  cognaraSessionQuery,
  cognaraStrategyChatOpenMutation,
} from '../core/api/cognaraSessions';
import { cognaraConfigQuery } from '../core/api/cognaraSettings';
import { type CognaraStrategy, cognaraStrategyFeeQuery } from '../core/api/cognaraStrategies';
import { COGNARA_POLL_INTERVAL } from '../core/cognaraConstants';
import { cognaraShareIsAvailable } from '../core/cognaraShare';
import {
  cognaraCapitalFigure,
  cognaraPnlFigures,
  cognaraStrategyIsLive,
  cognaraStrategyIsOpen,
} from '../core/cognaraStrategy';
import { useCognaraStrategy } from '../core/useCognaraStrategies';
import { cognaraAccessCheck } from '../utils/cognaraAccessCheck';
import { cognaraMoneyFormat, cognaraPnlColor } from '../utils/cognaraFormat';
import {
  CognaraWithdrawResult,
  CognaraWithdrawState,
  cognaraActionFail,
  cognaraFundsIsGain,
  cognaraWithdrawStateOf,
} from '../utils/cognaraFunds';

/**
 * The three funds modals come from one module, and a modal loaded this way is imported apart from
 * the screen.
 */
const CognaraIncreaseModal = modalLazy(() =>
  import('../components/modals/fundsModals').then((m) => m.CognaraIncreaseModal),
);
const CognaraClaimAmountModal = modalLazy(() =>
  import('../components/modals/fundsModals').then((m) => m.CognaraClaimAmountModal),
);
const CognaraWithdrawModal = modalLazy(() =>
  import('../components/modals/fundsModals').then((m) => m.CognaraWithdrawModal),
);
const CognaraShareModal = modalLazy(() =>
  import('../components/modals/CognaraShareModal').then((m) => m.CognaraShareModal),
);

/**
 * Finds or opens the chat that belongs to a strategy and then goes to it. It adds to the action
 * whether the chat can be offered at all.
 */
function useStrategyChat(strategy: CognaraStrategy) {
  const { id, sessionId } = strategy;
  const navigation = useNavigation();
  // A strategy without a session has nothing to fetch, so the query is skipped.
  const { data: held } = useQuery<CognaraSession>(
    sessionId == null ? queryConfigSkip() : cognaraSessionQuery({ id: sessionId }),
  );
  const [isUnavailable, setIsUnavailable] = useState(false);
  // Only a 409 with this code means that the strategy can have no chat. It is remembered, and
  // undefined is returned so that the action ends without navigating. Any other error is thrown on
  // for the action to deal with.
  const openFail = (error: unknown) => {
    if (!cognaraErrorIs(error, CognaraErrorCode.StrategyChatUnavailable, 409)) throw error;
    setIsUnavailable(true);
    return undefined;
  };
  const open = useAction(
    async (question?: string) => {
      // An open session that is already loaded is reused without a request. A closed one, or none,
      // asks the server to open a chat for the strategy.
      const session =
        held && !held.isClosed
          ? held
          : await mutationExecute(cognaraStrategyChatOpenMutation(), { id }).catch(openFail);
      // Stays undefined when the chat proved unavailable, and onDone then does not push the
      // screen.
      return session && { chatOnly: true, question, sessionId: session.id, tab: CognaraTab.Chat };
    },
    { leadsTo: 'Cognara', onDone: (params) => params && navigation.push('Cognara', params) },
  );
  // Once found unavailable, the chat is no longer offered for as long as this body stays mounted.
  return {
    ...open,
    isOffered: cognaraStrategyIsLive(strategy) && !isUnavailable,
    isUnavailable,
  };
}

/**
 * The money panel: capital, PnL, claimable amount, fees paid and the reinvest switch, each row
 * with its own condition.
 */
function Figures({ strategy }: { strategy: CognaraStrategy }) {
  const { maybeHide } = useBalanceHidden();
  const features = useAppFeatures();
  const { asset, claimableAmount, id, reinvestMode } = strategy;
  const { data: config } = useQuery(cognaraConfigQuery());
  // The fee is a query of its own, so it needs its own polling to keep pace with the strategy
  // above it.
  const { data: fee } = useQuery(cognaraStrategyFeeQuery({ id }), {
    refetchInterval: COGNARA_POLL_INTERVAL,
    staleTime: 0,
  });
  const reinvest = useAction(
    async (enabled: boolean) => {
      // Reinvesting puts money back to work, so unlike a claim it is refused to a user without
      // access.
      if (!cognaraAccessCheck(features)) return;
      await mutationExecute(cognaraStrategyReinvestMutation(), { enabled, id }).catch(
        cognaraActionFail,
      );
    },
    { whereToLook: t('cognara.strategy.reinvestWhereToLook') },
  );
  const capital = cognaraCapitalFigure(strategy, t);
  // The title goes to the line, and what remains, the amount and the percentage, is spread into
  // the PnL component.
  const { title, ...pnl } = cognaraPnlFigures(strategy, t);
  // The fee row is there while the fee loads and goes away only if the answer has no paid amount.
  // The claimable row and the switch test for null, so an amount of '0' and a reinvest mode of
  // false are still shown. The switch also needs an open strategy and the config's consent.
  return (
    <CognaraPanel>
      <View>
        <Text>{capital.title}</Text>
        <Text testID="CognaraStrategyCapital" variant="accent-l">
          {maybeHide(cognaraMoneyFormat(capital.amount, asset))}
        </Text>
      </View>
      <CognaraLine title={title}>
        <CognaraStrategyPnl {...pnl} asset={asset} />
      </CognaraLine>
      {cognaraStrategyIsLive(strategy) && claimableAmount != null && (
        <CognaraLine title={t('cognara.strategy.claimable')}>
          <Text color={cognaraPnlColor(claimableAmount)} testID="CognaraStrategyClaimable">
            {maybeHide(cognaraMoneyFormat(claimableAmount, asset))}
          </Text>
        </CognaraLine>
      )}
      {(!fee || fee.paidAmount != null) && (
        <CognaraLine title={t('cognara.strategy.feesPaid')}>
          {maybeHide(cognaraMoneyFormat(fee?.paidAmount, asset))}
        </CognaraLine>
      )}
      {cognaraStrategyIsOpen(strategy) && config?.features?.reinvest && reinvestMode != null && (
        <CognaraReinvestSwitch
          loading={reinvest.isPending}
          onValueChange={reinvest.run}
          value={reinvestMode}
        />
      )}
    </CognaraPanel>
  );
}

/**
 * Everything below the loaded state. It expects a strategy that is present and derives each action
 * from it on every render.
 */
function StrategyBody({ strategy }: { strategy: CognaraStrategy }) {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const chat = useStrategyChat(strategy);
  const { claimableAmount, id } = strategy;
  const withdrawState = cognaraWithdrawStateOf(strategy);
  const isOpen = cognaraStrategyIsOpen(strategy);

  // Whatever takes money out is never checked: it stays open to a user who has lost the feature.
  const checked = (act: () => Promise<unknown>) => () => cognaraAccessCheck(features) && act();
  // A position known to be open skips the withdraw form. The form can come back with the same
  // result, for instance when a position opens while it is up, and both ways lead to the one
  // explanation.
  const withdraw = async () => {
    const result =
      withdrawState === CognaraWithdrawState.PositionOpen
        ? CognaraWithdrawResult.PositionOpen
        : await modalPresent(CognaraWithdrawModal, { id });
    if (result === CognaraWithdrawResult.PositionOpen)
      await modalPresent(CognaraWithdrawUnavailableModal, undefined);
  };
  // The order here is the order in the menu. An entry that does not apply is false or undefined,
  // while one that applies but cannot be used now stays visible as disabled, such as stop while
  // already stopping.
  const offered: (CognaraStrategyMenuEntry | false | undefined)[] = [
    chat.isOffered && { name: 'chat', onPress: checked(() => chat.run()) },
    {
      name: 'history',
      onPress: () => navigation.navigate('HistoryCognaraDetails', { id }),
    },
    cognaraShareIsAvailable(strategy, cognaraPnlFigures(strategy, t).pct) && {
      name: 'share',
      onPress: () => modalPresent(CognaraShareModal, { strategy }),
    },
    withdrawState !== CognaraWithdrawState.Hidden && {
      name: 'withdraw',
      disabled: withdrawState === CognaraWithdrawState.Disabled,
      onPress: withdraw,
    },
    cognaraStrategyIsLive(strategy) && {
      name: 'stop',
      disabled: strategy.state === CognaraStrategyState.Stopping,
      onPress: () => modalPresent(CognaraConfirmStopModal, { strategy }),
    },
  ];
  // Drops the false and undefined places and narrows the type to real entries, which a plain
  // filter on truth may not do.
  const entries = offered.flatMap((entry) => entry || []);
  useNavigationOptions(navigation, {
    // The button shows the chat as pending because opening it may have to wait for a request after
    // the menu entry was pressed.
    headerRight: () =>
      entries.length > 0 && (
        <CognaraStrategyMenuButton entries={entries} isPending={chat.isPending} />
      ),
  });

  // Asking from the content needs an open strategy, while the menu's chat needs only a live one,
  // so during activation just the menu offers it. Claiming has two forms: with no claimable amount
  // known the user enters one, and with a known amount the user only confirms. A known amount that
  // is not a gain disables the button. Increase goes through the access check and claim does not.
  return (
    <>
      <Screen.Content contentContainerStyle={styles.content} withRefresh>
        <View style={styles.heading}>
          <CognaraStrategyHeading strategy={strategy} />
          <CognaraStrategyBadges strategy={strategy} />
        </View>
        <Figures strategy={strategy} />
        {chat.isUnavailable && (
          <AlertSimple Alert={AlertPlain} text={t('cognara.strategy.chatUnavailable')} />
        )}
        <CognaraStrategyContent
          isAsking={chat.isPending}
          onAsk={
            chat.isOffered && isOpen
              ? checked(() => chat.run(t('cognara.strategy.waiting.question')))
              : undefined
          }
          strategy={strategy}
        />
      </Screen.Content>
      {isOpen && (
        <Screen.ButtonContainer horizontal>
          <ButtonSimple
            onPress={checked(() => modalPresent(CognaraIncreaseModal, { id }))}
            style={styles.button}
            testID="CognaraStrategyIncrease"
            text={t('cognara.strategy.funds.increase.title')}
          />
          <ButtonSimple
            Button={ButtonSecondary}
            disabled={claimableAmount != null && !cognaraFundsIsGain(claimableAmount)}
            onPress={() =>
              modalPresent(claimableAmount == null ? CognaraClaimAmountModal : CognaraClaimModal, {
                id,
              })
            }
            style={styles.button}
            testID="CognaraStrategyClaim"
            text={t('cognara.strategy.funds.claim.button')}
          />
        </Screen.ButtonContainer>
      )}
    </>
  );
}

/** One launched strategy: its money, what it is doing, and what can be done with it. */
export function CognaraStrategyScreen() {
  const { name, params } = useRoute<'CognaraStrategy'>();
  // Stands with the other hooks above the early return, as hooks must run in the same order on
  // each render.
  useLiteHistoryProReturn(params.fromLiteHistory);
  const query = useCognaraStrategy(params.id);
  const errorState = useCognaraErrorState([query]);
  // The error goes along with the error state so that the waiting view has the cause at hand.
  if (errorState || !query.data)
    return <CognaraScreenWaiting error={query.error} errorState={errorState} />;
  // The key mounts a new body for another strategy; otherwise a chat found unavailable for one
  // would stay hidden for the next.
  return (
    <Screen testID={name}>
      <StrategyBody key={params.id} strategy={query.data} />
    </Screen>
  );
}

/**
 * With flex 1 on both, the increase and claim buttons share the row equally, whatever the length
 * of their texts.
 */
const styles = Styles.create({
  content: { gap: SPACE.m, paddingTop: SPACE.s },
  heading: { gap: SPACE.s },
  button: { flex: 1 },
});
