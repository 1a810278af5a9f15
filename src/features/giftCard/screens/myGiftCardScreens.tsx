/*
 * Lists the user's gift card purchases and shows the details of one, including its code. The list
 * loads page by page and refreshes itself as long as a loaded purchase is still being issued. A
 * row passes on only the request id; the details screen gives it to a gate, which supplies the
 * purchase. The code starts out masked and has to be revealed before it can be copied.
 */
import Copy from 'lucide-react-native/icons/copy';
import Eye from 'lucide-react-native/icons/eye';
import { useState } from 'react';
import { View } from 'react-native';
import { GiftCardRequestStatus } from '#/features/giftCard/core/giftCardEnums';
import { useScreenshotSecure } from '#/features/security/utils/screenshot/useScreenshotSecure';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { OwnAmount, OwnAmountRow } from '#/shared/currency/balance/OwnAmount';
import {
  AlertError,
  AlertSimple,
  BaseFlashList,
  ButtonSimple,
  type Color,
  clipboardWrite,
  Icon,
  PageFooter,
  pageNextAsk,
  RADIUS,
  ResultEmpty,
  Row,
  RowSimple,
  Screen,
  ScreenName,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  ScreenStateResult,
  SPACE,
  Styles,
  SvgAlertFilled,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import {
  GiftCardPicture,
  GiftCardPurchaseGate,
  GiftCardTermsRow,
  useGiftCardHelp,
} from '../components/GiftCardPicture';
import {
  GIFT_CARD_POLL,
  type GiftCardPurchase,
  giftCardHistoryQuery,
} from '../core/api/giftCardPurchases';

/**
 * New and cancelled have no entry, so their text keeps its default colour.
 */
const STATUS_COLORS: Partial<Record<GiftCardRequestStatus, Color>> = {
  confirmed: 'accentOrange',
  success: 'accentGreen',
  failed: 'accentRed',
};

/**
 * Decides both where a row leads and whether the list keeps polling, so the two can't disagree
 * about what is unfinished.
 */
const isIssuing = ({ status }: GiftCardPurchase) => status === GiftCardRequestStatus.Confirmed;

function Status({ status }: Pick<GiftCardPurchase, 'status'>) {
  return <Text color={STATUS_COLORS[status]}>{t(`giftcard.status.${status}`)}</Text>;
}

/**
 * A confirmed purchase has no card to show yet, so its row opens the payment screen, which
 * displays the outcome for the id. All other statuses, failed and cancelled among them, open the
 * details.
 */
function PurchaseRow({ purchase }: { purchase: GiftCardPurchase }) {
  const navigation = useNavigation();
  const { brand, createdAt, faceValue, requestId, status } = purchase;
  return (
    <Row
      onPress={() =>
        navigation.navigate(isIssuing(purchase) ? 'GiftCardPayment' : 'GiftCardOwnedInfo', {
          requestId,
        })
      }
      style={styles.row}
      testID={`GiftCardOwned/${brand.slug}`}
    >
      <GiftCardPicture image={brand.image} style={styles.thumbnail} />
      <Row.TextBlock subTitle={dateFormatSeconds(createdAt)} title={brand.name} />
      <View style={styles.end}>
        <Row.Label>
          <OwnAmount>{formatMoney(faceValue, brand.currency)}</OwnAmount>
        </Row.Label>
        <Status status={status} />
      </View>
    </Row>
  );
}

export function MyGiftCardsScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  // The interval callback sees the stored pages, before select has run, so it flattens them
  // itself. One confirmed purchase on any loaded page keeps the polling on; with none, or before
  // the first answer, the result is false and it rests.
  const list = useQueryInfinite(giftCardHistoryQuery(), {
    refetchInterval: ({ state: { data } }) =>
      !!data && pagesFlat(data).some(isIssuing) && GIFT_CARD_POLL,
    select: pagesFlat,
  });

  // Comes after the hooks, which have to run in the same order whether or not the user is logged
  // in.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Stands for both loading and failure. Once there is data, a failed refresh keeps the list on
  // screen.
  if (!list.data) return <ScreenStateAbsent queries={[list]} title={t('giftcard.owned.failed')} />;
  // An empty list is a valid answer and not an error, so it offers the way to the catalogue and no
  // retry.
  if (list.data.length === 0) {
    return (
      <ScreenStateResult
        Result={ResultEmpty}
        testID="GiftCardOwned"
        text={t('giftcard.owned.empty.text')}
        title={t('giftcard.owned.empty.title')}
      >
        <ButtonSimple
          onPress={() => navigation.popTo('GiftCardCreate')}
          text={t('giftcard.landing.action')}
        />
      </ScreenStateResult>
    );
  }
  // Rows are keyed by request id, because the same brand can be bought more than once. Reaching
  // the end asks for the next page, whose state the footer shows.
  return (
    <Screen testID="GiftCardOwned">
      <NavigationHeader title={t('giftcard.create.myCards')} />
      <Screen.ContentView>
        <BaseFlashList
          data={list.data}
          keyExtractor={({ requestId }) => requestId}
          ListFooterComponent={<PageFooter list={list} />}
          onEndReached={() => pageNextAsk(list)}
          renderItem={({ item }) => <PurchaseRow purchase={item} />}
          toBottom
          withRefresh
        />
      </Screen.ContentView>
    </Screen>
  );
}

