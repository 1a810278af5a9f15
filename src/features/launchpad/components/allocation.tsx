/*
 * Shows what the user may put into a project and how that amount is made up. The outer section
 * carries the general explanation for everyone and mounts the personal block only for a logged-in
 * user. Sections receive the slug and read the project data through shared hooks, so nothing but
 * the slug and a style is passed down. The advantage notice is also exported for use on its own.
 */
import PartyPopper from 'lucide-react-native/icons/party-popper';
import { View } from 'react-native';
import { useKxtBoostNavigation } from '#/features/products/productNavigation';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  AlertSimple,
  AlertSuccess,
  ButtonSecondary,
  ButtonSimple,
  SPACE,
  Text,
  VTable,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { sbtAdvantageApplies } from '../core/launchpadRules';
import { launchpadAmountFormat } from '../utils/launchpadFormat';
import { useLaunchpadAllocation, useLaunchpadUserProject } from '../utils/useLaunchpad';
import { AllocationText, LaunchpadRows, type SectionProps } from './LaunchpadBadges';

export function SbtAdvantageSection({ slug, style }: SectionProps) {
  const own = useLaunchpadUserProject(slug);
  // The rule also accepts an undefined record, so this one check covers both a user without a
  // record and one without the advantage.
  if (!sbtAdvantageApplies(own)) return null;
  return (
    <AlertSimple
      Alert={AlertSuccess}
      Icon={PartyPopper}
      style={style}
      testID="SbtAdvantage"
      text={t('launchpad.sbt.desc', { percent: own?.additionalAllocationPercent })}
      title={t('launchpad.sbt.title')}
    />
  );
}

function CurrentLevel({ slug }: SectionProps) {
  const boostOpen = useKxtBoostNavigation();
  // The base and extra amounts are decimals, not numbers, hence the gt call below; they are
  // formatted only when drawn.
  const { base, extra, isLevelKnown, level, total } = useLaunchpadAllocation(slug);
  // The level row waits for isLevelKnown, so "none" is not claimed too early. Once known, both a
  // missing level and level 0 read as none. The split into base and extra appears only when the
  // extra is above zero: a base of 100 with an extra of 20 adds a "100 + 20" row, while an extra
  // of 0 leaves the total alone.
  return (
    <LaunchpadRows>
      {isLevelKnown && (
        <VTable.Row>
          <Text variant="h5">
            {level?.level
              ? t('launchpad.level.title', { level: level.level })
              : t('launchpad.level.none')}
          </Text>
        </VTable.Row>
      )}
      {extra.gt(0) && (
        <VTable.Row>
          <VTable.Label>{t('launchpad.level.withExtra')}</VTable.Label>
          <AllocationText base={formatNumber(base)} extra={formatNumber(extra)} />
        </VTable.Row>
      )}
      <VTable.TextRow
        label={t('launchpad.project.allocation')}
        value={launchpadAmountFormat(total)}
      />
      <View style={{ paddingHorizontal: SPACE.l, paddingVertical: SPACE.m }}>
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => boostOpen()}
          size="m"
          testID="LaunchpadBoost"
          text={t('launchpad.holding.boost')}
        />
      </View>
    </LaunchpadRows>
  );
}

export function LaunchpadAllocationSection({ slug, style }: SectionProps) {
  const isLoggedIn = useIsLoggedIn();
  const ticker = CURRENCY_STABLE;
  // CurrentLevel is mounted rather than hidden by login, so its allocation hook does not run for a
  // logged-out user.
  return (
    <View style={style}>
      <Text variant="h4">{t('launchpad.details.accessTab.title')}</Text>
      <Text>{t('launchpad.details.accessTab.v2.desc1', { ticker })}</Text>
      <Text>{t('launchpad.details.accessTab.v2.desc2', { ticker })}</Text>
      <SbtAdvantageSection slug={slug} />
      {isLoggedIn && <CurrentLevel slug={slug} />}
    </View>
  );
}
