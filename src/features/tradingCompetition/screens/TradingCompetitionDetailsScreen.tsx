/*
 * Shows one competition, found by the slug of the route, with header buttons for sharing and for
 * the terms. The screen component chooses between not available, gone, loaded and absent, in that
 * order, and `Competition` then lays out the sections that fit the status and the user's standing.
 * The timer closes the circle: when it runs out it reloads the competition queries, and the record
 * that comes back with a new status replaces the countdown or removes it.
 */
import Info from 'lucide-react-native/icons/info';
import Share2 from 'lucide-react-native/icons/share-2';
import { useEffect } from 'react';
import { View } from 'react-native';
import { ItemUnavailable } from '#/features/account/security/components/ItemUnavailable';
import {
  TradingCompetitionParticipantStatus,
  TradingCompetitionStatus,
} from '#/shared/api/core/enums/tradingCompetitionEnums';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AlertSimple,
  ButtonIcon,
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonPlainSecondary,
  modalLazy,
  modalPresent,
  RADIUS,
  Screen,
  ScreenStateAbsent,
  ScreenStateNotAvailable,
  SPACE,
  Styles,
  SvgWarningFilled,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { dateFromSeconds } from '#/shared/time/date';
import { durationToParts } from '#/shared/time/duration';
import { useDurationUntil } from '#/shared/time/useDurationUntil';
import { CompetitionActions } from '../components/CompetitionActions';
import {
  CompetitionBaseComponent,
  CompetitionFacts,
  useCompetitionTicker,
} from '../components/CompetitionListItem';
import {
  CompetitionMinVolumeInfoModal,
  TradingCompetitionInfoModal,
} from '../components/competitionModals';
import { CompetitionPrizes } from '../components/competitionPrizes';
import {
  CompetitionSection,
  CompetitionUniformDistributionSection,
  StandingRow,
} from '../components/competitionStandings';
import { getTournamentType } from '../core/competitionRules';
import type { TradingCompetitionRecord } from '../core/tradingCompetition';
import { tradingCompetitionQuery, tradingCompetitionReload } from '../core/tradingCompetitionApi';

type CompetitionProps = { competition: TradingCompetitionRecord };

const { Active, Canceled, Upcoming } = TradingCompetitionStatus;
/**
 * Each name is used twice: as the end of a translation key, and with an `s` added as a field of
 * the duration parts, so `day` reads `parts.days`. A unit added here needs both.
 */
const UNITS = ['day', 'hour', 'minute', 'second'] as const;
/** The phone knows the exchange's clock only to about a second. */
const RELOAD_DELAY = 1500;

const ShareTradingCompetitionModal = modalLazy(() =>
  import('../components/ShareTradingCompetitionModal').then((m) => m.ShareTradingCompetitionModal),
);

/**
 * Sharing is offered while the competition is active, and otherwise only to a user with a place:
 * an ended one with place 3 has the button, one with a null place or no standing doesn't. The
 * terms button hands the whole record to the next screen, which therefore asks for nothing itself.
 */
function InfoButton({ competition }: CompetitionProps) {
  const navigation = useNavigation();
  const { status, userStanding: standing } = competition;
  return (
    <View style={{ flexDirection: 'row', gap: SPACE.l }}>
      {(status === Active || Boolean(standing?.place)) && (
        <ButtonIcon
          accessibilityLabel={t('competition.details.share')}
          Button={ButtonPlainPrimary}
          Icon={Share2}
          onPress={() => modalPresent(ShareTradingCompetitionModal, { competition, standing })}
          testID="Share"
        />
      )}
      <ButtonIcon
        accessibilityLabel={t('competition.terms.navigation.title')}
        Button={ButtonPlainPrimary}
        Icon={Info}
        onPress={() => navigation.navigate('TradingCompetitionTerms', { competition })}
        testID="Terms"
      />
    </View>
  );
}

/**
 * The tiles share the row's width equally, and tabular figures give each digit the same width, so
 * the numbers don't shift sideways as they tick.
 */
function CompetitionTimerItemView({ text, value }: { text: string; value: number }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.tile}>
      <Text color="textHead" style={styles.figure} variant="body-l">
        {formatNumber(value)}
      </Text>
      <Text variant="body-xs">{text}</Text>
    </View>
  );
}

