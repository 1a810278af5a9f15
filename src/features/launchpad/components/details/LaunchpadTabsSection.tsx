/*
 * Builds the tabbed lower part of a project's screen: allocation, timeline, distribution, a web
 * page and the investors. One list of pages produces both the tab bar and the pager, and one pager
 * object links the two, so a press on a tab and a move between pages stay in step. Pages get only
 * the slug and a style and read the project for themselves. The timeline is worked out here from
 * the project's dates and status rather than received ready-made.
 */
import { View, type ViewStyle } from 'react-native';
import { LaunchpadProjectStatus } from '#/features/launchpad/core/launchpadEnums';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import {
  CurrencyIcon,
  NestedScrollContent,
  SPACE,
  StepperCounter,
  Styles,
  TabNavigation,
  TabPager,
  Text,
  useNestedScrollPager,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { BaseWebView } from '#/shared/navigation/components/BaseWebView';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { LaunchpadProject } from '../../core/launchpadRecords';
import { useLaunchpadProject, useVestingInfo } from '../../utils/useLaunchpad';
import { LaunchpadAllocationSection } from '../allocation';
import type { SectionProps } from '../LaunchpadBadges';
import { LaunchpadDistributionSection } from './distribution';

/**
 * Used three times in the sheet: as the bar's height, as its negative bottom margin and as the top
 * padding of each page. The three must stay equal, or pages would slip under the bar or leave a
 * gap.
 */
const BAR_HEIGHT = 48;

/** How many stages lie behind a project of each status. */
const STAGES_DONE: Record<LaunchpadProjectStatus, number> = {
  [LaunchpadProjectStatus.New]: 0,
  [LaunchpadProjectStatus.Published]: 0,
  [LaunchpadProjectStatus.Active]: 1,
  [LaunchpadProjectStatus.Voted]: 3,
  [LaunchpadProjectStatus.Failed]: 3,
  [LaunchpadProjectStatus.Distributing]: 4,
  [LaunchpadProjectStatus.Distributed]: 5,
};

function LaunchpadSchedule({ project }: { project: LaunchpadProject }) {
  const { publishAt, status, vesting, votingEndAt, votingStartAt } = project;
  // The first vesting date is the distribution itself, and only the dates after it form the
  // vesting stage. With no vesting at all, first is undefined and that stage simply has no date.
  const [first, ...later] = vesting.map(({ date }) => date);
  // The order of the keys is the order of the stages, and STAGES_DONE counts along it, so a stage
  // added or moved here changes what those numbers mean. The keys also end the localization keys
  // of the titles. Spreading false adds nothing, so a single release gives four stages and two or
  // more give five.
  const stages = Object.entries({
    preparation: [publishAt, votingStartAt],
    voting: [votingStartAt, votingEndAt],
    count: [votingEndAt],
    distribution: [first],
    ...(later.length > 0 && { vesting: [later[0], later.at(-1)] }),
  });
  const steps = stages.map(([stage, dates], index) => {
    // Voted has 3 stages done, so indexes 0 to 2 (preparation, voting, count) are done and
    // distribution at index 3 is not. Distributed has 5, which covers every stage with or without
    // vesting.
    const isDone = index < STAGES_DONE[status];
    // The Set merges equal dates: with exactly one later release, its first and last date are the
    // same and show once instead of as a range. Missing dates are dropped, so a lone known date
    // appears without a dash.
    const times = [...new Set(dates)].flatMap((date) => (date ? dateFormatSeconds(date) : []));
    // A failed project has 3 stages done, so distribution and any vesting read as canceled in
    // place of their dates.
    const isOff = status === LaunchpadProjectStatus.Failed && !isDone;
    return {
      isDone,
      text: isOff ? t('launchpad.main.canceled') : times.join(' – '),
      title: t(`launchpad.stage.${stage}`),
    };
  });
  return <StepperCounter steps={steps} />;
}

function LaunchpadTimelineSection({ slug, style }: SectionProps) {
  const project = useLaunchpadProject(slug);
  // Names the number of stages in the text. It must agree with the schedule, which adds its fifth
  // stage when there is more than one vesting date.
  const number = useVestingInfo(slug).vestingCount > 0 ? '5' : '4';
  return (
    <View style={style}>
      <Text variant="h4">{t('launchpad.details.timeline.timeline')}</Text>
      <Text>{t('launchpad.details.timeline.timelineDesc', { ticker: project?.token })}</Text>
      <Text color="textHead">{t('launchpad.details.timeline.title', { number })}</Text>
      {project && <LaunchpadSchedule project={project} />}
    </View>
  );
}

function LaunchpadProjectInfoSection({ slug }: SectionProps) {
  // The path is filled with the slug and the content parameter asks for the info part. This page
  // takes its own web style and leaves the one passed by the pager unused.
  return (
    <BaseWebView
      params={{ content: 'info' }}
      path={fillPath('/launchpad/projects/:slug', { slug })}
      style={useStyles(sheet).web}
    />
  );
}

function LaunchpadInvestorsSection({ slug, style }: SectionProps) {
  const styles = useStyles(sheet);
  const investors = useLaunchpadProject(slug)?.investors ?? [];
  // Sorts a copy, because sort works in place and would reorder the array held by the shared
  // project data. The arguments are swapped, so types run in descending alphabetical order.
  const topFirst = [...investors].sort((a, b) => b.type.localeCompare(a.type));
  return (
    <View style={style}>
      <Text variant="h4">{t('launchpad.section.investors.title')}</Text>
      <Text>{t('launchpad.section.investors.description')}</Text>
      <View style={styles.investors}>
        {topFirst.map(({ avatar, name, type }) => (
          <View key={name} style={styles.investor}>
            <CurrencyIcon size={32} url={avatar} />
            <View style={{ flex: 1 }}>
              <Text numberOfLines={1} variant="body-xs">
                {t(`launchpad.section.investors.type.${type}`)}
              </Text>
              <Text color="textHead" numberOfLines={1}>
                {name}
              </Text>
            </View>
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * The name serves as React key, test ID and localization suffix, and the position as the tab's
 * value and the page's index. Reordering entries moves tab and page together; renaming one needs a
 * matching launchpad.tab text.
 */
const PAGES = Object.entries({
  allocation: LaunchpadAllocationSection,
  timeline: LaunchpadTimelineSection,
  distribution: LaunchpadDistributionSection,
  info: LaunchpadProjectInfoSection,
  investors: LaunchpadInvestorsSection,
});

export function LaunchpadTabsSection({ slug }: SectionProps) {
  const styles = useStyles(sheet);
  // The same object is spread into the tab container and the pager; giving each its own would
  // break the link between them.
  const pager = useNestedScrollPager();
  return (
    <View>
      <View style={styles.bar}>
        <TabNavigation.Container {...pager} contentContainerStyle={styles.tabs}>
          {PAGES.map(([name], index) => (
            <TabNavigation key={name} testID={`LaunchpadTab/${name}`} value={String(index)}>
              <TabNavigation.Title>{t(`launchpad.tab.${name}`)}</TabNavigation.Title>
            </TabNavigation>
          ))}
        </TabNavigation.Container>
      </View>
      <TabPager {...pager} tabIndex={0}>
        {PAGES.map(([name, Section], index) => (
          <NestedScrollContent index={index} key={name} style={styles.frame}>
            <Section slug={slug} style={styles.page} />
          </NestedScrollContent>
        ))}
      </TabPager>
    </View>
  );
}

/**
 * The negative margin cancels the bar's 48 of height, so the pager starts at the bar's top edge
 * and the frame's padding moves the content below it. Investors stand two to a line: two widths of
 * 46% take 92% and leave 8% for the gap, while a third would not fit.
 */
const sheet = Styles.create(({ insets, theme: { color } }) => ({
  // The bar stays in view. Pages begin beneath it, so one that fills the view ends with the view.
  bar: {
    backgroundColor: color.bg,
    height: BAR_HEIGHT,
    justifyContent: 'flex-end',
    marginBottom: -BAR_HEIGHT,
    position: 'sticky' as ViewStyle['position'],
    top: 0,
    zIndex: 1,
  },
  frame: { paddingTop: BAR_HEIGHT },
  tabs: { paddingLeft: insets.left, paddingRight: insets.right },
  page: {
    gap: SPACE.m,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingVertical: SPACE.l,
  },
  web: { backgroundColor: color.bgLayer1 },
  investors: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.l, marginTop: SPACE.xs },
  investor: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, width: '46%' },
}));
