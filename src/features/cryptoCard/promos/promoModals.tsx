/*
 * Shows the sheets that open from a promo: partner discounts, which give the user a code or a
 * link, and cashback promos, which the user joins. All of them are drawn in one frame, PromoSheet,
 * which gets its button's work as an action handle. The promo in the payload is what the sheet was
 * opened with; usePromo looks up its current state in the cached list by id. Partner sheets are
 * chosen by the promo's label and get their code through usePromoCode, while the cashback sheet
 * combines the list, the user's record and a local flag.
 */
import Copy from 'lucide-react-native/icons/copy';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { Picture } from '#/platform/Picture';
import { type ActionHandle, useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSimple,
  clipboardWrite,
  Icon,
  Modal,
  ModalClosedError,
  type ModalProps,
  Pressable,
  RADIUS,
  Row,
  RowSimple,
  SPACE,
  Styles,
  Text,
  toastInfoShow,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { dayFormat } from '#/shared/time/dateFormat';
import {
  type CryptoCardPromo,
  cryptoCardActivatePromoMutation,
  cryptoCardAssignPromoCodeMutation,
  cryptoCardPromoDetailsQuery,
  cryptoCardPromosQuery,
} from '../core/api/cryptoCardPromos';
import { CryptoCardPromoLabel as Label } from '../core/cryptoCardConstants';
import { cryptoCardTransactionAmountFormat } from '../core/cryptoCardTransactionRules';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { useCryptoCardBalanceHidden } from '../core/useCryptoCardAmounts';
import { getIpxImageUrl } from '../utils/getIpxImageUrl';
import { cryptoCardPromoIsJoined, cryptoCardPromoTitle } from './promoRules';

type PromoModalProps = ModalProps<{ promo: CryptoCardPromo }>;

/** The promo as the list has it now: a code, or joining, changes it while its sheet is open. */
function usePromo(given: CryptoCardPromo) {
  // Without an account the list isn't asked for, and the promo that was given stands.
  const accountId = useCryptoCardAccount().account?.accountId;
  const { data } = useQuery(accountId ? cryptoCardPromosQuery({ accountId }) : queryConfigSkip());
  // Falls back on the given promo while the list is loading, and also when the list no longer
  // holds its id, so an open sheet keeps its content.
  return { accountId, promo: data?.find(({ id }) => id === given.id) ?? given };
}

/** The user's code, and the way to get one, which asks for it only when there is none yet. */
function usePromoCode(given: CryptoCardPromo) {
  const { accountId, promo } = usePromo(given);
  // Only the first code counts. An empty list gives undefined, which means that there is no code
  // yet.
  const code = promo.codes[0]?.code;
  const codeAssign = async (request: { accountId: string; id: string }) => {
    const answer = await mutationExecute(cryptoCardAssignPromoCodeMutation(), request);
    // Read after the mutation has finished, because an earlier read would miss whatever the
    // mutation changed in the list.
    const listed = queryGet(cryptoCardPromosQuery(request))?.find(({ id }) => id === request.id);
    // The answer's own code comes first. When it has none, the first code listed for the promo
    // serves, and undefined from both leads to the toast in codeGet.
    return answer.code ?? listed?.codes[0]?.code;
  };
  const codeGet = async () => {
    // A code that is already known skips the request, so pressing again doesn't assign another.
    // With neither a code nor an account, nothing is sent and the toast follows.
    const taken = code ?? (accountId && (await codeAssign({ accountId, id: promo.id })));
    if (taken) return taken;
    toastInfoShow(t('cryptoCard.promoActivities.codeMissing'));
    // Throwing instead of returning undefined means that callers only ever receive a real code, so
    // nothing empty gets copied or opened.
    throw new ModalClosedError();
  };
  return { code, codeGet };
}

type SheetProps = PromoModalProps & {
  /**
   * Takes no arguments, so the sheets bind what they need beforehand and the button calls run()
   * without passing on its press event.
   */
  action: ActionHandle<[]>;
  /** None leaves nothing to do but close. */
  actionText?: string;
  children: ReactNode;
  testID: string;
};

/**
 * The frame that the sheets share. The close button is there in either case; the action button
 * appears only with a text and shows as loading while the action is pending.
 */
function PromoSheet({ action, actionText, children, onReject, payload, testID }: SheetProps) {
  const { picture } = useStyles(sheet);
  // Picture and title come from the promo as it was given, not from the refreshed one. Only the
  // code and the joined state follow the list.
  const { imageUrl } = payload.promo;
  const title = cryptoCardPromoTitle(payload.promo);
  return (
    <Modal accessibilityLabel={title} onClose={onReject} testID={testID}>
      <Modal.Content contentContainerStyle={{ gap: SPACE.m }}>
        {imageUrl && <Picture source={getIpxImageUrl({ imageUrl, width: 360 })} style={picture} />}
        <Text.Heading variant="h3">{title}</Text.Heading>
        {children}
      </Modal.Content>
      <Modal.ButtonContainer>
        {actionText && (
          <ButtonSimple
            loading={action.isPending}
            onPress={() => action.run()}
            testID="PromoAction"
            text={actionText}
          />
        )}
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * The label picks the first line and the way picks the second, so a new partner needs its own text
 * under its label. The last line is common to all.
 */
function PartnerSteps({ label, way }: { label: string; way: 'code' | 'link' }) {
  return (
    <View>
      <Text>• {t(`cryptoCard.promoActivities.${label}.text`)}</Text>
      <Text>• {t(`cryptoCard.promoActivities.step.${way}`)}</Text>
      <Text>• {t('cryptoCard.promoActivities.step.pay')}</Text>
    </View>
  );
}

function CryptoCardTorvanePromoLink({ link, text }: { link: string; text: string }) {
  return (
    <Pressable accessibilityRole="link" onPress={() => linkingOpenExternalUrl(link)}>
      <Text color="link" style={{ textAlign: 'center', textDecorationLine: 'underline' }}>
        {text}
      </Text>
    </Pressable>
  );
}

/** Torvane takes a code at checkout, whatever it sells; so does Maresol. */
function CryptoCardTorvanePromoModal(props: PromoModalProps) {
  const styles = useStyles(sheet);
  const { label, link } = props.payload.promo;
  // Decides only the wording of the link at the bottom. Any label but MaresolTicketsDiscount gets
  // the torvane text.
  const club = label === Label.MaresolTicketsDiscount ? 'maresol' : 'torvane';
  const { code, codeGet } = usePromoCode(props.payload.promo);
  // clipboardWrite is handed the promise of a code and so is called before the request has
  // answered. Awaiting the code first would put the call after the request, and browsers may
  // refuse to write to the clipboard long after the press.
  const action = useAction(() => clipboardWrite(codeGet()), {
    whereToLook: t('cryptoCard.promoActivities.whereToLook'),
  });
  // One action serves both states. Without a code the button reads getCode, and a press fetches
  // the code and copies it; once the list holds the code, the ticket appears, and both it and the
  // button copy.
  return (
    <PromoSheet
      {...props}
      action={action}
      actionText={t(`cryptoCard.torvanePromo.${code ? 'copy' : 'getCode'}`)}
      testID="CryptoCardTorvanePromoModal"
    >
      {code && (
        <Pressable accessibilityRole="button" onPress={() => action.run()} style={styles.ticket}>
          <Text color="accentWhite" style={styles.band} variant="body-s">
            {t('cryptoCard.torvanePromo.code')}
          </Text>
          <View style={styles.code}>
            <Text testID="PromoCode" variant="h3">
              {code}
            </Text>
            <Icon color="iconSecondary" Icon={Copy} size={18} />
          </View>
        </Pressable>
      )}
      <PartnerSteps label={label} way="code" />
      <Text color="textHead" style={styles.note} variant="body-s">
        {t('cryptoCard.torvanePromo.cashback')}
      </Text>
      {link && <CryptoCardTorvanePromoLink link={link} text={t(`cryptoCard.${club}Promo.link`)} />}
    </PromoSheet>
  );
}

/** These partners' codes are links, which are opened and not shown. */
function CryptoCardNordPromoModal(props: PromoModalProps) {
  const { codeGet } = usePromoCode(props.payload.promo);
  // What codeGet resolves to is itself the address that onDone opens. If it throws, there is
  // nothing to open.
  const action = useAction(codeGet, {
    whereToLook: t('cryptoCard.promoActivities.whereToLook'),
    onDone: linkingOpenExternalUrl,
  });
  return (
    <PromoSheet
      {...props}
      action={action}
      actionText={t('cryptoCard.promoActivities.shopNow')}
      testID="CryptoCardNordPromoModal"
    >
      <PartnerSteps label={props.payload.promo.label} way="link" />
    </PromoSheet>
  );
}

/**
 * Several labels share a sheet. Keep this in step with CryptoCardPromoLabel:
 * cryptoCardPromoIsKnown checks that list and not this map, so a label that is only there counts
 * as known, yet its sheet closes at once.
 */
const PARTNER_MODALS = new Map<string, typeof CryptoCardNordPromoModal>([
  [Label.TorvaneMembership, CryptoCardTorvanePromoModal],
  [Label.TorvaneTicketsDiscount, CryptoCardTorvanePromoModal],
  [Label.TorvanePhoto, CryptoCardTorvanePromoModal],
  [Label.MaresolTicketsDiscount, CryptoCardTorvanePromoModal],
  [Label.NordPass, CryptoCardNordPromoModal],
  [Label.NordVpn, CryptoCardNordPromoModal],
  [Label.Saily, CryptoCardNordPromoModal],
]);

/** A partner's discount. For a partner that the app doesn't know it rejects at once. */
export function CryptoCardPromoActivityModal(props: PromoModalProps) {
  const Partner = PARTNER_MODALS.get(props.payload.promo.label);
  // Calls the latest onReject without making it a dependency, so a new callback from the parent
  // doesn't run the effect again.
  const reject = useEffectEvent(() => props.onReject());
  // Rejecting waits for an effect because closing a modal changes state elsewhere, which must not
  // happen during render.
  useEffect(() => {
    if (!Partner) reject();
  }, [Partner]);
  return Partner ? <Partner {...props} /> : null;
}

/** More cashback in a category or at a merchant, for those who join. */
export function CryptoCardPromoActivationModal(props: PromoModalProps) {
  const { maybeHide } = useCryptoCardBalanceHidden();
  const { accountId, promo } = usePromo(props.payload.promo);
  // Undefined until the account is known, and until then the record isn't queried.
  const request = accountId ? { accountId, promoId: promo.id } : undefined;
  const { data: details, isLoading } = useQuery(
    request ? cryptoCardPromoDetailsQuery(request) : queryConfigSkip(),
  );
  // Turns the sheet to its joined state as soon as the action is done, without waiting for the
  // list or the record to catch up. It lasts as long as the sheet does.
  const [hasJoined, setHasJoined] = useState(false);
  const join = useAction(
    () => request && mutationExecute(cryptoCardActivatePromoMutation(), request),
    {
      onDone: () => setHasJoined(true),
      whereToLook: t('cryptoCard.promoActivities.whereToLook'),
    },
  );
  // One source that says yes is enough. If the list still says false but the record has a
  // joinedAt, this is true, the join button goes and the text changes.
  const isJoined = hasJoined || cryptoCardPromoIsJoined(promo, details);
  // Loading the record counts as pending too, so the button shows as busy until it is known
  // whether the user has joined already.
  return (
    <PromoSheet
      {...props}
      action={{ ...join, isPending: join.isPending || isLoading }}
      actionText={isJoined ? undefined : t('cryptoCard.promoActivationModal.join')}
      testID="CryptoCardPromoActivationModal"
    >
      <Text>{t(`cryptoCard.promoActivationModal.${isJoined ? 'textJoined' : 'text'}`)}</Text>
      {details?.joinedAt ? (
        <Row.Container backgroundColor="bgLayer2">
          <RowSimple
            text={dayFormat(details.joinedAt)}
            title={t('cryptoCard.promoActivationModal.joinedAt')}
          />
          {details.earned && (
            <RowSimple
              text={maybeHide(cryptoCardTransactionAmountFormat(details.earned))}
              title={t('cryptoCard.promoActivationModal.earned')}
            />
          )}
        </Row.Container>
      ) : null}
    </PromoSheet>
  );
}

/**
 * The ticket hides its overflow so that the coloured band on top follows the rounded corners.
 */
const sheet = Styles.create(({ theme }) => ({
  picture: { borderRadius: RADIUS.l, height: 180, objectFit: 'cover', width: '100%' },
  ticket: { backgroundColor: theme.color.bgLayer2, borderRadius: RADIUS.m, overflow: 'hidden' },
  band: {
    backgroundColor: theme.color.accentSpace,
    paddingHorizontal: SPACE.l,
    paddingVertical: 6,
  },
  code: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.m,
  },
  note: { backgroundColor: theme.color.accentVioletA10, borderRadius: RADIUS.m, padding: SPACE.m },
}));
