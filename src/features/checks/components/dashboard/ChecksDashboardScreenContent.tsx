/*
 * Shows a user's checks as a stack of cards under two tabs and opens one of them over the list.
 * The caller owns which check is open: its id comes in as a prop, and changes are asked for
 * through onActiveCheckChange. Tab and currency are kept here and form the query's filter; the
 * flattened pages are then filtered once more by status before they reach the stack. The open
 * check is looked up in that result by id, so it can't outlast its place in the list. Delayed
 * copies of the id hold the old header and details while the cards move.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BaseScrollView,
  ButtonSimple,
  LoadAbsent,
  motion,
  PageFooter,
  pageNextAsk,
  ResultSimple,
  Screen,
  SPACE,
  Styles,
  TabNavigation,
  useDebouncedValue,
  usePagesSeek,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationBackIntercept } from '#/shared/navigation/core/useNavigationBackIntercept';
import { type CheckDetails, checksListQuery } from '../../core/api/checks';
import { ChecksDashboardTabType, isCheckActive } from '../../core/checksEnums';
import { checksCaptureCheck, checksCaptureHistorySelectClick } from '../../utils/checksCapture';
import { ChecksOwnDetailsBody } from '../ChecksOwnDetailsBody';
import { CHECK_POLL } from '../checkGates';
import { ChecksDashboardHeaderButtons, ChecksTransactionSupportButton } from '../checksHeaders';
import { CHECK_TRAVEL_TIME, CheckStack, useCheckSize } from './CheckStack';
import { ChecksFilterCurrency } from './ChecksFilterCurrency';
import { ChecksTabOnboarding } from './ChecksTabOnboarding';

const HEADER_DELAY = 400;
/**
 * Shared by the absolutely placed bar of tabs and by what lies beneath it: the stack takes it as
 * its inset and the empty state as its top padding. A change in one place alone would let the bar
 * cover content.
 */
const CONTROLS_HEIGHT = 56;

type ContentProps = {
  activeCheckId: string | null;
  onActiveCheckChange: (id: string | null) => void;
};

function Header({ activeCheckId }: Pick<ContentProps, 'activeCheckId'>) {
  // Title and buttons follow the delayed id. After closing, the support button thus keeps the last
  // check's id until the 400 ms are over, instead of being rendered with null.
  const checkId = useDebouncedValue(activeCheckId, HEADER_DELAY);
  return checkId ? (
    <NavigationHeader
      right={<ChecksTransactionSupportButton checkId={checkId} />}
      title={t('screen.checkDetails.title')}
    />
  ) : (
    <NavigationHeader
      right={<ChecksDashboardHeaderButtons />}
      title={t('checks.dashboard.headerTitle')}
    />
  );
}

