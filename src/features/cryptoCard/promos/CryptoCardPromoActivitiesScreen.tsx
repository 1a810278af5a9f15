/*
 * Lists the promos open to an account under the Pizza Day banner. The gate resolves the account,
 * then the promos are filtered to the known ones and drawn as cells, with a waiting state before
 * them and a message when none is left.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ResultSimple, SPACE, StyleBreakpoint, Styles, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { cryptoCardPromosQuery } from '../core/api/cryptoCardPromos';
import { CryptoCardPromoLocation } from '../core/cryptoCardCapture';
import { CryptoCardGate, type CryptoCardOpenedAccount } from '../dashboard/CryptoCardGate';
import { CryptoCardPage, CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';
import { CryptoCardPizzaDayPromoBanner, useCryptoCardPizzaDay } from './pizzaDay';
import { CryptoCardPromoCell } from './promoCells';
import { cryptoCardPromoIsKnown } from './promoRules';

/**
 * The currency from the route is optional, as the route may be opened without params.
 */
export function CryptoCardPromoActivitiesScreen() {
  const { params } = useRoute<'CryptoCardPromoActivities'>();
  return (
    <CryptoCardGate currency={params?.currency}>
      {(account) => <Promos account={account} />}
    </CryptoCardGate>
  );
}

function Promos({ account }: { account: CryptoCardOpenedAccount }) {
  const styles = useStyles(sheet);
  const query = useQuery(cryptoCardPromosQuery(account));
  // Whether the banner stands above them decides where the offers stand.
  const { list, progress } = useCryptoCardPizzaDay(account.accountId);
  // Asks whether the queries are loading, not whether they have data, so a failed or skipped Pizza
  // Day query doesn't hold the offers back.
  const isBannerKnown = ![list, progress].some(({ isLoading }) => isLoading);
  // Undefined means "not ready" and shows the waiting state; an empty array means loaded with
  // nothing known in it and shows the empty message. The two must stay apart.
  const promos = isBannerKnown ? query.data?.filter(cryptoCardPromoIsKnown) : undefined;
  return (
    <CryptoCardPage title={t('cryptoCard.promoActivities.title')}>
      <CryptoCardPizzaDayPromoBanner account={account} />
      {!promos && (
        <CryptoCardPageWaiting failed={t('cryptoCard.promoActivities.failed')} queries={[query]} />
      )}
      {promos?.length === 0 && <ResultSimple title={t('cryptoCard.promoActivities.empty')} />}
      {promos && promos.length > 0 && (
        <View style={styles.promos}>
          {promos.map((promo) => (
            <CryptoCardPromoCell
              key={promo.id}
              location={CryptoCardPromoLocation.PromoActivities}
              promo={promo}
              style={styles.promo}
            />
          ))}
        </View>
      )}
    </CryptoCardPage>
  );
}

/**
 * On a tablet two cells take 2 × 48.5 = 97% of the row, and `space-between` puts the remaining 3%
 * between them as the gutter. A column gap would have to fit in that 3%, or the second cell would
 * wrap.
 */
const sheet = Styles.create(({ bp }) => ({
  promos: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    marginTop: SPACE.s,
    rowGap: SPACE.xl,
  },
  promo: { width: bp === StyleBreakpoint.Tablet ? '48.5%' : '100%' },
}));