/** Hidden until it is asked for: whoever looks on could spend it. */
function CardCode({ code }: { code: string }) {
  // Local to this component, so the code is hidden again whenever the details are opened anew.
  const [isShown, setIsShown] = useState(false);
  // The protection from screenshots follows the state: it is asked for only while the code can be
  // read.
  useScreenshotSecure(isShown);
  // The first press reveals the code and later ones copy it, marked as sensitive for the
  // clipboard. The mask replaces letters, digits and underscores one by one and leaves other
  // characters, so "AB12-CD34" reads "••••-••••" and the layout does not jump when the code
  // appears.
  return (
    <Row.Container borderColor="border">
      <Row
        onPress={() => (isShown ? clipboardWrite(code, { isSensitive: true }) : setIsShown(true))}
        testID="GiftCardCode"
      >
        <Row.TextBlock>
          <Row.Title>
            {t(isShown ? 'giftcard.owned.codeCopy' : 'giftcard.owned.codeShow')}
          </Row.Title>
          <Text variant="h3">{isShown ? code : code.replace(/\w/g, '•')}</Text>
        </Row.TextBlock>
        <Icon Icon={isShown ? Copy : Eye} size={20} />
      </Row>
    </Row.Container>
  );
}

/**
 * The code has a block only when the purchase carries one. Two sums appear: the face value in the
 * brand's currency, and the price paid in the asset that was used, so each must be formatted with
 * its own unit.
 */
function CardInfo({ purchase }: { purchase: GiftCardPurchase }) {
  const { amount, asset, brand, code, country, createdAt, faceValue, status } = purchase;
  useGiftCardHelp(purchase.requestId);
  return (
    <Screen testID="GiftCardOwnedInfo">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <ScreenName>{brand.name}</ScreenName>
        <GiftCardPicture image={brand.image} />
        {code && <CardCode code={code} />}
        {status === GiftCardRequestStatus.Failed && (
          <AlertSimple
            Alert={AlertError}
            Icon={SvgAlertFilled}
            text={t('giftcard.outcome.failed.text')}
            title={t('giftcard.outcome.failed.title')}
          />
        )}
        <Row.Container borderColor="border">
          <OwnAmountRow
            text={formatMoney(faceValue, brand.currency)}
            title={t('giftcard.owned.value')}
          />
          <RowSimple text={country.name} title={t('giftcard.owned.country')} />
          <OwnAmountRow text={formatMoney(amount, asset)} title={t('giftcard.payment.price')} />
          <RowSimple text={dateFormatSeconds(createdAt)} title={t('giftcard.owned.bought')} />
          <Row>
            <Row.Title>{t('giftcard.owned.status')}</Row.Title>
            <Status status={status} />
          </Row>
          <GiftCardTermsRow terms={brand.terms} />
        </Row.Container>
      </Screen.Content>
    </Screen>
  );
}

/**
 * The details are rendered from the purchase that the gate passes to its child function, so they
 * need no loading or error state of their own.
 */
export function MyGiftCardInfoScreen() {
  const { requestId } = useRoute<'GiftCardOwnedInfo'>().params;
  return (
    <GiftCardPurchaseGate requestId={requestId}>
      {(purchase) => <CardInfo purchase={purchase} />}
    </GiftCardPurchaseGate>
  );
}

const styles = Styles.create({
  row: { paddingVertical: SPACE.m },
  thumbnail: { borderRadius: RADIUS.s, width: 76 },
  end: { alignItems: 'flex-end' },
});
