/*
 * Holds the building blocks that mining pool screens share: pressable cards, titled sections,
 * table cells, worker status marks, a copy row and a notice modal. The pieces are stateless and
 * draw what their props give them. Hashrates go through one component that splits number from
 * unit, and worker statuses go through one lookup, so the icon and the badge of a status agree.
 * Texts come from translation keys built from a status or a notice name, so a new status or notice
 * needs its keys as well.
 */
import Activity from 'lucide-react-native/icons/activity';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import Copy from 'lucide-react-native/icons/copy';
import TrendingDown from 'lucide-react-native/icons/trending-down';
import Unplug from 'lucide-react-native/icons/unplug';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import type { MiningPoolWorkerStatus } from '#/shared/api/core/enums/miningPoolEnums';
import {
  BadgeCritical,
  BadgeDefault,
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  ButtonPlainLink,
  ButtonSimple,
  clipboardWrite,
  HTable,
  Icon,
  type IconDrawing,
  ModalInfo,
  type ModalProps,
  modalPresent,
  Pressable,
  RADIUS,
  type ResultMember,
  ResultSimple,
  SPACE,
  Styles,
  Text,
  type ThemeColorName,
  useStyles,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { miningPoolHashrateParts } from '../core/miningPoolFigures';

type PoolRowProps = {
  children?: ReactNode;
  /**
   * Called without arguments: the press event isn't passed on, so a handler with an optional
   * parameter won't mistake the event for it.
   */
  onPress: () => unknown;
  testID?: string;
  /**
   * Drawn in small type under the title; an empty string leaves no line for it.
   */
  text?: string;
  title: string;
  trailing?: ReactNode;
};

/** A card that leads on. */
export function PoolRow({ children, onPress, testID, text, title, trailing }: PoolRowProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => onPress()}
      style={[styles.card, styles.row]}
      testID={testID}
    >
      {children}
      <View style={{ flex: 1 }}>
        <Text color="textHead" font="InterMedium">
          {title}
        </Text>
        {!!text && <Text variant="body-s">{text}</Text>}
      </View>
      {trailing}
      <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
    </Pressable>
  );
}

/**
 * Lays its children out in a centred row. The caller's style is taken out of the props and put
 * last in the array, so it can override the gap or alignment without losing the rest.
 */
export function PoolLine({ style, ...props }: ViewProps) {
  return (
    <View
      {...props}
      style={[{ alignItems: 'center', flexDirection: 'row', gap: SPACE.m }, style]}
    />
  );
}

type SectionProps = {
  /**
   * The button appears only when this is set; onShowMorePress alone draws nothing.
   */
  buttonLabel?: string;
  children: ReactNode;
  onShowMorePress?: () => void;
  testID?: string;
  title: string;
};

/**
 * Puts a one-line heading, with an optional link button at its end, above the content. The heading
 * takes the free width, so a long title is cut short instead of pushing the button out.
 */
export function MiningPoolDashboardSection({
  buttonLabel,
  children,
  onShowMorePress,
  testID,
  title,
}: SectionProps) {
  return (
    <View style={{ gap: SPACE.m }} testID={testID}>
      <PoolLine>
        <Text.Heading numberOfLines={1} style={{ flex: 1 }} variant="h4">
          {title}
        </Text.Heading>
        {buttonLabel && (
          <ButtonSimple
            Button={ButtonPlainLink}
            onPress={onShowMorePress}
            size="m"
            testID="ShowMore"
            text={buttonLabel}
          />
        )}
      </PoolLine>
      {children}
    </View>
  );
}

/**
 * The children are drawn inside a Text, so they should be text, nested Text or a component that
 * returns these, as MiningPoolHTableHashrate does. The testID goes on the value, not on the cell.
 */
export function MiningPoolHTableCell({
  children,
  label,
  style,
  testID,
}: {
  children: ReactNode;
  label: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}) {
  return (
    <HTable.Cell style={style}>
      <HTable.Label>{label}</HTable.Label>
      <Text color="textHead" font="InterMedium" testID={testID} variant="body-l">
        {children}
      </Text>
    </HTable.Cell>
  );
}

/** A hashrate in the unit that fits it. */
export function MiningPoolHTableHashrate({ value }: { value: string | null | undefined }) {
  // The loose comparison catches both null and undefined. A value of '0' isn't missing and goes on
  // to be formatted.
  if (value == null) return FORMAT_MISSING;
  const [number, unit] = miningPoolHashrateParts(value);
  return (
    <>
      {number} <Text color="textHint">{unit}</Text>
    </>
  );
}

/**
 * Takes undefined figures as well: both cells then stay in place and show FORMAT_MISSING, so the
 * table keeps its shape until there are figures.
 */
