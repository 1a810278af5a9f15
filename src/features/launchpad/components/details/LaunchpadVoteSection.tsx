/*
 * Shows how the vote on a project is going and what the user has in it, as one block of rows. The
 * rows depend on the voting phase, the user's record and the allocation level, so the same block
 * serves a project before, during and after its vote. Progress is computed from the project alone,
 * while the user's own amounts pass through the balance-hiding helper first. Canceling a vote is
 * not done here: the button opens a modal with the record and the slug.
 */
import CircleX from 'lucide-react-native/icons/circle-x';
import { View } from 'react-native';
import { LaunchpadProjectStatus } from '#/features/launchpad/core/launchpadEnums';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import {
  Icon,
  modalPresent,
  motion,
  Pressable,
  SPACE,
  Styles,
  Text,
  useStyles,
  VTable,
} from '#/shared/designSystem';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import type { LaunchpadProject } from '../../core/launchpadRecords';
import {
  launchpadHasVote,
  launchpadIsUpcoming,
  launchpadTakesVotes,
  launchpadVotedShare,
} from '../../core/launchpadRules';
import { launchpadAmountFormat } from '../../utils/launchpadFormat';
import {
  useLaunchpadAllocation,
  useLaunchpadProject,
  useLaunchpadUserProject,
} from '../../utils/useLaunchpad';
import { LaunchpadRows, type SectionProps } from '../LaunchpadBadges';
import { VotingCancellationModal } from '../votingModals';

const { Failed } = LaunchpadProjectStatus;

function Progress({ project }: { project: LaunchpadProject }) {
  const styles = useStyles(sheet);
  const share = launchpadVotedShare(project);
  // The bar must stay between 0 and 100%, though votes may exceed the goal. A share of 0.625 gives
  // a width of 62.5% and an announced value of 62; a share of 1.25 is capped to 100% for the bar,
  // while the text above is given the uncapped share. A share that is not a number falls back to
  // 0, so the width stays valid.
  const percent = Math.min(share.toNumber() || 0, 1) * 100;
  // Failure turns the bar red and adds a line of text; the votes and the share stay visible.
  const isFailed = project.status === Failed;
  return (
    <View style={styles.progress}>
      <View style={styles.figures}>
        <Text testID="LaunchpadVotes" variant="h3">
          {launchpadAmountFormat(project.votes)}
        </Text>
        <Text>
          {t('launchpad.vote.ofGoal', { percent: formatRatioAsPercent(share, { prec: 0 }) })}
        </Text>
      </View>
      <View
        aria-label={t('launchpad.vote.progress')}
        aria-valuenow={Math.floor(percent)}
        role="progressbar"
        style={styles.track}
      >
        <View style={[styles.bar, isFailed && styles.barFailed, { width: `${percent}%` }]} />
      </View>
      {isFailed && <Text color="accentRed">{t('launchpad.vote.failed')}</Text>}
    </View>
  );
}

export function LaunchpadVoteSection({ slug, style }: SectionProps) {
  const { maybeHide } = useBalanceHidden();
  const styles = useStyles(sheet);
  const project = useLaunchpadProject(slug);
  const own = useLaunchpadUserProject(slug);
  const { level, levels, total } = useLaunchpadAllocation(slug);
  // Placed after every hook, so their order does not change when the project arrives.
  if (!project) return null;

  const isActive = launchpadTakesVotes(project);
  const isUpcoming = launchpadIsUpcoming(project);
  // Requires a user record without a ban and a project that is active or still upcoming. Upcoming
  // counts too, so users learn their allocation, or what they lack, before voting opens. Without a
  // record the value is undefined and both rows that depend on it are left out.
  const mayVote = own && !own.isBanned && (isActive || isUpcoming);
  // The result of the vote for this user; while it is absent, the returned and token rows are not
  // drawn.
  const outcome = own?.outcome;
  const row = (key: string, value: string) => <VTable.TextRow label={t(key)} value={value} />;
  // An eligible user gets one of two rows: the allocation when there is a level, or the amount to
  // hold, taken from the first entry of levels, when there is none. The cancel button needs an
  // existing vote and an active project, so a vote stays visible after voting ends but can no
  // longer be withdrawn here. The token row also needs at least one release, while the returned
  // amount needs only an outcome.
  return (
    <LaunchpadRows style={style}>
      {!isUpcoming && <Progress project={project} />}
      {row('launchpad.project.goal', launchpadAmountFormat(project.goal))}
      {mayVote && level && row('launchpad.project.allocation', launchpadAmountFormat(total))}
      {own && launchpadHasVote(own) && (
        <VTable.Row testID="LaunchpadOwnVote">
          <VTable.Label style={styles.grow}>{t('launchpad.vote.own')}</VTable.Label>
          <VTable.Value>{maybeHide(launchpadAmountFormat(own.voteAmount))}</VTable.Value>
          {isActive && (
            <Pressable
              accessibilityLabel={t('launchpad.cancel.confirm')}
              accessibilityRole="button"
              hitSlop={SPACE.m}
              onPress={() => modalPresent(VotingCancellationModal, { own, slug })}
              testID="CancelVote"
            >
              <Icon color="accentRed" Icon={CircleX} size={20} />
            </Pressable>
          )}
        </VTable.Row>
      )}
      {outcome &&
        row('launchpad.vote.returned', maybeHide(launchpadAmountFormat(outcome.returned)))}
      {outcome?.releases[0] &&
        row(
          'launchpad.vote.tokens',
          maybeHide(launchpadAmountFormat(outcome.tokens, project.token)),
        )}
      {mayVote && !level && (
        <VTable.Row>
          <Text color="accentOrange" testID="LaunchpadHoldRequired">
            {t('launchpad.vote.holdRequired', {
              amount: launchpadAmountFormat(levels[0]?.hold, CURRENCY_KXT),
            })}
          </Text>
        </VTable.Row>
      )}
    </LaunchpadRows>
  );
}

/**
 * The track is 8 high with a padding of 2 on each side, which leaves exactly the 4 the bar
 * occupies; change these together. The transition covers width alone, so new votes slide the bar
 * while the change to red is immediate.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  progress: { gap: SPACE.s, paddingHorizontal: SPACE.l, paddingVertical: SPACE.m },
  figures: {
    alignItems: 'baseline',
    columnGap: SPACE.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
  },
  track: { backgroundColor: color.border, borderRadius: 4, height: 8, padding: 2 },
  bar: {
    backgroundColor: color.accentBlue,
    borderRadius: 2,
    height: 4,
    ...motion({
      transitionProperty: 'width',
      transitionDuration: '300ms',
      transitionTimingFunction: 'linear',
    }),
  },
  barFailed: { backgroundColor: color.accentRed },
  grow: { flexGrow: 1 },
}));
