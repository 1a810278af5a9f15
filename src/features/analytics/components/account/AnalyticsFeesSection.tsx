/*
 * Shows the maker and taker fees on spot markets and, where the feature is not hidden, on futures.
 * A hook joins the fee queries into one query-like object, so the section can hand it to a single
 * loader that covers loading, failure and retry. The table then prints one cell for each fee and
 * marks the first with a badge if the user has an affiliate discount. Info buttons and the badge
 * open modals, some of which lead on to other screens.
 */
import { View } from 'react-native';
import { affiliateHasActiveDiscountQuery } from '#/features/affiliate/core/api/affiliateDiscount';
import { tradeMarketFeeQuery } from '#/features/markets/core/market/api/tradeMarketFeeQuery';
import { MARKET_BTC_PERP, MARKET_BTC_STABLE } from '#/features/markets/core/market/marketConstants';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  BadgeSimple,
  BadgeSuccess,
  BaseBone,
  ButtonInfo,
  ButtonPlainSecondary,
  ButtonSimple,
  Card,
  HTable,
  Modal,
  type ModalProps,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRouteIsRegistered } from '#/shared/navigation/core/useRouteIsRegistered';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { AnalyticsInfoModal, AnalyticsLoad, AnalyticsSectionHeader } from '../analyticsSections';

/**
 * `baseText` is the small note under the fee; without `onInfoPress` the cell has no info button.
 */
type FeeRow = { title: string; description: string; baseText?: string; onInfoPress?: () => void };

