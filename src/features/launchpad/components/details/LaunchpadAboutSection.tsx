/*
 * Presents the facts about a project: a block of rows with status, price, minimum amount and
 * start, then buttons for its documents and round icons for its social networks. Project and user
 * record are read by slug, and nothing is drawn until the project is there. Each part is left out
 * when its data is missing, so a project with no links ends after the rows. Links and icons all
 * leave the app through the same external-link helper.
 */
import { View } from 'react-native';
import { Picture } from '#/platform/Picture';
import {
  ButtonSecondary,
  ButtonSimple,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  TOUCH_AREA_MIN,
  VTable,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { LaunchpadProject } from '../../core/launchpadRecords';
import { getSocialLink } from '../../utils/getSocialLink';
import { launchpadAmountFormat, launchpadPriceFormat } from '../../utils/launchpadFormat';
import { useLaunchpadProject, useLaunchpadUserProject } from '../../utils/useLaunchpad';
import { LaunchpadBadges, LaunchpadRows, type SectionProps } from '../LaunchpadBadges';
import { LaunchpadVotingTime } from '../LaunchpadVotingTime';

/**
 * Each entry is a project field, a test ID and a label key, and the buttons appear in this order.
 * The const assertion keeps the field names as literals, so project[field] is type-checked; a new
 * link needs a matching field on the project.
 */
const LINKS = [
  ['siteLink', 'WebSite', 'launchpad.details.about.webSite'],
  ['whitePaperLink', 'Whitepaper', 'launchpad.details.about.whitepaper'],
  ['additionalInfoLink', 'Info', 'launchpad.details.about.info'],
] as const;

function SocialLink({ link, name }: LaunchpadProject['socials'][number]) {
  const network = getSocialLink(name);
  // A name that getSocialLink does not know draws nothing, since both the icon and the background
  // color come from its result.
  if (!network) return null;
  return (
    <Pressable
      accessibilityLabel={name}
      accessibilityRole="link"
      onPress={() => linkingOpenExternalUrl(link)}
      style={[styles.social, { backgroundColor: network.color }]}
    >
      <Picture source={network.image} style={styles.socialIcon} />
    </Pressable>
  );
}

export function LaunchpadAboutSection({ slug, style }: SectionProps) {
  const project = useLaunchpadProject(slug);
  const own = useLaunchpadUserProject(slug);
  // Has to stay below the hooks, which React requires to run in the same order on every render.
  if (!project) return null;

  const row = (key: string, value: string) => <VTable.TextRow label={t(key)} value={value} />;
  // The status row is skipped for a new project because the status badge draws nothing for it,
  // which could leave a label without a value. LaunchpadRows drops the resulting false, so the
  // price becomes the first row and gets no line above it.
  return (
    <View style={[styles.section, style]}>
      <LaunchpadRows>
        {project.status !== 'new' && (
          <VTable.Row>
            <VTable.Label>{t('launchpad.details.about.status')}</VTable.Label>
            <LaunchpadBadges own={own} status={project.status} />
          </VTable.Row>
        )}
        {row('launchpad.project.price', launchpadPriceFormat(project))}
        {row('launchpad.project.minAmount', launchpadAmountFormat(project.minAmount))}
        {row('launchpad.project.start', dateFormatSeconds(project.votingStartAt))}
        <LaunchpadVotingTime project={project} />
      </LaunchpadRows>
      {LINKS.map(([field, testID, key]) => {
        const link = project[field];
        // An absent or empty link gives no button; the remaining ones keep their order.
        return link ? (
          <ButtonSimple
            Button={ButtonSecondary}
            key={field}
            onPress={() => linkingOpenExternalUrl(link)}
            size="m"
            testID={testID}
            text={t(key)}
          />
        ) : null;
      })}
      {project.socials.length > 0 && (
        <View style={styles.socials}>
          {project.socials.map((social) => (
            <SocialLink key={social.name} {...social} />
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * Needs no theme colors, so it is a plain sheet used without the useStyles hook. The social circle
 * takes the minimum touch size while the icon inside stays at 24, keeping the target large enough
 * to press.
 */
const styles = Styles.create({
  section: { gap: SPACE.m },
  socials: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.m, justifyContent: 'center' },
  social: {
    alignItems: 'center',
    borderRadius: RADIUS.pill,
    height: TOUCH_AREA_MIN,
    justifyContent: 'center',
    width: TOUCH_AREA_MIN,
  },
  socialIcon: { height: 24, width: 24 },
});
