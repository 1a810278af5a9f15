/*
 * Draws the labels that tell where a project stands and what part the user has in it, plus small
 * pieces other sections reuse: a block of divided rows, an allocation figure and a button to the
 * info screen. The badges depend on two inputs, the project's status and the user's own record,
 * and neither is fetched here. The status picks one badge from a table, while the record may add a
 * participation label, a ban label or both beside it. The wrapping row lets these labels flow onto
 * a second line in a narrow heading.
 */
import { Children, Fragment, isValidElement, type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { LaunchpadProjectStatus } from '#/features/launchpad/core/launchpadEnums';
import {
  BadgeDefault,
  BadgeInfo,
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  ButtonInfo,
  ButtonPlainPrimary,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
  VTable,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { LaunchpadUserProject } from '../core/launchpadRecords';
import { launchpadHasVote } from '../core/launchpadRules';

const { Distributed, Failed, New, Published } = LaunchpadProjectStatus;

/** A section of a project's screens reads the cached project by itself. */
export type SectionProps = { slug: string; style?: StyleProp<ViewStyle> };

/**
 * Holds localization keys rather than texts, so the translation is looked up at render. The map is
 * partial: New is left out because its badge is never drawn, and any other status without an entry
 * falls back to the unknown badge.
 */
const BADGES: Partial<Record<LaunchpadProjectStatus, [BadgeMember, text: string]>> = {
  published: [BadgeInfo, 'launchpad.main.upcoming'],
  active: [BadgeSuccess, 'launchpad.main.active'],
  voted: [BadgeWarning, 'launchpad.main.distribution'],
  distributing: [BadgeWarning, 'launchpad.main.distributing'],
  distributed: [BadgeDefault, 'launchpad.main.done'],
  failed: [BadgeDefault, 'launchpad.main.canceled'],
};

function LaunchpadStatusBadge({ status }: { status: LaunchpadProjectStatus }) {
  // Must come before the lookup, since New has no entry and would otherwise be shown as unknown.
  if (status === New) return null;
  const badge = BADGES[status] ?? [BadgeDefault, 'global.unknown'];
  const testID = status === Published ? 'LaunchpadStatusUpcoming' : undefined;
  return <BadgeSimple Badge={badge[0]} testID={testID} text={t(badge[1])} />;
}

export function LaunchpadLabel({ isAlarming, text }: { isAlarming?: boolean; text: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.label, isAlarming && styles.alarming]}>
      <Text color="accentWhite" variant="body-s">
        {text}
      </Text>
    </View>
  );
}

function LaunchpadUserStatus(props: { launchpadStatus: LaunchpadProjectStatus }) {
  // Failed and Distributed are the two statuses worded in the past, "youParticipated"; every other
  // status, Voted and Distributing included, still reads "youAreIn".
  const isOver = props.launchpadStatus === Failed || props.launchpadStatus === Distributed;
  return (
    <LaunchpadLabel
      text={t(isOver ? 'launchpad.main.youParticipated' : 'launchpad.main.youAreIn')}
    />
  );
}

type BadgesProps = { own: LaunchpadUserProject | undefined; status: LaunchpadProjectStatus };

/** Where a project stands, and the user in it. */
export function LaunchpadBadges({ own, status }: BadgesProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.badges}>
      <LaunchpadStatusBadge status={status} />
      {launchpadHasVote(own) && <LaunchpadUserStatus launchpadStatus={status} />}
      {own?.isBanned && <LaunchpadLabel isAlarming text={t('launchpad.main.banned')} />}
    </View>
  );
}

/** A rounded block with a line between its rows. */
export function LaunchpadRows(props: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const styles = useStyles(sheet);
  // Conditional children arrive as false, null or undefined and plain text as strings; all are
  // dropped here, so the index below counts real rows only. With children false, A, B the result
  // is A, line, B, with no line above A. Children.toArray also gives each element a key, which the
  // Fragment relies on.
  const rows = Children.toArray(props.children).filter(isValidElement);
  return (
    <VTable color="bgLayer1" style={props.style}>
      {rows.map((row, index) => (
        <Fragment key={row.key}>
          {index > 0 && <View style={styles.line} />}
          {row}
        </Fragment>
      ))}
    </VTable>
  );
}

/** An allocation, with what is granted on top of it. */
export function AllocationText({ base, extra }: { base: string; extra?: string }) {
  return (
    <Text color="textHead" font="InterNumbers">
      {base}
      {extra && <Text color="accentGreen" font="InterNumbers">{` + ${extra}`}</Text>}
    </Text>
  );
}

export function InfoButton() {
  const navigation = useNavigation();
  return (
    <ButtonInfo
      Button={ButtonPlainPrimary}
      onPress={() => navigation.navigate('LaunchpadInfo')}
      testID="Info"
    />
  );
}

/**
 * The alarming style is applied after label, so it replaces just the background and keeps the
 * padding and radius.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  label: {
    backgroundColor: color.accentOrange,
    borderRadius: RADIUS.xs,
    paddingHorizontal: 6,
    paddingVertical: 1,
  },
  alarming: { backgroundColor: color.accentRed },
  badges: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.xs },
  line: { backgroundColor: color.border, height: 1, marginHorizontal: SPACE.l },
}));
