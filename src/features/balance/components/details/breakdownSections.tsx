// Where the user's funds in one currency lie, and how much of them is free.

import type { UseQueryResult } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { balanceBotsQuery } from '#/features/bots/core/api/botBalances';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { balanceCollateralQuery } from '#/shared/currency/balance/balanceCollateralQuery';
import { balanceMainSpendable } from '#/shared/currency/balance/balanceMain';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { balanceStore, balanceStoreActions } from '#/shared/currency/balance/balanceStore';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  Accordion,
  type AccordionProps,
  RADIUS,
  SPACE,
  Styles,
  useStore,
  VTable,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';

type SectionProps = { style?: StyleProp<ViewStyle>; ticker: string };

type BalanceDetailsRowProps = {
  testID: string;
  ticker: string;
  title: string;
  /**
   * Undefined means not known yet; it goes to formatMoney as it is, and must not be replaced by
   * "0", which would read as a real balance.
   */
  value: string | undefined;
};

/**
 * The figure is formatted, then masked if the user hides balances. The title arrives already
 * translated.
 */
function BalanceDetailsRow({ testID, ticker, title, value }: BalanceDetailsRowProps) {
  const { maybeHide } = useBalanceHidden();
  return (
    <VTable.Row style={styles.row} testID={testID}>
      <VTable.Label>{title}</VTable.Label>
      <VTable.Value adjustsFontSizeToFit numberOfLines={1} style={styles.figures}>
        {maybeHide(formatMoney(value, ticker))}
      </VTable.Value>
    </VTable.Row>
  );
}

/**
 * Includes the accordion's own props, so that a section can set its test id, its first state or a
 * listener through the rest spread.
 */
type BreakdownProps = AccordionProps & { title: string; children: ReactNode };

function Breakdown({ children, style, title, ...accordion }: BreakdownProps) {
  return (
    <Accordion {...accordion} size="l" style={[styles.card, style]}>
      <Accordion.Header>
        <Accordion.Title variant="h5">{title}</Accordion.Title>
      </Accordion.Header>
      <Accordion.Content>
        <VTable style={styles.table}>{children}</VTable>
      </Accordion.Content>
    </Accordion>
  );
}

type WalletSectionProps = SectionProps & {
  /** What the total says of this balance: it is known before the rows, so nothing opens late. */
  amount: string;
};

/**
 * Generic because the balance queries have entries of different shapes. Just `rowsOf` knows the
 * shape; what it returns is plain text amounts.
 */
type WalletBreakdownProps<Entry> = WalletSectionProps & {
  /** Begins the test ids and ends the key of the title. */
  name: 'Balance' | 'Trade' | 'Collateral';
  /**
   * The whole answer, keyed by ticker. The component picks the entry itself, so one query serves
   * whichever currency is shown.
   */
  balances: UseQueryResult<Record<string, Entry>>;
  /** The amounts by the last part of their text's key; a row without an amount is left out. */
  rowsOf: (entry: Entry | undefined) => Record<string, string | undefined>;
};

/** It starts open when there is something in it. */
function WalletBreakdown<Entry>({
  amount,
  balances,
  name,
  rowsOf,
  style,
  ticker,
}: WalletBreakdownProps<Entry>) {
  // An error counts as failure while there is no data at all. If a refresh fails after a success,
  // the earlier figures stay without a warning.
  const isFailed = !balances.data && balances.isError;
  // Drops undefined and empty amounts, but "0" is a non-empty string and stays. So { available:
  // "0", pendingDeposit: undefined, locked: "5" } gives two rows. `rowsOf` is also called without
  // an entry, before loading or for a currency that isn't in the answer, and must cope with that.
  const rows = Object.entries(rowsOf(balances.data?.[ticker])).filter(([, value]) => value);
  // A failure opens the section too, or its message would be hidden in a closed card. Until there
  // is data the rows get undefined in place of their value: the "0" that some `rowsOf` fall back
  // to would otherwise pass for a loaded balance.
  return (
    <Breakdown
      initialIsOpen={isFailed || hasBalance(amount) || rows.some(([, value]) => hasBalance(value))}
      style={style}
      testID={`On${name}Section`}
      title={t(`balance.details.on${name}`, { ticker })}
    >
      {isFailed && <VTable.Label color="accentOrange">{t('balance.details.failed')}</VTable.Label>}
      {rows.map(([row, value]) => (
        <BalanceDetailsRow
          key={row}
          testID={`On${name}Section/${row}`}
          ticker={ticker}
          title={t(`balance.details.${row}`)}
          value={balances.data && value}
        />
      ))}
    </Breakdown>
  );
}

/**
 * Makes a row optional: an amount with nothing in it becomes undefined, which WalletBreakdown
 * leaves out. Rows that should be seen even at zero use `?? '0'` instead.
 */
const ifAny = (value: string | undefined) => (hasBalance(value) ? value : undefined);

