/*
 * Decides what is told under a card and draws it. A card that can be activated gets its delivery
 * progress and the buttons to confirm receipt and to activate; any other card that isn't
 * disposable gets the wallet row; a disposable one gets an explanation and a way to order its
 * replacement. Delivery is queried for physical cards alone, and its status decides which stages,
 * rows and buttons appear.
 */
import Copy from 'lucide-react-native/icons/copy';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Zap from 'lucide-react-native/icons/zap';
import { View, type ViewProps } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import {
  CryptoCardPatchStatusAction,
  CryptoCardStatus,
  CryptoCardType,
  CryptoCardDeliveryStatus as Delivery,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  ButtonSecondary,
  ButtonSimple,
  clipboardWrite,
  Icon,
  type IconDrawing,
  LoadAbsent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  toastSuccessShow,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dayFormat } from '#/shared/time/dateFormat';
import {
  type CryptoCardDelivery,
  cryptoCardDeliveryPatchMutation,
  cryptoCardDeliveryQuery,
} from '../core/api/cryptoCardOrders';
import { type CryptoCardRecord, cryptoCardActivateMutation } from '../core/api/cryptoCards';
import { cryptoCardCaptureCardStatusUpdate } from '../core/cryptoCardCapture';
import {
  cryptoCardCanActivate,
  cryptoCardIsDisposable,
  cryptoCardIsPlaceholder,
} from '../core/cryptoCardRules';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardFeeRow } from '../deposit/CryptoCardFeeRow';
import { cryptoCardAddressText } from '../ordering/deliveryTexts';
import { useCryptoCardDisposableOrder } from '../ordering/useCryptoCardDisposableOrder';
import { CryptoCardPlatformPayStatus } from './CryptoCardPlatformPayStatus';

/**
 * The order of the enum's members is the order of the bars, and a status's place in it tells how
 * far the delivery has come. Reordering the enum would change the progress shown.
 */
const STAGES = Object.values(Delivery);

/**
 * Activates the card for the current account and captures the result. The event is built once, so
 * success and failure differ just in their error field.
 */
function ActivateButton({ card }: { card: CryptoCardRecord }) {
  const { account, provider } = useCryptoCardAccount();
  const event = { action: CryptoCardPatchStatusAction.Activate, cardType: card.type };
  const { isPending, run } = useAction(
    async () => {
      // Without an account id nothing is sent, captured or announced.
      if (!account?.accountId) return;
      const { accountId } = account;
      await mutationExecute(cryptoCardActivateMutation(), {
        accountId,
        cardId: card.id,
        provider,
      }).catch((error) => {
        // The failure is captured and then thrown again, which keeps the success event and the
        // toast below from following it.
        cryptoCardCaptureCardStatusUpdate({ ...event, error: captureErrorMake(error) });
        throw error;
      });
      cryptoCardCaptureCardStatusUpdate({ ...event, error: null });
      toastSuccessShow(t('cryptoCard.delivery.activated'));
    },
    { whereToLook: t('cryptoCard.delivery.whereToLook') },
  );
  return (
    <ButtonSimple
      loading={isPending}
      onPress={run}
      testID="CardActivate"
      text={t('cryptoCard.delivery.activate')}
    />
  );
}

function ReceivedButton({ id }: { id: string }) {
  const { isPending, run } = useAction(
    () => mutationExecute(cryptoCardDeliveryPatchMutation(), { id, status: Delivery.Received }),
    { whereToLook: t('cryptoCard.delivery.whereToLook') },
  );
  return (
    <ButtonSimple
      Button={ButtonSecondary}
      loading={isPending}
      onPress={run}
      testID="CardReceived"
      text={t('cryptoCard.delivery.confirm')}
    />
  );
}

/** All there is to say where the delivery, or its status, isn't told in words that the app knows. */
function NotActiveYet() {
  return (
    <View>
      <Text variant="h4">{t('cryptoCard.delivery.inactive.title')}</Text>
      <Text>{t('cryptoCard.delivery.inactive.text')}</Text>
    </View>
  );
}

function DeliveryStages({ expectedAt, status }: CryptoCardDelivery) {
  const { color } = useTheme();
  // The texts of these two statuses speak of an expected date, so they are left out when no date
  // is given. The other statuses show their text regardless.
  const isExpected = status === Delivery.Processing || status === Delivery.Shipped;
  // Bars up to and including this place are green. A status in third place gives 2, so the bars at
  // 0, 1 and 2 are filled and later ones keep the border colour.
  const reached = STAGES.indexOf(status);
  return (
    <>
      <View>
        <Text variant="h4">{t(`cryptoCard.delivery.status.${status}.title`)}</Text>
        {(!isExpected || expectedAt != null) && (
          <Text>
            {t(`cryptoCard.delivery.status.${status}.text`, { date: dayFormat(expectedAt) })}
          </Text>
        )}
      </View>
      <View style={styles.stages}>
        {STAGES.map((stage, place) => (
          <View
            key={stage}
            style={[
              styles.stage,
              { backgroundColor: place <= reached ? color.accentGreen : color.border },
            ]}
          />
        ))}
      </View>
    </>
  );
}

