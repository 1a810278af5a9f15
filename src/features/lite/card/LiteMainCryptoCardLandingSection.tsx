/*
 * Draws the offer of a card in two parts: a hero with the next step, and a column of benefits.
 * Both take the account, currency and provider from useOffer, so they speak of the same card. The
 * status of that account decides what the hero says and does: a closed account is reactivated, a
 * finished one orders a card, and otherwise an application begins. The figures come from queries
 * made for the provider, and benefits that quote them appear once they have loaded.
 */
import ArrowDownUp from 'lucide-react-native/icons/arrow-down-up';
import Gauge from 'lucide-react-native/icons/gauge';
import Gift from 'lucide-react-native/icons/gift';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { View, type ViewProps } from 'react-native';
import { CryptoCardFace } from '#/features/cryptoCard/components/CryptoCardFace';
import {
  cryptoCardBenefitsQuery,
  cryptoCardFeesQuery,
} from '#/features/cryptoCard/core/api/cryptoCardService';
import { cryptoCardAccountStatusIsFinished } from '#/features/cryptoCard/core/cryptoCardAccountRules';
import { CryptoCardCaptureAccountCreateLocation } from '#/features/cryptoCard/core/cryptoCardCapture';
import { useCryptoCardAccount } from '#/features/cryptoCard/core/useCryptoCardAccount';
import { useCryptoCardsQuery } from '#/features/cryptoCard/core/useCryptoCardCards';
import { cryptoCardPriceFormat } from '#/features/cryptoCard/deposit/feeRules';
import { CryptoCardAccountCards } from '#/features/cryptoCard/menu/accountCards';
import { useCryptoCardGetAccount } from '#/features/cryptoCard/opening/useCryptoCardGetAccount';
import { useCryptoCardLandingProvider } from '#/features/cryptoCard/opening/useCryptoCardProviders';
import { CryptoCardAccountStatus } from '#/shared/api/core/enums/cryptoCardEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AnimationSection,
  ButtonSecondary,
  ButtonSimple,
  type Color,
  type IconDrawing,
  IconFramed,
  modalLazy,
  modalPresent,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LiteSection } from '../components/LiteSurfaces';
import { LiteCryptoCardStateHero } from './liteCryptoCardStates';

/**
 * The import sits inside a function, so the modal's code isn't loaded along with this module. The
 * `then` hands over the named export.
 */
const CryptoCardReactivationModal = modalLazy(() =>
  import('#/features/cryptoCard/deposit/CryptoCardReactivationModal').then(
    (m) => m.CryptoCardReactivationModal,
  ),
);

/**
 * The `face` style below reserves a height of 139 for a face this wide, so the two have to change
 * together.
 */
const FACE_WIDTH = 220;

/** The account that a card would belong to; nothing is known of it before the user has applied. */
function useOffer() {
  // The account hook is read twice. The first read gives the current currency, which finds the
  // provider on offer; the second reads the account in that provider's currency. If the current
  // one is EUR and the offer's is USD, the USD account is returned. Without an offer it falls back
  // to the current currency.
  const current = useCryptoCardAccount();
  const offered = useCryptoCardLandingProvider(current.currency);
  return useCryptoCardAccount(offered?.accountCurrency ?? current.currency);
}

/** The card that the user could have, and the next step towards it. */
export function LiteCryptoCardOfferHero({ style }: Pick<ViewProps, 'style'>) {
  const navigation = useNavigation();
  const { account, currency, provider } = useOffer();
  const { data: benefits } = useQuery(cryptoCardBenefitsQuery({ provider }));
  // The hook is called in every state, but its onPress is used only when the account is neither
  // closed nor finished.
  const application = useCryptoCardGetAccount(
    CryptoCardCaptureAccountCreateLocation.Landing,
    currency,
  );
  const isClosed = account?.status === CryptoCardAccountStatus.Closed;
  const isReady = cryptoCardAccountStatusIsFinished(account?.status);
  // Closed is tested first and wins if both flags are true. The result is also a piece of the
  // translation keys: 'closed' reads cryptoCard.dashboard.closed.title, for instance. Renaming a
  // value here breaks the texts. Undefined means that the landing texts are used, with a title for
  // each provider.
  const state = isClosed ? 'closed' : isReady ? 'noCard' : undefined;

  // The tests run in the same order as for `state`, so that the button does what its label says.
  // Change both together.
  const act = () => {
    if (isClosed) void modalPresent(CryptoCardReactivationModal);
    else if (isReady) navigation.navigate('CryptoCardOrder', { currency });
    else void application.onPress();
  };
  // The box around the face has a fixed height, so the title and text don't move when the benefits
  // arrive and the skin can be drawn. For a closed account the face is dimmed to half.
  return (
    <LiteCryptoCardStateHero
      icon={
        <View style={[styles.face, isClosed && styles.closed]}>
          {benefits && <CryptoCardFace card={{ skin: benefits.skin }} width={FACE_WIDTH} />}
        </View>
      }
      style={style}
      text={
        state
          ? t(`cryptoCard.dashboard.${state}.text`)
          : t('cryptoCard.landing.top.text', { currency })
      }
      title={
        state
          ? t(`cryptoCard.dashboard.${state}.title`)
          : t(`cryptoCard.landing.top.title.${provider}`)
      }
    >
      <ButtonSimple
        loading={application.isPending}
        onPress={act}
        style={styles.button}
        testID="GetCard"
        text={
          state ? t(`cryptoCard.dashboard.${state}.button`) : t('cryptoCard.landing.button.get')
        }
      />
    </LiteCryptoCardStateHero>
  );
}