/**
 * What is available comes from balanceMainSpendable and not straight from a field of the entry.
 * Pending deposits and locked funds are listed when there are some. The object's keys end the text
 * keys and test ids, and their order is the order of the rows.
 */
export function OnBalanceSection(props: WalletSectionProps) {
  return (
    <WalletBreakdown
      {...props}
      balances={useQueryRealtime(balanceMainQuery())}
      name="Balance"
      rowsOf={(entry) => ({
        available: balanceMainSpendable(entry),
        pendingDeposit: ifAny(entry?.pendingDepositAmount),
        locked: ifAny(entry?.locked),
      })}
    />
  );
}

/**
 * Both rows stay at zero. An entry with "3" available and no `freeze` shows 3 available and 0 in
 * orders.
 */
export function OnTradeSection(props: WalletSectionProps) {
  return (
    <WalletBreakdown
      {...props}
      balances={useQueryRealtime(balanceSpotQuery())}
      name="Trade"
      rowsOf={(entry) => ({ available: entry?.available ?? '0', inOrders: entry?.freeze ?? '0' })}
    />
  );
}

/**
 * The held balance and the part available without borrowing are shown even at zero; the borrowed
 * row appears when something is borrowed.
 */
export function OnCollateralSection(props: WalletSectionProps) {
  return (
    <WalletBreakdown
      {...props}
      balances={useQueryRealtime(balanceCollateralQuery())}
      name="Collateral"
      rowsOf={(entry) => ({
        held: entry?.balance ?? '0',
        available: entry?.availableWithoutBorrow ?? '0',
        borrowed: ifAny(entry?.borrow),
      })}
    />
  );
}

/** What earns interest or is held for benefits; nothing when there is neither. */
export function OnProductsSection({
  earn,
  hold,
  style,
  ticker,
}: SectionProps & { earn?: string; hold?: string }) {
  // The names `earn` and `hold` become the ends of the `balance.sum` keys and of the test ids, so
  // renaming the props changes which texts are looked up.
  const rows = Object.entries({ earn, hold }).filter(([, value]) => hasBalance(value));
  if (rows.length === 0) return null;
  // Opens without a check, because at least one row with a balance is certain here.
  return (
    <Breakdown initialIsOpen style={style} title={t('balance.details.onProducts')}>
      {rows.map(([view, value]) => (
        <BalanceDetailsRow
          key={view}
          testID={`OnProductsSection/${view}`}
          ticker={ticker}
          title={t(`balance.sum.${view}`)}
          value={value}
        />
      ))}
    </Breakdown>
  );
}

/**
 * With a `staleTime` of 0 the figures count as outdated at once, so opening the details asks for
 * them again even if they are cached.
 */
export function BalanceOnBotsSection({ style, ticker }: SectionProps) {
  // Bots and Cognara's strategies trade by themselves.
  const { data, isError } = useQuery(balanceBotsQuery(ticker), { staleTime: 0 });
  // One flag in the store for all currencies: opening or closing the section for one ticker sets
  // how it starts for the next.
  const isExpanded = useStore(balanceStore, (state) => state.isBotsSectionExpanded);
  // A plain function, not a component, so the rows it returns aren't remounted when this section
  // renders again.
  const rowRender = (testID: string, key: string, value: string | undefined) => (
    <BalanceDetailsRow testID={testID} ticker={ticker} title={t(key)} value={value} />
  );
  // The error is tested first, so a failed refresh replaces even figures that were loaded before;
  // the wallet sections keep theirs. While loading, the three rows are there with undefined
  // values.
  return (
    <Breakdown
      initialIsOpen={isExpanded}
      onStateChange={balanceStoreActions().setBotsSectionExpanded}
      style={style}
      testID="BalanceOnBotsSection"
      title={t('balance.details.onBots', { ticker })}
    >
      {isError ? (
        <VTable.Row testID="BotsDetailsUnavailable">
          <VTable.Label>{t('balance.bots.unavailable')}</VTable.Label>
        </VTable.Row>
      ) : (
        <>
          {rowRender('BotsDetailsTotal', 'balance.details.total', data?.total)}
          {rowRender('BotsDetailsInOrders', 'balance.details.inOrders', data?.freeze)}
          {rowRender(
            'BotsDetailsAvailable',
            'balance.details.availableForWithdrawal',
            data?.withdrawable,
          )}
        </>
      )}
    </Breakdown>
  );
}

/**
 * Tabular digits have equal widths, so a changing figure doesn't shift sideways. Without a least
 * height, a row is as tall as its text and small padding.
 */
const styles = Styles.create({
  card: { borderRadius: RADIUS.l },
  // The card's own padding is room enough under the last row.
  table: { marginBottom: -SPACE.m },
  row: { minHeight: 0, paddingVertical: SPACE.xs },
  figures: { fontVariant: ['tabular-nums'] },
});
