/*
 * Shows where the affiliate stands on the ladder of levels: the volume traded, a bar towards the
 * next level and the shares before and after. AffiliateLevels loads the list and picks the next
 * level from the profile's current one, and Progress draws the result. The profile comes from the
 * parent, so only the list has its own loading state here.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonPlainLink,
  ButtonSimple,
  Card,
  HTable,
  LoadAbsent,
  ProgressBar,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { Decimal } from '#/shared/other/decimal';
import {
  type AffiliateLevel,
  type AffiliateProfile,
  affiliateLevelsQuery,
} from '../../core/api/affiliateProfile';
import { shareFormat, stableFormat, useWorthFormat } from '../../utils/affiliateFormat';
import { LevelBadge } from '../AffiliateAvatar';
import { Figure } from '../campaigns/CampaignBadges';
import { Line } from '../Line';

/** How far the next level is, and what it would change. The top level has none. */
function Progress({
  next,
  profile,
}: {
  /**
   * Undefined at the top level, which gives a full bar, the "top" text and no second badge.
   */
  next: AffiliateLevel | undefined;
  profile: AffiliateProfile;
}) {
  const worthFormat = useWorthFormat();
  const { level, tradingVolume } = profile;
  // The share is measured from zero, not from the current level's threshold: 5000 traded towards
  // 20000 gives 0.25. It isn't capped here, so 25000 would give 1.25.
  const progress = next ? new Decimal(tradingVolume).div(next.tradingVolume).toNumber() : 1;
  // A missing level adds nothing, so the arrow appears only between two shares: "10% → 15%" with
  // both levels, and just one share when either is absent.
  const change = (share: 'bonus' | 'discount') =>
    [level, next].flatMap((each) => (each ? shareFormat(each[share]) : [])).join(' → ');
  return (
    <>
      <View style={{ alignItems: 'center', paddingTop: SPACE.s }}>
        <Text variant="h3">{worthFormat(tradingVolume)}</Text>
        <Text variant="body-s">
          {next
            ? t('affiliate.profile.levels.target', { volume: stableFormat(next.tradingVolume) })
            : t('affiliate.profile.levels.top')}
        </Text>
      </View>
      <Line>
        {level && <LevelBadge level={level.position} />}
        <ProgressBar
          accessibilityLabel={t('affiliate.profile.levels.title')}
          progress={progress}
          size="l"
          style={{ flex: 1 }}
        />
        {next && <LevelBadge level={next.position} />}
      </Line>
      <HTable style={{ paddingVertical: SPACE.xs }}>
        <Figure label={t('affiliate.profile.levels.table.maxBonus')} value={change('bonus')} />
        <Figure
          label={t('affiliate.profile.levels.table.userMaxBonus')}
          value={change('discount')}
        />
      </HTable>
    </>
  );
}

export function AffiliateLevels({ profile }: { profile: AffiliateProfile }) {
  const navigation = useNavigation();
  // The search below takes the first entry with a higher position, so it relies on the list being
  // in ascending order. From position 2 in levels 1, 2, 3 it finds 3; from 3 it finds none.
  // Without a level the search starts from 0.
  const levels = useQuery(affiliateLevelsQuery());
  // The volume may have reached it already: a new level comes at midnight.
  const next = levels.data?.find(({ position }) => position > (profile.level?.position ?? 0));
  // An exchange that tells neither leaves open which level comes next.
  const isKnown = profile.level !== undefined || profile.tradingVolume != null;
  // A null level counts as known, meaning there is none yet; only undefined together with a
  // missing volume hides the progress. The heading and the link to all levels stay in every case.
  return (
    <Card testID="AffiliateLevelsCard">
      <View style={{ gap: SPACE.xs }}>
        <Line isSpread>
          <Text variant="h4">{t('affiliate.profile.levels.title')}</Text>
          <ButtonSimple
            Button={ButtonPlainLink}
            IconRight={ChevronRight}
            onPress={() => navigation.navigate('AffiliateLevels')}
            size="s"
            testID="AllLevels"
            text={t('affiliate.profile.levels.all')}
          />
        </Line>
        <Text variant="body-s">{t('affiliate.profile.levels.description')}</Text>
      </View>
      {levels.data ? (
        isKnown && <Progress next={next} profile={profile} />
      ) : (
        <LoadAbsent height={150} query={levels} title={t('affiliate.failed.levels')} />
      )}
    </Card>
  );
}
