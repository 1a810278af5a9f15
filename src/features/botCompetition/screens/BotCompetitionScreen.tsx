/*
 * Shows the competition's main page, laid out by its phase and by the user's standing. The screen
 * loads the info, derives the phase, and mounts the page only when it has both; until then it
 * shows a loader or an error with a retry. The page asks the shared rules for the banner, the
 * countdown and the action, and keeps for itself only what layout needs: the hero's height and
 * whether the page is scrolled. Taps on the joining, trading and sharing buttons are recorded for
 * analytics before they open anything.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ListOrdered from 'lucide-react-native/icons/list-ordered';
import Share2 from 'lucide-react-native/icons/share-2';
import { useState } from 'react';
import { View } from 'react-native';
import { botDemoStore } from '#/features/bots/core/botDemoStore';
import { useBotCreateNavigate } from '#/features/bots/utils/useBotCreateNavigate';
import { BotsCompetitionParticipantStatus } from '#/shared/api/core/enums/botEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BaseScrollView,
  ButtonIcon,
  ButtonSecondary,
  ButtonSimple,
  Icon,
  IconFramed,
  modalLazy,
  modalPresent,
  RADIUS,
  ResultError,
  ResultSimple,
  Row,
  Screen,
  ScreenStateLoading,
  SPACE,
  Styles,
  SystemBars,
  Text,
  ThemeProvider,
  useStyles,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { NavigationBackButton } from '#/shared/navigation/components/NavigationBackButton';
import { TRANSPARENT_HEADER } from '#/shared/navigation/core/navigationHeaderGlass';
import type { StackScreenOptions } from '#/shared/navigation/core/StackScreenOptions';
import { useLoggedInCallback } from '#/shared/navigation/core/useLoggedInCallback';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { BotCompetitionJoinModal } from '../components/BotCompetitionJoinModal';
import {
  BotCompetitionEndedBanner,
  BotCompetitionJoinedBanner,
  BotCompetitionRestrictedAlert,
  BotCompetitionResultsBanner,
} from '../components/competitionBanners';
import {
  BotCompetitionCountdown,
  BotCompetitionHeaderBackground,
  BotCompetitionHeaderButton,
  BotCompetitionHeaderInfo,
  BotCompetitionHero,
  BotCompetitionHeroBackground,
} from '../components/competitionHero';
import {
  BotCompetitionPrizePoolCard,
  BotCompetitionPrizePoolSection,
} from '../components/competitionPrizes';
import { BotCompetitionMechanics, BotCompetitionStanding } from '../components/competitionVolume';
import { type BotCompetitionInfo, botCompetitionInfoQuery } from '../core/botCompetitionApi';
import {
  BOT_COMPETITION_VOLUME_TICKER,
  BotCompetitionAction,
  BotCompetitionBanner,
  type BotCompetitionPhase,
  botCompetitionAction,
  botCompetitionBanner,
  botCompetitionCountdown,
  botCompetitionDefaultBotType,
  botCompetitionIsParticipant,
  botCompetitionIsStarted,
} from '../core/botCompetitionRules';
import { useBotCompetitionConfig, useBotCompetitionPhase } from '../core/useBotCompetition';
import {
  BotCompetitionCaptureShareSource,
  botCompetitionCaptureClick,
  botCompetitionCaptureShareClick,
} from '../utils/botCompetitionCapture';
import {
  botCompetitionFormatDuration,
  botCompetitionFormatPrizePool,
} from '../utils/botCompetitionTexts';

/**
 * The dynamic import leaves the sharing code out of this module's own load. The loader must return
 * the component itself, so the named export is picked out of the module.
 */
const ShareBotCompetitionModal = modalLazy(() =>
  import('../components/ShareBotCompetitionModal').then((m) => m.ShareBotCompetitionModal),
);

/** Only the competition itself is dark: the states of its load keep the usual header. */
const HERO_HEADER: StackScreenOptions = {
  ...TRANSPARENT_HEADER,
  // The back button is given the dark theme by hand, so it stays readable over the hero under a
  // light app theme too.
  headerLeft: () => (
    <ThemeProvider value="dark">
      <NavigationBackButton />
    </ThemeProvider>
  ),
  headerRight: () => <BotCompetitionHeaderButton />,
};

/**
 * A null action means there is nothing to do but share.
 */
type ActionsProps = {
  action: BotCompetitionAction | null;
  onParticipate: () => void;
  onShare: () => void;
  onTrade: () => void;
};

/**
 * The action decides the shape of the bar. With one, it is the wide button and sharing shrinks to
 * an icon; without one, sharing becomes a full button with text.
 */