export function ChecksDashboardScreenContent({ activeCheckId, onActiveCheckChange }: ContentProps) {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const { height } = useCheckSize();
  const [tab, setTab] = useState<ChecksDashboardTabType>(ChecksDashboardTabType.Active);
  const [ticker, setTicker] = useState<string>();
  const list = useQueryInfinite(checksListQuery({ state: tab, ticker }), {
    refetchInterval: CHECK_POLL,
    select: pagesFlat,
    staleTime: 0,
  });
  // An exchange may send the others as well.
  const isShown = ({ status }: CheckDetails) =>
    status == null || isCheckActive(status) === (tab === ChecksDashboardTabType.Active);
  // On the history tab a check of status 4 (Claimed) isn't active, so false === false keeps it,
  // while status 1 is dropped. A check without a status passes on both tabs.
  const found = list.data?.filter(isShown);
  // Before the first answer this compares undefined with 0 and is false, so loading doesn't pass
  // for an empty list.
  const isNone = found?.length === 0;
  usePagesSeek(list, isNone);
  // While no loaded check fits but further pages exist, the list counts as not yet known.
  // Otherwise the screen would say that there are none too early.
  const checks = isNone && list.hasNextPage ? undefined : found;

  const close = () => onActiveCheckChange(null);
  const active = checks?.find(({ id }) => id === activeCheckId);
  // Remembers a check just closed for as long as its card travels. When A is closed, active is
  // undefined at once, but shown remains A until the delay is over, so its details can fade
  // instead of vanishing.
  const leavingId = useDebouncedValue(activeCheckId, CHECK_TRAVEL_TIME);
  const shown = active ?? checks?.find(({ id }) => id === leavingId);
  useNavigationBackIntercept(!!active, close);
  // A check that was claimed or has expired while it lay open has left this list.
  useEffect(() => {
    // The id has to belong to a check in the list at hand; while the list is undefined it matches
    // none and is cleared as well.
    if (activeCheckId && !active) onActiveCheckChange(null);
  }, [active, activeCheckId, onActiveCheckChange]);

  // Null closes the open check. Only an opening is captured.
  const onSelect = (check: CheckDetails | null) => {
    if (check) checksCaptureHistorySelectClick(checksCaptureCheck(check));
    onActiveCheckChange(check?.id ?? null);
  };

  const stateRender = () => {
    // The order of the cases matters: a list not yet known comes first, then a currency without
    // matches, so that the onboarding appears only when the active tab is empty without a filter.
    if (!checks) {
      return <LoadAbsent query={list} title={t('checks.dashboard.failed')} />;
    }
    if (ticker) return <ResultSimple title={t('checks.dashboard.noMatch', { ticker })} />;
    if (tab === ChecksDashboardTabType.Active) return <ChecksTabOnboarding />;
    return (
      <ResultSimple
        text={t('checks.dashboard.history.text')}
        title={t('checks.dashboard.history.title')}
      />
    );
  };

  // A new tab or currency changes the stack's key, say from active/undefined to history/undefined,
  // so it is mounted afresh without state from the other list. The stack is expanded by shown but
  // the controls hide by active: on closing they fade back in while the card is still on its way.
  return (
    <View style={styles.fill}>
      <Header activeCheckId={activeCheckId} />
      {checks?.length ? (
        <CheckStack
          key={`${tab}/${ticker}`}
          activeCheckId={active?.id ?? null}
          checks={checks}
          footer={<PageFooter list={list} />}
          inset={CONTROLS_HEIGHT}
          isExpanded={!!shown}
          onEndNear={() => pageNextAsk(list)}
          onSelect={onSelect}
        />
      ) : (
        <BaseScrollView contentContainerStyle={styles.state} style={styles.fill} withRefresh>
          {stateRender()}
        </BaseScrollView>
      )}
      <View style={[styles.controls, styles.fading, active && styles.gone]}>
        <View style={styles.fill}>
          <TabNavigation.Container onValueChange={setTab} selectedValue={tab}>
            {Object.values(ChecksDashboardTabType).map((value) => (
              <TabNavigation key={value} testID={`ChecksTab/${value}`} value={value}>
                <TabNavigation.Title>{t(`checks.dashboard.tab.${value}`)}</TabNavigation.Title>
              </TabNavigation>
            ))}
          </TabNavigation.Container>
        </View>
        <ChecksFilterCurrency
          currency={ticker}
          onCurrencySelect={setTicker}
          testID="ChecksFilterCurrency"
        />
      </View>
      <Screen.ButtonContainer style={[styles.fading, active && styles.gone]}>
        <ButtonSimple
          onPress={() => navigation.navigate('ChecksSetAmount')}
          testID="ChecksWrite"
          text={t('checks.write.action')}
        />
      </Screen.ButtonContainer>
      {shown && (
        <BaseScrollView
          style={[
            styles.details,
            { top: height + SPACE.l },
            styles.fading,
            !active && styles.gone,
            !reducedMotion() && styles.arriving,
          ]}
          testID="CheckOpened"
        >
          <ChecksOwnDetailsBody check={shown} onCancelled={close} />
        </BaseScrollView>
      )}
    </View>
  );
}

/**
 * Visibility is part of the fade, so hidden controls vanish only at its end and then can't take
 * the focus either. Arriving details stay transparent for 60% of 1.5 travel times, which is 0.9 of
 * the card's journey.
 */
const sheet = Styles.create(({ theme }) => ({
  fill: { flex: 1 },
  state: { flexGrow: 1, justifyContent: 'center', paddingTop: CONTROLS_HEIGHT },
  controls: {
    alignItems: 'center',
    backgroundColor: theme.color.bg,
    flexDirection: 'row',
    height: CONTROLS_HEIGHT,
    left: 0,
    paddingBottom: SPACE.m,
    position: 'absolute',
    right: 0,
    top: 0,
  },
  fading: motion({ transitionProperty: 'opacity, visibility', transitionDuration: '180ms' }),
  gone: { opacity: 0, pointerEvents: 'none', visibility: 'hidden' } as object,
  details: { bottom: 0, left: 0, position: 'absolute', right: 0 },
  // Once the card has passed.
  arriving: motion({
    animationKeyframes: { '0%': { opacity: 0 }, '60%': { opacity: 0 }, '100%': { opacity: 1 } },
    animationDuration: `${CHECK_TRAVEL_TIME * 1.5}ms`,
  }),
}));
