/*
 * Lists the ways a physical card can be sent to the chosen country and starts the order from the
 * one pressed. The gate supplies the account id, the route supplies what the earlier steps
 * collected, and the query supplies the aggregators. A press opens the confirmation modal with all
 * of this together, and the card it resolves with leads to the success screen. Both ways out after
 * an order rebuild or pop the stack, so the steps do not stay behind.
 */
import Mail from 'lucide-react-native/icons/mail';
import Truck from 'lucide-react-native/icons/truck';
import { View } from 'react-native';
import { AffiliateOutline } from '#/features/affiliate/components/AffiliateOutline';
import { useAction } from '#/shared/action/useAction';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { cryptoCardPopToDashboard } from '#/shared/appMode/cryptoCardNavigation';
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import {
  BadgeNeon,
  BadgeSimple,
  Icon,
  modalPresent,
  Pressable,
  RADIUS,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import {
  type CryptoCardAggregator,
  cryptoCardOrderAggregatorListQuery,
} from '../core/api/cryptoCardOrders';
import { CryptoCardGate } from '../dashboard/CryptoCardGate';
import { CryptoCardFeeRow } from '../deposit/CryptoCardFeeRow';
import { cryptoCardPriceFormat } from '../deposit/feeRules';
import { cryptoCardStackHolds } from '../opening/openingNavigation';
import { CryptoCardOrderConfirmModal } from './CryptoCardOrderConfirmModal';

type CellProps = { aggregator: CryptoCardAggregator; onPress: () => unknown };

function CryptoCardOrderAggregatorCell({ aggregator, onPress }: CellProps) {
  const styles = useStyles(sheet);
  const { cost, costCurrency, daysMax, daysMin, deliveryCost, isRecommended, name } = aggregator;
  // Spreading a falsy value adds nothing, so an aggregator without a delivery cost or without both
  // day limits simply has fewer rows. Insertion order is display order, which keeps the total
  // last. Each key also completes a translation key and serves as the React key: with daysMin 3
  // and daysMax 5, "time" gets a text made from 3 and 5.
  const figures = {
    ...(daysMin &&
      daysMax && { time: t('cryptoCard.order.delivery.days', { from: daysMin, to: daysMax }) }),
    ...(deliveryCost && { price: cryptoCardPriceFormat(deliveryCost, costCurrency) }),
    total: cryptoCardPriceFormat(cost, costCurrency),
  };
  // The name is part of the test id and also the list key further down, so two aggregators in one
  // list must not share it.
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={styles.cell}
      testID={`Aggregator/${name}`}
    >
      <View style={styles.header}>
        <Icon color="textHead" Icon={isRecommended ? Truck : Mail} size={32} />
        <Text variant="h4">{name}</Text>
      </View>
      {Object.entries(figures).map(([key, value]) => (
        <CryptoCardFeeRow
          isTotal={key === 'total'}
          key={key}
          title={t(`cryptoCard.order.delivery.${key}`)}
          value={value}
        />
      ))}
      {isRecommended && (
        <>
          <AffiliateOutline
            backgroundColor="border"
            borderColor="accentBlue"
            borderRadius={RADIUS.l}
          />
          <BadgeSimple
            Badge={BadgeNeon}
            style={styles.badge}
            text={t('cryptoCard.order.delivery.recommended')}
          />
        </>
      )}
    </Pressable>
  );
}

function Aggregators({ accountId }: { accountId: string }) {
  const navigation = useNavigation();
  const { name, params } = useRoute<'CryptoCardOrderAggregator'>();
  // The form has already replaced the country's id with its alpha-3 code, so the query is asked
  // with a code such as DEU.
  const { country } = params.delivery;
  const { data, isError, refetch } = useQuery(cryptoCardOrderAggregatorListQuery({ country }));

  // The steps leave the stack, and with them the PIN and the way to pay twice.
  const cardsShow = () =>
    isLiteMode() || cryptoCardStackHolds(navigation, 'CryptoCardDashboard')
      ? cryptoCardPopToDashboard(navigation)
      : navigationWithReset(navigation, { from: 'CryptoCardOrder', to: 'CryptoCardDashboard' });
  // The route params bring the PIN, the address and the referral id. Together with accountId and
  // aggregator they form the payload, and the modal recognises a physical order by the aggregator
  // key.
  const order = useAction(
    (aggregator: CryptoCardAggregator) =>
      modalPresent(CryptoCardOrderConfirmModal, { ...params, accountId, aggregator }),
    {
      leadsTo: 'CryptoCardOrderSuccess',
      // Of the issued card just the id travels on; the success screen looks up the delivery with
      // it.
      onDone: ({ id: cardId }) =>
        navigationWithReset(navigation, {
          from: 'CryptoCardOrder',
          to: 'CryptoCardOrderSuccess',
          params: { cardId },
        }),
      onUnknown: cardsShow,
    },
  );

  // An error takes over the screen just when there is no list to show. If a later refetch fails,
  // the loaded list stays usable.
  if (!data && isError)
    return <ScreenStateFailed onRetry={refetch} title={t('cryptoCard.order.delivery.failed')} />;
  if (!data) return <ScreenStateLoading />;
  // An empty list is a valid answer, not a failure: the text changes and no cells follow.
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }}>
        <Text>
          {t(data.length > 0 ? 'cryptoCard.order.delivery.text' : 'cryptoCard.order.delivery.none')}
        </Text>
        {data.map((aggregator) => (
          <CryptoCardOrderAggregatorCell
            aggregator={aggregator}
            key={aggregator.name}
            onPress={() => order.run(aggregator)}
          />
        ))}
      </Screen.Content>
    </Screen>
  );
}

/** How a physical card is sent; a choice opens the confirmation. */
export function CryptoCardOrderAggregatorScreen() {
  // The account id comes from the gate as an argument, so Aggregators can rely on having one and
  // needs no branch for its absence.
  return (
    <CryptoCardGate>{({ accountId }) => <Aggregators accountId={accountId} />}</CryptoCardGate>
  );
}

/**
 * The badge is positioned absolutely and sits 10 units above the cell's top edge. It takes no room
 * among the rows, and hiding the cell's overflow would cut it off.
 */
const sheet = Styles.create(({ theme }) => ({
  cell: {
    ...theme.shadow.s,
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.s,
    padding: SPACE.l,
  },
  header: {
    alignItems: 'center',
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: SPACE.m,
    marginBottom: SPACE.xs,
    paddingBottom: SPACE.m,
  },
  badge: { left: SPACE.l, position: 'absolute', top: -10 },
}));