function BotCompetitionActions({ action, onParticipate, onShare, onTrade }: ActionsProps) {
  const styles = useStyles(sheet);
  const shareText = t('botCompetition.screen.shareTournament');
  // Both forms of the share button take the same handler and test ID, so a test finds it whichever
  // one is drawn.
  const share = { Button: ButtonSecondary, onPress: onShare, testID: 'BotCompetitionShare' };
  const isTrade = action === BotCompetitionAction.Trade;
  // The action's value is also part of the translation key, as in "botCompetition.screen.trade".
  // Changing a value in the rules means changing its key as well.
  return (
    <Screen.ButtonContainer backgroundColor="bgLayer1" horizontal={action !== null}>
      {action && (
        <ButtonSimple
          onPress={isTrade ? onTrade : onParticipate}
          style={styles.grow}
          testID={isTrade ? 'BotCompetitionTrade' : 'BotCompetitionParticipate'}
          text={t(`botCompetition.screen.${action}`)}
        />
      )}
      {action ? (
        <ButtonIcon {...share} accessibilityLabel={shareText} Icon={Share2} />
      ) : (
        <ButtonSimple {...share} IconLeft={Share2} text={shareText} />
      )}
    </Screen.ButtonContainer>
  );
}

/**
 * Passes no bot type along: the leaderboard works out its own starting tab from the same info.
 */
function LeaderboardRow() {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  return (
    <Row
      onPress={() => navigation.navigate('BotCompetitionLeaderboard')}
      style={styles.leaderboard}
      testID="BotCompetitionLeaderboardOpen"
    >
      <IconFramed Icon={ListOrdered} />
      <Row.TextBlock
        subTitle={t('botCompetition.leaderboard.text')}
        title={t('botCompetition.leaderboard.title')}
      />
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Row>
  );
}

/**
 * Mounted only once info and phase are known, so its hooks and rules need not deal with a missing
 * info.
 */
