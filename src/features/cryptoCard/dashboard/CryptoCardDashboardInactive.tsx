/*
 * Shows what an account without a usable card gets: a picture of the card, a short text and one
 * button that leads on. One flag, `isClosed`, picks the words, the look of the card and the
 * button's action, so these can't disagree. It shares the frame with the active dashboard but has
 * no pager, and its `top` is a plain column.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ButtonSimple, modalLazy, modalPresent, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CryptoCardFace } from '../components/CryptoCardFace';
import type { CryptoCardAccount } from '../core/api/cryptoCardAccounts';
import { cryptoCardBenefitsQuery } from '../core/api/cryptoCardService';
import { CryptoCardDashboardBrenholtBanner, useCryptoCardUsdIsOffered } from '../promos/usdAccount';
import { CryptoCardDashboardTransactionWidget } from '../transactions/CryptoCardDashboardTransactionWidget';
import { CryptoCardDashboardFrame, useDashboardScroll } from './CryptoCardDashboardFrame';
import { CryptoCardDashboardNotices } from './dashboardBanners';
import { CRYPTO_CARD_DASHBOARD_TOP_SECTION_HEIGHT_INACTIVE, TOP_COLOR } from './dashboardLayout';
import { useDashboardLinkedSheets } from './useDashboardGreetings';

/**
 * The import sits inside a function, so the modal's code is not loaded together with this screen.
 */
const CryptoCardReactivationModal = modalLazy(() =>
  import('../deposit/CryptoCardReactivationModal').then((m) => m.CryptoCardReactivationModal),
);

type Props = { account: CryptoCardAccount; isClosed?: boolean };

/** The dashboard of an account that can't pay: it is closed, or has no card yet. */
export function CryptoCardDashboardInactive({ account, isClosed = false }: Props) {
  const navigation = useNavigation();
  // The scroll objects are not needed here beyond the frame, so they are passed on whole by the
  // spread below.
  const scroll = useDashboardScroll();
  // Asked for by the account's provider, and used for the skin of the pictured card. The face is
  // left out until the answer is here.
  const { data: benefits } = useQuery(cryptoCardBenefitsQuery({ provider: account.provider }));
  const isUsdOffered = useCryptoCardUsdIsOffered();
  useDashboardLinkedSheets();
  // Part of the translation keys: a closed account reads `cryptoCard.dashboard.closed.title`, one
  // without cards `cryptoCard.dashboard.noCard.title`. Both branches need a title, a text and a
  // button entry.
  const state = isClosed ? 'closed' : 'noCard';
  const reactivate = () => void modalPresent(CryptoCardReactivationModal);
  // The order starts in this account's currency, so the user doesn't have to choose it again.
  const order = () => navigation.navigate('CryptoCardOrder', { currency: account.currency });

  // No `cardId` is given, so the frame's header keeps an empty slot where the settings button
  // would be.
  return (
    <CryptoCardDashboardFrame
      {...scroll}
      top={
        <>
          <View style={styles.top}>
            <View style={[styles.card, isClosed && styles.closed]}>
              {benefits && <CryptoCardFace card={{ skin: benefits.skin }} width={220} />}
            </View>
            <Text.Heading color="accentWhite" variant="h3">
              {t(`cryptoCard.dashboard.${state}.title`)}
            </Text.Heading>
            <Text color={TOP_COLOR.quiet} style={styles.text}>
              {t(`cryptoCard.dashboard.${state}.text`)}
            </Text>
          </View>
          {isUsdOffered && <CryptoCardDashboardBrenholtBanner style={styles.banner} />}
        </>
      }
    >
      <ButtonSimple
        onPress={isClosed ? reactivate : order}
        testID={isClosed ? 'Reactivate' : 'OrderCard'}
        text={t(`cryptoCard.dashboard.${state}.button`)}
      />
      <CryptoCardDashboardNotices account={account} />
      <CryptoCardDashboardTransactionWidget />
    </CryptoCardDashboardFrame>
  );
}

/**
 * The card's box has a fixed height, so the title and the text below it don't move when the face
 * appears. A closed account's card is drawn at half strength.
 */
const styles = Styles.create({
  top: {
    alignItems: 'center',
    gap: SPACE.xs,
    minHeight: CRYPTO_CARD_DASHBOARD_TOP_SECTION_HEIGHT_INACTIVE,
    paddingHorizontal: SPACE.xxl,
    paddingVertical: SPACE.l,
  },
  card: { height: 139, marginBottom: SPACE.l },
  closed: { opacity: 0.5 },
  text: { textAlign: 'center' },
  banner: { marginBottom: SPACE.l, marginHorizontal: SPACE.l },
});
