/*
 * Shows the affiliate levels as cards, each with its trading volume, its bonus and its user
 * discount. One query supplies them, and they appear in the order of the answer, without sorting.
 * The screen isn't wrapped in the affiliate gate, so what the gate decides has no effect here.
 */
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Row, RowSimple, Screen, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AffiliateScreenAbsent } from '../components/affiliateStates';
import { type AffiliateLevel, affiliateLevelsQuery } from '../core/api/affiliateProfile';
import { shareFormat, stableFormat } from '../utils/affiliateFormat';

function LevelCard({ level }: { level: AffiliateLevel }) {
  // The heading, the test id and the list key all come from `position`, so two levels must not
  // share one.
  return (
    <Row.Container testID={`Level/${level.position}`}>
      <Row>
        <Row.Item position="start">
          <Row.Title color="textHead" font="InterSemiBold" variant="body-l">
            {`${t('affiliate.profile.levels.table.level')} ${level.position}`}
          </Row.Title>
        </Row.Item>
      </Row>
      <RowSimple
        text={stableFormat(level.tradingVolume)}
        title={t('affiliate.profile.levels.table.volume')}
      />
      <RowSimple
        text={shareFormat(level.bonus)}
        title={t('affiliate.profile.levels.table.maxBonus')}
      />
      <RowSimple
        text={shareFormat(level.discount)}
        title={t('affiliate.profile.levels.table.userMaxBonus')}
      />
    </Row.Container>
  );
}

/** What each level takes, and what it brings. */
export function AffiliateLevelsScreen() {
  const { name } = useRoute();
  const levels = useQuery(affiliateLevelsQuery());
  // An empty list is still data and passes this check, leaving the heading and description without
  // cards. Only a query with no data gives the absent state.
  if (!levels.data) return <AffiliateScreenAbsent query={levels} />;
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }} tabIndex={0}>
        <Text.Heading>{t('affiliate.profile.levels.title')}</Text.Heading>
        <Text style={{ marginBottom: SPACE.s }}>{t('affiliate.profile.levels.description')}</Text>
        {levels.data.map((level) => (
          <LevelCard key={level.position} level={level} />
        ))}
      </Screen.Content>
    </Screen>
  );
}
