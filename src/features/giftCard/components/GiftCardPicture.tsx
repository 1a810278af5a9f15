/*
 * Holds pieces that gift card screens share: the framed picture, a warning, a row that leads to
 * the terms, the help button in the header and the gate around a purchase. The gate is where data
 * flows: it queries a purchase by its request id, repeats the query while the status calls for it,
 * and hands the result to its render function. Guests, missing purchases and failures get a state
 * of their own, so the children deal with a loaded purchase only.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { GiftCardRequestStatus } from '#/features/giftCard/core/giftCardEnums';
import { SupportTransactionHeaderButton } from '#/features/support/components/transactionHelp';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { Picture } from '#/platform/Picture';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AlertSimple,
  Icon,
  RADIUS,
  ResultNotFound,
  Row,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  ScreenStateResult,
  SPACE,
  Styles,
  SvgAlertFilled,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import {
  GIFT_CARD_POLL,
  type GiftCardPurchase,
  giftCardPurchaseQuery,
} from '../core/api/giftCardPurchases';

/**
 * Width over height: a frame 343 wide is 216 high, and one at the tablet limit of 460 is about 290
 * high.
 */
const CARD_ASPECT_RATIO = 343 / 216;
const TABLET_CARD_WIDTH = 460;

/** A brand's card; as wide as a phone, unless the style says otherwise. */
export function GiftCardPicture({ image, style }: { image: string; style?: StyleProp<ViewStyle> }) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.frame, style]}>
      <Picture recyclingKey={image} source={image} style={styles.picture} />
    </View>
  );
}

export function TwoFaNeededWarning() {
  return (
    <AlertSimple
      Icon={SvgAlertFilled}
      style={{ marginTop: SPACE.s }}
      testID="TwoFaNeededWarning"
      text={t('giftCard.about.2faDesc')}
      title={t('giftCard.about.2fa')}
    />
  );
}

/**
 * The text of the terms travels as a route parameter, and without it there is no row to press.
 */
export function GiftCardTermsRow({ terms }: { terms: string | undefined }) {
  const navigation = useNavigation();
  return (
    terms && (
      <Row
        onPress={() => navigation.navigate('GiftCardTerms', { terms })}
        testID="GiftCardTermsRow"
      >
        <Row.Title>{t('giftcard.payment.termsAndConditions')}</Row.Title>
        <Icon Icon={ChevronRight} size={18} />
      </Row>
    )
  );
}

/** Puts help with a purchase into the screen's header. */
export function useGiftCardHelp(requestId: string): void {
  // The button is built for this `requestId`, so the support request is tied to the purchase on
  // the screen.
  useNavigationOptions(useNavigation(), {
    headerRight: () => (
      <SupportTransactionHeaderButton
        transaction={{ id: requestId, type: SupportTransactionType.GiftCard }}
      />
    ),
  });
}

/** Follows a purchase until its card is issued or has failed. */
export function GiftCardPurchaseGate({
  children,
  requestId,
}: {
  requestId: string;
  children: (purchase: GiftCardPurchase) => ReactNode;
}) {
  const isLoggedIn = useIsLoggedIn();
  // The interval is worked out from the latest answer: 1500 ms while the status is `Confirmed`,
  // and none for another status or before there is an answer.
  const { data, isError, refetch } = useQuery(giftCardPurchaseQuery(requestId), {
    refetchInterval: ({ state }) =>
      state.data?.status === GiftCardRequestStatus.Confirmed ? GIFT_CARD_POLL : false,
  });
  // Comes before the look at `data`, so that a purchase still held by the query isn't shown to a
  // guest. The hooks stay above it because they have to run on every render.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (data) return children(data);
  // `null` is a real answer, that there is no such purchase. `undefined` means still loading or
  // failed, and falls through to the state below, which can retry.
  if (data === null)
    return <ScreenStateResult Result={ResultNotFound} title={t('giftcard.owned.notFound')} />;
  return (
    <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('giftcard.owned.infoFailed')} />
  );
}

/**
 * The frame sets the shape and clips the corners, while the picture fills it absolutely, so an
 * image of another ratio is cropped and doesn't stretch the card.
 */
const sheet = Styles.create(({ theme }) => ({
  frame: {
    alignSelf: 'center',
    aspectRatio: CARD_ASPECT_RATIO,
    backgroundColor: theme.color.bgLayer3,
    borderRadius: RADIUS.l,
    maxWidth: TABLET_CARD_WIDTH,
    overflow: 'hidden',
    width: '100%',
  },
  picture: { height: '100%', objectFit: 'cover', position: 'absolute', width: '100%' },
}));