type BenefitProps = { Icon: IconDrawing; iconColor: Color; text: string; title: string };

/**
 * One benefit: a framed icon beside its title, with the text below. The title takes the width that
 * the icon leaves, so a long one wraps within the row.
 */
function LiteCryptoCardBenefit({ Icon: Drawing, iconColor, text, title }: BenefitProps) {
  return (
    <LiteSection style={styles.benefit}>
      <View style={styles.heading}>
        <IconFramed color={iconColor} Icon={Drawing} />
        <Text style={styles.title} variant="h5">
          {title}
        </Text>
      </View>
      <Text variant="body-s">{text}</Text>
    </LiteSection>
  );
}

/** What the card is good for, in the service's own figures. */
export function LiteMainCryptoCardLandingSection() {
  const navigation = useNavigation();
  const { account, currency, provider } = useOffer();
  // The cards are asked for in the offer's currency, to match the account beside them. If that
  // account still has cards they come first, above the benefits.
  const { data: cards } = useCryptoCardsQuery(currency);
  const { data: benefits } = useQuery(cryptoCardBenefitsQuery({ provider }));
  const { data: fees } = useQuery(cryptoCardFeesQuery({ provider }));
  // Builds both texts of a benefit from one name, which therefore needs a `text` and a `title`
  // among the translations. The values go into the text only: about('limits', …) fills the amounts
  // there and leaves the title plain.
  const about = (name: string, values?: Record<string, string>) => ({
    text: t(`cryptoCard.landing.about.${name}.text`, values),
    title: t(`cryptoCard.landing.about.${name}.title`),
  });
  // Each part waits only for what it uses. Balance and safety have fixed texts and show at once,
  // cashback needs the benefits, and limits need the fees as well, because the amounts come from
  // one query and their currency from the other. If a query fails, its parts are simply absent and
  // the rest still stands.
  return (
    <AnimationSection style={styles.column}>
      {account && cards && cards.length > 0 && (
        <CryptoCardAccountCards
          account={account}
          onPress={({ id }) => navigation.navigate('LiteCryptoCardDetails', { cardId: id })}
        />
      )}
      <LiteCryptoCardBenefit {...about('balance')} Icon={ArrowDownUp} iconColor="accentBlue" />
      {benefits && (
        <LiteCryptoCardBenefit
          Icon={Gift}
          iconColor="accentOrange"
          text={t('cryptoCard.landing.cashback.text', {
            most: benefits.cashbackMaxCategories,
            percent: formatPercent(benefits.globalCashbackPercent),
          })}
          title={t('cryptoCard.landing.cashback.title')}
        />
      )}
      {benefits && fees && (
        <LiteCryptoCardBenefit
          {...about('limits', {
            daily: cryptoCardPriceFormat(benefits.dailyLimit, fees.currency),
            monthly: cryptoCardPriceFormat(benefits.monthlyLimit, fees.currency),
          })}
          Icon={Gauge}
          iconColor="accentViolet"
        />
      )}
      <LiteCryptoCardBenefit {...about('safety')} Icon={ShieldCheck} iconColor="accentGreen" />
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => navigation.navigate('CryptoCardLanding', { currency })}
        testID="CardMore"
        text={t('liteCard.more')}
      />
    </AnimationSection>
  );
}

/**
 * `closed` is laid over `face` in an array, so it changes the opacity and leaves the size as it
 * is.
 */
const styles = Styles.create({
  face: { height: 139, marginBottom: SPACE.l },
  closed: { opacity: 0.5 },
  button: { alignSelf: 'stretch', marginTop: SPACE.l },
  column: { gap: SPACE.s },
  benefit: { gap: SPACE.s },
  heading: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  title: { flex: 1 },
});