/** Counts down to the start or the end, and then asks for the new status. */
function CompetitionTimer({ isUpcoming, until }: { isUpcoming: boolean; until: number }) {
  const styles = useStyles(sheet);
  // `until` is in Unix seconds, as in the record, so it has to become a date before the time left
  // can be measured.
  const left = useDurationUntil(dateFromSeconds(until));
  const parts = durationToParts(left);
  // The effect depends on this boolean and not on `left`, so it runs when the countdown crosses
  // zero. With `left` as the dependency, the timeout would be cleared and set anew at each tick.
  const isOver = left <= 0;
  useEffect(() => {
    if (!isOver) return;
    // A time that has already passed when the timer mounts also leads here, so a stale record is
    // asked for again. It's asked once only: if the answer still has the old status, the next
    // change comes from the query's own refetch interval.
    const timer = setTimeout(tradingCompetitionReload, RELOAD_DELAY);
    // Leaving the screen, or a new status that remounts the timer, within the delay cancels the
    // pending reload. So does an end time moved into the future, since `isOver` turns false again.
    return () => clearTimeout(timer);
  }, [isOver]);
  return (
    <CompetitionSection
      title={t(isUpcoming ? 'competition.details.startsIn' : 'competition.details.endsIn')}
    >
      <View role="timer" style={styles.tiles}>
        {UNITS.map((unit) => (
          <CompetitionTimerItemView
            key={unit}
            text={t(`kit.countdown.unit.${unit}`, { count: parts[`${unit}s`] })}
            value={parts[`${unit}s`]}
          />
        ))}
      </View>
    </CompetitionSection>
  );
}

/**
 * The info button appears only when `onInfo` is given. The value takes the rest of the row and is
 * aligned right, so values line up whether or not a row has the button.
 */
function RuleRow({ onInfo, title, value }: { onInfo?: () => void; title: string; value: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.rule}>
      <Text>{title}</Text>
      {onInfo && <ButtonInfo Button={ButtonPlainSecondary} onPress={onInfo} size="xs" />}
      <Text color="textHead" style={styles.ruleValue}>
        {value}
      </Text>
    </View>
  );
}

/**
 * `kind` completes two translation keys and the test ID, so a new kind needs both its title and
 * its text among the translations.
 */
function WarningCompetition({ kind }: { kind: 'banned' | 'canceled' }) {
  return (
    <AlertSimple
      Icon={SvgWarningFilled}
      testID={`CompetitionWarning/${kind}`}
      text={t(`competition.warning.${kind}.text`)}
      title={t(`competition.warning.${kind}.title`)}
    />
  );
}

/**
 * Lays out a loaded record. Prizes are left out once the competition is canceled, and the
 * distribution section is also left out before the start. A ban is told apart from the status, so
 * both warnings can appear together.
 */
