/*
 * Draws one project as a card in a list: logo, name and badges, a short description, the key
 * figures and one or two buttons. The project comes from the parent, while the user's part in it
 * is looked up in the query for all of the user's projects. Two rules computed from the project,
 * whether it takes votes and whether it is upcoming, choose the date row, the button's weight and
 * its wording. Pressing the main button passes just the slug on to the details screen.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  CurrencyIcon,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
  VTable,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { launchpadUserProjectsQuery } from '../core/api/launchpadQueries';
import type { LaunchpadProject } from '../core/launchpadRecords';
import { launchpadIsUpcoming, launchpadTakesVotes } from '../core/launchpadRules';
import { launchpadAmountFormat, launchpadPriceFormat } from '../utils/launchpadFormat';
import { useLaunchpadTrade } from '../utils/useLaunchpad';
import { LaunchpadBadges } from './LaunchpadBadges';
import { LaunchpadVotingTime } from './LaunchpadVotingTime';

export function LaunchpadListItem({ project }: { project: LaunchpadProject }) {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const { slug, status, token } = project;
  // One query holds the user's projects, so cards share it instead of asking per slug. The result
  // is undefined while there is no data or when the user has no record for this slug, and the
  // badges accept that.
  const own = useQuery(launchpadUserProjectsQuery()).data?.find((each) => each.slug === slug);
  // Doubles as the press handler and as the condition for the trade button: a falsy value means no
  // button.
  const trade = useLaunchpadTrade(token);
  const isActive = launchpadTakesVotes(project);
  const isUpcoming = launchpadIsUpcoming(project);

  // Takes a localization key and a value that is already formatted. The style removes the row's
  // minimum height, so the rows sit closer together on the card than in a plain table.
  const row = (key: string, value: string) => (
    <VTable.TextRow label={t(key)} style={styles.row} value={value} />
  );
  // The date row has three forms: an upcoming project shows when voting starts, an active one when
  // it ends, and any other the same end date worded as past. The voting length is added only while
  // the project is upcoming.
  return (
    <View style={styles.card} testID={`LaunchpadProject/${slug}`}>
      <View style={styles.line}>
        <CurrencyIcon recyclingKey={slug} size={48} url={project.logo} />
        <View style={styles.heading}>
          <Text numberOfLines={1} variant="h3">
            {project.name}
          </Text>
          <LaunchpadBadges own={own} status={status} />
        </View>
      </View>
      <Text numberOfLines={3}>{project.description}</Text>
      <VTable>
        {row('launchpad.project.price', launchpadPriceFormat(project))}
        {row('launchpad.project.goal', launchpadAmountFormat(project.goal))}
        {isUpcoming
          ? row('launchpad.project.starts', dateFormatSeconds(project.votingStartAt))
          : row(
              isActive ? 'launchpad.project.ends' : 'launchpad.project.ended',
              dateFormatSeconds(project.votingEndAt),
            )}
        {isUpcoming && <LaunchpadVotingTime project={project} style={styles.row} />}
      </VTable>
      <View style={styles.line}>
        <ButtonSimple
          Button={isActive ? ButtonPrimary : ButtonSecondary}
          onPress={() => navigation.navigate('LaunchpadDetails', { slug })}
          size="m"
          style={styles.button}
          testID="Details"
          text={t(isActive ? 'launchpad.main.takePart' : 'launchpad.main.details')}
        />
        {trade && (
          <ButtonSimple
            onPress={trade}
            size="m"
            style={styles.button}
            testID="Trade"
            text={t('launchpad.project.trade', { token })}
          />
        )}
      </View>
    </View>
  );
}

/**
 * Both buttons have flex 1, so a lone details button fills the line and a pair splits it in
 * halves. The heading's flex 1 gives it the width left beside the logo, which lets a long name be
 * cut to one line.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.l,
    gap: SPACE.m,
    padding: SPACE.l,
  },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  heading: { flex: 1, gap: SPACE.xxs },
  row: { minHeight: 0, paddingVertical: SPACE.xs },
  button: { flex: 1 },
}));