function DeliveryProgress({ delivery }: { delivery: CryptoCardDelivery }) {
  const { address, aggregator, status, trackingNumber } = delivery;
  // Once the card is received, its address and tracking number are no longer shown.
  const isUnderWay = status !== Delivery.Received;
  // A status outside the known stages has no title or text of its own, so the general words
  // replace the stages. Address and tracking number can still follow them.
  return (
    <>
      {STAGES.includes(status) ? <DeliveryStages {...delivery} /> : <NotActiveYet />}
      {isUnderWay && address && (
        <CryptoCardFeeRow title={aggregator ?? ''} value={cryptoCardAddressText(address)} />
      )}
      {isUnderWay && trackingNumber && (
        <Pressable
          accessibilityRole="button"
          onPress={() => clipboardWrite(trackingNumber)}
          style={styles.title}
        >
          <View style={styles.wide}>
            <CryptoCardFeeRow title={t('cryptoCard.delivery.tracking')} value={trackingNumber} />
          </View>
          <Icon color="textHead" Icon={Copy} size={16} />
        </Pressable>
      )}
    </>
  );
}

type SectionProps = Pick<ViewProps, 'style'> & { card: CryptoCardRecord };

/** A card that waits for its holder: where it is, if that is known, and the way to activate it once it is made. */
function ActivationSection({ card, style }: SectionProps) {
  // Other types of card have no delivery to ask about, so their query is skipped and they get the
  // general words and the activation button.
  const isSent = card.type === CryptoCardType.Physical;
  const { data, error, isPending, refetch } = useQuery(
    isSent ? cryptoCardDeliveryQuery({ id: card.id }) : queryConfigSkip(),
  );
  // True while a physical card's delivery is loading as well as after it failed; a card without a
  // delivery never counts as absent.
  const isAbsent = isSent && data === undefined;
  const isBeingMade = data?.status === Delivery.Processing;
  // Receipt can be confirmed from the moment the card is no longer being made until it is marked
  // as received. A status that the app doesn't know passes too.
  const canReceive = data && !isBeingMade && data.status !== Delivery.Received;
  // Activation waits for the first delivery answer and stays hidden while the card is being made.
  // A failed delivery request doesn't hide it, so the holder of a card can still activate it. The
  // test for a physical card matters because a skipped query's pending state must not hide the
  // button for the others.
  return (
    <CryptoCardSettingsGroup style={[styles.group, style]} testID="CryptoCardDelivery">
      {data && <DeliveryProgress delivery={data} />}
      {isAbsent && (
        <LoadAbsent
          height={120}
          query={{ error, refetch }}
          title={t('cryptoCard.delivery.failed')}
        />
      )}
      {!data && !isAbsent && <NotActiveYet />}
      {canReceive && <ReceivedButton id={card.id} />}
      {!(isSent && isPending) && !isBeingMade && <ActivateButton card={card} />}
    </CryptoCardSettingsGroup>
  );
}

type CellProps = { Icon: IconDrawing; text: string; title: string };

function CryptoCardDisposableDetailsCell({ Icon: Drawing, text, title }: CellProps) {
  return (
    <View>
      <View style={styles.title}>
        <Icon color="textHead" Icon={Drawing} size={16} />
        <Text numberOfLines={1} variant="h5">
          {title}
        </Text>
      </View>
      <Text>{text}</Text>
    </View>
  );
}

function ReplaceButton({ card }: { card: CryptoCardRecord }) {
  const navigation = useNavigation();
  // The hook returns the function that places the order, and the action runs it with the present
  // card as its argument.
  const { run } = useAction(useCryptoCardDisposableOrder(), {
    // Points the current route at the new card instead of opening another screen. If no id comes
    // back, the route keeps the old card.
    onDone: (issued) => issued?.id && navigation.setParams({ cardId: issued.id }),
  });
  return (
    <ButtonSimple
      Button={ButtonSecondary}
      onPress={() => void run(card)}
      testID="DisposableReplace"
      text={t('cryptoCard.disposableDetails.replace')}
    />
  );
}

/**
 * The keys are also parts of the translation keys, and their order is the order on the screen, so
 * a new entry needs a text and a title under the same name.
 */
const DISPOSABLE_DETAILS = { once: Zap, safe: ShieldCheck, again: RefreshCw };

/** What there is to say under a card: its way to the holder, how a disposable one works, its place in the wallet. */
export function CryptoCardStatusSection({ card, style }: SectionProps) {
  // Tested before the disposable rule, so a disposable card that can be activated shows its
  // activation first.
  if (cryptoCardCanActivate(card)) return <ActivationSection card={card} style={style} />;
  if (!cryptoCardIsDisposable(card))
    return <CryptoCardPlatformPayStatus cardId={card.id} style={style} />;
  // The closing headline is added for a card already spent, and a placeholder gets the explanation
  // without the replace button.
  return (
    <CryptoCardSettingsGroup style={[styles.group, style]} testID="CryptoCardDisposableDetails">
      {card.status === CryptoCardStatus.Closed && (
        <Text variant="h4">{t('cryptoCard.disposableDetails.spent')}</Text>
      )}
      {Object.entries(DISPOSABLE_DETAILS).map(([name, drawing]) => (
        <CryptoCardDisposableDetailsCell
          Icon={drawing}
          key={name}
          text={t(`cryptoCard.disposableDetails.${name}.text`)}
          title={t(`cryptoCard.disposableDetails.${name}.title`)}
        />
      ))}
      {!cryptoCardIsPlaceholder(card) && <ReplaceButton card={card} />}
    </CryptoCardSettingsGroup>
  );
}

const styles = Styles.create({
  group: { gap: SPACE.m, paddingVertical: SPACE.l },
  stages: { flexDirection: 'row', gap: SPACE.xs },
  stage: { borderRadius: RADIUS.pill, flex: 1, height: 4 },
  title: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  wide: { flex: 1 },
});
