/*
 * Puts together the main cashback screen: the balance to claim on top, then the totals, an offer,
 * the categories and the notifications. The gate supplies the account id that the balance and the
 * totals are queried with. The lower sections wait for three queries of their own, while the
 * totals draw placeholders right away. The header's button leads to the settings.
 */
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import Gift from 'lucide-react-native/icons/gift';
import Percent from 'lucide-react-native/icons/percent';
import Settings from 'lucide-react-native/icons/settings';
import Wallet from 'lucide-react-native/icons/wallet';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Icon,
  type IconDrawing,
  LoadAbsent,
  modalPresent,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { cryptoCardCashbackTotalsQuery } from '../core/api/cryptoCardCashback';
import { CRYPTO_CARD_GLOBAL_CASHBACK_FEATURE } from '../core/cryptoCardConstants';
import { cryptoCardTransactionAmountFormat } from '../core/cryptoCardTransactionRules';
import { useCryptoCardBalanceHidden } from '../core/useCryptoCardAmounts';
import {
  CryptoCardDashboardSettingsCell,
  CryptoCardSettingsGroup,
} from '../dashboard/CryptoCardDashboardSettingsCell';
import {
  CryptoCardCashbackLiteModeModal,
  useCryptoCardCashbackLiteMode,
} from '../promos/cashbackLiteMode';
import { CryptoCardCashbackBalanceSection } from './CryptoCardCashbackBalanceSection';
import { CryptoCardCashbackFrame } from './CryptoCardCashbackFrame';
import {
  CryptoCardCashbackBlock,
  CryptoCardCashbackGate,
  CryptoCardCashbackNotificationSection,
  useCryptoCardFeature,
} from './cashbackStates';
import { CryptoCardCashbackCategorySection, useCryptoCardBenefits } from './categoryTabs';

/**
 * Each name is both a field of the totals and part of the translation keys, so it has to match
 * both. The order is that of the cells from left to right.
 */
const TOTALS = [
  ['thisMonth', CalendarDays],
  ['allTime', Gift],
  ['claimed', Wallet],
] as const;

/**
 * The route's params may be absent; the gate then gets no currency.
 */
export function CryptoCardCashbackScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<'CryptoCardCashback'>();
  return (
    <CryptoCardCashbackGate currency={params?.currency}>
      {(accountId) => (
        <CryptoCardCashbackFrame
          button={{
            Icon: Settings,
            label: t('cryptoCard.cashbackSettings.title'),
            onPress: () => navigation.navigate('CryptoCardCashbackSettings'),
            testID: 'CashbackSettings',
          }}
          title={t('cryptoCard.cashback.title')}
          top={<CryptoCardCashbackBalanceSection accountId={accountId} />}
        >
          <CryptoCardCashbackTotalSection accountId={accountId} />
          <CryptoCardCashbackLowerSections />
        </CryptoCardCashbackFrame>
      )}
    </CryptoCardCashbackGate>
  );
}

/**
 * Has four outcomes: nothing when the answer is null, a failure block when the query failed
 * without data, placeholders while it loads, and the amounts.
 */
function CryptoCardCashbackTotalSection({ accountId }: { accountId: string }) {
  const { maybeHide } = useCryptoCardBalanceHidden();
  const query = useQuery(cryptoCardCashbackTotalsQuery({ accountId }));
  const totals = query.data;
  // Null is an answer, namely that there are no totals, while undefined means that none has come
  // yet. This has to stand before the next check, which treats both alike.
  if (totals === null) return null;
  // Totals that are already there stay on screen even if the query reports an error.
  if (!totals && query.isError)
    return <LoadAbsent height={128} query={query} title={t('cryptoCard.cashback.total.failed')} />;
  // The cells are drawn before the totals arrive, so the row doesn't push the sections beneath it
  // down later. The placeholder isn't passed through maybeHide, as it gives nothing away.
  return (
    <CryptoCardCashbackBlock style={styles.totals}>
      {TOTALS.map(([name, Drawing]) => (
        <CryptoCardCashbackTotalSectionCell
          key={name}
          amount={
            totals
              ? maybeHide(
                  cryptoCardTransactionAmountFormat({
                    amount: totals[name],
                    currency: totals.currency,
                  }),
                )
              : FORMAT_MISSING
          }
          Icon={Drawing}
          text={t(`cryptoCard.cashback.total.${name}.text`)}
          title={t(`cryptoCard.cashback.total.${name}.title`)}
        />
      ))}
    </CryptoCardCashbackBlock>
  );
}

/**
 * The amount comes in ready to show, already formatted and hidden if need be.
 */
type TotalProps = { amount: string; Icon: IconDrawing; text: string; title: string };

/**
 * The amount is kept to one line, so a long one is cut off and doesn't make its cell taller than
 * its neighbours.
 */
function CryptoCardCashbackTotalSectionCell({ amount, Icon: Drawing, text, title }: TotalProps) {
  return (
    <View style={styles.total}>
      <Icon color="accentGrey" Icon={Drawing} size={16} />
      <Text variant="body-s">{title}</Text>
      <Text color="textHead" font="InterMedium" numberOfLines={1}>
        {amount}
      </Text>
      <Text variant="body-s">{text}</Text>
    </View>
  );
}

/** What stands beneath an offer comes when it is known whether there is one, and keeps still then. */
function CryptoCardCashbackLowerSections() {
  const liteMode = useCryptoCardCashbackLiteMode();
  const feature = useCryptoCardFeature(CRYPTO_CARD_GLOBAL_CASHBACK_FEATURE);
  const benefits = useCryptoCardBenefits();
  // Waits for all three, or the banner could appear late and push the categories down under the
  // user's finger. A query that has failed is no longer loading, so a failure costs only the
  // banner and not the sections. The check comes after the hooks, which must run on every render.
  if ([liteMode, feature, benefits].some(({ isLoading }) => isLoading)) return null;
  // The offer needs a lite mode of exactly 0, the feature switched on and the benefits loaded. The
  // strict comparison matters: undefined, as after a failed query, makes no offer.
  return (
    <>
      {liteMode.data === 0 && feature.data && benefits.data && (
        <CryptoCardCashbackDashboardLiteModeBanner percent={benefits.data.globalCashbackPercent} />
      )}
      <CryptoCardCashbackCategorySection />
      <CryptoCardCashbackNotificationSection />
    </>
  );
}

/** Offers one percent on everything to an account that earns by categories. */
function CryptoCardCashbackDashboardLiteModeBanner({ percent }: { percent?: string }) {
  // The figure in the title comes from the benefits and isn't fixed here. The press only opens the
  // modal and doesn't wait for its result.
  return (
    <CryptoCardSettingsGroup>
      <CryptoCardDashboardSettingsCell
        Icon={Percent}
        onPress={() => void modalPresent(CryptoCardCashbackLiteModeModal)}
        testID="CashbackLiteModeBanner"
        text={t('cryptoCard.cashback.liteMode.offer')}
        title={t('cryptoCard.cashback.liteMode.title', {
          percent: formatPercent(percent),
        })}
      />
    </CryptoCardSettingsGroup>
  );
}

/**
 * Equal flex gives each total the same share of the row, whatever the length of its text.
 */
const styles = Styles.create({
  totals: { flexDirection: 'row' },
  total: { alignItems: 'center', flex: 1, gap: SPACE.xs / 2 },
});
