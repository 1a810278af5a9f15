/*
 * Offers a second card account, in USD, to users whose current account is with another provider.
 * useCryptoCardPromoteBrenholt decides whether the offer is due, records in cryptoCardStore that
 * it was made, and presents the modal. The banner opens the same modal on demand, whatever that
 * record says. Confirming leads to the landing screen with USD as its currency.
 */
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { useEffect } from 'react';
import { View, type ViewProps } from 'react-native';
import { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_USD } from '#/shared/currency/core/currencyConstants';
import {
  Icon,
  Modal,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CryptoCardFace } from '../components/CryptoCardFace';
import { cryptoCardBenefitsQuery } from '../core/api/cryptoCardService';
import { cryptoCardAccountIsOpened } from '../core/cryptoCardAccountRules';
import { CRYPTO_CARD_HEIGHT, CRYPTO_CARD_WIDTH } from '../core/cryptoCardConstants';
import { cryptoCardStore, cryptoCardStoreActions } from '../core/cryptoCardStore';
import { useCryptoCardAccount, useCryptoCardProviderVisible } from '../core/useCryptoCardAccount';
import { useCryptoCardCanShowPromoModal } from './promoRules';

const { Brenholt, Wallester } = CryptoCardAccountProvider;

type Styled = Pick<ViewProps, 'style'>;

/** There is a USD account to be had, and the user hasn't applied for it. */
export function useCryptoCardUsdIsOffered(): boolean {
  const { account } = useCryptoCardAccount(CURRENCY_USD);
  // Undefined means that no such account is known, so nothing is offered. Any other value is
  // judged by whether the account is opened.
  return account !== undefined && !cryptoCardAccountIsOpened(account);
}

export function cryptoCardOpenUsdAccountModalPresent(): void {
  // The modal takes no payload, hence the undefined. Nothing waits for its outcome.
  void modalPresent(CryptoCardOpenUsdAccountModal, undefined, { disableFreeze: true });
}

/** Whether the current account has a USD one beside it. Offers that once, unless it is opened. */
export function useCryptoCardPromoteBrenholt(enabled = true): boolean {
  const isWallester = useCryptoCardAccount().account?.provider === Wallester;
  // The hook stands on the left so that it runs on every render. With the operands swapped, &&
  // would skip it for other providers and break the order of hooks.
  const isPromoted = useCryptoCardProviderVisible(Brenholt) && isWallester;
  const isOffered = useCryptoCardUsdIsOffered();
  const wasShown = useStore(cryptoCardStore, (state) => state.usdModalShown);
  const canShow = useCryptoCardCanShowPromoModal();
  // Every condition must hold. Once usdModalShown is true this stays false, even if the account is
  // still on offer.
  const isDue = enabled && canShow && isPromoted && isOffered && !wasShown;
  useEffect(() => {
    if (!isDue) return;
    // Set before the modal opens, so the offer counts as made however the user closes it, and a
    // later mount doesn't repeat it.
    cryptoCardStoreActions().setUsdModalShown(true);
    cryptoCardOpenUsdAccountModalPresent();
  }, [isDue]);
  // Not the same as isDue: it stays true after the modal was shown, or when the USD account is
  // already opened.
  return isPromoted;
}

/** Keeps its room while the design is on its way. */
export function CryptoCardUsdFace({ style, width }: Styled & { width: number }) {
  const { data: benefits } = useQuery(cryptoCardBenefitsQuery({ provider: Brenholt }));
  // The height follows from the width by the card's proportions, so the box has its full size
  // before the benefits arrive and nothing below it jumps.
  return (
    <View style={[{ height: (width * CRYPTO_CARD_HEIGHT) / CRYPTO_CARD_WIDTH, width }, style]}>
      {benefits && <CryptoCardFace card={{ skin: benefits.skin }} width={width} />}
    </View>
  );
}

function CryptoCardUsdAccountBenefitsCell({ style, text }: Styled & { text: string }) {
  return (
    <View style={[styles.benefit, style]}>
      <Icon color="conditionSuccess" Icon={CircleCheck} size={20} />
      <Text style={styles.words} variant="body-s">
        {text}
      </Text>
    </View>
  );
}

function CryptoCardOpenUsdAccountModal({ onReject, onResolve }: ModalProps) {
  const navigation = useNavigation();
  const open = () => {
    // Settles the modal before navigating, so that it doesn't stay over the landing screen.
    onResolve();
    navigation.navigate('CryptoCardLanding', { currency: CURRENCY_USD });
  };
  // The three names are endings of translation keys, so a new benefit needs its text under
  // cryptoCard.promo.usd.benefit.
  return (
    <ModalConfirm
      confirmText={t('cryptoCard.promo.usd.open')}
      onClose={onReject}
      onConfirm={open}
      testID="CryptoCardOpenUsdAccountModal"
    >
      <CryptoCardUsdFace style={styles.face} width={220} />
      <Modal.Title>{t('cryptoCard.promo.usd.title')}</Modal.Title>
      {['dollars', 'card', 'balance'].map((name) => (
        <CryptoCardUsdAccountBenefitsCell
          key={name}
          text={t(`cryptoCard.promo.usd.benefit.${name}`)}
        />
      ))}
    </ModalConfirm>
  );
}

/** For a dark ground. */
export function CryptoCardDashboardBrenholtBanner({ style }: Styled) {
  return (
    <Pressable
      accessibilityRole="button"
      onPress={cryptoCardOpenUsdAccountModalPresent}
      style={[styles.banner, style]}
      testID="UsdAccountBanner"
    >
      <CryptoCardUsdFace width={64} />
      <Text color="accentWhite" style={styles.words}>
        {t('cryptoCard.dashboard.brenholtBanner')}
      </Text>
    </Pressable>
  );
}

/**
 * words is shared by the benefit rows and the banner: it fills the row beside the icon or card, so
 * long text wraps.
 */
const styles = Styles.create({
  benefit: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, paddingVertical: 6 },
  words: { flex: 1 },
  face: { alignSelf: 'center', marginBottom: SPACE.xl, marginTop: SPACE.s },
  banner: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
    borderRadius: RADIUS.l,
    flexDirection: 'row',
    gap: SPACE.m,
    padding: SPACE.m,
  },
});
