/*
 * Renders the two breakdowns of the user's funds, by currency and by balance type. Both go the
 * same way: a hook gives the list, a missing list shows the skeleton or the failure, a list
 * without funds shows an invitation to deposit, and otherwise a ring with the largest share in its
 * middle stands above the rows. The lists are computed elsewhere; here they are matched with
 * sectors and formatted.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { BalanceViewType } from '#/features/balance/core/balanceView';
import { useCurrencyBalance } from '#/features/balance/core/useCurrencyBalance';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BaseBone,
  BoneText,
  ButtonSimple,
  LoadFailed,
  ResultSimple,
  Skeleton,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { liteReceive } from '../utils/liteReceive';
import { LiteBalanceChart } from './LiteBalanceChart';
import { LiteBalanceTab, liteBalanceTypesShown } from './liteBalanceLists';
import { LiteBalanceCurrencyCell, LiteBalanceTypeCell } from './liteBalanceRows';
import type { Plot } from './plot';
import {
  useLiteBalanceCurrencyList,
  useLiteBalanceFailure,
  useLiteBalanceTypeList,
} from './useLiteBalanceLists';

/**
 * The numbers serve as React keys for the placeholder rows.
 */
const SKELETON_ROWS = [0, 1, 2, 3];

function LiteBalanceEmptyState({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <ResultSimple
      style={style}
      text={t('liteBalance.empty.text')}
      title={t('liteBalance.empty.title')}
    >
      <ButtonSimple
        onPress={() => liteReceive()}
        testID="ReceiveFunds"
        text={t('liteBalance.empty.action')}
      />
    </ResultSimple>
  );
}

/** Stands for a breakdown until its sources are there, and tells when one can't be had. */
function BreakdownLoad({ tab }: { tab: LiteBalanceTab }) {
  // A missing list alone doesn't tell loading from failure, so the hook is asked about the sources
  // of this tab. Retrying goes through the same hook.
  const { isFailed, retry } = useLiteBalanceFailure(tab);
  if (isFailed) return <LoadFailed onRetry={retry} title={t('balance.failed')} />;
  return (
    <Skeleton style={styles.section}>
      <BaseBone style={styles.ringBone} />
      {SKELETON_ROWS.map((row) => (
        <View key={row} style={styles.rowBone}>
          <BoneText size="l" style={{ width: 96 }} />
          <BoneText size="l" style={{ width: 72 }} />
        </View>
      ))}
    </Skeleton>
  );
}

type BreakdownProps = {
  children: ReactNode;
  /**
   * For the middle of the ring, already translated and formatted.
   */
  largest: { name: string; percent: string };
  plot: Plot;
};

function Breakdown({ children, largest, plot }: BreakdownProps) {
  return (
    <View style={styles.section}>
      <LiteBalanceChart plot={plot}>
        <Text color="textHead" font="InterNumbers" variant="h4">
          {largest.percent}
        </Text>
        <Text numberOfLines={1} variant="body-s">
          {largest.name}
        </Text>
      </LiteBalanceChart>
      <View>{children}</View>
    </View>
  );
}

/** How the funds are spread over currencies. */
export function LiteBalanceCurrencies({
  field = BalanceViewType.Total,
}: {
  field?: BalanceViewType;
}) {
  const list = useLiteBalanceCurrencyList(field);
  // A missing list means that it isn't ready, and an empty one that there is nothing to show;
  // mixing them up would tell users with funds that they have none while loading.
  if (!list) return <BreakdownLoad tab={LiteBalanceTab.Currency} />;
  const { currencies, plot } = list;
  // Relies on the list being sorted with the largest first.
  const [largest] = currencies;
  if (!largest) return <LiteBalanceEmptyState />;
  // With ten currencies and seven sectors, the first six rows find their own, the seventh finds
  // 'other' at its index, and the last three run past the end and fall back to the same key.
  return (
    <Breakdown
      largest={{ name: largest.ticker, percent: formatPercent(largest.percent, { prec: 1 }) }}
      plot={plot}
    >
      {currencies.map((row, index) => (
        <LiteBalanceCurrencyCell
          {...row}
          field={field}
          key={row.ticker}
          sector={plot.sectors[index]?.key ?? 'other'}
        />
      ))}
    </Breakdown>
  );
}

/** How they are spread over the user's balances. */
export function LiteBalanceTypes() {
  const list = useLiteBalanceTypeList();
  // The amount isn't used, just the flag that the bots' balance can't be had.
  const areBotsUnknown = useCurrencyBalance(BalanceViewType.Bots, CURRENCY_STABLE).isUnavailable;
  if (!list) return <BreakdownLoad tab={LiteBalanceTab.Type} />;
  const unknown = areBotsUnknown ? 'bots' : undefined;
  const types = liteBalanceTypesShown(list, unknown);
  // Main is in the types even when empty, so reduce has a first element and can't throw. The
  // strict comparison lets the earlier type win a tie.
  const largest = types.reduce((a, b) => (list[b].percent > list[a].percent ? b : a));
  // If the largest share is zero, so are the others, and there is nothing to draw.
  if (list[largest].percent === 0) return <LiteBalanceEmptyState />;
  // The row of unknown bots gets no share, although the list holds a number for it, so that it
  // shows as unavailable.
  return (
    <Breakdown
      largest={{
        name: t(`liteBalance.type.${largest}`),
        percent: formatPercent(list[largest].percent, { prec: 1 }),
      }}
      plot={list.plot}
    >
      {types.map((type) => (
        <LiteBalanceTypeCell
          key={type}
          share={type === unknown ? undefined : list[type]}
          type={type}
        />
      ))}
    </Breakdown>
  );
}

/**
 * The placeholder ring has the chart's size, 176 with a radius of 88, so the layout doesn't jump
 * when the data arrives. Change it together with SIZE in the chart.
 */
const styles = Styles.create({
  section: { gap: SPACE.l },
  ringBone: { alignSelf: 'center', borderRadius: 88, height: 176, width: 176 },
  rowBone: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: SPACE.m },
});
