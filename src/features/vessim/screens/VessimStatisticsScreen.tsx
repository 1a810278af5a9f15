/*
 * Shows the user's own Vessim: a ring with the countdown to the next reward, the reward amounts,
 * and a claim button when there's something to claim. The gate supplies the record, its number
 * drives the statistics query, and the detail that comes back feeds each section. The reward cycle
 * isn't fetched as such but worked out here from that detail and the time elapsed since its
 * anchor. Claiming takes place in the browser.
 */
import ExternalLink from 'lucide-react-native/icons/external-link';
import Trophy from 'lucide-react-native/icons/trophy';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { browserOpen } from '#/platform/browserOpen';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { balanceStoreToggleBalanceHidden } from '#/shared/currency/balance/balanceStore';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  ButtonSecondary,
  ButtonSimple,
  Countdown,
  Screen,
  ScreenStateLoading,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dayFormat } from '#/shared/time/dateFormat';
import { useDurationSince } from '#/shared/time/useDurationSince';
import {
  VessimBalanceRow,
  VessimStatisticsErrorScreen,
  VessimVerifiedBadge,
} from '../components/VessimCard';
import { VessimGate, VessimRedirect } from '../components/VessimGate';
import { VessimRewards } from '../components/VessimRewards';
import type { VessimStatsDetail } from '../core/vessimRecords';
import { vessimStatisticsClaimUrl } from '../core/vessimSites';
import { vessimStatisticsCycle, vessimStatisticsCycleAnchor } from '../core/vessimStatistics';
import { vessimStatsVessimQuery } from '../core/vessimStatsApi';

type DetailProps = { detail: VessimStatsDetail };

const RING_SIZE = 248;
const RING_WIDTH = 10;
/**
 * A stroke is centred on its path, so half its width lies outside the radius. (248 - 10) / 2 = 119
 * puts the outer edge at 124, just inside the drawing.
 */
const RING_RADIUS = (RING_SIZE - RING_WIDTH) / 2;
/**
 * The circumference, about 748, which turns a share of the cycle into a length of stroke.
 */
const RING_LENGTH = 2 * Math.PI * RING_RADIUS;

/**
 * The duration hook runs even without an anchor, since hooks can't be skipped between renders. The
 * result is then the missing anchor itself, which callers must test for.
 */
function useVessimStatisticsCycle(detail: VessimStatsDetail) {
  const anchor = vessimStatisticsCycleAnchor(detail);
  const elapsed = useDurationSince(anchor);
  return anchor && vessimStatisticsCycle(anchor, elapsed);
}

/**
 * This flips the shared balance store and not a state of this screen, so other readers of the
 * store change too. The label names what a press will do: 'show' while balances are hidden.
 */
function VessimHideBalanceButton() {
  const { Icon, isBalanceHidden } = useBalanceHidden();
  return (
    <ButtonIcon
      accessibilityLabel={t(`vessim.statistics.balance.${isBalanceHidden ? 'show' : 'hide'}`)}
      Button={ButtonPlainPrimary}
      Icon={Icon}
      onPress={balanceStoreToggleBalanceHidden}
      size="m"
      testID="Vessim/hideBalance"
    />
  );
}

function VessimStatisticsIdentity({ detail: { holdingSince, vessimId } }: DetailProps) {
  return (
    <View style={styles.identity}>
      <View style={styles.line}>
        <Text variant="h2">{t('vessim.statistics.header.title', { vessimId })}</Text>
        <VessimHideBalanceButton />
      </View>
      {holdingSince !== null && (
        <Text color="textHint">
          {t('vessim.statistics.header.holdingSince', {
            date: dayFormat(holdingSince),
          })}
        </Text>
      )}
    </View>
  );
}

/**
 * `progress` runs from 0 to 1. The arc is a single dash followed by a gap of a whole
 * circumference, so it never repeats: 0.25 draws about 187 of 748. At 0 it's left out, because
 * round caps would turn even a dash without length into a dot.
 */
