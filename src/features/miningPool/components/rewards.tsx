/*
 * Displays mining income as a table of totals and as rows for single rewards and found blocks. The
 * table fetches and refreshes its own data, while the two cells are handed their record. Both
 * cells fill the same row, which sets a title and a date against an amount and a coloured status.
 * Totals and rewards pass through maybeHide and so respect hidden balances; block amounts do not.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { browserOpen } from '#/platform/browserOpen';
import type { MiningPoolRewardStatus } from '#/shared/api/core/enums/miningPoolEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_BTC } from '#/shared/currency/core/currencyConstants';
import {
  besideOrBelow,
  Card,
  HTable,
  LoadAbsent,
  Pressable,
  SPACE,
  Styles,
  Text,
  type ThemeColorName,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { LIVE, type MiningPoolBy } from '../core/api/miningPoolRequest';
import {
  type MiningPoolBlock,
  type MiningPoolReward,
  miningPoolRewardsQuery,
} from '../core/api/miningPoolRewards';
import {
  miningPoolAmountText,
  miningPoolRewardIsPerBlock,
  miningPoolRewardSchemeFormat,
} from '../core/miningPoolFigures';
import { MiningPoolHTableCell } from './MiningPoolDashboardSection';

/**
 * The Record type demands a colour for each status, so a status added to the enum fails the type
 * check until it has one here.
 */
const STATUS_COLORS: Record<MiningPoolRewardStatus, ThemeColorName> = {
  canceled: 'conditionError',
  pending: 'accentOrange',
  ready_to_confirm: 'accentOrange',
  successful: 'conditionSuccess',
};

export function MiningPoolRewardTable({ by }: { by: MiningPoolBy }) {
  const { maybeHide } = useBalanceHidden();
  // LIVE treats the answer as stale at once and asks again every 15 seconds.
  const query = useQuery(miningPoolRewardsQuery({ by }), LIVE);
  const totals = query.data;
  // Each of the four names is at once a field of the totals, a part of the translation key and a
  // part of the test ID, so renaming one touches all three. The remaining field, ticker, is the
  // unit of all four amounts.
  return (
    <Card>
      {totals ? (
        <HTable>
          {(['today', 'yesterday', 'pending', 'total'] as const).map((name) => (
            <MiningPoolHTableCell
              key={name}
              label={t(`miningPool.rewards.sum.${name}`)}
              testID={`Rewards/${name}`}
            >
              {maybeHide(miningPoolAmountText(totals[name], totals.ticker))}
            </MiningPoolHTableCell>
          ))}
        </HTable>
      ) : (
        <LoadAbsent height={104} query={query} title={t('miningPool.rewards.failed')} />
      )}
    </Card>
  );
}

type LedgerRowProps = {
  amount: string;
  /**
   * Without it the row is plain content: it takes no focus and has no link role.
   */
  onPress?: () => void;
  status?: ReactNode;
  testID: string;
  text: string;
  title: string;
};

/** A row of a list of amounts. */
export function PoolAmountRow({ amount, onPress, status, testID, text, title }: LedgerRowProps) {
  // These styles come after the row's own in each style array, so they win wherever both set the
  // same property.
  const { line, name, value } = besideOrBelow();
  return (
    <Pressable
      accessibilityRole={onPress ? 'link' : 'none'}
      focusable={!!onPress}
      onPress={onPress}
      style={[styles.row, line]}
      testID={testID}
    >
      <View style={[styles.name, name]}>
        <Text color="textHead" numberOfLines={1}>
          {title}
        </Text>
        <Text color="textHint" variant="body-s">
          {text}
        </Text>
      </View>
      <View style={[styles.amount, value]}>
        <Text color="textHead" font="InterNumbers">
          {amount}
        </Text>
        {status}
      </View>
    </Pressable>
  );
}

/**
 * The id is not used here, so a caller may pass a reward that has none.
 */
export function MiningPoolRewardCell({ reward }: { reward: Omit<MiningPoolReward, 'id'> }) {
  const { maybeHide } = useBalanceHidden();
  const scheme = miningPoolRewardSchemeFormat(reward.rewardSchema);
  // A reward that belongs to a block is titled with its scheme and the block's height, any other
  // with the scheme alone. The check has to come before `reward.block` is read, as that field can
  // be null.
  return (
    <PoolAmountRow
      amount={maybeHide(miningPoolAmountText(reward.amount, reward.ticker))}
      status={
        <Text color={STATUS_COLORS[reward.status]} variant="body-s">
          {t(`miningPool.rewards.status.${reward.status}`)}
        </Text>
      }
      testID="Reward"
      text={dateFormatSeconds(reward.createdAt)}
      title={
        miningPoolRewardIsPerBlock(reward)
          ? `${scheme} · ${t('miningPool.block.title', { height: reward.block })}`
          : scheme
      }
    />
  );
}

const BLOCK_COLORS: Record<MiningPoolBlock['status'], ThemeColorName> = {
  confirmed: 'conditionSuccess',
  orphaned: 'conditionError',
  pending: 'accentOrange',
  unknown: 'textHint',
};

/**
 * The explorer's host depends on the region and is looked up on each call, which here means at the
 * press and not at import. Block 840000 gives a path ending in /bitcoin/block/840000, followed by
 * the query.
 */
function miningPoolExplorerUrl(block: number): string {
  return `${envRegion().blockExplorerUrl}/bitcoin/block/${block}?from=korvex`;
}

export function MiningPoolLandingBlockCell({
  block: { amount, createdAt, height, status },
}: {
  block: MiningPoolBlock;
}) {
  // A block carries no ticker of its own, so its amount is always labelled as BTC.
  return (
    <PoolAmountRow
      amount={miningPoolAmountText(amount, CURRENCY_BTC)}
      onPress={() => browserOpen(miningPoolExplorerUrl(height))}
      status={
        <Text color={BLOCK_COLORS[status]} variant="body-s">
          {t(`miningPool.block.status.${status}`)}
        </Text>
      }
      testID="Block"
      text={dateFormatSeconds(createdAt)}
      title={t('miningPool.block.title', { height })}
    />
  );
}

const styles = Styles.create({
  amount: { alignItems: 'flex-end' },
  name: { flex: 1 },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingVertical: 10 },
});