function Competition({ info, phase }: { info: BotCompetitionInfo; phase: BotCompetitionPhase }) {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const navigateToBotCreate = useBotCreateNavigate();
  // Set from here and not by the outer screen, so the loading and error states are left with the
  // usual header.
  useNavigationOptions(navigation, HERO_HEADER);
  // Loads apart from the info and may be undefined, so the prize pool, the prizes and the results
  // date each have to do without it.
  const config = useBotCompetitionConfig().data;
  // Zero until the hero reports its height. The value then sizes the background behind it and the
  // least height of the body below.
  const [heroHeight, setHeroHeight] = useState(0);
  const [isScrolled, setIsScrolled] = useState(false);

  const { rank, status } = info.personalBlock;
  // For anyone but an active participant this is the grid type, which is then also the type that
  // trading opens with.
  const botType = botCompetitionDefaultBotType(info.personalBlock);
  const isParticipant = botCompetitionIsParticipant(status);
  // Decides the layout: with a standing, the hero holds the user's place, while the timer and the
  // prize card move down into the body. Someone who joined before the start has none yet.
  const hasStanding = isParticipant && botCompetitionIsStarted(phase);
  const banner = botCompetitionBanner(phase, isParticipant);
  // Null once the competition has ended, which removes the timer from both of its places.
  const countdown = botCompetitionCountdown(phase, info);
  const pool = botCompetitionFormatPrizePool(config);

  // `source` only tells analytics which button was tapped; `isPlace` tells the modal whether to
  // share the user's place or the competition.
  const share = (source: BotCompetitionCaptureShareSource, isPlace: boolean) => {
    botCompetitionCaptureShareClick({ phase, source });
    void modalPresent(ShareBotCompetitionModal, { info, isPlace });
  };
  // A participant without a rank has no place to share, so the same button then shares the
  // competition.
  const handleSharePlace = () => share(BotCompetitionCaptureShareSource.VolumeIcon, rank != null);
  const join = useLoggedInCallback(() => modalPresent(BotCompetitionJoinModal, { phase }));
  // Recorded before `join`, which goes through the login wrapper, so the tap counts even if the
  // user is not logged in.
  const participate = () => {
    botCompetitionCaptureClick({ action: BotCompetitionAction.Participate, phase });
    void join();
  };
  // Demo mode is left before the navigation starts, so that the bot is not set up while still in
  // the demo.
  const trade = () => {
    botCompetitionCaptureClick({ action: BotCompetitionAction.Trade, phase });
    // Play money counts for nothing here.
    botDemoStore.getState().actions.exitDemoMode();
    void navigateToBotCreate({ type: botType });
  };

  // A participant's standing takes their place in the hero.
  const poolCard = pool && <BotCompetitionPrizePoolCard amount={pool} isInHero={!hasStanding} />;
  // Built once and placed in one of two spots, never both. `isInHero` must agree with the
  // conditions in the layout below, or the timer gets the look meant for the other spot.
  const timer = countdown && (
    <BotCompetitionCountdown
      isInHero={!hasStanding}
      timestamp={countdown.timestamp}
      title={t(
        countdown.isStart ? 'botCompetition.screen.startsIn' : 'botCompetition.screen.endsIn',
      )}
    />
  );

  // The header background and the action bar sit outside the scroll view, so they stay put while
  // the page moves. The header background appears once the page is scrolled by more than SPACE.s,
  // and the offset is reported at most about every 50 ms. A removed user sees the alert as well as
  // any banner for the phase.
  return (
    <Screen style={styles.screen} testID="BotCompetition">
      <SystemBars barStyle="light-content" />
      <BaseScrollView
        contentContainerStyle={styles.content}
        onScroll={({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > SPACE.s)}
        scrollEventThrottle={50}
        style={styles.scroll}
        withRefresh
      >
        <BotCompetitionHeroBackground height={heroHeight} />
        <BotCompetitionHero onHeightChange={setHeroHeight}>
          <View style={styles.heading}>
            <Text.Heading variant="h1">{t('botCompetition.screen.title')}</Text.Heading>
            <Text>{t('botCompetition.screen.text')}</Text>
          </View>
          {hasStanding ? (
            <BotCompetitionStanding info={info} onShare={handleSharePlace} />
          ) : (
            poolCard
          )}
          <BotCompetitionHeaderInfo
            duration={botCompetitionFormatDuration(info)}
            minVolume={`${formatNumber(info.minVolume)} ${BOT_COMPETITION_VOLUME_TICKER}`}
          />
          {!hasStanding && timer}
        </BotCompetitionHero>
        <View style={[styles.body, { minHeight: heroHeight }]}>
          {status === BotsCompetitionParticipantStatus.Removed && <BotCompetitionRestrictedAlert />}
          {banner === BotCompetitionBanner.Joined && (
            <BotCompetitionJoinedBanner botType={botType} />
          )}
          {banner === BotCompetitionBanner.Ended && (
            <BotCompetitionEndedBanner
              botType={botType}
              resultsDate={config?.resultsDate ?? null}
            />
          )}
          {banner === BotCompetitionBanner.Results && (
            <BotCompetitionResultsBanner botType={botType} info={info} />
          )}
          {hasStanding && timer}
          {hasStanding && poolCard}
          {botCompetitionIsStarted(phase) && <LeaderboardRow />}
          {config?.prizes && (
            <BotCompetitionPrizePoolSection
              currency={config.prizeCurrency}
              prizes={config.prizes}
            />
          )}
          <BotCompetitionMechanics info={info} />
        </View>
      </BaseScrollView>
      <BotCompetitionHeaderBackground isVisible={isScrolled} />
      <BotCompetitionActions
        action={botCompetitionAction(phase, status)}
        onParticipate={participate}
        onShare={() => share(BotCompetitionCaptureShareSource.TournamentButton, false)}
        onTrade={trade}
      />
    </Screen>
  );
}

/**
 * The arrow around `onRetry` keeps the press event from being passed as an argument, and returns
 * the result of the call to the button.
 */
function BotCompetitionLoadError({ onRetry }: { onRetry: () => unknown }) {
  const styles = useStyles(sheet);
  return (
    <Screen testID="BotCompetitionLoadError">
      <View style={styles.failure}>
        <ResultSimple Result={ResultError} title={t('botCompetition.screen.loadError')} />
      </View>
      <Screen.ButtonContainer>
        <ButtonSimple
          autoLoading
          onPress={() => onRetry()}
          testID="BotCompetitionRetry"
          text={t('botCompetition.screen.retry')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

export function BotCompetitionScreen() {
  const { data: info, isError, refetch } = useQuery(botCompetitionInfoQuery());
  const phase = useBotCompetitionPhase(info);
  // Info is checked before the error, so a failed refresh leaves the page in place as long as
  // earlier data is held. The phase is undefined only without info; checking it as well satisfies
  // the type.
  if (info && phase) return <Competition info={info} phase={phase} />;
  return isError ? <BotCompetitionLoadError onRetry={refetch} /> : <ScreenStateLoading />;
}

/**
 * The scroll view reaches under the side insets through negative margins, so the hero fills the
 * full width, and `body` adds the same insets back as padding. With left insets of 40, the view
 * starts 40 further out and the body's content is moved 40 back in. No top padding on the screen
 * lets the hero run up behind the transparent header.
 */
const sheet = Styles.create(({ insets, theme: { color } }) => ({
  screen: { paddingTop: 0 },
  scroll: { flex: 1, marginLeft: -insets.left, marginRight: -insets.right },
  content: { flexGrow: 1 },
  heading: { gap: SPACE.s },
  body: {
    backgroundColor: color.bg,
    borderTopLeftRadius: RADIUS.xl,
    borderTopRightRadius: RADIUS.xl,
    flexGrow: 1,
    gap: SPACE.l,
    marginTop: SPACE.s,
    paddingBottom: SPACE.xl,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: SPACE.l,
  },
  leaderboard: {
    backgroundColor: color.bgLayer1,
    borderRadius: RADIUS.l,
    paddingHorizontal: SPACE.l,
  },
  failure: { flex: 1, justifyContent: 'center' },
  grow: { flex: 1 },
}));