function VessimStatisticsRing({ children, progress }: { children: ReactNode; progress: number }) {
  const { color } = useTheme();
  const middle = RING_SIZE / 2;
  const circle = { cx: middle, cy: middle, fill: 'none', r: RING_RADIUS, strokeWidth: RING_WIDTH };
  return (
    <View style={styles.ring} testID="VessimRing">
      <Svg aria-hidden height={RING_SIZE} style={styles.drawing} width={RING_SIZE}>
        <Circle {...circle} stroke={color.bgLayer3} />
        {progress > 0 && (
          <Circle
            {...circle}
            stroke={color.accentIndigo}
            strokeDasharray={`${progress * RING_LENGTH} ${RING_LENGTH}`}
            strokeLinecap="round"
          />
        )}
      </Svg>
      {children}
    </View>
  );
}

function VessimStatisticsPersonalSection({ detail }: DetailProps) {
  const navigation = useNavigation();
  const cycle = useVessimStatisticsCycle(detail);
  // Without a cycle the ring stays empty around a dash. With one, the milliseconds of the reward's
  // date are rounded to whole seconds for the countdown.
  return (
    <View style={styles.personal}>
      <VessimStatisticsRing progress={cycle?.progress ?? 0}>
        {cycle ? (
          <Countdown size="m" timestamp={Math.round(cycle.nextRewardAt.getTime() / 1000)} />
        ) : (
          <Text variant="h2">-</Text>
        )}
        <Text color="textHint">
          {t(`vessim.statistics.cycle.${cycle ? 'untilNext' : 'label'}`)}
        </Text>
      </VessimStatisticsRing>
      <VessimVerifiedBadge isVerified={detail.isVerified} />
      <ButtonSimple
        Button={ButtonSecondary}
        IconLeft={Trophy}
        onPress={() => navigation.navigate('VessimLeaderboard')}
        size="m"
        testID="VessimStatisticsOverview"
        text={t('vessim.statistics.overview.button')}
      />
    </View>
  );
}

function Statistics({ vessimId }: { vessimId: string }) {
  const { data: detail, error, refetch } = useQuery(vessimStatsVessimQuery({ vessimId }));
  if (!detail) {
    return error ? (
      <VessimStatisticsErrorScreen error={error} onRetry={refetch} testID="VessimStatisticsRetry" />
    ) : (
      <ScreenStateLoading />
    );
  }
  // The reward is converted only for this comparison. Text that isn't a number gives NaN, which
  // isn't greater than 0, so the claim button stays away.
  return (
    <Screen testID="VessimStatistics">
      <Screen.Content contentContainerStyle={styles.content} withRefresh>
        <VessimStatisticsIdentity detail={detail} />
        <VessimStatisticsPersonalSection detail={detail} />
        <VessimRewards AmountRow={VessimBalanceRow} detail={detail} />
      </Screen.Content>
      {Number(detail.claimableReward) > 0 && (
        <Screen.ButtonContainer>
          <ButtonSimple
            IconRight={ExternalLink}
            onPress={() => browserOpen(vessimStatisticsClaimUrl(vessimId))}
            testID="VessimClaim"
            text={t('vessim.statistics.claim')}
          />
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}

export function VessimStatisticsScreen() {
  return (
    <VessimGate>
      {(vessim) => {
        // The record has to be tested before its number is read. Past both checks there is a
        // number, so `Statistics` can query without a condition.
        if (!vessim) return <VessimRedirect to="VessimCreate" />;
        // Without its number, the user can look for it there.
        if (!vessim.vessimId) return <VessimRedirect to="VessimLeaderboard" />;
        return <Statistics vessimId={vessim.vessimId} />;
      }}
    </VessimGate>
  );
}

/**
 * Nothing here depends on the theme or the insets, so the styles are made once for the module, and
 * the ring asks `useTheme` for its colours. `drawing` is absolute so that the children are centred
 * on top of it. An SVG circle starts at three o'clock, and the turn by -90 degrees moves the start
 * of the arc to the top.
 */
const styles = Styles.create({
  content: { gap: SPACE.l },
  identity: { alignItems: 'center' },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  personal: { alignItems: 'center', gap: SPACE.m },
  ring: {
    alignItems: 'center',
    gap: SPACE.s,
    height: RING_SIZE,
    justifyContent: 'center',
    width: RING_SIZE,
  },
  drawing: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
});
