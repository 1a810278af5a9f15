/*
 * Shows the account's cashback categories under two tabs, and exports hooks and row components
 * that the settings screen uses too. Both tabs draw on one category list: the first keeps the
 * active entries, the second shows them all. When lite mode reads 1 and the benefits carry a
 * global percent, that percent takes the place of the first tab's list and overrides the percent
 * of each row in the second. A line component lays out the row, and a cell component adds the link
 * to the details.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Percent from 'lucide-react-native/icons/percent';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import {
  CryptoCardCashbackCategoryStatus,
  CryptoCardTransactionCategory,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSimple,
  Icon,
  IconFramed,
  LoadAbsent,
  Pressable,
  ResultSimple,
  SPACE,
  Styles,
  TabsSimple,
  Text,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  CryptoCardTransactionCategoryIcon,
  cryptoCardTransactionCategoryName,
} from '../components/cryptoCardCategories';
import {
  type CryptoCardCashbackUserCategory,
  cryptoCardCashbackUserCategoryListQuery,
} from '../core/api/cryptoCardCashback';
import { cryptoCardBenefitsQuery } from '../core/api/cryptoCardService';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { useCryptoCardCashbackLiteMode } from '../promos/cashbackLiteMode';
import { CryptoCardCashbackBlock } from './cashbackStates';

/**
 * The literal types from `as const` type the tab state and build the translation keys. A new entry
 * needs its own translation and its own branch in the section below, where anything but 'active'
 * shows the full list.
 */
const TABS = ['active', 'all'] as const;

/**
 * Also used by the settings form to work out which categories start out ticked.
 */
export function cryptoCardCashbackCategoryIsActive({
  status,
}: CryptoCardCashbackUserCategory): boolean {
  return status === CryptoCardCashbackCategoryStatus.Active;
}

/** The current account's categories, whether chosen or not. */
export function useCryptoCardCashbackCategories() {
  // Without an account id the query is skipped but the hook is still called, which keeps the hook
  // order stable. `data` is then absent, as it is during loading.
  const accountId = useCryptoCardAccount().account?.accountId;
  return useQuery(
    accountId ? cryptoCardCashbackUserCategoryListQuery({ accountId }) : queryConfigSkip(),
  );
}

/** The chosen ones alone. */
export function useCryptoCardCashbackUserCategories() {
  // Filters the shared list instead of sending a request of its own. `data` stays `undefined`
  // until the list is there, while an empty array means that nothing is chosen; the active tab
  // relies on this difference. `error` and `refetch` are passed on for the failed state.
  const { data, error, refetch } = useCryptoCardCashbackCategories();
  return { data: data?.filter(cryptoCardCashbackCategoryIsActive), error, refetch };
}

/**
 * Benefits are asked for by the provider of the current account, not by its id.
 */
export function useCryptoCardBenefits() {
  return useQuery(cryptoCardBenefitsQuery({ provider: useCryptoCardAccount().provider }));
}

/** What every purchase earns, while the account goes without categories. */
export function useCryptoCardCashbackGlobalPercent(): string | undefined {
  // Gives `undefined` if lite mode is not known, if it is anything other than 1, or if the
  // benefits have no such percent yet. Callers take a defined result as the sign that lite mode is
  // on.
  const { data: benefits } = useCryptoCardBenefits();
  return useCryptoCardCashbackLiteMode().data === 1 ? benefits?.globalCashbackPercent : undefined;
}

/**
 * Only three fields of a category are needed, which lets the full list add a row that is not a
 * real category.
 */
type CellProps = {
  category: Pick<CryptoCardCashbackUserCategory, 'cashbackCategoryId' | 'label' | 'percent'>;
  /**
   * Shown in place of the category's own percent when given.
   */
  globalCashbackPercent?: string;
  /**
   * Left out for a row that has no details to open.
   */
  withLink?: boolean;
};

/** A category's icon, name and percent, as the content of a row; `children` end it. */
export function CryptoCardCashbackCategoryLine({
  category: { label, percent },
  children,
  globalCashbackPercent,
}: Omit<CellProps, 'withLink'> & { children?: ReactNode }) {
  // The name takes the free width and is cut to one line, so a long one cannot push the percent or
  // the closing element out of the row.
  return (
    <View style={styles.cell}>
      <CryptoCardTransactionCategoryIcon category={label} size={20} />
      <Text color="textHead" numberOfLines={1} style={styles.fill} variant="body-l">
        {cryptoCardTransactionCategoryName(label)}
      </Text>
      <Text color="textHead" font="InterMedium" variant="body-l">
        {formatPercent(globalCashbackPercent ?? percent)}
      </Text>
      {children}
    </View>
  );
}

