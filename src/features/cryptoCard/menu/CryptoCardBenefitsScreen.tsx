/*
 * Shows what the card of one account brings its holder and what it costs. The gate supplies the
 * account, and its provider picks both the two queries and the rows of the fee table, while its
 * currency is used for the spending limits. Nothing but the title and a waiting block is drawn
 * until benefits and fees have both arrived. The highest cashback percent comes from a third
 * source that the page doesn't wait for, so its title has a plain wording to fall back on.
 */
import { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Row, RowSimple, SPACE, Text } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { Decimal } from '#/shared/other/decimal';
import { CryptoCardFace } from '../components/CryptoCardFace';
import {
  CryptoCardOrderBenefits,
  CryptoCardOrderBenefitsCell,
} from '../components/CryptoCardOrderBenefits';
import type { CryptoCardAccount } from '../core/api/cryptoCardAccounts';
import { cryptoCardBenefitsQuery, cryptoCardFeesQuery } from '../core/api/cryptoCardService';
import { useCryptoCardCashbackPercentMax } from '../core/cryptoCardConfig';
import { cryptoCardMoneyFormat } from '../core/cryptoCardTransactionRules';
import { CryptoCardServiceGate } from '../dashboard/CryptoCardGate';
import { CryptoCardPage, CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';

/** The fees of what each provider has. */
const FEES = {
  [CryptoCardAccountProvider.Brenholt]: ['monthly', 'virtual', 'changePinInquiry', 'reactivation'],
  [CryptoCardAccountProvider.Wallester]: [
    'monthly',
    'virtual',
    'physical',
    'disposable',
    'changePinInquiry',
    'reactivation',
  ],
} as const;

export function CryptoCardBenefitsScreen() {
  const { params } = useRoute<'CryptoCardBenefits'>();
  return (
    <CryptoCardServiceGate currency={params?.currency}>
      {(account) => <Benefits {...account} />}
    </CryptoCardServiceGate>
  );
}

function Benefits({ currency, provider }: CryptoCardAccount) {
  // The pair is kept whole because the waiting block below needs both query objects, not just
  // their data. `as const` makes it a tuple, so each destructured `data` keeps its own type
  // instead of a union of the two.
  const queries = [
    useQuery(cryptoCardBenefitsQuery({ provider })),
    useQuery(cryptoCardFeesQuery({ provider })),
  ] as const;
  const [{ data: benefits }, { data: fees }] = queries;
  // Read without waiting: while this is undefined, or when it is 0, the cashback cell takes the
  // `titlePlain` wording, and it changes to `title` once a percent arrives.
  const percentMax = useCryptoCardCashbackPercentMax().data;
  const title = t('cryptoCard.cardBenefits.title');
  const limit = (amount?: string) => formatMoney(amount, currency);

  // One missing answer holds back the whole page, and past this point both values are known to be
  // present.
  if (!benefits || !fees) {
    return (
      <CryptoCardPage title={title}>
        <CryptoCardPageWaiting
          failed={t('cryptoCard.cardBenefits.failed')}
          queries={[...queries]}
        />
      </CryptoCardPage>
    );
  }
  // The limits cell needs both limits, so an account with only a daily one gets no cell. Fee rows
  // follow the order in `FEES`, and the cash row is added for either provider: Brenholt ends up
  // with 4 + 1 = 5 rows, Wallester with 6 + 1 = 7. A fee is compared as a decimal, so "0" and
  // "0.00" both read as free. Other fees are shown in `fees.currency`, which need not be the
  // account's currency.
  return (
    <CryptoCardPage title={title}>
      <CryptoCardFace
        card={{ skin: benefits.skin }}
        style={{ alignSelf: 'center', marginVertical: SPACE.s }}
        width={220}
      />
      <CryptoCardOrderBenefits>
        <CryptoCardOrderBenefitsCell
          text={t('cryptoCard.cardBenefits.cashback.text', {
            count: benefits.cashbackMaxCategories,
            percent: formatPercent(benefits.globalCashbackPercent),
          })}
          title={t(`cryptoCard.cardBenefits.cashback.${percentMax ? 'title' : 'titlePlain'}`, {
            percent: formatPercent(percentMax),
          })}
        />
        <CryptoCardOrderBenefitsCell
          text={t('cryptoCard.cardBenefits.coins.text')}
          title={t('cryptoCard.cardBenefits.coins.title')}
        />
        {benefits.dailyLimit && benefits.monthlyLimit && (
          <CryptoCardOrderBenefitsCell
            text={t('cryptoCard.cardBenefits.limits.text', {
              daily: limit(benefits.dailyLimit),
              monthly: limit(benefits.monthlyLimit),
            })}
            title={t('cryptoCard.cardBenefits.limits.title')}
          />
        )}
      </CryptoCardOrderBenefits>
      <Text style={{ marginTop: SPACE.s }} variant="h4">
        {t('cryptoCard.cardBenefits.fees')}
      </Text>
      <Row.Container>
        {FEES[provider].map((name) => (
          <RowSimple
            key={name}
            text={
              new Decimal(fees[name]).isZero()
                ? t('cryptoCard.cardBenefits.free')
                : cryptoCardMoneyFormat(fees[name], fees.currency)
            }
            title={t(`cryptoCard.cardBenefits.${name}`)}
          />
        ))}
        <RowSimple
          text={formatPercent(fees.atmPercent)}
          title={t('cryptoCard.cardBenefits.cash')}
        />
      </Row.Container>
    </CryptoCardPage>
  );
}