function Competition({ competition }: CompetitionProps) {
  const styles = useStyles(sheet);
  const ticker = useCompetitionTicker(competition);
  const { minVolume, prizeCurrency, status, type, userStanding, userStatus } = competition;
  // Missing prizes count as an empty list, which hides the section in the same way.
  const prizes = competition.prizes ?? [];
  const isUpcoming = status === Upcoming;
  // Upcoming counts to `startAt` and active to `endAt`; other statuses give false, and a missing
  // time gives undefined, so no timer is drawn. The timer is keyed by status: when upcoming turns
  // active, a new one starts with the end time and doesn't inherit the finished countdown.
  const until = isUpcoming ? competition.startAt : status === Active && competition.endAt;
  // Used twice: in the row that states the minimum volume, and in the hint under the user's
  // standing, which appears only while that standing has no place.
  const amount = formatMoney(minVolume, ticker);
  // Chooses the text that says what the ranking goes by, and whether its row has an info button.
  // The modal explains RPNL, so the `volume` layout goes without it.
  const layout = getTournamentType(type);
  const rpnlExplain = () => modalPresent(TradingCompetitionInfoModal, undefined);
  return (
    <Screen testID="TradingCompetitionDetails">
      <Screen.Content contentContainerStyle={styles.content} withRefresh>
        <CompetitionBaseComponent competition={competition} isHeading />
        {status === Canceled && <WarningCompetition kind="canceled" />}
        {userStatus === TradingCompetitionParticipantStatus.Banned && (
          <WarningCompetition kind="banned" />
        )}
        {until && <CompetitionTimer isUpcoming={isUpcoming} key={status} until={until} />}
        {userStanding && (
          <CompetitionSection title={t('competition.details.standing.title')}>
            <StandingRow
              competition={competition}
              standing={userStanding}
              style={styles.own}
              testID="CompetitionOwnStanding"
              ticker={ticker}
            />
            {!userStanding.place && minVolume && (
              <Text style={styles.hint} variant="body-s">
                {t('competition.details.standing.noPlace', { amount })}
              </Text>
            )}
          </CompetitionSection>
        )}
        <View style={styles.card}>
          <CompetitionFacts competition={competition} />
          <RuleRow
            onInfo={layout === 'volume' ? undefined : rpnlExplain}
            title={t('competition.details.rankedBy.title')}
            value={t(`competition.details.rankedBy.${layout}`)}
          />
          <RuleRow
            onInfo={() => modalPresent(CompetitionMinVolumeInfoModal, { amount })}
            title={t('competition.details.minVolume.title')}
            value={amount}
          />
        </View>
        {prizes.length > 0 && status !== Canceled && (
          <CompetitionSection title={t('competition.details.prizes')}>
            <CompetitionPrizes currency={prizeCurrency} data={prizes} />
          </CompetitionSection>
        )}
        {status !== Upcoming && status !== Canceled && (
          <CompetitionUniformDistributionSection competition={competition} />
        )}
      </Screen.Content>
      <CompetitionActions competition={competition} />
    </Screen>
  );
}

/**
 * Unlike the absent state, this gets no query to repeat, because asking again for a slug that
 * isn't found is of no use to the user.
 */
function UndefinedTradingCompetition() {
  return (
    <ItemUnavailable
      text={t('undefinedTradingCompetition.description')}
      title={t('features.tradingCompetition.disabled.title')}
    />
  );
}

/**
 * The hooks all run before the first early return, so their order stays the same when the flag,
 * the error or the data changes between renders.
 */
export function TradingCompetitionDetailsScreen() {
  const { slug } = useRoute<'TradingCompetitionDetails'>().params;
  const isEnabled = featureIsEnabled(useAppFeatures().tradingCompetition);
  const { data, error, isError, refetch } = useQuery(tradingCompetitionQuery(slug));
  // An error can arrive while the data of an earlier answer is still held. This is therefore
  // checked before `data` below; the other way round, a competition that is gone would stay on the
  // screen.
  const isGone = apiErrorIsNotFound(error);
  // The buttons need the record, so the header stays empty until there is one. The conditions
  // match the returns below, so the buttons appear only together with the loaded competition.
  useNavigationOptions(useNavigation(), {
    headerRight: data && isEnabled && !isGone ? () => <InfoButton competition={data} /> : undefined,
  });
  if (!isEnabled) return <ScreenStateNotAvailable feature="tradingCompetition" />;
  if (isGone) return <UndefinedTradingCompetition />;
  // An error other than not found doesn't matter once there is data: the last record stays in view
  // and the next refetch may renew it.
  if (data) return <Competition competition={data} />;
  // Serves both the first load and its failure; `isError` tells them apart and `refetch` gives the
  // way to try again.
  return (
    <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('competition.details.failed')} />
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  content: { gap: SPACE.l },
  tiles: { flexDirection: 'row', gap: SPACE.s },
  tile: {
    alignItems: 'center',
    backgroundColor: color.bgLayer1,
    borderRadius: RADIUS.m,
    flex: 1,
    height: 64,
    justifyContent: 'center',
  },
  figure: { fontVariant: ['tabular-nums'] },
  own: { borderRadius: RADIUS.l },
  hint: { marginTop: SPACE.s },
  card: {
    backgroundColor: color.bgLayer1,
    borderRadius: RADIUS.l,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.m,
  },
  rule: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs, minHeight: 28 },
  ruleValue: { flex: 1, textAlign: 'right' },
}));