/** `onOpen` leads to the partnership, where there is such a screen. */
function AnalyticsAffiliateDiscountModal({
  onResolve,
  payload: { onOpen },
}: ModalProps<{ onOpen?: () => void }>) {
  return (
    <Modal onClose={onResolve} testID="AnalyticsAffiliateDiscountModal">
      <Modal.Content>
        <Modal.Title>{t('affiliate.partnershipSubscription.discountModal.title')}</Modal.Title>
        <Modal.Text>{t('affiliate.partnershipSubscription.discountModal.text')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        {onOpen && (
          <ButtonSimple
            onPress={() => {
              // Both calls are needed: `onOpen` only navigates, and it is `onResolve` that settles
              // the modal.
              onOpen();
              onResolve();
            }}
            testID="AffiliateSubscription"
            text={t('affiliate.partnershipSubscription.discountModal.buttonTitle')}
          />
        )}
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

function AffiliateBadge() {
  const navigation = useNavigation();
  // The route may not be registered. Then `onOpen` is undefined and the modal offers nothing but
  // its close button.
  const onOpen = useRouteIsRegistered('AffiliatePartnership')
    ? () => navigation.navigate('AffiliatePartnership')
    : undefined;
  return (
    <Pressable
      onPress={() => modalPresent(AnalyticsAffiliateDiscountModal, { onOpen })}
      style={styles.badge}
      testID="AffiliateBadge"
    >
      <BadgeSimple Badge={BadgeSuccess} size="s" text={t('analytics.affiliateBadge.text')} />
    </Pressable>
  );
}

/**
 * Titles serve as keys and so must differ between rows. The badge goes to the first row alone,
 * which is the spot maker fee.
 */
function FeeTable({ rows, showAffiliateBadge }: { rows: FeeRow[]; showAffiliateBadge?: boolean }) {
  return (
    <HTable>
      {rows.map(({ baseText, description, onInfoPress, title }, index) => (
        <HTable.Cell key={title} style={{ justifyContent: 'flex-start' }}>
          <View style={styles.label}>
            <HTable.Label>{title}</HTable.Label>
            {onInfoPress && (
              <ButtonInfo
                Button={ButtonPlainSecondary}
                onPress={onInfoPress}
                size="xs"
                testID="Info"
              />
            )}
          </View>
          <HTable.Value>{description}</HTable.Value>
          {baseText && <Text variant="body-xs">{baseText}</Text>}
          {index === 0 && showAffiliateBadge && <AffiliateBadge />}
        </HTable.Cell>
      ))}
    </HTable>
  );
}

/** What the user pays as maker and as taker, with every discount taken off. */
function useFeeRows() {
  const hasFutures = !featureIsHidden(useAppFeatures().futures);
  // The empty object stands in until the user has loaded, so both parts are simply undefined.
  const { holding, owning } = useUser().data?.benefits ?? {};
  // A missing discount turns into NaN, and NaN > 0 is false, so it counts as none; "0.1" would
  // count as a discount. The maker note looks at holding and owning, the taker note at owning
  // only. These flags only switch the note on and do not change the fee shown.
  const hasDiscount = {
    maker: Number(holding?.makerFeeDiscount) > 0 || Number(owning?.makerFeeDiscount) > 0,
    taker: Number(owning?.takerFeeDiscount) > 0,
  };
  const spot = useQuery(tradeMarketFeeQuery(MARKET_BTC_STABLE));
  // BTC markets supply the figures for both kinds. With futures hidden this query stays disabled.
  const futures = useQuery(tradeMarketFeeQuery(MARKET_BTC_PERP), { enabled: hasFutures });
  // A disabled query must be left out here, because it would have no data and the `every` below
  // could then never pass. Spot comes first, which the index tests rely on.
  const kinds = Object.entries(hasFutures ? { spot, futures } : { spot });

  // With both kinds the rows are spot maker, spot taker, futures maker and futures taker. Index 0
  // is spot, so the explanations hang on the first two rows and are not repeated for futures.
  const rows = kinds.flatMap(([kind, { data }], index) =>
    (['maker', 'taker'] as const).flatMap((role): FeeRow[] => {
      if (!data) return [];
      const explain = () =>
        void modalPresent(AnalyticsInfoModal, {
          description: t(`analytics.account.fees.${role}.description`),
          title: t(`analytics.account.fees.${role}.title`),
          type: 'fee',
        });
      return [
        {
          title: t(`analytics.account.fees.${kind}.${role}`),
          description: formatRatioAsPercent(data[`${role}Fee`], { exact: true }),
          baseText: hasDiscount[role] ? t('analytics.account.fees.kxtDiscount') : undefined,
          onInfoPress: index === 0 ? explain : undefined,
        },
      ];
    }),
  );
  // All or nothing: rows are given out only when each kind has data, so the table never appears
  // half filled. A single failed kind is enough to set `isError`.
  return {
    data: kinds.every(([, { data }]) => data) ? rows : undefined,
    isError: kinds.some(([, { isError }]) => isError),
    // Retries each kind in use, also one that had succeeded, and settles when all of them have.
    refetch: () => Promise.all(kinds.map(([, { refetch }]) => refetch())),
  };
}

export function AnalyticsFeesSection() {
  const navigation = useNavigation();
  // Undefined until the answer is there, so the badge is left out at first.
  const hasAffiliateDiscount = useQuery(affiliateHasActiveDiscountQuery()).data;
  const title = t('analytics.account.sections.fees');
  const explain = () =>
    modalPresent(AnalyticsInfoModal, {
      buttonTitle: t('analytics.account.fees.info.button_title'),
      description: t('analytics.account.fees.info.description'),
      onPress: () => navigation.navigate('Fees'),
      title,
      type: 'fee',
    });
  // `useFeeRows` is a hook called within the markup. That works because this line runs on each
  // render; it must not be moved behind a condition or into the callback.
  return (
    <Card testID="AnalyticsSection/fees">
      <AnalyticsSectionHeader onPress={explain} title={title} />
      <AnalyticsLoad bones={<BaseBone style={styles.bone} />} query={useFeeRows()}>
        {(rows) => <FeeTable rows={rows} showAffiliateBadge={hasAffiliateDiscount} />}
      </AnalyticsLoad>
    </Card>
  );
}

const styles = Styles.create({
  label: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xxs, height: 18 },
  badge: { alignSelf: 'flex-start' },
  bone: { borderRadius: RADIUS.s, height: 100 },
});
