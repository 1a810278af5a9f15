// How volume counts, and how much of it the user has.
import Share2 from 'lucide-react-native/icons/share-2';
import { View } from 'react-native';
import {
  ButtonIcon,
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonPlainSecondary,
  ModalInfo,
  type ModalProps,
  modalPresent,
  ProgressBar,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { FORMAT_MISSING, formatNumber } from '#/shared/localization/formatNumber';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import type { BotCompetitionInfo, BotCompetitionVolumeTier } from '../core/botCompetitionApi';
import {
  type BotCompetitionProgressValue,
  botCompetitionVolumeProgress,
  BOT_COMPETITION_VOLUME_TICKER as ticker,
} from '../core/botCompetitionRules';
import { botCompetitionFormatVolume, botCompetitionOrdinal } from '../utils/botCompetitionTexts';
import { BotCompetitionGlassCard } from './competitionPrizes';

/**
 * A weight is a ratio, not a percentage: 0.5 reads as 50 percent, and 1 as 100. With prec 0 the
 * text asks for no decimals.
 */
const percentOf = ({ weight }: BotCompetitionVolumeTier) =>
  formatRatioAsPercent(weight, { prec: 0 });

/**
 * Opened by TiersButton, which hands over the same tiers the mechanics text is built from. Unlike
 * that text, it lists each tier it is given, in the order of the array, so the caller's order is
 * what the user reads.
 */
function BotCompetitionVolumeTiersModal({
  onResolve,
  payload: { tiers },
}: ModalProps<{ tiers: BotCompetitionVolumeTier[] }>) {
  // A tier without an upper bound has nothing to format as `to`, so it takes a text of its own.
  const lineOf = (tier: BotCompetitionVolumeTier) => {
    const values = { from: formatNumber(tier.from), percent: percentOf(tier), ticker };
    return tier.to == null
      ? t('botCompetition.volumeTiers.lastTier', values)
      : t('botCompetition.volumeTiers.tier', { ...values, to: formatNumber(tier.to) });
  };
  // The start of a tier doubles as its React key, so two tiers must not start at the same volume.
  return (
    <ModalInfo
      onClose={onResolve}
      testID="BotCompetitionVolumeTiersModal"
      text={t('botCompetition.volumeTiers.text')}
      title={t('botCompetition.volumeTiers.title')}
    >
      <View style={styles.tiers}>
        {tiers.map((tier) => (
          <Text color="textHead" key={tier.from}>
            {lineOf(tier)}
          </Text>
        ))}
      </View>
    </ModalInfo>
  );
}

function TiersButton({ tiers }: { tiers: BotCompetitionVolumeTier[] }) {
  return (
    <ButtonInfo
      Button={ButtonPlainSecondary}
      onPress={() => modalPresent(BotCompetitionVolumeTiersModal, { tiers })}
      size="xs"
      testID="BotCompetitionTiers"
    />
  );
}

/**
 * The label doubles as the bar's accessibility label, so a screen reader hears what the numbers
 * are for.
 */
function BotCompetitionProgress({
  isRanked,
  progress,
}: {
  isRanked: boolean;
  progress: BotCompetitionProgressValue;
}) {
  // Both volumes go through one formatter with the same options, so the two sides of the value
  // stay comparable.
  const [current, target] = [progress.current, progress.target].map((volume) =>
    formatNumber(volume, { exact: true, prec: 2 }),
  );
  // Only the wording depends on having a rank. The target is worked out the same way in either
  // case.
  const label = isRanked
    ? t('botCompetition.progress.minPrizePoolVolume')
    : t('botCompetition.progress.toReachRank');
  return (
    <ProgressBar.Container size="l">
      <View style={styles.row}>
        <ProgressBar.Text style={styles.grow} variant="body-s">
          {label}
        </ProgressBar.Text>
        <ProgressBar.Text color="textHead" variant="body-s">
          {t('botCompetition.progress.value', { current, target, ticker })}
        </ProgressBar.Text>
      </View>
      <ProgressBar accessibilityLabel={label} progress={progress.ratio} />
    </ProgressBar.Container>
  );
}

/** A participant's place and volume, for the hero. */
export function BotCompetitionStanding({
  info,
  onShare,
}: {
  info: BotCompetitionInfo;
  onShare: () => void;
}) {
  // The two gaps are shown differently: no rank gives the missing-value sign, while no volume
  // counts as zero.
  const { effectiveVolume, rank } = info.personalBlock;
  // Null when either volume is absent or the target is not above zero; the card then leaves the
  // bar out.
  const progress = botCompetitionVolumeProgress(info.personalBlock);
  return (
    <BotCompetitionGlassCard style={styles.standing} testID="BotCompetitionStanding">
      <View style={styles.row}>
        <View style={styles.place}>
          <Text variant="body-s">{t('botCompetition.standing.place')}</Text>
          <Text variant="accent">
            {rank == null ? FORMAT_MISSING : botCompetitionOrdinal(rank)}
          </Text>
        </View>
        <View style={styles.grow}>
          <Text variant="body-s">{t('botCompetition.standing.volume')}</Text>
          <Text variant="accent">{botCompetitionFormatVolume(effectiveVolume ?? '0')}</Text>
        </View>
        <ButtonIcon
          accessibilityLabel={t('botCompetition.standing.share')}
          Button={ButtonPlainPrimary}
          Icon={Share2}
          onPress={onShare}
          testID="BotCompetitionSharePlace"
        />
      </View>
      {progress && <BotCompetitionProgress isRanked={rank != null} progress={progress} />}
    </BotCompetitionGlassCard>
  );
}

export function BotCompetitionMechanics({
  info: { minVolume, volumeTiers },
}: {
  info: BotCompetitionInfo;
}) {
  // The first tier is skipped because its end is known from where the second starts. With tiers
  // from 0, 1000 and 5000 weighing 1, 0.5 and 0.1, the text gets full up to 1000, 50 percent from
  // 1000 to 5000, and 10 percent from 5000. Taking each end from the next start keeps the bands
  // touching and avoids `to`, which may be null.
  const [, partial, large] = volumeTiers;
  // With fewer than three tiers the text can't be filled in, so the whole section goes, the button
  // for the tiers included.
  if (!partial || !large) return null;
  return (
    <View style={styles.mechanics}>
      <View style={styles.row}>
        <Text.Heading variant="h4">{t('botCompetition.mechanics.title')}</Text.Heading>
        <TiersButton tiers={volumeTiers} />
      </View>
      <Text>
        {t('botCompetition.mechanics.text', {
          fullUpTo: formatNumber(partial.from),
          largeFrom: formatNumber(large.from),
          largePercent: percentOf(large),
          minVolume: formatNumber(minVolume),
          partialFrom: formatNumber(partial.from),
          partialPercent: percentOf(partial),
          partialTo: formatNumber(large.from),
          ticker,
        })}
      </Text>
    </View>
  );
}

/**
 * `grow` takes the width left in a row, which pushes the share button, or the progress value, to
 * the far end.
 */
const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  grow: { flex: 1 },
  place: { marginRight: SPACE.l },
  standing: { gap: SPACE.l, padding: SPACE.l },
  mechanics: { gap: SPACE.xs },
  tiers: { gap: SPACE.s, paddingVertical: SPACE.m },
});
