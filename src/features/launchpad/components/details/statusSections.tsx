/*
 * Shows the parts of a project's details that depend on its state: a ban notice, a countdown to
 * the next step and the toggles for notifications. The exported sections take a slug, read the
 * cached records through hooks and render nothing where they don't apply. The countdown also
 * drives fresh data, since reaching a step calls launchpadReload, whose new status and dates come
 * back through the same hooks. A toggle runs a mutation that writes its flag into the user's
 * record.
 */
import UserX from 'lucide-react-native/icons/user-x';
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { LaunchpadProjectStatus } from '#/features/launchpad/core/launchpadEnums';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { AlertSimple, Countdown, RADIUS, Row, RowToggle, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useExchangeTime } from '#/shared/time/useExchangeTime';
import {
  type LaunchpadSubscriptionChange,
  launchpadNotificationSubscribeMutation,
  launchpadNotificationUnsubscribeMutation,
  launchpadReload,
  launchpadTradeOpensSubscribeMutation,
  launchpadTradeOpensUnsubscribeMutation,
} from '../../core/api/launchpadMutations';
import type { LaunchpadProject } from '../../core/launchpadRecords';
import { launchpadIsUpcoming, launchpadNextDate } from '../../core/launchpadRules';
import {
  useLaunchpadProject,
  useLaunchpadTrade,
  useLaunchpadUserProject,
} from '../../utils/useLaunchpad';
import type { SectionProps } from '../LaunchpadBadges';

const { Active, Distributed, Failed } = LaunchpadProjectStatus;

/** Lets the exchange take a step that is due before it is asked about it. */
const STEP_DELAY = 1500;

export function LaunchpadBanSection({ slug, style }: SectionProps) {
  if (!useLaunchpadUserProject(slug)?.isBanned) return null;
  return (
    <AlertSimple
      Icon={UserX}
      style={style}
      testID="LaunchpadBan"
      text={t('launchpad.details.banned.desc')}
      title={t('launchpad.details.banned.title')}
    />
  );
}

/**
 * The date of the project's next step. Each step reloads the project: an event tells the status
 * alone, and none comes for a guest or for a release between the first and the last.
 */
function useNextStep(project: LaunchpadProject): number | undefined {
  // Divided by 1000 because project dates are Unix seconds and launchpadNextDate compares them
  // with `now`.
  const now = useExchangeTime({ anchor: project.votingEndAt ?? 0 }) / 1000;
  const date = launchpadNextDate(project, now);
  const isDue = date != null && date <= now;
  // Status and date together mark a step. While distributing with releases at 100, 200 and 300,
  // the step is "distributing/200" at 150 and turns to "distributing/300" at 200, so a release in
  // between is seen as a changed step and not as a due one.
  const step = `${project.status}/${date}`;
  const known = useRef(step);
  useEffect(() => {
    // The ref starts at the first step, so mounting alone reloads nothing. It must be set after
    // the comparison, or no change would ever show.
    if (known.current !== step) void launchpadReload();
    known.current = step;
    if (!isDue) return undefined;
    // A due date that stays the same reloads once, not on every tick, as the effect depends on
    // `isDue` and `step` but not on the time. The cleanup drops a waiting reload when the step
    // moves on or the section unmounts.
    const timer = setTimeout(launchpadReload, STEP_DELAY);
    return () => clearTimeout(timer);
  }, [isDue, step]);
  return date;
}

function Timer({ project, style }: { project: LaunchpadProject; style: SectionProps['style'] }) {
  const date = useNextStep(project);
  const isUpcoming = launchpadIsUpcoming(project);
  // A new project's next date is its publishing, yet the countdown runs to the start of voting.
  // With publishAt 100 and votingStartAt 500 it counts to 500, while useNextStep still reloads at
  // 100.
  const timestamp = isUpcoming ? project.votingStartAt : date;
  if (date == null || timestamp == null) return null;
  // Voted and distributing projects share the "release" title, since their next date comes from
  // the vesting list.
  const step = isUpcoming ? 'start' : project.status === Active ? 'end' : 'release';
  return (
    <View style={[{ gap: SPACE.s }, style]}>
      <Text variant="h5">{t(`launchpad.timer.${step}`)}</Text>
      <Countdown
        backgroundColor="bgLayer1"
        isSecondsAlwaysVisible
        size="m"
        tileStyle={{ borderRadius: RADIUS.m, flex: 1, paddingVertical: SPACE.s }}
        timestamp={timestamp}
      />
    </View>
  );
}

export function LaunchpadTimerSection({ slug, style }: SectionProps) {
  const project = useLaunchpadProject(slug);
  // Timer is a component of its own because its hooks need a loaded project and can't be called
  // conditionally here.
  return project ? <Timer project={project} style={style} /> : null;
}

type SubscriptionProps = {
  isOn: boolean;
  slug: string;
  subscribe: () => LaunchpadSubscriptionChange;
  testID: string;
  title: string;
  unsubscribe: () => LaunchpadSubscriptionChange;
};

function Subscription({ isOn, slug, subscribe, unsubscribe, ...props }: SubscriptionProps) {
  // The mutation is made when the user flips the switch, from the wanted value. The row keeps
  // showing `isOn` from the record, so a failed request leaves the switch where it was.
  const change = useAction((isWanted: boolean) =>
    mutationExecute(isWanted ? subscribe() : unsubscribe(), { slug }),
  );
  return (
    <RowToggle {...props} loading={change.isPending} onValueChange={change.run} value={isOn} />
  );
}

export function LaunchpadNotificationSection({ slug, style }: SectionProps) {
  const project = useLaunchpadProject(slug);
  const own = useLaunchpadUserProject(slug);
  // Hooks must run on every render, so this one is called even before there is a project; its
  // result counts only after the check below.
  const isListed = useLaunchpadTrade(project?.token ?? '') !== undefined;
  if (!project || !own || project.status === Failed) return null;
  const hasNews = project.status !== Distributed;
  // A distributed project has no news row and a listed one has no trade row, so with both the
  // container would be empty.
  if (!hasNews && isListed) return null;
  return (
    <Row.Container style={style}>
      {hasNews && (
        <Subscription
          isOn={own.isSubscribed}
          slug={slug}
          subscribe={launchpadNotificationSubscribeMutation}
          testID="LaunchpadSubscribe"
          title={t('launchpad.notify.project')}
          unsubscribe={launchpadNotificationUnsubscribeMutation}
        />
      )}
      {!isListed && (
        <Subscription
          isOn={own.notifyTradeOpen}
          slug={slug}
          subscribe={launchpadTradeOpensSubscribeMutation}
          testID="LaunchpadSubscribeTrade"
          title={t('launchpad.notify.trade')}
          unsubscribe={launchpadTradeOpensUnsubscribeMutation}
        />
      )}
    </Row.Container>
  );
}
