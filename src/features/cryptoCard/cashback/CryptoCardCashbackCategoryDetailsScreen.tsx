/*
 * Shows one cashback category: its icon, name, percent and state on top, then its merchant codes
 * and the notification section. The route brings only the id, and the category is looked up in the
 * list of all categories. A global percent, if there is one, takes the place of the category's own
 * in both the figure and the state text.
 */
import { View } from 'react-native';
import {
  BadgeDefault,
  BadgeSimple,
  Icon,
  LoadAbsent,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  cryptoCardTransactionCategoryIconVariant,
  cryptoCardTransactionCategoryName,
} from '../components/cryptoCardCategories';
import type { CryptoCardCashbackUserCategory } from '../core/api/cryptoCardCashback';
import { TOP_COLOR } from '../dashboard/dashboardLayout';
import { CryptoCardCashbackFrame } from './CryptoCardCashbackFrame';
import {
  CryptoCardCashbackBlock,
  CryptoCardCashbackGate,
  CryptoCardCashbackNotificationSection,
} from './cashbackStates';
import {
  cryptoCardCashbackCategoryIsActive,
  useCryptoCardCashbackCategories,
  useCryptoCardCashbackGlobalPercent,
} from './categoryTabs';

/**
 * The content is passed as a function, so its hooks run only once the gate calls it.
 */
export function CryptoCardCashbackCategoryDetailsScreen() {
  const { params } = useRoute<'CryptoCardCashbackCategoryDetails'>();
  return (
    <CryptoCardCashbackGate>
      {() => <Content categoryId={params.categoryId} />}
    </CryptoCardCashbackGate>
  );
}

function Content({ categoryId }: { categoryId: string }) {
  const all = useCryptoCardCashbackCategories();
  // Undefined while the list is loading, and also when the id isn't in it. The top then stays
  // blank at its usual height; the loading or failure block depends on the list alone.
  const category = all.data?.find(({ cashbackCategoryId }) => cashbackCategoryId === categoryId);
  return (
    <CryptoCardCashbackFrame
      title={t('cryptoCard.cashback.v2.categoryDetails.title')}
      top={
        <View style={styles.top}>
          {category && <CryptoCardCategoryDetailsSection category={category} />}
        </View>
      }
    >
      {!all.data && (
        <LoadAbsent height={128} query={all} title={t('cryptoCard.cashback.category.failed')} />
      )}
      {category && category.mccCodes.length > 0 && (
        <CryptoCardCashbackMccCodesSection codes={category.mccCodes} />
      )}
      <CryptoCardCashbackNotificationSection />
    </CryptoCardCashbackFrame>
  );
}

function CryptoCardCategoryDetailsSection({
  category,
}: {
  category: CryptoCardCashbackUserCategory;
}) {
  // Undefined means that categories count by themselves. With a global 1 and a category of 3, the
  // screen shows 1 and the global text; without the global one it shows 3 and whether the category
  // is active.
  const globalPercent = useCryptoCardCashbackGlobalPercent();
  const own = cryptoCardCashbackCategoryIsActive(category) ? 'active' : 'inactive';
  return (
    <>
      <Icon
        color="accentWhite"
        Icon={cryptoCardTransactionCategoryIconVariant(category.label)}
        size={32}
      />
      <Text color="accentWhite" variant="h3">
        {cryptoCardTransactionCategoryName(category.label)}
      </Text>
      <Text color="accentWhite" variant="accent-xl">
        {formatPercent(globalPercent ?? category.percent)}
      </Text>
      <Text color={TOP_COLOR.quiet} style={styles.state}>
        {t(
          `cryptoCard.cashback.v2.categoryDetails.${globalPercent === undefined ? own : 'global'}`,
        )}
      </Text>
    </>
  );
}

/**
 * The caller leaves this out for an empty list, which would put a title over nothing. Each code
 * serves as a React key, so the codes must not repeat.
 */
function CryptoCardCashbackMccCodesSection({ codes }: { codes: string[] }) {
  return (
    <CryptoCardCashbackBlock>
      <Text variant="h4">{t('cryptoCard.cashback.v2.mccCodes.title')}</Text>
      <Text>{t('cryptoCard.cashback.v2.mccCodes.text')}</Text>
      <View style={styles.codes}>
        {codes.map((code) => (
          <BadgeSimple key={code} Badge={BadgeDefault} size="l" text={code} />
        ))}
      </View>
    </CryptoCardCashbackBlock>
  );
}

/**
 * The top has the same minimum height as the balance section of the cashback screen.
 */
const styles = Styles.create({
  top: { alignItems: 'center', gap: SPACE.xs, justifyContent: 'center', minHeight: 212 },
  state: { paddingHorizontal: 32, textAlign: 'center' },
  codes: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
});
