/*
 * Shows in a card what a VIP level asks for and which fees it brings, with buttons to step through
 * the levels. The card keeps two independent states: the level on view, and the metric tab, which
 * only decides which row is outlined. The rows get all they need through props and are exported,
 * so they can be drawn for a level without the card. Each row can open a modal that explains it.
 */
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import {
  ButtonIcon,
  ButtonInfo,
  ButtonPlainSecondary,
  ButtonSecondary,
  ButtonSimple,
  besideOrBelow,
  Card,
  COLOR_TRANSPARENT,
  ModalInfo,
  type ModalProps,
  modalPresent,
  RADIUS,
  SPACE,
  Styles,
  TabsSimple,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { VipMembership, VipTrading } from '../core/api/vipMembership';
import { VipMembershipMetric, vipFeeText, vipThresholdText } from '../core/vipMetrics';
import { vipProgramCaptureTableSwitch } from '../utils/vipProgramCapture';
import type { VipStanding } from './VipProgramGate';
import { VipProgramLevelSquareIcon } from './VipProgramLevelSquareIcon';

/**
 * Closing resolves instead of rejecting, so the row that presents this modal has no rejection to
 * handle.
 */
function VipProgramConditionInfoModal({
  onResolve,
  payload,
}: ModalProps<{ description: string; title: string }>) {
  return (
    <ModalInfo
      onClose={onResolve}
      testID="VipProgramConditionInfoModal"
      text={payload.description}
      title={payload.title}
    />
  );
}

type RowProps = {
  isActive?: boolean;
  /**
   * The name selects the label and the explanation alike, so a new one needs a text under both
   * `vipProgram.metric` and `vipProgram.metricInfo`.
   */
  name: VipMembershipMetric | 'futuresFees' | 'spotFees';
  value: ReactNode;
};

function VipProgramConditionRow({ isActive, name, value }: RowProps) {
  const styles = useStyles(sheet);
  const label = t(`vipProgram.metric.${name}`);
  const explain = () =>
    modalPresent(VipProgramConditionInfoModal, {
      description: t(`vipProgram.metricInfo.${name}`),
      title: label,
    });
  return (
    <View style={[styles.row, besideOrBelow().line, isActive && styles.rowActive]}>
      <Text color="textHead">{label}</Text>
      <ButtonInfo
        accessibilityLabel={label}
        Button={ButtonPlainSecondary}
        onPress={explain}
        size="xs"
        testID="ConditionInfo"
      />
      <Text color="textHead" style={styles.value}>
        {value}
      </Text>
    </View>
  );
}

const feesAreKnown = ({ makerFee, takerFee }: VipTrading) => Boolean(makerFee ?? takerFee);

/**
 * This returns loose text with a line break and has to be rendered inside a `Text`, as the row
 * does with its `value`. React Native doesn't accept bare strings elsewhere.
 */
function VipProgramFeeValue({ fees }: { fees: VipTrading }) {
  return (
    <>
      <Text>{t('vipProgram.maker')}</Text> {vipFeeText(fees.makerFee)}
      {'\n'}
      <Text>{t('vipProgram.taker')}</Text> {vipFeeText(fees.takerFee)}
    </>
  );
}

type LevelRowsProps = Pick<VipStanding, 'levels' | 'metrics'> & {
  active?: VipMembershipMetric;
  level: VipMembership;
};

/** What a level asks for, and the fees that it brings. */
export function VipProgramLevelRows({ active, level, levels, metrics }: LevelRowsProps) {
  const styles = useStyles(sheet);
  // The note goes above the second metric, between the first and the rest, and its wording depends
  // on whether more than one metric follows. Tier 0 gets no note. Fee rows appear only for known
  // fees, and those for futures only where futures volume is a metric too.
  return (
    <View style={styles.rows}>
      {metrics.map((metric, index) => (
        <View key={metric}>
          {index === 1 && level.tier > 0 && (
            <Text color="textHint" style={styles.note} variant="body-s">
              {t(metrics.length > 2 ? 'vipProgram.anyOf' : 'vipProgram.also')}
            </Text>
          )}
          <VipProgramConditionRow
            isActive={metric === active}
            name={metric}
            value={vipThresholdText(metric, level, levels)}
          />
        </View>
      ))}
      {feesAreKnown(level.spot) && (
        <>
          <View style={styles.separator} />
          <VipProgramConditionRow
            name="spotFees"
            value={<VipProgramFeeValue fees={level.spot} />}
          />
        </>
      )}
      {metrics.includes(VipMembershipMetric.FuturesVolume) && feesAreKnown(level.futures) && (
        <VipProgramConditionRow
          name="futuresFees"
          value={<VipProgramFeeValue fees={level.futures} />}
        />
      )}
    </View>
  );
}

/** One level at a time, beginning with the user's next. */
export function VipProgramConditions({ currentLevel, levels, metrics }: VipStanding) {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const offered = levels.filter(({ tier }) => tier > 0);
  // Tier 0 is left out of `offered`, so with consecutive tiers `currentLevel` is the position of
  // the next one: a user at 0 starts on tier 1. For a user at 5 of 5, Math.min(5, 4) stays on tier
  // 5.
  const [index, setIndex] = useState(Math.min(currentLevel, offered.length - 1));
  const [tab, setTab] = useState<VipMembershipMetric>(VipMembershipMetric.Balance);
  const level = offered[index];
  // An empty offer makes the index -1, which finds no level. The check follows the hooks because
  // they must run on every render.
  if (!level) return null;

  // `onSelectedPress` calls this for the open tab as well, so pressing that again is captured
  // although the state stays the same.
  const tabChange = (item: VipMembershipMetric) => {
    setTab(item);
    vipProgramCaptureTableSwitch({ currentLevel, item });
  };
  // The button is disabled when there's no level on its side, and that alone keeps `index` in
  // range, since the press handler doesn't clamp. At position 0 the lookup of -1 gives undefined,
  // and likewise past the last level.
  const step = (by: 1 | -1) => (
    <ButtonIcon
      accessibilityLabel={t(by > 0 ? 'vipProgram.next' : 'vipProgram.previous')}
      Button={ButtonSecondary}
      disabled={!offered[index + by]}
      Icon={by > 0 ? ChevronRight : ChevronLeft}
      onPress={() => setIndex(index + by)}
      size="s"
      testID={by > 0 ? 'VipLevelNext' : 'VipLevelPrevious'}
    />
  );
  return (
    <Card testID="VipProgramConditions">
      <Text.Heading>{t('vipProgram.conditions')}</Text.Heading>
      <TabsSimple
        onSelectedPress={() => tabChange(tab)}
        onValueChange={tabChange}
        selectedValue={tab}
        size="s"
        titleOf={(metric) => t(`vipProgram.tab.${metric}`)}
        values={metrics}
      />
      <View style={styles.stepper}>
        <VipProgramLevelSquareIcon level={level.tier} />
        <Text style={{ flex: 1 }} variant="h4">
          {t('vipProgram.level', { level: level.tier })}
        </Text>
        {step(-1)}
        {step(1)}
      </View>
      <VipProgramLevelRows active={tab} level={level} levels={levels} metrics={metrics} />
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => navigation.navigate('VipProgramLevels')}
        size="m"
        testID="VipLevelsOpen"
        text={t('vipProgram.allLevels')}
      />
    </Card>
  );
}

/**
 * Each row has a transparent border of 2, so `rowActive` only has to colour it and nothing shifts
 * when the tab changes. The negative margin of `rows` moves that outline outwards, which brings
 * the text of the rows closer to the card's own edge of text.
 */
const sheet = Styles.create(({ theme }) => ({
  stepper: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  rows: { marginHorizontal: -SPACE.s },
  row: {
    alignItems: 'center',
    borderColor: COLOR_TRANSPARENT,
    borderRadius: RADIUS.m,
    borderWidth: 2,
    flexDirection: 'row',
    gap: SPACE.xs,
    padding: 6,
  },
  rowActive: { borderColor: theme.color.accentViolet },
  // A long amount wraps before its name does.
  value: { flexShrink: 100, marginLeft: 'auto', textAlign: 'right' },
  note: { paddingHorizontal: SPACE.s, paddingTop: SPACE.xs },
  separator: { backgroundColor: theme.color.border, height: 1, margin: SPACE.s },
}));
