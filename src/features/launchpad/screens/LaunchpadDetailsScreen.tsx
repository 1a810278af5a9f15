/*
 * Shows one launchpad project, with its sections in a scroll view and at most one main button
 * below. The screen takes the slug from the route, and LaunchpadGate hands the project to Details.
 * From there most sections get only the slug and look up their own data, so a refreshed cache
 * reaches them without passing through this screen. The button follows from the project's status
 * together with the user's record, level, releases and trade link.
 */
import { View } from 'react-native';
import {
  ButtonInfo,
  ButtonSimple,
  CurrencyIcon,
  modalPresent,
  NestedScroll,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NAVIGATION_HEADER_TITLE_VARIANT } from '#/shared/navigation/core/navigationOptions';
import { systemHeaderPart } from '#/shared/navigation/core/systemHeaderPart';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import { LaunchpadDistributionModal } from '../components/details/distribution';
import { LaunchpadAboutSection } from '../components/details/LaunchpadAboutSection';
import { LaunchpadTabsSection } from '../components/details/LaunchpadTabsSection';
import { LaunchpadVoteSection } from '../components/details/LaunchpadVoteSection';
import {
  LaunchpadBanSection,
  LaunchpadNotificationSection,
  LaunchpadTimerSection,
} from '../components/details/statusSections';
import { InfoButton, LaunchpadLabel } from '../components/LaunchpadBadges';
import { LaunchpadGate } from '../components/LaunchpadGate';
import type { LaunchpadProject } from '../core/launchpadRecords';
import { launchpadHasVote, launchpadTakesVotes } from '../core/launchpadRules';
import {
  useLaunchpadAllocation,
  useLaunchpadProject,
  useLaunchpadTrade,
  useLaunchpadUserProject,
} from '../utils/useLaunchpad';

type OfProject = { project: LaunchpadProject };

function Top({ project }: OfProject) {
  const styles = useStyles(sheet);
  const isBanned = useLaunchpadUserProject(project.slug)?.isBanned;
  const title = t('launchpad.details.type.title');
  const explain = () =>
    modalPresent(InfoModal, { description: t('launchpad.details.type.text'), title });
  return (
    <View style={{ gap: SPACE.m }}>
      <View style={styles.line}>
        <CurrencyIcon size={56} style={{ marginRight: SPACE.s }} url={project.logo} />
        <View style={{ flex: 1 }}>
          <Text.Heading>{project.token}</Text.Heading>
          <View style={styles.line}>
            <Text>{title}</Text>
            <ButtonInfo onPress={explain} size="xs" testID="VotingTypeInfo" />
          </View>
        </View>
        {isBanned && <LaunchpadLabel text={t('launchpad.main.banned')} />}
      </View>
      <Text>{project.description}</Text>
    </View>
  );
}

/** The one thing that the user can do with the project as it stands, if any. */
function useMainAction({ slug, status, token }: LaunchpadProject) {
  // All hooks run before the first return, because the branches below change with the status and
  // React needs the same hooks on every render.
  const navigation = useNavigation();
  const own = useLaunchpadUserProject(slug);
  const { level } = useLaunchpadAllocation(slug);
  const trade = useLaunchpadTrade(token);

  // Voting goes first: while votes are taken, neither releases nor trade are offered. A status
  // unknown to the app lands here too, as launchpadTakesVotes accepts it.
  if (launchpadTakesVotes({ status })) {
    // A banned user gets no button at all here; LaunchpadBanSection gives the reason.
    if (own?.isBanned) return undefined;
    // Without a user record there is nothing to vote with, so the button leads to Login. This must
    // come before the level is looked at, or a guest would be sent to the holding screen.
    if (!own) {
      const onPress = () => navigation.navigate('Login');
      return { onPress, testID: 'Vote', text: t('launchpad.details.login') };
    }
    return {
      // Without a holding level the user goes to VotingHolding first. Both routes take the same
      // slug.
      onPress: () => navigation.navigate(level ? 'Voting' : 'VotingHolding', { slug }),
      testID: 'Vote',
      text: t(launchpadHasVote(own) ? 'launchpad.details.voteMore' : 'launchpad.details.vote'),
    };
  }
  // An outcome with an empty list of releases doesn't count, so such a project falls through to
  // trade rather than opening an empty list.
  if (own?.outcome?.releases[0]) {
    const onPress = () => modalPresent(LaunchpadDistributionModal, { slug });
    return { onPress, testID: 'Releases', text: t('launchpad.releases.title') };
  }
  // `trade` is the press handler itself. When there is none, this returns a falsy value and
  // Details leaves the button container out.
  return (
    trade && { onPress: trade, testID: 'Trade', text: t('launchpad.project.trade', { token }) }
  );
}

function Details({ project }: OfProject) {
  const styles = useStyles(sheet);
  // Called here and not in the screen, because it needs a project that has already loaded.
  const action = useMainAction(project);
  const { slug } = project;
  return (
    <Screen testID="LaunchpadDetails">
      <NestedScroll style={styles.scroll} withRefresh>
        <View style={styles.sections}>
          <Top project={project} />
          <LaunchpadBanSection slug={slug} />
          <LaunchpadVoteSection slug={slug} />
          <LaunchpadTimerSection slug={slug} />
          <LaunchpadNotificationSection slug={slug} />
          <LaunchpadAboutSection slug={slug} />
        </View>
        <LaunchpadTabsSection slug={slug} />
      </NestedScroll>
      {action && (
        <Screen.ButtonContainer>
          <ButtonSimple {...action} />
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}

export function LaunchpadDetailsScreen() {
  const { slug } = useRoute<'LaunchpadDetails'>().params;
  // Read outside the gate because the header options are set on every render, even before there is
  // a project; the title is empty until then.
  const name = useLaunchpadProject(slug)?.name;
  useNavigationOptions(useNavigation(), {
    headerRight: systemHeaderPart(<InfoButton />),
    headerTitle: systemHeaderPart(
      <Text
        numberOfLines={1}
        testID="LaunchpadDetailsHeaderTitle"
        variant={NAVIGATION_HEADER_TITLE_VARIANT}
      >
        {name}
      </Text>,
    ),
  });
  // The key remounts everything below when the slug changes. Without it, state of the former
  // project would live on: useNextStep would compare the new project's step with the old one's and
  // reload for nothing.
  return (
    <LaunchpadGate key={slug} slug={slug}>
      {(project) => <Details project={project} />}
    </LaunchpadGate>
  );
}

/**
 * The scroll view's negative margins stretch it over the side insets, and `sections` pads the same
 * amount back. With a left inset of 44, the view starts 44 further left while its sections stay in
 * place. LaunchpadTabsSection sits outside that padding and gets the full width, so the two styles
 * must change together.
 */
const sheet = Styles.create(({ insets }) => ({
  scroll: { flex: 1, marginLeft: -insets.left, marginRight: -insets.right },
  sections: {
    gap: SPACE.l,
    paddingBottom: SPACE.l,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: SPACE.s,
  },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
}));
