/*
 * Shows one card as a two-sided picture and reveals its secret details on request. A press runs
 * handleShowDetails, which asks for biometry once per visit, fetches the details, then sets the
 * state that turns the card over. For one provider the details open in a modal instead and the
 * card stays on its front. Hiding, the timer and leaving the page all end the reveal through the
 * same two states, details and isShown. A placeholder card takes the same press but starts an
 * order.
 */
import { useIsFocused } from '@react-navigation/native';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import Plus from 'lucide-react-native/icons/plus';
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import {
  BiometryResponse,
  biometryPrompt,
} from '#/features/security/utils/localAuth/biometryPrompt';
import { useScreenshotSecure } from '#/features/security/utils/screenshot/useScreenshotSecure';
import { useAction } from '#/shared/action/useAction';
import { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import {
  Icon,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useLiveTiming,
} from '#/shared/designSystem';
import { useTilt } from '#/shared/designSystem/components/hooks/useTilt';
import { t } from '#/shared/localization/t';
import {
  type CryptoCardDetailsRecord,
  cryptoCardDetailsIsHtml,
  cryptoCardDetailsQuery,
} from '../core/api/cryptoCardSecrets';
import { type CryptoCardRecord, cryptoCardsQuery } from '../core/api/cryptoCards';
import { cryptoCardIsPlaceholder, cryptoCardMayPay } from '../core/cryptoCardRules';
import type { CryptoCardOpenedAccount } from '../dashboard/CryptoCardGate';
import { TOP_COLOR } from '../dashboard/dashboardLayout';
import { CryptoCardDetailsBack, CryptoCardDetailsImage } from './CryptoCardDetailsImage';
import {
  CryptoCardDetailsModal,
  cryptoCardDetailsWarningModalPresentIfNeeded,
} from './detailsModals';

const FLIP_DURATION = 550;
/** Long enough to type them into a shop's form. */
const DETAILS_SHOWN_DURATION = 120_000;
const TILT = { max: 12, sensitivity: 14 };

type Props = { account: CryptoCardOpenedAccount; card: CryptoCardRecord; isSelected: boolean };

/**
 * Details are fetched at each reveal and live nowhere but here. They go, and the biometric check is
 * forgotten, as soon as the user turns to another card or screen.
 */
function useDetailsReveal({ account: { accountId, provider }, card, isSelected }: Props) {
  // Both must hold: another screen on top or another card selected ends the visit.
  const isInView = useIsFocused() && isSelected;
  // Kept apart from isShown because the details must outlast it: the back still shows them while
  // the card turns to the front.
  const [details, setDetails] = useState<CryptoCardDetailsRecord>();
  const [isShown, setIsShown] = useState(false);
  // The object's identity stands for one visit, and null means out of view. A ref lets the async
  // handler read the current visit after its awaits, where state would give the value of an old
  // render.
  const visit = useRef<{ isVerified: boolean }>(null);
  // Runs between 0 and 1 as isShown changes. The callback drops the details only for a turn to the
  // front; without the check, a turn to the back would empty the side just revealed.
  const flip = useLiveTiming(isShown ? 1 : 0, FLIP_DURATION, () => {
    if (!isShown) setDetails(undefined);
  });

  // The cleanup runs on loss of focus, on deselection and on unmount. It clears the details at
  // once rather than waiting for the card to turn.
  useEffect(() => {
    if (!isInView) return;
    visit.current = { isVerified: false };
    return () => {
      // A handler still awaiting biometry or the network now finds a different visit and discards
      // its result.
      visit.current = null;
      setIsShown(false);
      setDetails(undefined);
    };
  }, [isInView]);

  // Starts anew with each reveal: 120,000 ms is two minutes. Hiding by hand clears the timer, so
  // an old one can't cut the next reveal short.
  useEffect(() => {
    if (!isShown) return;
    const timer = setTimeout(() => setIsShown(false), DETAILS_SHOWN_DURATION);
    return () => clearTimeout(timer);
  }, [isShown]);

  const handleShowDetails = async () => {
    // Taken before the first await, to be compared with visit.current after the slow steps.
    const asked = visit.current;
    if (!asked) return;
    if (!asked.isVerified) {
      // A rejected prompt becomes undefined, which is not Pass, so it ends the reveal quietly like
      // a refusal.
      const answer = await biometryPrompt({ passIfUnavailable: true }).catch(() => undefined);
      if (answer !== BiometryResponse.Pass) return;
      // Marks the visit that asked. If that one ended during the prompt, the mark stays on the
      // abandoned object and the next visit asks again.
      asked.isVerified = true;
    }
    // Not awaited, so refreshing the card list doesn't hold up the reveal.
    void queryInvalidate(cryptoCardsQuery({ accountId }));
    const params = { accountId, cardId: card.id, cardType: card.type, provider };
    // Here isShown and details stay untouched, because the modal fetches by itself from the same
    // params. The warning is awaited first, and the user may have left meanwhile, hence the check
    // before presenting.
    if (provider === CryptoCardAccountProvider.Brenholt) {
      await cryptoCardDetailsWarningModalPresentIfNeeded();
      if (visit.current === asked) await modalPresent(CryptoCardDetailsModal, params);
      return;
    }
    const fetched = await queryFetch(cryptoCardDetailsQuery(params));
    // Past this line the type is narrowed to plain fields, the only form the back side can draw.
    if (visit.current !== asked || cryptoCardDetailsIsHtml(fetched)) return;
    setDetails(fetched);
    setIsShown(true);
    // Not awaited: the card is already turning, and the action needn't stay pending until the
    // warning closes.
    void cryptoCardDetailsWarningModalPresentIfNeeded();
  };
  return { details, flip, handleShowDetails, hide: () => setIsShown(false), isShown };
}

/** A card's page of the top section: its picture, which leans with the phone and turns over. */
export function CryptoCardDetailsActive(props: Props & { onOrder: () => Promise<unknown> }) {
  const { card, isSelected, onOrder } = props;
  const { details, flip, handleShowDetails, hide, isShown } = useDetailsReveal(props);
  // Follows details, not isShown, so the protection lasts through the turn back, while the details
  // are still drawn.
  useScreenshotSecure(details !== undefined);
  // The lean stops while details are being read, and on cards that aren't selected.
  const tilt = useTilt({ ...TILT, isSuspended: isShown || !isSelected });
  const isPlaceholder = cryptoCardIsPlaceholder(card);
  const show = useAction<[], unknown>(isPlaceholder ? onOrder : handleShowDetails);
  // A card that is neither a placeholder nor able to pay is faded and gets no press area or
  // button.
  const canPress = isPlaceholder || cryptoCardMayPay(card);
  // The name ends the translation key of the button, so a new state needs a text under reveal as
  // well as a drawing.
  const [name, Drawing] = isPlaceholder
    ? ['order', Plus]
    : isShown
      ? ['hide', EyeOff]
      : ['show', Eye];

  // The press area over the front is hidden from accessibility and focus because the button below
  // does the same. The back side stays mounted, but its contents exist only along with the
  // details.
  return (
    <View style={styles.page} testID={`CardPage/${card.type}`}>
      <View style={!canPress && styles.faded}>
        <CryptoCardDetailsImage card={card} flip={flip} tilt={tilt}>
          {canPress && (
            <Pressable
              aria-hidden
              focusable={false}
              onPress={() => void show.run()}
              pressIndication={null}
              style={Styles.absoluteFill}
            />
          )}
        </CryptoCardDetailsImage>
        <CryptoCardDetailsImage card={card} flip={flip} isBack tilt={tilt}>
          {details && (
            <CryptoCardDetailsBack
              details={details}
              isDark={card.skin.theme === 'dark'}
              onHide={hide}
            />
          )}
        </CryptoCardDetailsImage>
      </View>
      {canPress && (
        <Pressable
          accessibilityRole="button"
          onPress={isShown ? hide : () => void show.run()}
          style={styles.button}
          testID="DetailsToggle"
        >
          <Icon color="accentWhite" Icon={Drawing} size={18} />
          <Text color="accentWhite" font="InterMedium">
            {t(`cryptoCard.dashboard.reveal.${name}`)}
          </Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = Styles.create({
  page: { alignItems: 'center', flex: 1, gap: SPACE.xl, paddingTop: SPACE.xl },
  faded: { opacity: 0.6 },
  button: {
    alignItems: 'center',
    backgroundColor: TOP_COLOR.glass,
    borderRadius: RADIUS.pill,
    flexDirection: 'row',
    gap: SPACE.s,
    height: 44,
    paddingHorizontal: 20,
  },
});