export function HashrateCells({
  figures,
}: {
  figures: { hashrate?: string; hashrate24h?: string } | undefined;
}) {
  return (
    <>
      <MiningPoolHTableCell label={t('miningPool.hashrate.now')} testID="HashrateNow">
        <MiningPoolHTableHashrate value={figures?.hashrate} />
      </MiningPoolHTableCell>
      <MiningPoolHTableCell label={t('miningPool.hashrate.day')}>
        <MiningPoolHTableHashrate value={figures?.hashrate24h} />
      </MiningPoolHTableCell>
    </>
  );
}

/**
 * Partial on purpose of the type: a status without an entry here is still legal and gets its look
 * from lookOf.
 */
const STATUS_LOOKS: Partial<
  Record<
    MiningPoolWorkerStatus,
    { Badge: BadgeMember; color: ThemeColorName; Picture: IconDrawing }
  >
> = {
  online: { Badge: BadgeSuccess, color: 'accentGreen', Picture: Activity },
  low: { Badge: BadgeWarning, color: 'accentOrange', Picture: TrendingDown },
  offline: { Badge: BadgeCritical, color: 'conditionError', Picture: Unplug },
};

/**
 * Gives a look for whatever status comes. One that isn't in STATUS_LOOKS gets the warning badge
 * with CircleAlert; it shares its colour with 'low' but not its picture. The const assertion keeps
 * the colour a literal, as ThemeColorName needs.
 */
const lookOf = (status: MiningPoolWorkerStatus) =>
  STATUS_LOOKS[status] ??
  ({ Badge: BadgeWarning, color: 'accentOrange', Picture: CircleAlert } as const);

/**
 * Takes 'all' besides the real statuses, so that a choice covering every status can be labelled
 * from the same group of keys.
 */
export function miningPoolWorkerStatusLabel(status: MiningPoolWorkerStatus | 'all'): string {
  return t(`miningPool.worker.status.${status}`);
}

export function MiningPoolWorkerStatusIcon({
  size,
  status,
}: {
  size: number;
  status: MiningPoolWorkerStatus;
}) {
  const { color, Picture } = lookOf(status);
  return <Icon color={color} Icon={Picture} size={size} />;
}

export function MiningPoolWorkerStatusBadge({ status }: { status: MiningPoolWorkerStatus }) {
  const { Badge, Picture } = lookOf(status);
  return (
    <BadgeSimple
      Badge={Badge}
      IconLeft={Picture}
      testID="WorkerStatus"
      text={miningPoolWorkerStatusLabel(status)}
    />
  );
}

/** A text that one press copies. */
export function MiningPoolCopyRow({ label, value }: { label: string; value: string }) {
  // What is copied is the value exactly as shown; the label is only a caption.
  return (
    <Pressable onPress={() => clipboardWrite(value)} style={useStyles(sheet).copy} testID="Copy">
      <View style={{ flex: 1 }}>
        <Text color="textHead" font="InterMedium">
          {value}
        </Text>
        <Text color="textHint" variant="body-s">
          {label}
        </Text>
      </View>
      <Icon color="accentBlue" Icon={Copy} size={18} />
    </Pressable>
  );
}

export function MiningPoolCountHeader({ badge, title }: { badge: string; title: string }) {
  return (
    <PoolLine>
      <Text.Heading variant="h4">{title}</Text.Heading>
      <BadgeSimple Badge={BadgeDefault} text={badge} />
    </PoolLine>
  );
}

/**
 * Reads its texts ready translated from the payload and resolves when it is closed, so closing it
 * isn't a rejection for whoever presented it.
 */
function MiningPoolNoticeModal({
  onResolve,
  payload,
}: ModalProps<{ description: string; Result: ResultMember; testID: string; title: string }>) {
  return (
    <ModalInfo onClose={onResolve} testID={payload.testID}>
      <ResultSimple
        Result={payload.Result}
        size="l"
        text={payload.description}
        title={payload.title}
      />
    </ModalInfo>
  );
}

/** Tells what "miningPool.<name>.title" and ".description" say. */
export function miningPoolNoticePresent(
  name: string,
  Result: ResultMember,
  values?: Record<string, number | string>,
): void {
  // The values fill placeholders in the description only; a placeholder in the title would get
  // nothing.
  const [title, description] = [
    t(`miningPool.${name}.title`),
    t(`miningPool.${name}.description`, values),
  ];
  // The caller isn't told when the notice closes. The testID carries the name, so
  // 'MiningPoolNotice/' plus the name tells one notice from another.
  void modalPresent(MiningPoolNoticeModal, {
    description,
    Result,
    testID: `MiningPoolNotice/${name}`,
    title,
  });
}

/**
 * PoolRow joins card and row: paddingVertical then wins over the card's padding, which leaves
 * SPACE.m above and below and SPACE.l at the sides.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  card: { backgroundColor: color.bgLayer1, borderRadius: RADIUS.l, gap: SPACE.m, padding: SPACE.l },
  row: { alignItems: 'center', flexDirection: 'row', paddingVertical: SPACE.m },
  copy: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
}));
