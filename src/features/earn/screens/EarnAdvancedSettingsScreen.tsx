/*
 * Lets the user choose periodic payouts and a reward currency for a fixed plan before it is
 * opened. The choices start from the route's params and live in local state, and each change runs
 * through the draft hook, which returns the terms to show. Nothing is stored on the server here:
 * saving returns the choices to the opening form, and leaving any other way drops them.
 */
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import Coins from 'lucide-react-native/icons/coins';
import { type ReactNode, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSimple,
  Card,
  Divider,
  type IconDrawing,
  IconFramed,
  Screen,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { EarnForecastFailed } from '../components/open/expectedEarnings';
import {
  EarnPeriodicCard,
  EarnPeriodicNewBadge,
  EarnRewardPickCard,
} from '../components/open/fixedOptions';
import { earnFixedPlanQuery } from '../core/api/earnFixedPlans';
import { EarnFilterTabs } from '../core/EarnFilterTabs';
import { useEarnFixedDraft } from '../core/useEarnFixedDraft';

type CardProps = {
  children?: ReactNode;
  Icon: IconDrawing;
  isNew?: boolean;
  style?: StyleProp<ViewStyle>;
  text: string;
  title: string;
};

/**
 * The icon is renamed because the inner IconFramed has a prop of the same name.
 */
function EarnAdvancedSettingsCard({ children, Icon: Drawn, isNew, style, text, title }: CardProps) {
  return (
    <Card style={[styles.card, style]}>
      <IconFramed color="accentBlue" Icon={Drawn} />
      <View style={styles.title}>
        <Text variant="h5">{title}</Text>
        {isNew && <EarnPeriodicNewBadge />}
      </View>
      <Text>{text}</Text>
      <Divider />
      {children}
    </Card>
  );
}

/** The options of a fixed plan that is being opened. Saving hands them back to its form. */
export function EarnAdvancedSettingsScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { name, params } = useRoute<'EarnAdvancedSettings'>();
  const { amount, planId, ticker } = params;
  // Undefined means that the user hasn't touched the switch. The draft treats that as off, but
  // saving passes it on as it is.
  const [periodicPayouts, setPeriodicPayouts] = useState(params.periodicPayouts);
  const [rewardPick, setRewardPick] = useState(params.rewardPick);
  const plans = useQuery(earnFixedPlanQuery({ ticker }));
  // Undefined if the list doesn't have this id. The periodic card is then left out, while the
  // reward card still shows, based on the ticker.
  const plan = plans.data?.find(({ id }) => id === planId);
  const draft = useEarnFixedDraft({
    amount,
    isSettled: true,
    periodicPayouts,
    plan,
    rewardPick,
    ticker,
  });
  // With neither figures, nor loading, nor a failure, the draft couldn't ask at all. For a
  // signed-in user with a plan that means the amount is empty or outside the plan's bounds, such
  // as 0.1 where the minimum is 0.2.
  const needsAmount = draft.isPeriodic && !draft.isLoading && !draft.hasFailed && !draft.profit;

  // Goes back to the form below instead of opening a second one. The ticker has to match for that
  // form to be found, and the type keeps it on fixed plans.
  const save = () =>
    navigation.popTo('EarnOpen', {
      periodicPayouts,
      planId,
      rewardPick,
      ticker,
      type: EarnFilterTabs.Fixed,
    });

  // The early returns stay below the hooks, which have to run in the same order on each render.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Only missing data replaces the screen; a failed refresh of a list that is already there
  // doesn't.
  if (!plans.data) {
    return <ScreenStateAbsent queries={[plans]} title={t('lending.screen.failed')} />;
  }
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={styles.content}>
        {plan && (
          <EarnAdvancedSettingsCard
            Icon={CalendarClock}
            isNew
            text={t('earn.periodic.info.text')}
            title={t('earn.advancedSettings.periodic.title')}
          >
            {plan.periodicPayoutsAvailable !== false ? (
              <EarnPeriodicCard
                isAbsent={draft.hasNoPayouts}
                isLoading={draft.isLoading}
                onValueChange={setPeriodicPayouts}
                quote={draft.profit?.periodic}
                style={styles.option}
                ticker={ticker}
                value={draft.isPeriodic}
              />
            ) : (
              <Text color="textHint" style={styles.note}>
                {t('earn.advancedSettings.periodic.absent')}
              </Text>
            )}
            {needsAmount && (
              <Text color="textHint" style={styles.note}>
                {t('earn.advancedSettings.periodic.needsAmount')}
              </Text>
            )}
          </EarnAdvancedSettingsCard>
        )}
        {draft.hasFailed && <EarnForecastFailed error={draft.error} onRetry={draft.retry} />}
        <EarnAdvancedSettingsCard
          Icon={Coins}
          text={t('earn.rewardCurrency.info.text')}
          title={t('earn.advancedSettings.reward.title')}
        >
          <EarnRewardPickCard
            onPick={setRewardPick}
            reward={draft.reward}
            style={styles.option}
            value={draft.rewardTicker}
          />
        </EarnAdvancedSettingsCard>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple onPress={save} testID="Save" text={t('global.action.save')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * The card has no padding at its bottom, so the notes bring their own margin while the option rows
 * reach the edge.
 */
const styles = Styles.create({
  content: { gap: SPACE.m },
  card: { gap: SPACE.s, paddingBottom: 0 },
  title: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  // Its rows bring their own margins.
  option: { marginHorizontal: -SPACE.l },
  note: { marginBottom: SPACE.l },
});