function CryptoCardCashbackCategoryCell({ withLink, ...line }: CellProps) {
  const navigation = useNavigation();
  const categoryId = line.category.cashbackCategoryId;
  if (!withLink) {
    // The blank view is as wide as the chevron of a linked row, which keeps the percents of both
    // kinds of row in one column.
    return (
      <CryptoCardCashbackCategoryLine {...line}>
        <View style={{ width: 16 }} />
      </CryptoCardCashbackCategoryLine>
    );
  }
  // Only the id travels with the navigation, not the category record.
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => navigation.navigate('CryptoCardCashbackCategoryDetails', { categoryId })}
      testID={`CashbackCategory/${categoryId}`}
    >
      <CryptoCardCashbackCategoryLine {...line}>
        <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
      </CryptoCardCashbackCategoryLine>
    </Pressable>
  );
}

/**
 * Stands where a list of categories would otherwise be. `text` comes from the caller because the
 * settings screen and the tab explain the mode in different words.
 */
export function CryptoCardCashbackLiteModeCategory({
  percent,
  text,
}: {
  percent: string;
  text: string;
}) {
  return (
    <View style={styles.cell} testID="CashbackLiteMode">
      <IconFramed color="accentGreen" Icon={Percent} size={20} />
      <View style={styles.fill}>
        <Text color="textHead" font="InterMedium" variant="body-l">
          {t('cryptoCard.cashback.liteMode.title', { percent: formatPercent(percent) })}
        </Text>
        <Text variant="body-s">{text}</Text>
      </View>
    </View>
  );
}

function CryptoCardCashbackActiveCategoriesTab() {
  const navigation = useNavigation();
  const active = useCryptoCardCashbackUserCategories();
  // Checked before the length, so that the invitation to choose categories does not appear while
  // the list is loading or has failed.
  if (!active.data)
    return (
      <LoadAbsent height={128} query={active} title={t('cryptoCard.cashback.category.failed')} />
    );
  if (active.data.length > 0) {
    return active.data.map((category) => (
      <CryptoCardCashbackCategoryCell
        key={category.cashbackCategoryId}
        category={category}
        withLink
      />
    ));
  }
  // Reached only with a loaded list in which no category is active; the button leads to the
  // settings, where they are chosen.
  return (
    <ResultSimple
      text={t('cryptoCard.cashback.category.empty.text')}
      title={t('cryptoCard.cashback.category.empty.title')}
    >
      <ButtonSimple
        onPress={() => navigation.navigate('CryptoCardCashbackSettings')}
        testID="SelectCashback"
        text={t('cryptoCard.cashback.category.empty.select')}
      />
    </ResultSimple>
  );
}

function CryptoCardCashbackAllCategoriesTab() {
  const all = useCryptoCardCashbackCategories();
  // When defined, it does two things: each row shows it instead of its own percent, and one more
  // row for other purchases is added at the end. The id 'other' of that row is made up here, so
  // the row gets no link and the id never reaches the details screen.
  const percent = useCryptoCardCashbackGlobalPercent();
  if (!all.data)
    return <LoadAbsent height={128} query={all} title={t('cryptoCard.cashback.category.failed')} />;
  return (
    <>
      {all.data.map((category) => (
        <CryptoCardCashbackCategoryCell
          key={category.cashbackCategoryId}
          category={category}
          globalCashbackPercent={percent}
          withLink
        />
      ))}
      {percent != null && (
        <CryptoCardCashbackCategoryCell
          category={{
            cashbackCategoryId: 'other',
            label: CryptoCardTransactionCategory.Other,
            percent,
          }}
        />
      )}
    </>
  );
}

export function CryptoCardCashbackCategorySection() {
  // Kept in the component, so the section starts on the active tab again after a remount.
  const [tab, setTab] = useState<(typeof TABS)[number]>('active');
  const percent = useCryptoCardCashbackGlobalPercent();
  // Creating this element does not yet render it. It is mounted only while its tab is selected,
  // and so the hooks inside the tab component do not run under the other tab.
  const active =
    percent == null ? (
      <CryptoCardCashbackActiveCategoriesTab />
    ) : (
      <CryptoCardCashbackLiteModeCategory
        percent={percent}
        text={t('cryptoCard.cashback.liteMode.text')}
      />
    );
  return (
    <CryptoCardCashbackBlock>
      <View style={styles.header}>
        <Text variant="h4">{t('cryptoCard.cashback.category.title')}</Text>
        <View>
          <TabsSimple
            onValueChange={setTab}
            selectedValue={tab}
            size="s"
            tabTestID="CashbackTab"
            titleOf={(each) => t(`cryptoCard.cashback.category.tab.${each}`)}
            values={TABS}
          />
        </View>
      </View>
      <View>{tab === 'active' ? active : <CryptoCardCashbackAllCategoriesTab />}</View>
    </CryptoCardCashbackBlock>
  );
}

const styles = Styles.create({
  cell: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingVertical: 6 },
  fill: { flex: 1 },
  header: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
});
