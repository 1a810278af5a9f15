/*
 * Shows the launchpad's landing page: a heading, three totals and a paged list of projects, all
 * inside one refreshable scroll view. The totals and the projects come from separate queries, so
 * either part can appear while the other is still loading or has failed. The feature switch is
 * checked before both parts are rendered, so a disabled launchpad mounts neither and this screen
 * starts neither query.
 */
import { View } from 'react-native';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BaseScrollView,
  HTable,
  LoadAbsent,
  NestedFlashList,
  PageFooter,
  pageNextAsk,
  RADIUS,
  ResultSimple,
  Screen,
  ScreenStateNotAvailable,
  SPACE,
  Styles,
  useStyles,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { systemHeaderPart } from '#/shared/navigation/core/systemHeaderPart';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { InfoButton } from '../components/LaunchpadBadges';
import { LaunchpadListItem } from '../components/LaunchpadListItem';
import { launchpadInfoQuery, launchpadProjectsQuery } from '../core/api/launchpadQueries';
import { launchpadAmountFormat } from '../utils/launchpadFormat';

function Figures() {
  const styles = useStyles(sheet);
  // Only the data is read, so loading and failure aren't told apart here. Until it arrives the
  // formatters are handed undefined and the three cells keep their places.
  const info = useQuery(launchpadInfoQuery()).data;
  // A plain function called while rendering, not a component: the cells are fixed children of the
  // row and need no keys.
  const cell = (key: string, value: string) => (
    <HTable.Cell>
      <HTable.Label>{t(key)}</HTable.Label>
      <HTable.Value variant="h5">{value}</HTable.Value>
    </HTable.Cell>
  );
  return (
    <View style={styles.figures}>
      {cell('launchpad.main.raised', launchpadAmountFormat(info?.raised))}
      {cell('launchpad.main.projects', formatNumber(info?.projectCount))}
      {cell('launchpad.main.participants', formatNumber(info?.participantCount))}
    </View>
  );
}

function Projects() {
  const styles = useStyles(sheet);
  const list = useQueryInfinite(launchpadProjectsQuery());
  // Stays undefined until a first page is there, and becomes an empty array when the pages hold
  // nothing. The branch below relies on that difference: undefined gives the load state, an empty
  // array gives the "empty" text.
  const projects = list.data && pagesFlat(list.data);
  if (!projects?.length) {
    return (
      <View style={styles.state}>
        {projects ? (
          <ResultSimple
            text={t('launchpad.main.empty.text')}
            title={t('launchpad.main.empty.title')}
          />
        ) : (
          <LoadAbsent query={list} title={t('launchpad.main.failed')} />
        )}
      </View>
    );
  }
  // The page around it scrolls too, hence the nested list. Slugs serve as keys, so they must be
  // unique across all pages. The footer and the request for the next page work on the same query
  // object.
  return (
    <NestedFlashList
      contentContainerStyle={{ gap: SPACE.m }}
      data={projects}
      keyExtractor={({ slug }) => slug}
      ListFooterComponent={<PageFooter list={list} />}
      onEndReached={() => pageNextAsk(list)}
      renderItem={({ item }) => <LaunchpadListItem project={item} />}
    />
  );
}

export function LaunchpadMainScreen() {
  const styles = useStyles(sheet);
  // Hooks have to run on every render, so the header is set before the early return, and the info
  // button is there even when the feature is disabled.
  useNavigationOptions(useNavigation(), { headerRight: systemHeaderPart(<InfoButton />) });
  if (featureIsDisabled(useAppFeatures().launchpad)) {
    return <ScreenStateNotAvailable feature="launchpad" />;
  }
  return (
    <Screen style={styles.screen} testID="LaunchpadMain">
      <BaseScrollView contentContainerStyle={{ flexGrow: 1 }} withRefresh>
        <View style={styles.inset}>
          <PageHeading
            description={t('launchpad.main.description')}
            title={t('launchpad.main.title')}
          />
          <Figures />
        </View>
        <View style={[styles.inset, styles.projects]}>
          <Projects />
        </View>
      </BaseScrollView>
    </Screen>
  );
}

/**
 * The screen drops its own padding so that the coloured projects panel can reach the edges, and
 * `inset` gives the side padding back to each section. The panel's `flexGrow` works with the one
 * on the scroll content: with few projects, or none, the panel still fills the rest of the height.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  screen: { paddingBottom: 0, paddingLeft: 0, paddingRight: 0 },
  inset: { paddingLeft: insets.left, paddingRight: insets.right },
  figures: {
    columnGap: SPACE.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    paddingBottom: SPACE.xl,
    rowGap: SPACE.m,
  },
  projects: {
    backgroundColor: theme.color.bgLayer1,
    borderTopLeftRadius: RADIUS.xl,
    borderTopRightRadius: RADIUS.xl,
    flexGrow: 1,
    paddingBottom: insets.bottom,
    paddingTop: SPACE.l,
  },
  state: { alignItems: 'center', flexGrow: 1, justifyContent: 'center' },
}));
